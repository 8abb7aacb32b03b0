/*
 * Finds the host's glow by its tag or makes one, then restarts its pulse or hides it, so repeated
 * calls reuse the same node.
 */
#include "game/ui/common/picture/Glow.h"

#include "xlib/asset/XLBundle.h"
#include "xlib/node/XLNodeUtil.h"
#include "xlib/widget/XLGraph.h"

static Node* addGlow(Node* host, int tag) {
    Node* glow = XLBundle::sharedBundleForDir(XLBundleDir::Xui)->createGraph("u6_jiemian_faguang.png");
    if (!glow) return nullptr;
    glow->setPosition(XLNodeUtil::getPointCenter(host));
    host->addChild(glow, -1, tag);
    return glow;
}

Node* showGlow(Node* host, int tag, bool isLit, const Pulse& pulse) {
    if (!host) return nullptr;
    Node* glow = host->getChildByTag(tag);
    if (!glow) glow = addGlow(host, tag);
    if (!glow) return nullptr;
    // Without this each call would add another pulse to the one still running, and a hidden glow
    // would go on pulsing.
    glow->stopAllActions();
    glow->setVisible(isLit);
    if (isLit) {
        glow->runAction(RepeatForever::create(
            Sequence::create(ScaleTo::create(pulse.seconds, pulse.large), ScaleTo::create(pulse.seconds, pulse.small))));
    }
    return glow;
}
