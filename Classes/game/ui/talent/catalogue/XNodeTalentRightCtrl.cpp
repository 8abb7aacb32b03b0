/*
 * Switches the catalogue between three lists by two values, the kind of talent and the position of
 * a group within that kind. Tabs, groups and the back button change these values and then call
 * refresh, which puts the lists away and shows the one that fits. A list is created when it is
 * first needed and stays in the container under its tag, so a later visit finds it again.
 */
#include "game/ui/talent/catalogue/XNodeTalentRightCtrl.h"

#include "game/ui/common/picture/CellParts.h"
#include "game/ui/talent/TalentParts.h"
#include "game/ui/talent/XNodeTalentLeftMainCtrl.h"
#include "game/ui/talent/XUITalentMainCtrl.h"
#include "game/ui/talent/catalogue/CatalogueLists.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XNodeTalentRightCtrl)

static constexpr int groupPictureTag = 100, shortListTag = 10000, talentListTag = 10001, longListTag = 10002;

bool XNodeTalentRightCtrl::init(const std::string& heroUid) {
    if (!XLXUINode::init(getLayoutName())) return false;
    talentPanels()->setTalentRightCtrl(this);
    _heroId = heroUid;
    showTalentHero(_heroId, getIcon(), getLabelName());
    refresh();
    return true;
}

void XNodeTalentRightCtrl::refresh() {
    const bool isInGroup = _secondType != allGroups;
    getXuiNode()->getChildByTag(groupPictureTag)->setVisible(isInGroup);
    getLabelType()->setVisible(isInGroup);
    for (Node* list : getItemsContainer()->getChildren()) as<XNodeTalentList>(list)->putAway();

    if (isInGroup) showList<XNodeTalentRightEndCtrl>(talentListTag);
    else if (_type == greatTalentType) showList<XNodeTalentRightLongCtrl>(longListTag);
    else showList<XNodeTalentRightShortCtrl>(shortListTag);
}

template <class List>
void XNodeTalentRightCtrl::showList(int tag) {
    List* list = getItemsContainer()->childByTag<List>(tag);
    if (!list) getItemsContainer()->addChild(list = List::create(), 1, tag);
    list->setVisible(true);
    list->refreshUIS(_heroId, _type, _secondType);
}

void XNodeTalentRightCtrl::turnToKind(int kind) {
    _type = kind;
    refresh();
    pressTab(kind);
}

// The click handler reads the kind from the tab's tag, so the tags of the tabs have to equal the
// kinds.
void XNodeTalentRightCtrl::pressTab(int kind) {
    XLMenuItem* tab = getXuiNode()->tgetXLMenuItem(kind, true);
    tab->selected();
    buttonTalentClicked(tab);
}

void XNodeTalentRightCtrl::lightTabOf(const Node* page, bool isLit) {
    if (page->isVisible()) getXuiNode()->tgetXLMenuItem(_type, true)->setSelected(isLit);
}

void XNodeTalentRightCtrl::turnToSpecialGroup() {
    constexpr int specialGroupPicture = 1034;
    // Has to come before showGroup, because the click handler sets _secondType back to allGroups
    // and would undo the group.
    pressTab(greatTalentType);
    showGroup(0, XLLocal::localized("风信子"), specialGroupPicture, 0.3f);
}

void XNodeTalentRightCtrl::showGroup(int position, const std::string& name, int picture, float scale) {
    if (XLGraph* sign = commonPicture(picture)) {
        sign->setScale(scale);
        // The new picture takes over the tag, by which refresh and the next call find it.
        XLNodeUtil::replacePlaceholder(getXuiNode()->getChildByTag(groupPictureTag), sign, 1, groupPictureTag);
        getLabelType()->setString(name);
    }
    _secondType = position;
    refresh();
}

void XNodeTalentRightCtrl::buttonTalentClicked(Ref* sender) {
    _type = as<Node>(sender)->getTag();
    _secondType = allGroups;
    if (XNodeTalentLeftMainCtrl* holes = talentPanels()->getTalentLeftMainCtrl()) holes->setSelectedHole(-1);
    refresh();
}

void XNodeTalentRightCtrl::buttonBackClicked(Ref*) {
    using Main = XUITalentMainCtrl;
    // Goes back one level at a time: from a group to the groups of its kind, and from there to the
    // summary.
    if (_secondType == allGroups) return Main::refreshOpen(Main::Left::Holes, Main::Right::Summary);
    _secondType = allGroups;
    refresh();
}
