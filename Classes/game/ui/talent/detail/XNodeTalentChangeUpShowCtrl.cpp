/*
 * Shows the details of one talent and sends it into a hole, out of one, or on to strengthening and
 * refining. A request fetches the details, and its answer creates the window, which reads its
 * texts, pictures and lesser attributes from that one object. The choice of hole depends on the
 * hero's holes and on the hole selected in the left panel, and it decides both the caption of the
 * button and what a click does. After a change the window itself is not redrawn; the panels that
 * are still open are refreshed instead.
 */
#include "game/ui/talent/detail/XNodeTalentChangeUpShowCtrl.h"

#include "game/ui/common/hero/HeroLists.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/talent/TalentPictures.h"
#include "game/ui/talent/TalentParts.h"
#include "game/ui/talent/XNodeTalentLeftMainCtrl.h"
#include "game/ui/talent/XUITalentMainCtrl.h"
#include "game/ui/talent/catalogue/CatalogueLists.h"
#include "game/ui/talent/catalogue/XNodeTalentRightCtrl.h"
#include "game/ui/talent/detail/XUITalentChangeSelectCtrl.h"
#include "game/ui/talent/refine/XUITalentClearCtrl.h"
#include "game/ui/talent/strengthen/XNodeTalentRightStrengCtrl.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"

XL_REGISTER(XNodeTalentChangeUpShowCtrl)
XL_REGISTER(XNodeTalentChangeUpCell)

using Main = XUITalentMainCtrl;

void XNodeTalentChangeUpShowCtrl::request(Node* opener, const std::string& heroId, const std::string& talentUid, float shift) {
    auto* action = createDetailRequest(heroId, talentUid);
    action->setOnlyOnStage(opener);
    action->send(opener, [shift](XActionDefault* answer) {
        // The main window may have closed while the answer was on its way, and then nothing opens.
        if (!Main::getOpen()) return;
        XNodeTalentChangeUpShowCtrl* window = create(answer->getData());
        window->showByDefaultAnim();
        // The shift is added to the place that the layout gives, so 0 leaves the window where it
        // was designed.
        window->getChange()->setPosition(window->getChange()->getPosition() + Vec2(shift, 0));
    });
}

bool XNodeTalentChangeUpShowCtrl::init(XCAsObject* detail) {
    // A missing answer is refused before anything is read from it.
    if (!detail || !XLUIViewController::init()) return false;
    _detail = detail;
    _talentUid = detail->getPropertyStdStr("uid");
    _heroId = detail->getPropertyStdStr("pheroId");
    _isInstalled = detail->getPropertyBool("是否已经镶嵌");
    return true;
}

// ---------------------------------------------------------------- what it shows

void XNodeTalentChangeUpShowCtrl::viewDidLoad() {
    showTexts();
    showPictures();
    getButtonReplace()->setString(XLLocal::localized(getReplaceCaption()));
    createAnswerList(getItemsContainer(), this, "暂无天赋信息", 30)->setItems(_detail->getPropertyArray("副属性"), true);
}

void XNodeTalentChangeUpShowCtrl::showTexts() {
    constexpr int gradeUpTag = 1000;
    std::string name = _detail->getPropertyStdStr("名字"), main = _detail->getPropertyStdStr("属性名");
    const bool hasGrade = _detail->getPropertyBool("是否显示等级");
    // With a grade, a talent named A of grade 3 is shown as "A+3", and its main attribute gets its
    // value in the same way. Without one, both names stand alone and the button for strengthening
    // is disabled.
    if (hasGrade) {
        name = XLLocal::localized_f("%s+%d", name.c_str(), _detail->getPropertyInt("品阶"));
        main = XLLocal::localized_f("%s+%s", main.c_str(), _detail->getPropertyStdStr("属性值").c_str());
        getLabelMain()->setShadowVisible(false);
    }
    getLabelName()->setString(name);
    getLabelMain()->setString(main);
    getChange()->tgetXLMenuItem(gradeUpTag, true)->setEnabled(hasGrade);
}

void XNodeTalentChangeUpShowCtrl::showPictures() {
    constexpr int attributeTag = 102;
    putTalentInto(getIcon(), createListedTalent(_detail), _detail->getPropertyInt("type") == greatTalentType ? 0.6f : 1);
    // Numbers below 1 mean that there is no picture for the main attribute.
    if (_detail->getPropertyInt("主属性图片") < 1) return getIconMain()->setVisible(false);
    setIconMain(showTalentAttribute(getIconMain(), _detail->getPropertyStdStr("主属性名字"), attributeTag));
}

// Null when the hero is not among the player's own.
const Array* XNodeTalentChangeUpShowCtrl::getHoles() const {
    const XPHero* hero = ownedHero(_heroId);
    return hero ? hero->getPHero()->getPTalentIds() : nullptr;
}

const char* XNodeTalentChangeUpShowCtrl::getReplaceCaption() const {
    if (_isInstalled) return "卸载";
    const XCPTalent* talent = findOwnedTalent(_talentUid);
    if (!talent || !ownedHero(_heroId)) return "镶嵌";
    const int hole = getHoleFor(talent);
    // The test for -1 comes first, so that no text is looked up at a negative position. If the
    // hole is 4 and its text is empty, the caption is "镶嵌"; if the text names a talent, or if the
    // hole is -1 and the player has to choose, it is "替换".
    return hole >= 0 && textAt(getHoles(), hole).empty() ? "镶嵌" : "替换";
}

int XNodeTalentChangeUpShowCtrl::getHoleFor(const XCPTalent* talent) const {
    const XNodeTalentLeftMainCtrl* panel = talentPanels()->getTalentLeftMainCtrl();
    // Without the left panel no hole can be selected, which -1 stands for.
    return holeForTalent(talent, getHoles(), panel ? panel->getSelectedHole() : -1);
}

void XNodeTalentChangeUpShowCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    fillFixedCell<XNodeTalentChangeUpCell>(cell);
}

// ---------------------------------------------------------------- into a hole and out of it

void XNodeTalentChangeUpShowCtrl::buttonReplaceClicked(Ref*) {
    if (_isInstalled) {
        createTalentChange(TalentChange::TakeOut, _heroId, _talentUid, _detail->getPropertyInt("镶嵌在第几个孔"))
            ->send(this, &XNodeTalentChangeUpShowCtrl::showTakenOut);
    } else {
        fit();
    }
    // Does not wait for the answer, so the handlers that run on it work on the other panels and
    // not on what this window shows.
    hideByDefaultAnim();
}

void XNodeTalentChangeUpShowCtrl::fit() {
    const XCPTalent* talent = findOwnedTalent(_talentUid);
    if (!talent) return;
    // Read before the selection is cleared below, since getHoleFor takes the selected hole into
    // account. The other order could give a different hole.
    const int hole = getHoleFor(talent);
    XNodeTalentLeftMainCtrl* panel = talentPanels()->getTalentLeftMainCtrl();
    // A selected hole of another kind stays selected, as this talent does not go there.
    if (panel && talentKindOfHole(panel->getSelectedHole()) == talent->getType()) panel->setSelectedHole(-1);
    // No hole could be settled on, so the player picks one in a window of its own, which sends the
    // request itself.
    if (hole < 0) return XUITalentChangeSelectCtrl::create(talent->getType(), _heroId, _talentUid)->showByDefaultAnim();
    createTalentChange(TalentChange::Fit, _heroId, _talentUid, hole)->send(this, [] { showFitted(); });
}

void XNodeTalentChangeUpShowCtrl::showFitted() {
    // Either panel may be closed, so each is refreshed only if it is there.
    if (XNodeTalentLeftMainCtrl* holes = talentPanels()->getTalentLeftMainCtrl()) holes->refreshUI();
    if (XNodeTalentRightEndCtrl* talents = talentPanels()->getTalentRightEndCtrl()) talents->refreshUI();
}

Main* XNodeTalentChangeUpShowCtrl::handHeroToMain() const {
    Main* window = Main::getOpen();
    // An empty id leaves the main window with the hero it has.
    if (window && !_heroId.empty()) window->setHeroId(_heroId);
    return window;
}

void XNodeTalentChangeUpShowCtrl::showTakenOut() {
    // The hero is handed over before any panel is refreshed, so that the main window already has
    // the right one.
    Main* window = handHeroToMain();
    if (!window) return;
    // Beside the summary the main window is refreshed as a whole. In the other modes only the
    // panels concerned are, which leaves the mode as it is.
    if (window->getRightMode() == Main::Right::Summary) return window->refresh(Main::Left::Holes, Main::Right::Summary);

    if (XNodeTalentLeftMainCtrl* holes = talentPanels()->getTalentLeftMainCtrl()) holes->refreshUI();
    if (window->getRightMode() == Main::Right::Catalogue) {
        if (XNodeTalentRightCtrl* catalogue = talentPanels()->getTalentRightCtrl()) catalogue->refresh();
    } else if (XNodeTalentRightStrengCtrl* materials = talentPanels()->getTalentRightStrengCtrl()) {
        materials->refresh();
        materials->refreshS();
    }
}

// ---------------------------------------------------------------- making it better

void XNodeTalentChangeUpShowCtrl::buttonGradeUpClicked(Ref*) {
    // Passes the talent's uid along, so that the main window opens its strengthening with this
    // talent.
    if (Main* window = handHeroToMain()) window->refresh(Main::Left::Strengthening, Main::Right::Materials, _talentUid);
    hideByDefaultAnim();
}

void XNodeTalentChangeUpShowCtrl::buttonClearClicked(Ref*) {
    XUITalentClearCtrl::create(_talentUid)->showByDefaultAnim();
    hideByDefaultAnim();
}
