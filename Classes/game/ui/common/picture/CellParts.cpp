#include "game/ui/common/picture/CellParts.h"

#include "xlib/asset/XLBundle.h"
#include "xlib/node/XLLayerColor.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/util/XLScreen.h"
#include "xlib/widget/XLLabelTTF.h"

XLGraph* commonPicture(int number) { return XLSpriteResSupport::sharedSupport()->getGraphFromCommonRes(number); }

void addNameStrip(Node* picture, const std::string& name, Color3B color, const Size& strip, float fontSize) {
    XLLayerColor* ground = XLLayerColor::create(static_cast<int>(0x99000000), strip);
    ground->clearLayerProperties();
    picture->addChild(ground);

    XLLabelTTF* label = XLLabelTTF::create(name, fontSize);
    label->setColor(color);
    label->setPosition(strip.width / 2, strip.height - 10);
    picture->addChild(label);
}

void addBestBadge(Node* icon) {
    XLGraph* badge = XLBundle::sharedBundleForDir(XLBundleDir::Xui)->createGraph("ji.png");
    if (!icon || !badge) return;
    badge->setAnchorPoint(XL_RIGHT_TOP);
    badge->setPosition(icon->getContentSize());
    icon->addChild(badge);
}
