/*
 * Shows one candidate of the search and lets the player invite him or pay to look at him. init
 * fills the layout and keeps the uid and type, which the later requests need. An invitation goes
 * straight to the server, and its answer updates the search and the invitation window. Looking
 * first asks for consent, then checks the gold and sends the request, whose answer goes to
 * playSpying.
 */
#include "game/ui/sect/XNodeOldManInvitedAllCell.h"

#include "game/ui/common/battle/Spying.h"
#include "game/ui/common/pay/XGamePayUtil.h"
#include "game/ui/common/picture/VipBadge.h"
#include "game/ui/common/registry/XShiTuManager.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/common/sect/Invitation.h"
#include "game/ui/sect/Inviting.h"
#include "game/ui/sect/SectParts.h"
#include "game/ui/sect/XUIOldManInvitedAllCtrl.h"
#include "game/world/XWindows.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLRead.h"
#include "xlib/widget/XLGraph.h"
#include "xlib/widget/XLMenuItem.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XNodeOldManInvitedAllCell)

namespace {
// These are the tags of the layout's children, so the numbers have to match the layout: State is
// 4, and the button follows at 10.
enum Tag : int { Name, Unused, Title, Fame, State, InviteButton = 10 };
}
static constexpr Vec2 headPosition{45, 80};

bool XNodeOldManInvitedAllCell::init(XCAsObject* candidate) {
    // Without a candidate the cell is not made, so showCandidate can rely on having one.
    if (!candidate || !XLXUINode::init()) return false;
    _candidateUid = candidate->getPropertyStdStr("uid");
    _type = candidate->getPropertyInt("m_type");
    // The cell takes over the size of its layout, which it would not have by itself.
    setContentSize(getXuiNode()->getContentSize());
    setAnchorPoint(XL_HCENTER_VCENTER);
    showCandidate(candidate);
    // For other types the button keeps the text that the layout gave it.
    if (_type == SoughtMaster || _type == SoughtApprentice)
        getXuiNode()->tgetXLMenuItem(InviteButton, true)->setString(XLLocal::localized(_type == SoughtMaster ? "拜师" : "收徒"));
    return true;
}

void XNodeOldManInvitedAllCell::showCandidate(const XCAsObject* candidate) {
    XLNode* layout = getXuiNode();
    const int state = asInt(candidate->getProperty("status"));
    const Color3B color = XUILogicManager::getColor(state);
    // Without a name the label is left as the layout has it, and the level is not shown either.
    if (const char* name = candidate->getPropertyStr("name"))
        layout->tsetString(Name, XLLocal::localized_f("%s(%d级)", name, candidate->getPropertyInt("level")), color);
    layout->tgetXLLabelTTF(Unused)->setVisible(false);
    layout->tsetString(Title, candidate->getPropertyStdStr("title"));
    showFame(layout->tgetXLLabelTTF(Fame), candidate->getPropertyInt("chuShiPro"));
    layout->tsetString(State, XUILogicManager::getStateName(state), color);

    XLGraph* head = XUILogicManager::getKingGraph(candidate->getPropertyInt("icon"));
    head->setPosition(headPosition);
    layout->addChild(head);
    showVipBadge(layout, candidate->getPropertyInt("玩家的vip状态"));
}

// ---------------------------------------------------------------- inviting

void XNodeOldManInvitedAllCell::btnInvitedClick(Ref*) {
    createInvitation(_candidateUid, _type)->send(this, &XNodeOldManInvitedAllCell::handleS);
}

void XNodeOldManInvitedAllCell::handleS(XActionDefault* answer) {
    // The search window is looked up when the answer comes, as the player may have closed it since
    // the click.
    XUIOldManInvitedAllCtrl* search = XShiTuManager::sharedManager()->getOldManInvitedAllCtrl();
    // The outcome is reported in any case. The list is changed after a success, and then just if
    // the window is still there.
    if (reportInvitation(answer, search) && search) search->btnChangeClick(nullptr);
    // Runs after a failed invitation too.
    refreshInvitationWindow();
}

// ---------------------------------------------------------------- looking

void XNodeOldManInvitedAllCell::btnCheckClick(Ref*) {
    XLPostConfirm(XLLocal::localized_f("是否花费%d元宝查看？", sectDefinition()->getSpyNeedGold()),
                  {this, &XNodeOldManInvitedAllCell::searchCallBack}, -1);
}

void XNodeOldManInvitedAllCell::searchCallBack(bool yes, int) {
    // The order matters: a player who says no is not troubled with the check of his gold. The
    // price is read again here, because the question does not hand it on.
    if (!yes || !XGamePayUtil::sharedUtil()->isGoldEnough(sectDefinition()->getSpyNeedGold(), true)) return;
    createSpying(_candidateUid)->send(this, &XNodeOldManInvitedAllCell::handleCheckS);
}

// Passes the cell itself along with the answer.
void XNodeOldManInvitedAllCell::handleCheckS(XActionDefault* answer) { playSpying(this, answer); }

void XNodeOldManInvitedAllCell::startHandleCheckS(XCAsObject* report) { XWindows::open("XUIKingTopSpyCtrl", report); }
