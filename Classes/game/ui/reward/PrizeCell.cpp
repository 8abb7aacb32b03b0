/*
 * Draws a prize of up to four amounts with a button to take it, and follows the profile as it
 * changes. Amounts are rebuilt only for a new level, while the button and the stamp are renewed on
 * each change. Subclasses supply the flags and the request, and a tap locks the button until the
 * outcome is known.
 */
#include "game/ui/reward/PrizeCell.h"

#include "game/model/prize/PrizeFlags.h"
#include "game/request/XActionDefault.h"
#include "game/ui/common/picture/CellParts.h"
#include "xlib/node/XLLayerColor.h"
#include "xlib/widget/XLLabelTTF.h"
#include "xlib/widget/XLMenuItem.h"

XL_REGISTER(PrizeCell)

static constexpr int firstPictureTag = 1, pictureCount = 4, buttonTag = 5, stampTag = 50, amountTag = 51;
static constexpr int stampPicture = 426;

static void addAmount(Node* picture, long long amount) {
    const Size size{picture->getContentSize().width, 18};
    XLLayerColor* strip = XLLayerColor::create(static_cast<int>(0xFF000000), size);
    strip->setOpacity(153);
    XLLabelTTF* label = XLLabelTTF::create("+" + std::to_string(amount));
    label->setExactFontSize(14);
    label->setAnchorPoint(XL_HCENTER_BOTTOM);
    label->setPosition(size.width / 2, 0);
    // Shrinks a long number to the picture's width but never enlarges a short one: a label of 80
    // on a picture of 60 gets 0.75, one of 30 stays at 1.
    label->setScale(std::min(1.0f, size.width / label->getContentSize().width));
    strip->addChild(label);
    picture->addChild(strip, 0, amountTag);
}

bool PrizeCell::initWithAmounts(const std::string& amounts, int index, int growing) {
    if (!XNodeProfilePage::init()) return false;
    _amounts = amounts;
    _index = index;
    _growing = growing;
    // Draws the cell for the first time, so the three fields must be set before it.
    profileChanged();
    return true;
}

void PrizeCell::profileChanged() {
    // Stores the new level and compares the old one in one step. The starting value of -1 makes
    // the first call draw the amounts.
    if (const int level = getProfile()->getLevel(); std::exchange(_level, level) != level) showAmounts();
    refreshNode();
}

void PrizeCell::showAmounts() {
    for (int i = 0; i < pictureCount; ++i) {
        Node* picture = getXuiNode()->getChildByTag(firstPictureTag + i);
        const long long amount = intAt(_amounts, '@', i);
        picture->setVisible(amount != 0);
        // The strip of the previous level must go first, or a second one would be laid over it.
        picture->removeChildByTag(amountTag);
        // For "100@20@0@3" with one growing amount at level 10, the pictures show +1000, +20 and
        // +3, and the third is hidden.
        if (amount) addAmount(picture, i < _growing ? amount * _level : amount);
    }
}

void PrizeCell::refreshNode() {
    XLMenuItem* button = getXuiNode()->tgetXLMenuItem(buttonTag, true);
    const bool isTaken = flagAt(getTakenFlags(), _index);
    button->setEnabled(!_isTaking && flagAt(getTakeableFlags(), _index));
    button->setVisible(!isTaken);

    // Removed on each call, since this method runs repeatedly and would otherwise stack stamps.
    getXuiNode()->removeChildByTag(stampTag);
    XLGraph* stamp = isTaken ? commonPicture(stampPicture) : nullptr;
    if (!stamp) return;
    const Size size = button->getContentSize();
    stamp->setPosition(button->getParent()->getPosition() + Vec2{size.width / 2, -size.height / 2});
    getXuiNode()->addChild(stamp, 0, stampTag);
}

void PrizeCell::takeReward(Ref*) {
    // Disables the button before the request is sent, so a second tap cannot send another. Any
    // outcome unlocks it, and the flags then decide what is shown.
    setTaking(true);
    XActionDefault* action = createTakeAction();
    action->startWaiting(getXuiNode()->tgetXLMenuItem(buttonTag, true));
    action->sendForOutcome(this, [this] { setTaking(false); });
}

void PrizeCell::setTaking(bool isTaking) {
    _isTaking = isTaking;
    refreshNode();
}
