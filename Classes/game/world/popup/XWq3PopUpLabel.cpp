/*
 * Turns a text into one picture of outlined gradient letters, in the pixels of the screen, and
 * lets it rise from a place on the screen. The picture is finished when a label is made, so that
 * only a texture has to move and fade later. Starting a label hangs it on the current toolbar,
 * shifts it until it fits the room, pushes older labels out of its way, and then leaves it to its
 * actions, which end by removing it. Older labels are found among the toolbar's children, so no
 * list of them is kept.
 */
#include "game/world/popup/XWq3PopUpLabel.h"

#include "game/world/popup/ScreenRoom.h"
#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/scene/XLToolbar.h"
#include "xlib/sound/XSoundEngine.h"
#include "xlib/util/XLColor.h"
#include "xlib/util/XLStringUtil.h"
#include "xlib/widget/XLLabelGradient.h"
#include "xlib/world/XLRefrence.h"

static constexpr int fontSize = 35, border = 2;
static constexpr int aboveWindows = 1;  // also those that open later
// The ascent also shortens the room for the start: on a screen 640 high a label begins with its
// top at 600 at most.
static constexpr float ascent = 40, ascentSeconds = 1;
static constexpr auto brown = static_cast<int>(0xFF480F00), orange = static_cast<int>(0xFFFF6D00),
                      yellow = static_cast<int>(0xFFFFF25E);

static float toolbarScale() { return XLMultiResolutionManager::sharedManager()->scaleXLToolbar(); }

// Where a label may begin, so that it is still on the screen when it has risen.
static Rect room() { return {0, 0, _screenSize.width, _screenSize.height - ascent}; }

// Yellow letters alone are lost on sand and on a bright sky.
static RenderTarget* drawWithBorder(XLLabelGradient* letters) {
    letters->setAnchorPoint(XL_LEFT_BOTTOM);
    RenderTarget* target = XLLabelGradient::createStroke(letters, border, colorFromRGB(brown), 255, false);
    letters->setScale(toolbarScale());
    // Rounded so that the letters begin on a whole pixel: a border of 2 at a scale of 1.25 gives
    // 2.5, and so 3.
    const float rim = std::round(border * toolbarScale());
    letters->setPosition(rim, rim);
    target->draw(letters);
    return target;
}

void XWq3PopUpLabel::rise(const std::string& text, Node* node, Vec2 ratio) {
    if (XWq3PopUpLabel* label = create(text)) label->startHideAnimation(node, ratio);
}

void XWq3PopUpLabel::showReward(const std::string& text) {
    XWq3PopUpLabel* label = text.empty() ? nullptr : create(text);
    // The sound belongs to a label that is really seen, so it waits for the start to succeed.
    if (label && label->startHideAnimation(nullptr, XL_HCENTER_VCENTER)) XSoundEngine::playEffect("yx_jiangli.mp3");
}

bool XWq3PopUpLabel::init(const std::string& text) {
    _text = text;
    XLLabelGradient* picture = XLLabelGradient::create();
    picture->setColorGradient(brown, border, orange, yellow);
    // The letters are laid out unscaled and enlarged afterwards, so the room is divided by the
    // scale. A screen 960 wide at 1.5 leaves 960 / 1.5 - 4 = 636; enlarged that is 954, and the
    // two rims of 3 fill it up to 960.
    picture->setRoom({room().size.width / toolbarScale() - 2 * border, room().size.height / toolbarScale() - 2 * border});
    picture->setCoreText(text, fontSize);
    if (!picture->getTexture()) return false;
    const RenderTarget* bordered = drawWithBorder(picture);
    if (!initWithTexture(bordered->getTexture(), Rect({}, bordered->getSize()))) return false;
    // A render target's texture has its first row at the bottom, so it would stand on its head.
    setFlippedY(true);
    return true;
}

// For as long as it takes to read.
float XWq3PopUpLabel::getWait() const { return XLStringUtil::splitToOneWord(_text).size() < 9 ? 1 : 2; }

// Those that are still to be seen where this one begins go up above it, and rise on together with it.
void XWq3PopUpLabel::liftOlder(Node* toolbar) {
    Rect column = getBoundingBox();
    // A copy, because removing a label changes the toolbar's own list during the loop.
    const std::vector<Node*> newestFirst(toolbar->getChildren().rbegin(), toolbar->getChildren().rend());
    for (Node* other : newestFirst) {
        const Rect box = other->getBoundingBox();
        if (other == this || !as<XWq3PopUpLabel>(other) || !box.intersectsRect(column)) continue;
        // A label that would leave the screen at the top is dropped, and the column does not grow
        // for it.
        if (column.getMaxY() + box.size.height > _screenSize.height) {
            other->removeFromParent();
            continue;
        }
        // With this label from 100 to 140 and an older one from 110 to 150, the older one moves up
        // by 30 and stands from 140 to 180. The column then reaches from 100 to 180, and the next
        // older one is measured against that.
        other->setPosition(other->getPosition() + Vec2{0, column.getMaxY() - box.getMinY()});
        other->runAction(Sequence::create(Delay::create(getWait()), MoveBy::create(ascentSeconds, {0, ascent})));
        column.size.height += box.size.height;
    }
}

bool XWq3PopUpLabel::startHideAnimation(Node* node, Vec2 ratio) {
    XLToolbar* toolbar = XLRefrence::sharedRefrence()->getCurToolbar();
    if (!toolbar) return false;
    // The panel of the action may have been closed meanwhile.
    const Node* host = node && node->isOnStage() ? node : toolbar;
    toolbar->addChild(this, aboveWindows, false);
    // The label has to stand at its place before the next line can measure how far it sticks out
    // of the room.
    setPosition(host->convertToWorldSpace(XLNodeUtil::getPoint(host, ratio)));
    setPosition(getPosition() + wayInto(room(), getBoundingBox()));

    // Only now, as the older labels make way for the final position.
    liftOlder(toolbar);
    runAction(Sequence::create(Delay::create(getWait()),
                               Parallel::create(MoveBy::create(ascentSeconds, {0, ascent}), FadeOut::create(ascentSeconds)),
                               RemoveSelf::create()));
    return true;
}
