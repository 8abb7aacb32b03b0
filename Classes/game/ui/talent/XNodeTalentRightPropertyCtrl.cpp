/*
 * Fetches the totals of a hero's talents and shows them beside his head, with one button that fits
 * or removes all talents at once. The request leaves in init, and handleS fills the texts, the
 * button and the table from a single answer. The table then calls back for its cells, which split
 * their row's text into two entries. A press on the one-key button sends a change and rebuilds the
 * window, which replaces this panel.
 */
#include "game/ui/talent/XNodeTalentRightPropertyCtrl.h"

#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/talent/TalentPictures.h"
#include "game/ui/talent/TalentParts.h"
#include "game/ui/talent/XUITalentMainCtrl.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XNodeTalentRightPropertyCtrl)
XL_REGISTER(XNodeTalentRightPropertyCell)

using Main = XUITalentMainCtrl;

bool XNodeTalentRightPropertyCtrl::init(const std::string& heroUid) {
    if (!XLXUINode::init(getLayoutName())) return false;
    _table = createAnswerList(getItemsContainer(), this, "暂无属性", 30);
    _table->setPadding(3);
    _heroId = heroUid;
    auto* action = XActionDefault::create<XCRTalentProperty>();
    action->request()->setPheroId(_heroId);
    action->send(this, &XNodeTalentRightPropertyCtrl::handleS);
    return true;
}

void XNodeTalentRightPropertyCtrl::handleS(XActionDefault* action) {
    const XCAsObject* data = action->getData();
    showTalentHero(_heroId, getIcon(), getHeroName());
    // This has to follow showTalentHero: the answer's name replaces the text set there, while the
    // colour stays. It also gives a name when the hero was not found among the player's.
    getHeroName()->setString(data->getPropertyStdStr("武将名字"));
    const std::string effect = data->getPropertyStdStr("特殊属性");
    getLabelDescript()->setString(effect.empty() ? XLLocal::localized("暂无特殊效果") : effect);
    // Kept for the press, so that the action sent agrees with the label shown.
    _showOneKeyInstall = data->getPropertyBool("显示一键安装");
    getButtonUpOrDown()->setString(XLLocal::localized(_showOneKeyInstall ? "一键安装" : "一键卸载"));
    _table->setItems(rowsOf(data, "属性", "一行显示两个属性"), true);
}

void XNodeTalentRightPropertyCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    fillFixedCell<XNodeTalentRightPropertyCell>(cell);
}

void XNodeTalentRightPropertyCtrl::buttonUpOrDownClicked(Ref*) {
    auto* action = createTalentChange(_showOneKeyInstall ? TalentChange::FitAll : TalentChange::TakeAllOut, _heroId);
    action->setOnlyOnStage(this);
    // The rebuild creates a new summary, whose own request brings the changed totals and button
    // state.
    action->send(this, [] { Main::refreshOpen(Main::Left::Holes, Main::Right::Summary); });
}

void XNodeTalentRightPropertyCtrl::buttonTalentPackageClicked(Ref*) {
    Main::refreshOpen(Main::Left::Holes, Main::Right::Catalogue);
}

// ---------------------------------------------------------------- a row

void XNodeTalentRightPropertyCell::loadData(const XCAsObject* row) {
    // Two entries share one text, parted by '@'. Each is split again at '-', counting from 0:
    // "a-Force-b-12" shows the name Force and the value +12.
    const std::string entries = row->getPropertyStdStr("天赋个数");
    showEntry(0, textAt(entries, '@', 0), getLabelName1(), getLabelNum1());
    showEntry(1, textAt(entries, '@', 1), getLabelName2(), getLabelNum2());
}

void XNodeTalentRightPropertyCell::showEntry(int place, const std::string& entry, XLLabelTTF* name, XLLabelTTF* value) {
    constexpr int nameField = 1, valueField = 3;
    XLGraph* icon = getXuiNode()->tgetXLGraph(place);
    // An empty entry hides its icon, name and value together, so a row with one entry leaves its
    // second half blank.
    setAllVisible({icon, name, value}, !entry.empty());
    if (entry.empty()) return;
    name->setString(textAt(entry, '-', nameField));
    value->setString(XLLocal::localized_f("+%s", textAt(entry, '-', valueField).c_str()));
    showTalentAttribute(icon, name->getString(), place);
}
