/*
 * Asks for one page of enemies at a time and replaces the cells with the answer. The first load
 * and both arrows go through turnTo, which switches the arrows off and calls refesh. The answer
 * then sets _curPage, writes the page label, fills the cells and switches on the arrows that the
 * server allows.
 */
#include "game/ui/pvp/XUIPVPBadSearchControll.h"
#include "game/ui/common/list/PlacedCells.h"

#include "game/request/XActionDefault.h"
#include "game/request/battle/BattleRequests.h"
#include "game/ui/pvp/XNodePVPBadSearchCell.h"
#include "game/world/popup/XWq3TipNode.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIPVPBadSearchControll)

bool XUIPVPBadSearchControll::init() {
    if (!XLUIViewController::init()) return false;
    setTitle(XLLocal::localized("仇人列表"));
    return true;
}

void XUIPVPBadSearchControll::viewDidLoad() { turnTo(0); }

void XUIPVPBadSearchControll::btnLeftClick(Ref*) { turnTo(_curPage - 1); }
void XUIPVPBadSearchControll::btnRightClick(Ref*) { turnTo(_curPage + 1); }

// Only the answer says whether there are more pages.
void XUIPVPBadSearchControll::turnTo(int page) {
    // _curPage is still the old page while the answer is awaited, so a second tap would ask for
    // the same page again. With both arrows off that cannot happen.
    enableArrows(false, false);
    refesh(page);
}

void XUIPVPBadSearchControll::enableArrows(bool left, bool right) {
    getBtnLeft()->setEnabled(left);
    getBtnRight()->setEnabled(right);
}

void XUIPVPBadSearchControll::refesh(int page) {
    auto* action = XActionDefault::create<XCRSearchPVPBadTarget>();
    action->request()->setPageNum(page);
    action->startWaiting(getXuiNode());
    // The page is captured, so _curPage follows the answer and not the tap: on the way from page 2
    // to 3 it stays 2 until the answer comes.
    action->send(this, [this, page](XActionDefault* answer) {
        _curPage = page;  // the former one stays when this one is refused after a removal
        handleChangeTarget(answer);
    });
}

void XUIPVPBadSearchControll::handleChangeTarget(XActionDefault* page) {
    const XCAsObject* data = page->getData();
    // A layout without this label still gets its arrows and cells.
    if (getPageNum())
        getPageNum()->setString(XLLocal::localized_f("%d/%d", data->getPropertyInt("当前页数"), data->getPropertyInt("总页数")));
    enableArrows(data->getPropertyBool("left"), data->getPropertyBool("right"));
    replaceCells(getXuiNode(), data->getPropertyArray("targets"), [this](XCAsObject* enemy) {
        auto* cell = XNodePVPBadSearchCell::create(enemy);
        if (cell) cell->setOwnerCtrl(this);
        return cell;
    });
}

void XUIPVPBadSearchControll::btnHelpClick(Ref* sender) {
    const std::string help = XLLocal::localized("1、仇人列表可以征讨指定的玩家或移除") + "\n" +
                             XLLocal::localized("2、征讨仇人列表里的玩家，每次征讨需要消耗元宝。") + "\n" +
                             XLLocal::localized("3、需要消耗元宝数与今天征讨仇人次数，还有被征讨仇人的是否在保护状态有关。");
    XWq3TipNode::showm(sender, help, {450, 240}, 0, 0);
}
