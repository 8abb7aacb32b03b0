/*
 * Draws a legion's badge from a shield chosen by level and the first character of the name. The
 * shield gives the node its size, and the initial is a child of the shield.
 */
#include "game/ui/common/legion/XJTGraph.h"

#include "service/object/XCAsObject.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/util/XLRead.h"
#include "xlib/util/XLScreen.h"
#include "xlib/util/XLStringUtil.h"
#include "xlib/widget/XLGraph.h"

XL_REGISTER(XJTGraph)

static constexpr int youngPicture = 674, grownPicture = 673, greatPicture = 672;

// Levels 1 to 10 and 11 to 20 have their own pictures. Every other level takes the last one,
// including 0, which init passes when there is no legion.
static XLGraph* createShield(int level) {
    if (level >= 1 && level <= 10) return commonPicture(youngPicture);
    return commonPicture(level >= 11 && level <= 20 ? grownPicture : greatPicture);
}

bool XJTGraph::init(const XCAsObject* legion) {
    return legion ? init(legion->getPropertyStdStr("名字"), legion->getPropertyInt("等级")) : init("", 0);
}

bool XJTGraph::init(const std::string& name, int level) {
    XLGraph* shield = createShield(level);
    if (!shield || !XLNode::init()) return false;
    shield->setAnchorPoint(XL_LEFT_BOTTOM);
    addChild(shield);
    // Must precede the initial, which is centred by this size.
    setContentSize(shield->getContentSize());
    setAnchorPoint(XL_LEFT_BOTTOM);
    if (name.empty()) return true;

    XLLabelTTF* initial = XLLabelTTF::create(textAt(XLStringUtil::splitToOneWord(name), 0), 36.0f);
    initial->setShadowVisible(true);
    initial->setPosition(getPointCenter());
    shield->addChild(initial);
    return true;
}
