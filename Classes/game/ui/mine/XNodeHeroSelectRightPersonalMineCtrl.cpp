/*
 * Shows the player's own mines as slots beside the hero selection, with details of the selected
 * one. Every request ends in handleEnd, which stores the new list, redraws the slots and then the
 * details. A tap sets the selected mine number, on which the details, the marks and isBack depend,
 * and may ask for the list again. Mines are matched to slots by their number, not by their place
 * in the list.
 */
#include "game/ui/mine/XNodeHeroSelectRightPersonalMineCtrl.h"

#include "game/request/hero/HeroRequests.h"
#include "game/ui/common/hero/HeroLists.h"
#include "game/ui/common/hero/HeroPicker.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/picture/HeroHead.h"
#include "game/ui/common/plots/PlotScene.h"
#include "game/ui/common/plots/PlotStatus.h"
#include "game/ui/common/registry/FeatureGate.h"
#include "game/ui/common/registry/XTalentManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XNodeHeroSelectRightPersonalMineCtrl)

using Panel = XNodeHeroSelectRightPersonalMineCtrl;

static constexpr int framePicture = 562, emptyPicture = 656, lockPicture = 963;
static constexpr int contentTag = 100;
static constexpr int unmanned = 0;  // as a "矿状态", beside those of MineStatus

static std::string heroOf(const XCAsObject& mine) { return mine.getPropertyStdStr("矿武将id"); }

bool Panel::init() {
    if (!XHeroSelectSidePanel::init()) return false;
    XTalentManager::sharedManager()->setHeroSelectRightPersonalMineCtrl(this);
    _selectionFrame = commonPicture(framePicture);
    getXuiNode()->addChild(_selectionFrame);
    moveToSlot(_selectionFrame, 0);
    askForMines("");
    return true;
}

// False also while no answer has brought the selected mine yet.
bool Panel::isBack() const {
    const XCAsObject* mine = selectedMine();
    return mine && mine->getPropertyInt("矿状态") == unmanned;
}

void Panel::enterMineClicked(Ref*) { enterOwnMines(); }

// ---------------------------------------------------------------- the slots

XLMenuItem* Panel::slotOf(int mineNumber) const {
    // A mine without a number of its own among the slots is simply not drawn, since callers that
    // loop over the list check for null.
    return mineNumber < 0 ? nullptr : getXuiNode()->tgetXLMenuItem(mineNumber, true);
}

// The picker may lie over the mines themselves, whose windows have to know of him.
void Panel::refreshUI(const std::string& heroUid) {
    PlotScene::reloadCurrent();
    askForMines(heroUid);
}

void Panel::askForMines(const std::string& heroUid) {
    auto* action = XActionDefault::create<XCRHeroSelect>();
    action->request()->setType(HeroProject::Mining);
    action->request()->setMineNum(getSelectedMineNum());
    action->request()->setHeroId(heroUid);
    action->request()->setHeroUpOrDown(0);
    action->setOnlyOnStage(this);
    action->send(this, &Panel::handleEnd);
}

// In place of all that it showed. What is on it is added to the node that is returned.
static Node* fillSlot(XLMenuItem* slot, XLGraph* picture) {
    XLNode* content = XLNode::create();
    content->setContentSize(slot->getContentSize());
    picture->scaleToSize(slot->getContentSize(), true);
    picture->setPosition(content->getPointCenter());
    content->addChild(picture);
    // The old content goes first, found by its tag; otherwise each answer would lay another
    // picture over the last.
    slot->removeChildByTag(contentTag);
    slot->addChild(content, 1, contentTag);
    return content;
}

static void showMine(XLMenuItem* slot, const XCAsObject& mine) {
    if (!heroOf(mine).empty()) {
        // If no head can be made for the hero, the slot keeps what it showed before.
        if (XLGraph* head = createHeroHead(ownedHero(heroOf(mine)), true)) fillSlot(slot, head);
        return;
    }
    const bool isOpen = mine.getPropertyBool("是否显示该矿");
    // Only slots without a hero get here, so one with a hero keeps its enabled state.
    slot->setEnabled(isOpen);
    Node* content = fillSlot(slot, commonPicture(emptyPicture));
    if (isOpen)
        return addNameStrip(content, XLLocal::localized("未派遣"), {237, 213, 166}, {slot->getContentSize().width, 16}, 13);
    XLGraph* lock = commonPicture(lockPicture);
    lock->setPosition(XLNodeUtil::getPointCenter(content));
    content->addChild(lock);
}

void Panel::handleEnd(XActionDefault* answer) {
    // The list is replaced before anything is redrawn, because selectedMine and isBack search it.
    setArrmy(rowsOf(answer->getData(), "私人矿列表", "私人矿信息"));
    HeroPicker::refreshButtonsIfOpen();
    for (const XCAsObject* mine : objectsOf<XCAsObject>(getArrmy())) {
        if (XLMenuItem* slot = slotOf(mine->getPropertyInt("矿序号"))) showMine(slot, *mine);
    }
    // Only the first answer acts like a tap on the selected mine. If later ones did so too, a mine
    // at work would make buttonClicked ask again, and each answer would bring on the next request.
    if (std::exchange(_firstAnswerPending, false)) return buttonClicked(slotOf(getSelectedMineNum()));
    if (const XCAsObject* mine = selectedMine()) showDetails(*mine);
}

// ---------------------------------------------------------------- the tapped mine

void Panel::selectFirst() { buttonClicked(slotOf(0)); }

XCAsObject* Panel::selectedMine() const {
    for (XCAsObject* mine : objectsOf<XCAsObject>(getArrmy())) {
        if (mine->getPropertyInt("矿序号") == getSelectedMineNum()) return mine;
    }
    return nullptr;
}

void Panel::buttonClicked(Ref* slot) {
    // The slot's tag is the mine number. It is stored before the picker is refreshed and the mine
    // is looked up, as both should go by the new selection.
    setSelectedMineNum(as<Node>(slot)->getTag());
    moveToSlot(getSlotLight(), getSelectedMineNum());
    HeroPicker::refreshButtonsIfOpen();
    const XCAsObject* mine = selectedMine();
    // Before the first answer the list is empty, and a tap only moves the light.
    if (!mine) return;

    showDetails(*mine);
    const std::string hero = heroOf(*mine);
    if (hero.empty()) return;
    const int state = mine->getPropertyInt("矿状态");
    const bool isSettled = state == MineStatus::Idle || state == MineStatus::Finished;
    // A mine that is neither idle nor finished is still changing, so what is shown from the old
    // list is replaced when the new answer arrives.
    if (!isSettled) askForMines(hero);
    HeroPicker::showHeroIfOpen(hero);
}

void Panel::showDetails(const XCAsObject& mine) {
    static constexpr const char* stateNames[] = {"未派遣", "未开采", "开采中", "待收货"};
    // The state serves as an index into the four names, so values outside are pulled to the
    // nearest end: -1 is shown as unmanned.
    const int state = std::clamp<int>(mine.getPropertyInt("矿状态"), unmanned, MineStatus::Finished);
    getLabelType()->setString(XLLocal::localized(stateNames[state]));
    getLabelTime()->setString(XLLocal::localized_f("%d小时", asInt(mine.getProperty("开采时长"))));
    getLabelReward()->setString(XLLocal::localized_f("%d银币", mine.getPropertyInt("预计收益")));
    getLabelExperience()->setNumber(mine.getPropertyInt("获取经验"));
    moveToSlot(_selectionFrame, getSelectedMineNum());

    // A mine that is idle or has no hero offers the way into the mines, and the button is enabled.
    // Once work has begun the button reads as harvesting, but it can be tapped only when the mine
    // is finished.
    const bool hasBegun = state != MineStatus::Idle && !heroOf(mine).empty();
    getEnterMine()->setString(XLLocal::localized(hasBegun ? "收  获" : "进入矿区"));
    getEnterMine()->setEnabled(!hasBegun || state == MineStatus::Finished);
}

void Panel::moveToSlot(Node* mark, int mineNumber) {
    // The slot's centre is converted into the coordinates of the panel's node. The slot must
    // exist, so the number has to be that of a real one.
    mark->setPosition(XLNodeUtil::convertPointToNodeSpace(slotOf(mineNumber), getXuiNode(), XL_HCENTER_VCENTER));
}
