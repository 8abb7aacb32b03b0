/*
 * Adds a glow that swells to 1.1 and returns to 1, taking 0.8 seconds each way, without end; a
 * missing picture or icon adds nothing.
 */
#include "game/ui/common/picture/NoticeGlow.h"

#include "xlib/asset/XLBundle.h"
#include "xlib/node/XLNodeUtil.h"
#include "xlib/widget/XLGraph.h"

void addNoticeGlow(Node* layout, const Node* icon) {
    XLGraph* glow = XLBundle::sharedBundleForDir(XLBundleDir::Xui)->createGraph("u6_jiemian_faguang2.png");
    if (!glow || !icon) return;
    glow->setPosition(XLNodeUtil::convertPointToParentSpace(icon->getParent(), XL_HCENTER_VCENTER));
    glow->runAction(RepeatForever::create(Sequence::create(ScaleTo::create(0.8f, 1.1f), ScaleTo::create(0.8f, 1))));
    layout->addChild(glow, -1);
}
