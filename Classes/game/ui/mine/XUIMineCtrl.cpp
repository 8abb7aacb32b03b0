/*
 * Shows one public mine and sends the player's actions on it to the server. What is drawn comes
 * from DataObj, which refreshUI takes from XMineManager by _index, so answers must first reach the
 * manager and only then redraw the window. Seizing, doubling and the end of the countdown all
 * return through handleMapS, which keeps that order. Attacking leaves for a battle instead, and
 * the calls for help or against an enemy merely confirm with a popup.
 */
#include "game/ui/mine/XUIMineCtrl.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/request/XActionDefault.h"
#include "game/request/apprentice/ApprenticeRequests.h"
#include "game/request/battle/BattleRequests.h"
#include "game/request/mine/MineRequests.h"
#include "game/request/mine/XMineManager.h"
#include "game/ui/common/battle/XBattleEntry.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/mine/MineMap.h"
#include "game/world/popup/XWq3PopUpLabel.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/list/XLScrollView.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"
#include "xlib/util/XLRead.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XUIMineCtrl)

static constexpr int barPicture = 646;

static XMineManager* mines() { return XMineManager::sharedManager(); }
static const XCGMineDefinition* rules() { return XGlobalDefinition::sharedInstance()->getMineDefinition(); }

bool XUIMineCtrl::init() {
    // An empty object stands in until a mine is found, so that the readers below get zeros and
    // empty texts and never meet a null DataObj.
    setDataObj(XCAsObject::create());
    return XLUIViewController::init();
}

bool XUIMineCtrl::init(int index) {
    // Set before the common init, since refreshUI looks the mine up by this number.
    _index = index;
    return init();
}

void XUIMineCtrl::viewDidLoad() {
    const bool hasMasters = XGlobalDefinition::sharedInstance()->getShiTuDefinition()->getShiTuIsOpen();
    getBtnHelp()->setVisible(hasMasters);
    getBtnHelp()->setEnabled(false);
    // The help button takes up room in the row, so the other two move left by 84 and 109. The
    // shift adds to their present position and must run once per window.
    if (hasMasters) {
        getBtnTake()->setPositionX(getBtnTake()->getPositionX() - 84);
        getBtnForce()->setPositionX(getBtnForce()->getPositionX() - 109);
    }
    // The bar is made in code and hung into BarBottom, so hiding BarBottom hides it too. It must
    // exist before showProgress sets its percentage.
    setTimerBar(ProgressTimer::create(commonPicture(barPicture)));
    getTimerBar()->setAnchorPoint(XL_LEFT_BOTTOM);
    getTimerBar()->setPosition(2, 2);
    getBarBottom()->addChild(getTimerBar());

    // These defaults matter when refreshUI finds no mine and returns early; otherwise it sets them
    // anew.
    getBtnAddBad()->setVisible(false);
    getDoubleLabel()->setVisible(false);
    showProgress(std::nullopt);
    refreshUI();
}

// ---------------------------------------------------------------- what it shows

int XUIMineCtrl::numberOf(const char* key) const { return getDataObj()->getPropertyInt(XLLocal::localized(key)); }

std::string XUIMineCtrl::textOf(const char* key) const { return getDataObj()->getPropertyStdStr(XLLocal::localized(key)); }

// Compares the mine's mode with the number that the settings use for double yield.
bool XUIMineCtrl::isDouble() const { return numberOf("是否双倍") == rules()->getMineModelDouble(); }

void XUIMineCtrl::refreshUI() {
    XCAsObject* mine = mines()->getMineFast(_index);
    if (!mine) return;
    // Must come before the rest, since numberOf and textOf read from DataObj.
    setDataObj(mine);
    askWhetherLost();
    getMineLabelTitle()->setString(XLLocal::localized_f("%d级银矿", numberOf("矿级别")));
    copyPicture(getIconGraph(), mines()->getMineGraph(_index));
    showOwner();
    showButtons();
    showRecords();
    showIncome();
    startCountdown();
}

void XUIMineCtrl::showOwner() {
    const std::string owner = textOf("拥有者"), legion = textOf("拥有者军团"), none = XLLocal::localized("无");
    getNameLvLabel()->setString(owner.empty() ? none
                                              : XLLocal::localized_f("%s   (%d级)", owner.c_str(), numberOf("拥有者等级")));
    // A legion is shown only together with an owner; a free mine reads as none in both labels.
    getAllianceLabel()->setString(owner.empty() || legion.empty() ? none : legion);
}

// Sorts the mine into free, own or foreign and sets the buttons to match. A foreign mine at 60
// shows the bar at 60 and cannot be seized yet; at 100 the seize picture replaces the bar and
// BtnForce wakes up. Attacking is possible on free and foreign mines, doubling only on an own mine
// that is not doubled yet.
void XUIMineCtrl::showButtons() {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    const int status = numberOf("是否占领"), progress = numberOf("抢夺进度");
    const bool isFree = status == rules()->getMineStatusNPC(), isHeld = !isFree && status == rules()->getMineStatusPlayer();
    // Ownership is decided by comparing names. Without a profile a held mine counts as foreign.
    const bool isOwn = isHeld && profile && textOf("拥有者") == profile->getName(), isForeign = isHeld && !isOwn;

    getBtnAddBad()->setVisible(isForeign);
    showProgress(isForeign ? std::optional(progress) : std::nullopt);
    // With a status that is neither free nor held, the four buttons below keep their former state.
    if (!isFree && !isHeld) return;
    getBtnDouble()->setVisible(!isForeign);
    getBtnDouble()->setEnabled(isOwn && !isDouble());
    getBtnForce()->setEnabled(isForeign && progress == 100);
    getBtnTake()->setEnabled(!isOwn);
}

void XUIMineCtrl::showProgress(std::optional<int> percent) {
    getSeizeGraph()->setVisible(percent == 100);
    // An empty optional also counts as different from 100, so the first test is needed to hide the
    // bar when there is no progress to show.
    getBarBottom()->setVisible(percent && percent != 100);
    getTimerBar()->setPercentage(static_cast<float>(percent.value_or(0)));
}

void XUIMineCtrl::showRecords() {
    constexpr float lineHeight = 20;
    const auto records = objectsOf<String>(getDataObj()->getPropertyArray(XLLocal::localized("记录")));
    const Size box = getRecContainer()->getContentSize();
    // The content is at least as high as the box, so a short list still starts at the top. With a
    // box of 100, three records give 100 and eight give 160.
    float top = std::max(box.height, lineHeight * static_cast<float>(records.size()));
    // Every refresh builds the list anew, so the former one has to go first.
    getRecContainer()->removeAllChildren();
    XLScrollView* view = XLScrollView::createIn(getRecContainer());
    view->setContentSize({box.width, top});
    // The lines run from the top down, so the view is moved to the upper end, where the first
    // record stands.
    view->setContentOffset(view->getMinOffset());
    for (const String* record : records) {
        XLLabelTTF* line = XLLabelTTF::create(record->getText(), Size{}, 20, AlignX::Left, AlignY::Center);
        line->setExactFontSize(16);
        line->fitInto({box.width, lineHeight});
        line->setAnchorPoint(XL_LEFT_TOP);
        line->setPosition(0, top);
        view->addChild(line);
        // Each line hangs by its top left corner, and the next one starts 20 lower.
        top -= lineHeight;
    }
}

void XUIMineCtrl::showIncome() {
    getDoubleLabel()->setVisible(isDouble());
    const auto* spec =
        as<XCIMine>(XCItemSpecManager::sharedManager()->getItemForID("Mine-" + std::to_string(numberOf("矿级别"))));
    // Without a spec for this level the reward label keeps its former text.
    if (!spec) return;
    constexpr int most = 1000000000;  // so that twice as much fits
    // The limit applies before the doubling: 1500000000 is cut to 1000000000 and doubled to
    // 2000000000, which is still below the int limit of 2147483647.
    const std::string silver = XUILogicManager::getNumString(std::clamp(spec->getCoin(), 0, most) * (isDouble() ? 2 : 1));
    getRewardLabel()->setString(XLLocal::localized_f("%s银币", silver.c_str()));
}

// ---------------------------------------------------------------- the end of the holding

float XUIMineCtrl::secondsLeft() const {
    // Worked out afresh from the stored time on each call, so the label does not add up the delays
    // of single ticks.
    return XUserProfileManager::restTimeWithMills(asLong(getDataObj()->getProperty(XLLocal::localized("时间"))));
}

void XUIMineCtrl::startCountdown() {
    getLabelCD()->setTime(secondsLeft());
    // Each refresh comes through here, so the former tick is removed before another is set. A mine
    // whose time is up gets none.
    getLabelCD()->unscheduleForDelegate();
    if (secondsLeft() > 0) getLabelCD()->scheduleForDelegate(this, &XUIMineCtrl::minusTime, 1);
}

// A tick after the label shows 0, the holding is over for the server too.
void XUIMineCtrl::minusTime(float) {
    if (getLabelCD()->getTime() >= 1) return getLabelCD()->setTime(secondsLeft());
    // The owner is tested first, so a mine without one does not use up the single request. The
    // exchange sets the flag as it reads it, and the ticks that follow while the answer is pending
    // send nothing.
    if (!getDataObj()->getPropertyCCStr(XLLocal::localized("拥有者")) || std::exchange(_hasAskedForMap, true)) return;
    auto* action = XActionDefault::create<XCRMineMap>();
    // The timer sends this, not the player, so a failure is not reported to him.
    action->setPostErrorMessage(false);
    action->send(this, &XUIMineCtrl::handleMapS);
}

// The map hears of it even when the window has gone.
void XUIMineCtrl::handleMapS(XActionDefault* answer) {
    // The manager must take in the answer first, since the redraw below fetches the mine from it.
    mines()->handleS(answer);
    MineMap::flushCurrent();
    if (getParent() && !isHiding()) refreshUI();
}

// ---------------------------------------------------------------- the buttons

void XUIMineCtrl::btnTakeClick(Ref*) {
    // The uid is empty as long as no mine has been found for this number.
    if (textOf("矿UID").empty()) return XLPostMessage("mine uid emtpy");
    XBattleEntry::enterBattleFromMineTake(textOf("矿UID"), _index, true);
}

void XUIMineCtrl::btnForceClick(Ref*) {
    auto* action = XActionDefault::create<XCRMineSeize>();
    action->request()->setMineUid(textOf("矿UID"));
    action->send(this, &XUIMineCtrl::handleMineSeizeS);
}

void XUIMineCtrl::handleMineSeizeS(XActionDefault* answer) {
    XWq3PopUpLabel::rise(answer->getData()->getPropertyStdStr("seizeInfo"), getXuiNode());
    // The same answer goes on to the manager, as after any other change of the mine.
    handleMapS(answer);
}

void XUIMineCtrl::btnDoubleClick(Ref*) {
    auto* action = XActionDefault::create<XCRMineDoubleModel>();
    action->request()->setMineUid(textOf("矿UID"));
    action->send(this, &XUIMineCtrl::handleMapS);
}

void XUIMineCtrl::btnAddBadClick(Ref*) {
    auto* action = XActionDefault::create<XCRSearchPVPBadTarget>();
    action->request()->setUid(getDataObj()->getPropertyStdStr("拥有者uid"));
    action->request()->setAddBad(1);
    action->send(this, [] { XWq3PopUpLabel::showReward(XLLocal::localized("已成功将对方加入仇人列表")); });
}

void XUIMineCtrl::btnCloseClick(Ref*) { hideByDefaultAnim(); }

// ---------------------------------------------------------------- the master's help

void XUIMineCtrl::askWhetherLost() {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    // Only an apprentice can call a master, and the question needs a mine uid. Otherwise the help
    // button stays as it is.
    if (!profile || !profile->getIsApprentice() || textOf("矿UID").empty()) return;
    auto* action = XActionDefault::create<XCRShiTuInfo>();
    action->request()->setMineUid(textOf("矿UID"));
    // The answer only switches a button of this window, so it is of no use once the window has
    // left the stage.
    action->setOnlyOnStage(this);
    action->send(this, &XUIMineCtrl::getData);
}

void XUIMineCtrl::getData(XActionDefault* answer) {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    // The profile is read again, as it may have changed while the request was under way. All
    // conditions must hold, and a missing profile leaves the button off.
    getBtnHelp()->setEnabled(profile && profile->getIsShiTuOpen() && profile->getIsApprentice() &&
                             answer->getData()->getPropertyBool("徒弟的这个矿是不是被抢了"));
}

void XUIMineCtrl::btnHelpClick(Ref*) {
    constexpr int lostMine = 0;
    auto* action = XActionDefault::create<XCRShiTuHelp>();
    action->request()->setType(lostMine);
    // What goes into the uid field here is the mine's uid, not a player's.
    action->request()->setUid(getDataObj()->getPropertyStdStr("矿UID"));
    action->send(this, [] { XWq3PopUpLabel::showReward(XLLocal::localized("已向师父发送请求!")); });
}
