/*
 * Draws the rows of the refining windows: one attribute to a row, or all attributes of one result
 * in up to four lines. The rows do not keep the locks themselves. A click passes the position to
 * the refining window, which decides and has the rows redrawn, so both windows show the same
 * locks.
 */
#include "game/ui/talent/refine/RefiningCells.h"

#include "game/ui/common/talent/TalentPictures.h"
#include "game/ui/talent/TalentParts.h"
#include "game/ui/talent/refine/XUITalentClearCtrl.h"
#include "game/ui/talent/refine/XUITalentClearMoreCtrl.h"
#include "xlib/sprite/XLSpriteRes.h"

XL_REGISTER(XNodeTalentClearCell)
XL_REGISTER(XUITalentClearMoreCell)

static constexpr int lockPicture = 963, lockMarkTag = 1000;

// Whether the value is better or worse than the present one.
static Color3B colorOf(const XCAsObject* attribute) {
    // 1 gives green, -1 gives red, and other values give white.
    const int change = attribute->getPropertyInt("labelColor");
    return change == 1 ? Color3B{0, 255, 0} : change == -1 ? Color3B{255, 0, 0} : Color3B{255, 255, 255};
}

static void addLockMark(Node* button, bool locked) {
    XLGraph* mark = commonPicture(lockPicture);
    if (!mark) return;
    // Grey stands for an open lock, the picture's own colours for a closed one.
    if (!locked) mark->setGrayProgram();
    mark->setPosition(XLNodeUtil::getPointCenter(button));
    button->addChild(mark, 1, lockMarkTag);
}

// ---------------------------------------------------------------- one attribute

void XNodeTalentClearCell::loadData(const XCAsObject* row) {
    XNodeTalentLeftStrengCell::loadData(row);
    getLabelNum()->setColor(colorOf(row));
    getButtonLock()->setVisible(row->getPropertyBool("是否显示锁"));
    _position = row->getPropertyInt("num");
}

void XNodeTalentClearCell::showLock(bool locked) { addLockMark(getButtonLock(), locked); }

void XNodeTalentClearCell::buttonLockClicked(Ref*) {
    // Nothing more is needed here, because toggleLock redraws the list itself when it succeeds.
    if (XUITalentClearCtrl* refining = talentPanels()->getTalentClearCtrl()) refining->toggleLock(_position);
}

// ---------------------------------------------------------------- one result of five

namespace {
// The tags of a line begin at ten times its position.
enum Part { Picture, Name, Value, Bar, Lock, partCount };
constexpr int tagOf(int position, int part) { return 10 * position + part; }
}  // namespace

void XUITalentClearMoreCell::loadData(const XCAsObject* row) {
    const Array* attributes = row->getPropertyArray("新单个属性");
    int position = 0;
    for (int i = 0; attributes && i < attributes->count() && position < TalentLocks::most; ++i) {
        // The position moves on only when a line is shown, so an entry that is not an object
        // leaves no gap.
        if (const auto* attribute = attributes->at<XCAsObject>(i)) showLine(position++, attribute);
    }
    // Hides the lines that are left over. With two attributes these are positions 2 and 3, tags 20
    // to 24 and 30 to 34. If the array is null, all four are hidden.
    for (; position < TalentLocks::most; ++position) {
        for (int part = 0; part < partCount; ++part) getXuiNode()->getChildByTag(tagOf(position, part))->setVisible(false);
    }
    showLocks();
}

void XUITalentClearMoreCell::showLine(int position, const XCAsObject* attribute) {
    XLNode* layout = getXuiNode();
    const std::string name = attribute->getPropertyStdStr("副属性名字");
    showTalentAttribute(layout->tgetXLGraph(tagOf(position, Picture)), name, tagOf(position, Picture));
    layout->tsetString(tagOf(position, Name), name);
    layout->tsetString(tagOf(position, Value), talentValueText(attribute), colorOf(attribute));
    addTalentBar(layout->getChildByTag(tagOf(position, Bar)), talentValuePercentage(attribute), 9);
    layout->getChildByTag(tagOf(position, Lock))->setVisible(attribute->getPropertyBool("是否显示锁"));
}

// The button's own picture is the closed lock, which a grey one covers while it is open.
void XUITalentClearMoreCell::showLocks() {
    const XUITalentClearCtrl* refining = talentPanels()->getTalentClearCtrl();
    for (int position = 0; position < TalentLocks::most; ++position) {
        XLMenuItem* button = getXuiNode()->tgetXLMenuItem(tagOf(position, Lock), true);
        // The old mark goes first, since this runs again after each change and the marks would
        // otherwise pile up.
        button->removeChildByTag(lockMarkTag);
        // Without the refining window every lock counts as open.
        if (!refining || !refining->getLocks().isLocked(position)) addLockMark(button, false);
    }
}

void XUITalentClearMoreCell::buttonLockClicked(Ref* sender) {
    // Turns the tag back into the line: 24 / 10 is 2.
    const int position = as<Node>(sender)->getTag() / tagOf(1, 0);
    XUITalentClearCtrl* refining = talentPanels()->getTalentClearCtrl();
    XUITalentClearMoreCtrl* batch = talentPanels()->getTalentClearMoreCtrl();
    // A refused change leaves the locks as they were, so the batch window is redrawn only after a
    // successful one.
    if (refining && refining->toggleLock(position) && batch) batch->refreshS();
}
