/*
 * Sets up the page of one tower floor and redraws it from the floor number, the state of the run
 * and the profile. refreshLevel moves to a floor: it returns the state to Idle, drops the stored
 * battles, looks up the specification and then redraws. refreshUI changes only what is on show, so
 * profileChanged can call it in the middle of a run. The ranking comes by a request of its own,
 * which reload sends.
 */
#include "game/ui/tower/XNodeBaizhanBattle.h"

#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/CoolDowns.h"
#include "game/request/player/PlayerRequests.h"
#include "game/ui/common/battle/XBattleEntry.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/tower/XNodeBaizhanTop.h"
#include "game/ui/window/PageContent.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XNodeBaizhanBattle)

bool XNodeBaizhanBattle::init() {
    if (!XNodeProfilePage::init()) return false;
    // Unit i belongs to button i; buttonReportClicked relies on this to find the battle behind a
    // tapped button.
    for (int i = 0; i < getButtonsReport()->count(); ++i)
        _units.emplace_back(XBaizhanUnit::create())->setParam(i, getButtonsReport()->at<XLMenuItem>(i), getXuiNode());
    // Must be read before the first refreshUI, which moves the light.
    _lightBase = getTowerLight()->getPosition().y;
    _winHome = getGraphWin()->getPosition();
    getGraphWin()->setVisible(false);
    showDropIcons();
    refreshLevel(floorAfter(getProfile()->getTowerChallengeLevel()));
    // The ranking is held only weakly here and lives as a child of its container. It must be in
    // place before reload, whose answer fills it.
    _ranking = XNodeBaizhanTop::create(getTopContainer());
    getTopContainer()->addChild(_ranking);
    reload();
    return true;
}

void XNodeBaizhanBattle::reload() {
    auto* action = XActionDefault::create<XCRTop>();
    action->request()->setTopType(XGlobalDefinition::sharedInstance()->getUserProfileDefinition()->getTowerTop());
    action->startWaiting(getTopContainer());
    askForContent(this, action, [this](XActionDefault* ranking) {
        if (_ranking) _ranking->showClimbers(rowsOf(ranking->getData(), "百战塔排行"));
    });
}

// What he spends while a fight is out is no loss of it.
void XNodeBaizhanBattle::profileChanged() {
    _crystals = countCrystals();
    refreshUI();
}

void XNodeBaizhanBattle::onEnter() {
    XNodeProfilePage::onEnter();
    // Read again at each entry, so that the timer starts from the present lock and end.
    const CoolDown* coolDown = coolDownOfKind(CoolDown::Tower);
    getTowerCD()->startTimer(coolDown->lock, coolDown->end);
}

void XNodeBaizhanBattle::showDropIcons() {
    const auto show = [](Node* holder, XLGraph* icon, float scale, Vec2 place) {
        if (!icon) return;
        icon->setAnchorPoint(XL_LEFT_BOTTOM);
        icon->setScale(scale);
        icon->setPosition(place);
        holder->addChild(icon);
    };
    // The last two holders are named the wrong way round; the layout's captions go by the pictures.
    constexpr int talentPicture = 949, lockPicture = 964, refiningPicture = 957;
    show(getIconTalent(), commonPicture(talentPicture), 0.45f, {0, -4});
    show(getIconTalentClear(), commonPicture(lockPicture), 0.42f, {5, 0});
    show(getIconTalentLock(), commonPicture(refiningPicture), 0.43f, {3, 3});
}

// With a top of 50, floor 7 gives 8 and floor 50 gives 50 again.
int XNodeBaizhanBattle::floorAfter(int floor) const { return floor < getProfile()->getTowerMaxLevel() ? floor + 1 : floor; }

void XNodeBaizhanBattle::refreshLevel(int floor) {
    _floor = floor;
    _state = State::Idle;
    // The battles belong to the floor just left and must go before refreshUI, or their report
    // buttons would stay visible on the new one.
    resetUnits();
    _tower = as<XCITower>(XCItemSpecManager::sharedManager()->getItemForID(XLLocal::text_f("Tower-%d", _floor)));
    refreshUI();
}

void XNodeBaizhanBattle::resetUnits() {
    _troopIndex = 0;
    for (XBaizhanUnit* unit : _units) unit->setBattle(nullptr);
}

const XCItemSpec* XNodeBaizhanBattle::getCurTroop() const {
    return _tower ? XCItemSpecManager::sharedManager()->getItemForID(textAt(_tower->getTroops(), _troopIndex)) : nullptr;
}

// A troop without specification is named by its index, which counts from 0.
std::string XNodeBaizhanBattle::describeFight() const {
    const XCItemSpec* troop = getCurTroop();
    return troop ? XLLocal::localized_f("正在挑战“%s”", troop->getName().c_str())
                 : XLLocal::localized_f("正在挑战%d, 找不到这个troopID", _troopIndex);
}

void XNodeBaizhanBattle::refreshUI() {
    constexpr int floorTag = 1, fightTag = 2, purpleTag = 4, orangeTag = 5, clearedTag = 6, topTag = 7;
    constexpr float lightRise = 180;
    const bool isFighting = _state == State::Fighting;
    const int cleared = getProfile()->getTowerChallengeLevel(), top = getProfile()->getTowerMaxLevel();
    XLNode* page = getXuiNode();

    page->tsetString(floorTag, XLLocal::localized_f("第%d层", _floor));
    page->getChildByTag(fightTag)->setVisible(isFighting);
    if (isFighting) page->tsetString(fightTag, describeFight());
    getButtonStart()->setString(XLLocal::localized(isFighting ? "正在挑战" : "开始挑战"));
    getButtonStart()->setEnabled(!isFighting);
    page->tsetNumber(purpleTag, "x%d", _tower ? _tower->getPurpleCrystal() : 0);
    page->tsetNumber(orangeTag, "x%d", _tower ? _tower->getOrangeCrystal() : 0);
    page->tsetNumber(clearedTag, cleared);
    page->tsetNumber(topTag, top);
    getButtonLeft()->setVisible(_floor > 1);
    // The way up ends one floor past the highest cleared: with 7 cleared, floor 7 still leads to
    // 8, but 8 leads no further.
    getButtonRight()->setVisible(_floor <= cleared && _floor < top);

    const int highest = XGlobalDefinition::sharedInstance()->getBuildingDefinition()->getBuildingMaxlevel();
    // With a highest level of 100, floor 25 gives 0.25 and lifts the light by 45. The height is
    // counted from _lightBase and not from the present position, so repeated refreshes do not add
    // up.
    const float share = highest > 0 ? static_cast<float>(_floor) / static_cast<float>(highest) : 0;
    getTowerLight()->setPosition(getTowerLight()->getPosition().x, _lightBase + lightRise * share);
    for (XBaizhanUnit* unit : _units) unit->refresh(_troopIndex, isFighting);
}

void XNodeBaizhanBattle::turnTo(int floor) {
    // Outside Idle the arrows do nothing, since a new floor would reset the troop index and the
    // battles of the run.
    if (_state == State::Idle) refreshLevel(floor);
}

void XNodeBaizhanBattle::buttonLeftClicked(Ref*) { turnTo(_floor - 1); }
void XNodeBaizhanBattle::buttonRightClicked(Ref*) { turnTo(floorAfter(_floor)); }

void XNodeBaizhanBattle::buttonReportClicked(Ref* sender) {
    // A sender that is not among the buttons and a troop without a battle both end in null, and
    // the tap has no effect.
    const int index = getButtonsReport()->indexOfObject(sender);
    const XCPBattleTower* battle = index == Array::invalidIndex ? nullptr : _units[index]->getBattle();
    if (battle) XBattleEntry::enterBattleFromAnyWhereToViewBattle(battle->getFightProcessUid());
}
