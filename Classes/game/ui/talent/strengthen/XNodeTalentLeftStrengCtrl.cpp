/*
 * Shows the talent being strengthened and forecasts its progress. The panel registers itself, asks
 * the server for the details and fills its labels from the answer. From then on the materials
 * picker drives it: each change of ticks there ends in refreshUI here. The strengthen button goes
 * the other way and reads the ticked uids from the picker.
 */
#include "game/ui/talent/strengthen/XNodeTalentLeftStrengCtrl.h"

#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/talent/TalentPictures.h"
#include "game/ui/common/talent/XNodeTalentLeftStrengCell.h"
#include "game/ui/talent/TalentParts.h"
#include "game/ui/talent/XUITalentMainCtrl.h"
#include "game/ui/talent/refine/XUITalentClearCtrl.h"
#include "game/ui/talent/strengthen/XNodeTalentRightStrengCtrl.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XNodeTalentLeftStrengCtrl)

static constexpr int pictureTag = 100, attributeTag = 102, progressTag = 1000;

bool XNodeTalentLeftStrengCtrl::init(const std::string& talentUid, const std::string& heroId) {
    if (!XLXUINode::init()) return false;
    // Registered so that the picker can find this panel through talentPanels and send it
    // forecasts.
    talentPanels()->setTalentLeftStrengCtrl(this);
    _talentUid = talentUid;
    _heroId = heroId;
    _table = createAnswerList(getItemsContainer(), this, "暂无副属性", 30);
    // The list starts empty, and both labels stay hidden until the answer tells what to show.
    _table->setItems(nullptr, false);
    setAllVisible({getLabelUp(), getLabelHasAdd()}, false);
    XActionDefault* action = createDetailRequest(_heroId, _talentUid);
    action->setOnlyOnStage(this);
    action->send(this, &XNodeTalentLeftStrengCtrl::handle);
    return true;
}

// ---------------------------------------------------------------- the talent

void XNodeTalentLeftStrengCtrl::handle(XActionDefault* action) {
    const XCAsObject* detail = action->getData();
    const int grade = detail->getPropertyInt("品阶");
    // The uid and the two counts must be stored before the forecast below, since refreshUI
    // computes the bar from them and the strengthen button sends the uid.
    _talentUid = detail->getPropertyStdStr("uid");
    _usedMaterials = detail->getPropertyInt("强化到下一级已经使用的材料数");
    _neededMaterials = detail->getPropertyInt("到下一级需要多少材料");

    getLabelName()->setString(detail->getPropertyStdStr("名字"));
    getLabelGradeNow()->setString(std::to_string(grade));
    getLabelMain()->setString(
        XLLocal::localized_f("%s+%s", detail->getPropertyStdStr("属性名").c_str(), detail->getPropertyStdStr("属性值").c_str()));
    // The label shows only when the answer names a hero for the talent.
    getLabelHasAdd()->setVisible(!detail->getPropertyStdStr("武将id").empty());
    showPictures(detail);
    _table->setItems(detail->getPropertyArray("副属性"), true);

    // The player may have ticked materials before this has come.
    XNodeTalentRightStrengCtrl* picker = talentPanels()->getTalentRightStrengCtrl();
    // With ticks present, the picker recomputes the forecast and calls refreshUI with the real
    // count and cost. Otherwise the panel shows the present grade as the next one, no cost, and
    // only the materials used so far.
    if (picker && !picker->getTicked().empty()) picker->refreshS();
    else refreshUI(false, grade, 0, 0);
}

void XNodeTalentLeftStrengCtrl::showPictures(const XCAsObject* detail) {
    // If no picture can be made, the placeholder stays as it is. Great talents are shrunk to 0.6,
    // and the others are moved up by 10 instead.
    if (XLGraph* picture = createListedTalent(detail)) {
        XLNodeUtil::replacePlaceholder(getXuiNode()->getChildByTag(pictureTag), picture, 1, pictureTag);
        if (detail->getPropertyInt("type") == greatTalentType) picture->setScale(0.6f);
        else picture->setPosition(picture->getPosition() + Vec2(0, 10));
    }
    XLGraph* attribute = getXuiNode()->tgetXLGraph(attributeTag);
    // A picture number below 1 means there is no main attribute to draw, so the node is hidden.
    if (detail->getPropertyInt("主属性图片") < 1) attribute->setVisible(false);
    else showTalentAttribute(attribute, detail->getPropertyStdStr("属性名"), attributeTag);
}

void XNodeTalentLeftStrengCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    fillFixedCell<XNodeTalentLeftStrengCell>(cell);
}

// ---------------------------------------------------------------- what becomes of it

void XNodeTalentLeftStrengCtrl::refreshUI(bool gradeUp, int nextGrade, long long cost, int count) {
    getLabelUp()->setVisible(gradeUp);
    getLabelGradeNext()->setVisible(nextGrade >= 1);
    getLabelGradeNext()->setString(std::to_string(nextGrade));
    getNeedCoin()->setString(std::to_string(cost));

    // The sum is done in 64 bits and kept from going below zero.
    const long long reached = std::max(0LL, static_cast<long long>(count) + _usedMaterials);
    // Testing for a full bar first also keeps the division from meeting a zero: with 0 needed, any
    // reached count gives 100. With 2 used, 1 ticked and 4 needed, the bar stands at 3 * 100 / 4 =
    // 75.
    const long long percentage = reached >= _neededMaterials ? 100 : reached * 100 / _neededMaterials;
    Node* holder = getXuiNode()->getChildByTag(progressTag);
    // Every refresh builds a new bar, so the old one has to go first or they would pile up in the
    // holder.
    holder->removeAllChildren();
    setTimerBar2(addTalentBar(holder, static_cast<float>(percentage), 14));
}

void XNodeTalentLeftStrengCtrl::buttonGradeUpClicked(Ref*) {
    using Main = XUITalentMainCtrl;
    std::string materials;
    if (const XNodeTalentRightStrengCtrl* picker = talentPanels()->getTalentRightStrengCtrl()) {
        // Each uid is followed by an "@", the last one too, so two materials give "a@b@". The
        // order is that of ticking.
        for (const std::string& uid : picker->getTicked()) materials += uid + "@";
    }
    auto* action = createTalentChange(TalentChange::Strengthen, _heroId, _talentUid);
    action->request()->setMaterialPTalentIds(materials);
    action->setOnlyOnStage(this);
    // Reopens both sides for the same talent, so that grade and materials are asked for anew.
    action->send(this, [this] { Main::refreshOpen(Main::Left::Strengthening, Main::Right::Materials, _talentUid); });
}

void XNodeTalentLeftStrengCtrl::buttonClearClicked(Ref*) { XUITalentClearCtrl::create(_talentUid)->showByDefaultAnim(); }
