// The window, its list of heroes and their details.
#include "game/ui/hero/picker/XUIHeroSelectCtrl.h"

#include "game/model/talent/TalentRecords.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/model/view/XPItem.h"
#include "game/ui/common/cell/XWq3CellHero.h"
#include "game/ui/common/hero/HeroLists.h"
#include "game/ui/common/hero/HeroPicker.h"
#include "game/ui/common/list/Refill.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/registry/XTalentManager.h"
#include "game/ui/hero/Hiring.h"
#include "game/ui/hero/picker/XNodeHeroSelectRightFormationCtrl.h"
#include "game/ui/hero/picker/XNodeHeroSelectRightUpCtrl.h"
#include "game/world/XWindows.h"
#include "service/item/XCItemSpecManager.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"
#include "xlib/util/XLStringUtil.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XUIHeroSelectCtrl)
XL_WINDOW(XUIHeroSelectCtrl, std::string)

static constexpr const char* tabColors[] = {"紫", "黄", "绿", "白"};
// The slots carry the tags 100 to 110. refreshTalent() uses each of them unchecked, so the layout
// must have all eleven.
static constexpr int firstTalentTag = 100, talentSlots = 11;
static constexpr Color3B white{255, 255, 255}, green{0, 255, 0}, red{255, 0, 0};

namespace {
// Tags of the labels in the layout, 1000 to 1005. showDetails() clears them by counting from the
// first to the last, so Name must stay first, SkillDescription last and the values consecutive.
enum Tag { Name = 1000, Level, Advancements, Vocation, Skill, SkillDescription };
}

bool XUIHeroSelectCtrl::init() {
    if (!XUIPanelContoller::init()) return false;
    setTitle(XLLocal::localized("武将派遣"));
    return true;
}

bool XUIHeroSelectCtrl::init(const std::string& heroUid) {
    // Stored before init() goes on, so that viewDidLoad() finds it.
    _firstHeroUid = heroUid;
    return init();
}

void XUIHeroSelectCtrl::viewDidLoad() {
    // The order matters here. The panel of the formations finds the picker through this
    // registration and may ask it for the selected hero, which is read from _heroTable; so both
    // must be in place before the panel is shown.
    XTalentManager::sharedManager()->setHeroSelectCtrl(this);
    _heroTable = XLTableView::createIn(getItemsLeftContainer(), this, "暂无英雄");
    _heroTable->getLabelEmpty()->setFontSize(40);
    _heroTable->setDefaultSelected(false);
    _projectList = XNodeHeroSelectRightUpCtrl::create();
    getItemsRightUpContainer()->addChild(_projectList);
    showSidePanel(XNodeHeroSelectRightFormationCtrl::create());
    // showHero() fills the list itself, so the plain refill below is for a picker that was opened
    // without a hero whom the player has.
    if (ownedHero(_firstHeroUid)) return showHero(_firstHeroUid);
    refreshTableView();
}

void HeroPicker::openFor(HeroProject::Index project) {
    XUIHeroSelectCtrl* picker = XUIHeroSelectCtrl::create();
    picker->showByDefaultAnim();
    // The choice goes through _projectList, which viewDidLoad() creates, so it has to follow the
    // showing.
    picker->chooseProject(project);
}

void HeroPicker::showHeroIfOpen(const std::string& uid) {
    if (XUIHeroSelectCtrl* picker = XTalentManager::sharedManager()->getHeroSelectCtrl()) picker->showHero(uid);
}

void HeroPicker::refreshButtonsIfOpen() {
    if (XUIHeroSelectCtrl* picker = XTalentManager::sharedManager()->getHeroSelectCtrl()) picker->refreshButtons();
}

void XUIHeroSelectCtrl::chooseProject(int index) { _projectList->chooseProject(index); }

// ---------------------------------------------------------------- the list

static bool belongsToTab(XPHero* hero, int tab) {
    // A hero for whom getIHero() is null belongs to no tab and so stays out of the list.
    // suitsProject() and the details rely on this when they use getIHero() unchecked.
    return hero->getIHero() && hero->getIHero()->getColor() == XLLocal::localized(tabColors[tab]);
}

// First the hired heroes who suit the project, then the free ones who do, then all others.
Array* XUIHeroSelectCtrl::getHeros(int colorTab) const {
    Array *hired = Array::create(), *free = Array::create(), *others = Array::create();
    for (Ref* each : *ownedHeroes()) {
        auto* hero = as<XPHero>(each);
        // Suitability is asked first: a hired hero who does not suit the project lands among the
        // others, behind a free one who does.
        if (belongsToTab(hero, colorTab))
            (!suitsProject(hero) ? others : hero->getPHero()->getIsEmploied() ? hired : free)->addObject(hero);
    }
    Array* heroes = Array::create();
    for (Array* group : {hired, free, others}) {
        // Sorting group by group keeps the three apart; one sort over the joined list would mix
        // them.
        XLArrayUtil::sort(group, XPItem::sortEveryThingModelFunction);
        heroes->addObjectsFromArray(group);
    }
    return heroes;
}

void XUIHeroSelectCtrl::refreshTableView() {
    getXuiNode()->tgetXLMenuItem(_colorTab, true)->setSelected(true);
    _heroTable->setItems(getHeros(_colorTab), false);
    // Looked up in the new list by his record, so the selection survives a refill that builds the
    // list from scratch. When he is not in this tab, the first row takes his place.
    Ref* remembered = findSameRecord(_heroTable->getItems(), ownedHero(_selectedHeroUid));
    // When no row could be selected, as in an empty tab, the click handler is called by hand. It
    // clears the details and sets the buttons for nobody.
    if (!_heroTable->selectedItem(remembered ? remembered : objectAt<Ref>(_heroTable->getItems(), 0), true, true))
        tableViewCellClicked(_heroTable, nullptr);
}

void XUIHeroSelectCtrl::profileChanged() {
    // A freshly built list is compared with the one on screen. The refill, which also selects a
    // row anew, is spared when they match; then the buttons alone are set.
    if (!haveSameRecords(getHeros(_colorTab), _heroTable->getItems())) return refreshTableView();
    refreshButtons();
}

void XUIHeroSelectCtrl::showHero(const std::string& uid) {
    XPHero* hero = ownedHero(uid);
    if (!hero) return;
    // The uid and the tab must both be set before the refill, which builds the list from the one
    // and selects by the other.
    _selectedHeroUid = uid;
    _colorTab = 0;
    for (int tab = 0; tab < std::ssize(tabColors); ++tab) {
        // The index in tabColors is the tab, so "绿" gives 2. A colour without a tab leaves 0.
        if (belongsToTab(hero, tab)) _colorTab = tab;
    }
    refreshTableView();
}

void XUIHeroSelectCtrl::buttonTabButtonClicked(Ref* sender) {
    // The tags of the tab buttons are the indices of tabColors, 0 to 3; refreshTableView() finds
    // the button again by the same number.
    _colorTab = as<Node>(sender)->getTag();
    // Forgetting the hero lets the new tab start at its first row.
    _selectedHeroUid.clear();
    refreshTableView();
    updateDeployButton();
}

void XUIHeroSelectCtrl::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) {
    auto* content = XWq3CellHero::create(cell->getItem());
    cell->setContent(content);
    // What follows turns the portrait of a hero who is not hired gray. Both images of the button
    // are treated, or the colours would come back while it is pressed.
    if (content->getPHero()->getPHero()->getIsEmploied() || !content->getButton()) return;
    for (Node* image : {content->getButton()->getNormalImage(), content->getButton()->getSelectedImage()}) {
        if (auto* portrait = as<XLGraph>(image)) portrait->setGrayProgram();
    }
}

// All that is shown follows the highlighted hero, also when there is none.
void XUIHeroSelectCtrl::tableViewCellClicked(XLTableView*, XLTableViewCell*) {
    // Read from the list and not from the cell, which is null when refreshTableView() calls this
    // for an empty list.
    XPHero* hero = getSelectedPHero();
    _selectedHeroUid = hero ? hero->getPHero()->getUid() : "";
    showDetails(hero);
    refreshTalent();
    // The button depends on the position that the grid selects.
    if (formations()) formations()->refreshFormationHero();
    refreshButtons();
}

// ---------------------------------------------------------------- the details

static void showSkillDescription(XLLabelTTF* label, const std::string& text) {
    const size_t letters = XLStringUtil::splitToOneWord(text).size();
    label->setExactFontSize(letters < 18 ? 20 : 18);
    // 17 letters get size 20 in a box of 340 by 30; 20 letters get size 18 in 320 by 22; from 23
    // on the box is 45 high, still at size 18.
    label->fitInto(letters < 18 ? Size(340, 30) : Size(320, letters < 23 ? 22 : 45));
    label->setString(text);
}

void XUIHeroSelectCtrl::showDetails(XPHero* hero) {
    XLNode* labels = getXuiNode();
    // Cleared first, so that the early returns for no hero and for no skill leave nothing of the
    // former hero behind.
    for (int tag = Name; tag <= SkillDescription; ++tag) labels->tsetString(tag, "");
    if (!hero) return;
    const XCPHero* record = hero->getPHero();
    labels->tsetString(Name, record->getName(), hero->getColor());
    labels->tsetString(Level, XLLocal::localized_f("%d级", record->getLevel()));
    labels->tsetString(Advancements, XLLocal::localized_f("%d阶", record->getUpgradeTimes()));
    const bool takesAnybody = !project().needed && !project().barred;
    // White when the project neither needs nor bars a vocation; otherwise green for a hero who
    // suits it and red for one who does not.
    labels->tsetString(Vocation, hero->getIHero()->getVocation(), takesAnybody ? white : suitsProject(hero) ? green : red);

    const XCItemSpec* skill = XCItemSpecManager::sharedManager()->getItemForID(hero->getIHero()->getSkill());
    if (!skill) return;
    labels->tsetString(Skill, skill->getName());
    showSkillDescription(labels->tgetXLLabelTTF(SkillDescription), skill->getDescription());
}

static void showTalent(Node* slot, const XCPTalent* talent) {
    // An icon of -1 stands for no picture. Then, as with a null talent, the slot stays empty.
    XLGraph* icon = talent && talent->getIcon() != -1 ? commonPicture(talent->getIcon()) : nullptr;
    if (!icon) return;
    const bool isGreat = talent->getType() == greatTalentType;
    addTalentFrame(icon, talent->getColor(), talent->getType());
    icon->setAnchorPoint(XL_LEFT_BOTTOM);
    icon->setScale(isGreat ? 0.2f : 0.3f);
    slot->addChild(icon, isGreat ? 1 : 2);
    // A great talent is shown without a grade.
    if (isGreat) return;

    XLLabelTTF* grade = XLLabelTTF::create(XLLocal::text_f("+%d", talent->getGrade()), 10.0f);
    grade->setShadowVisible(true);
    grade->setColor(green);
    grade->setAnchorPoint(XL_LEFT_BOTTOM);
    // In a slot 50 wide the grade starts at 35 and hangs 2 below the lower edge.
    grade->setPosition(0.7f * slot->getContentSize().width, -2);
    // Added to the slot and not to the icon, whose scale of 0.3 would shrink the text too; 3 puts
    // it above the icon's 2.
    slot->addChild(grade, 3);
}

void XUIHeroSelectCtrl::refreshTalent() {
    XCUserProfile* profile = XUserProfileManager::sharedManager()->getUserProfile();
    // Null without a profile or a selected hero. The loop runs all the same, so the icons of the
    // former hero are removed.
    const Array* uids = profile && getSelectedPHero() ? getSelectedPHero()->getPHero()->getPTalentIds() : nullptr;
    for (int i = 0; i < talentSlots; ++i) {
        Node* slot = getXuiNode()->getChildByTag(firstTalentTag + i);
        slot->removeAllChildren();
        const std::string uid = textAt(uids, i);
        if (!uid.empty()) showTalent(slot, as<XCPTalent>(profile->getPTalents()->getItemByUID(uid)));
    }
}

// ---------------------------------------------------------------- his talents and his service

void XUIHeroSelectCtrl::buttonTalentClicked(Ref*) {
    if (!getSelectedPHero()) return XLPostMessage(XLLocal::localized("请选择一个英雄"));
    // The picker closes when the other window has really opened; otherwise the player stays here.
    if (XWindows::open("XUITalentMainCtrl", _selectedHeroUid)) hideByDefaultAnim();
}

void XUIHeroSelectCtrl::buttonDismissClicked(Ref*) {
    XPHero* hero = getSelectedPHero();
    if (!hero) return XLPostMessage(XLLocal::localized("请先选择解雇武将"));
    const auto refill = [this] { refreshTableView(); };
    // Hiring and dismissing share the refill, because either can move the hero to another group of
    // getHeros().
    if (hero->getPHero()->getIsEmploied()) dismissHero(hero, getXuiNode(), refill);
    else hireHero(hero, getXuiNode(), refill);
}
