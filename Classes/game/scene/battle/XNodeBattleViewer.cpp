#include "game/scene/battle/XNodeBattleViewer.h"

#include "xlib/scene/XLToolbar.h"

XL_REGISTER(XNodeBattleViewer)

void XNodeBattleViewer::showByBattleUID(const std::string&) {
    Node* toolbar = XLRefrence::sharedRefrence()->getCurToolbar();
    if (!toolbar) return;
    _curtain = ColorLayer::create(Color4B{0, 0, 0, 255});
    _curtain->runAction(FadeOut::create(0.5f));
    toolbar->addChild(_curtain, 1);
}
