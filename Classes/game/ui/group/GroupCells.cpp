/*
 * Fills the rows from the data objects that the lists hand over. The base group row calls
 * getLeaderName() and canBeChosen(), so the newer row changes the name and the gray cover merely
 * by overriding them. That newer row also counts down its period, and asks the open list to reload
 * when the time has run out.
 */
#include "game/ui/group/GroupCells.h"

#include "game/model/shop/XCGShopDefinition.h"
#include "game/ui/common/group/GroupTier.h"
#include "game/ui/common/list/AnswerRows.h"
#include "game/ui/common/registry/XGroupManager.h"
#include "game/ui/group/GroupParts.h"
#include "xlib/panel/XLUIViewController.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIGroupSelectCell)
XL_REGISTER(XUINewGroupSelectCell)
XL_REGISTER(XUIMyGroupCell)

// ---------------------------------------------------------------- groups

void XUIGroupSelectCell::loadData(XCAsObject* group) {
    // Comes first, because canBeChosen() and getLeaderName() read this object.
    setDataObj(group);
    getGray()->setVisible(!canBeChosen());
    getLabelGroup1()->setString(XLLocal::localized_f("%s的团购", getLeaderName().c_str()));
    GroupTier::read(group).showIn({getLabelGroup2(), getLabelGroup3(), getLabelGroup4(), getLabelGroup5()},
                                  GroupTier::Amounts::Exact);
}

void XUINewGroupSelectCell::loadData(XCAsObject* group) {
    XUIGroupSelectCell::loadData(group);
    getLabelDescript()->setVisible(!canBeChosen());
    getLabelDescript()->setString(getRemark());
    _period = GroupPeriod::read(*group);
    // A period that is already over gets no timer, or each reload could set off the next one.
    if (!_period.leftTime.isOver()) schedule(&XUINewGroupSelectCell::updateLeftTimeCD, 1);
}

// An alias of 3 gives "匿名3"; with 0 or less the real name is shown.
std::string XUINewGroupSelectCell::getLeaderName() const {
    const int alias = getDataObj()->getPropertyInt("玩家的匿名显示");
    return alias > 0 ? XLLocal::localized_f("匿名%d", alias) : XUIGroupSelectCell::getLeaderName();
}

void XUINewGroupSelectCell::updateLeftTimeCD(float) {
    if (_period.tick(getLabelGroup6())) return;
    unschedule(&XUINewGroupSelectCell::updateLeftTimeCD);
    XLUIViewController* list = XGroupManager::sharedManager()->getNewGroupSelectController();
    if (list && !list->isHiding()) list->refreshUI();
}

// ---------------------------------------------------------------- members

static std::string moneyTextOf(const XCAsObject& member) {
    // An anonymous member's alias stands where the amount would be.
    if (!member.getPropertyBool("是否显示匿名")) return std::to_string(member.getPropertyInt("玩家充值玄币数"));
    const int alias = member.getPropertyInt("团主的匿名显示");
    return alias > 0 ? XLLocal::localized_f("匿名%d", alias) : XLLocal::localized("匿名");
}

void XUIMyGroupCell::loadData(XCAsObject* member) {
    setDataObj(member);
    getLabelNum()->setNumber(member->getPropertyInt("序号"));
    getLabelName()->setString(member->getPropertyStdStr("玩家姓名"));
    getLabelMoney()->setString(moneyTextOf(*member));
    getLabelOne()->setVisible(member->getPropertyBool("玩家是否团主"));
    // Compares the amount itself, not the text shown, so an anonymous row is coloured too. With
    // 100 required, 100 is green and 99 is red.
    const bool isQualified = member->getPropertyInt("玩家充值玄币数") >= groupDefinition()->getGroupMoney();
    for (XLLabelTTF* label : {getLabelNum(), getLabelName(), getLabelMoney()})
        label->setColor(isQualified ? groupGreen : groupRed);
}
