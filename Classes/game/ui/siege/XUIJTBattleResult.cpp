/*
 * Reports the end of a siege: both legions, the winner's banner, and the members ranked by
 * contribution. The names known to the legion manager are shown first, while the window loads; the
 * battle's summary then replaces them and fills the table, which must exist by then. From here the
 * player can watch the battle again on the map or leave for the home scene.
 */
#include "game/ui/siege/XUIJTBattleResult.h"

#include "game/ui/common/legion/XJTManager.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/world/SiegeScene.h"
#include "game/world/XWorld.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"
#include "xlib/widget/XLGraph.h"

XL_REGISTER(XUIJTBattleResult)
XL_REGISTER(XJTBResultCell)

static constexpr int attackersWonPicture = 691, defendersWonPicture = 690;

bool XUIJTBattleResult::init() {
    if (!XLUIViewController::init()) return false;
    setTitle(XLLocal::localized("战斗结果"));
    return true;
}

void XUIJTBattleResult::viewDidLoad() {
    const XJTManager* legion = XJTManager::sharedManager();
    if (const String* name = legion->getAtkJTNameInBattle()) getLabelAtk()->setString(name->getText());
    if (const String* name = legion->getDefJTNameInBattle()) getLabelDef()->setString(name->getText());
    _tableView = XLTableView::createIn(getContainerResult(), this, "");
}

// The best first, and equal ones as they were sent.
static Array* membersOf(const XCAsObject* summary) {
    std::vector<XCAsObject*> members = objectsOf<XCAsObject>(summary->getPropertyArray("成员信息"));
    // Contributions of 30, 50 and 30 become 50, 30, 30; an ordinary sort would not promise the
    // order of the two equal members.
    std::ranges::stable_sort(members, std::greater(), [](const XCAsObject* each) { return each->getPropertyInt("成员贡献值"); });
    Array* sorted = Array::create();
    for (XCAsObject* member : members) sorted->addObject(member);
    return sorted;
}

void XUIJTBattleResult::loadData(const XCAsObject* process) {
    const XCAsObject* summary = XJTManager::readBattleSummary(process);
    // Without a summary the names from the manager stay, and the table is left unfilled.
    if (!summary) return;
    _tableView->setItems(membersOf(summary), true);
    showLegions(summary);
}

void XUIJTBattleResult::showLegions(const XCAsObject* summary) {
    const String *attacker = summary->getPropertyCCStr("攻方"), *defender = summary->getPropertyCCStr("守方");
    // Each missing name ends the work here, so the banner needs the attacker, the defender and the
    // winner.
    if (!attacker) return;
    getLabelAtk()->setString(attacker->getText());
    if (!defender) return;
    getLabelDef()->setString(defender->getText());

    const String* winner = summary->getPropertyCCStr("胜利军团");
    if (!winner) return;
    // The winner is told by name: whoever is not the attacker counts as the defender.
    XLGraph* banner = commonPicture(winner->getText() == attacker->getText() ? attackersWonPicture : defendersWonPicture);
    banner->setPosition(266, 320);
    // Each call adds another banner, so the data is to be loaded once per window.
    getXuiNode()->addChild(banner);
}

void XUIJTBattleResult::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) { fillFixedCell<XJTBResultCell>(cell); }

void XUIJTBattleResult::btnReplayClick(Ref*) {
    hideByDefaultAnim();
    if (SiegeScene* map = SiegeScene::current()) map->replayBattle();
}

void XUIJTBattleResult::btnQuitClick(Ref*) { XWorld::sharedWorld()->replaceScene(XSceneType::Home); }

void XJTBResultCell::loadData(const XCAsObject* member) {
    getLabelName()->setString(member->getPropertyStdStr("成员名称"));
    getLabelJTName()->setString(member->getPropertyStdStr("军团名称"));
    getLableContri()->setString(std::to_string(member->getPropertyInt("成员贡献值")));
    getLableLV()->setString(std::to_string(member->getPropertyInt("成员等级")));
    getLableWin()->setString(std::to_string(member->getPropertyInt("成员连胜")));
}
