/*
 * Searches for a master or an apprentice in two ways, both steered by the role given to init. The
 * view starts a random search as it loads, and the change button repeats it; each successful
 * answer replaces the candidate cells. The name field goes its own way through the shared
 * invitation helpers, which build the request and deal with its answer. The role also picks the
 * title, the button's caption and the rules.
 */
#include "game/ui/sect/XUIOldManInvitedAllCtrl.h"

#include "game/request/XActionDefault.h"
#include "game/request/apprentice/ApprenticeRequests.h"
#include "game/ui/common/list/PlacedCells.h"
#include "game/ui/common/registry/XShiTuManager.h"
#include "game/ui/common/sect/Invitation.h"
#include "game/ui/sect/Inviting.h"
#include "game/ui/sect/SectParts.h"
#include "game/ui/sect/XNodeOldManInvitedAllCell.h"
#include "game/world/XWindows.h"
#include "game/world/popup/XWq3TipNode.h"
#include "xlib/config/XGameConfig.h"
#include "xlib/text/XLLocal.h"

XL_REGISTER(XUIOldManInvitedAllCtrl)
XL_WINDOW(XUIOldManInvitedAllCtrl, int)

bool XUIOldManInvitedAllCtrl::init(int searchType) {
    if (!XLUIViewController::init()) return false;
    _searchType = searchType;
    setTitle(XLLocal::localized(searchType == SoughtApprentice ? "请择一弟子" : "请拜一师傅"));
    XShiTuManager::sharedManager()->setOldManInvitedAllCtrl(this);
    return true;
}

void XUIOldManInvitedAllCtrl::viewDidLoad() {
    getButtonInvited()->setString(XLLocal::localized(_searchType == SoughtApprentice ? "收为徒弟" : "拜其为师"));
    getLabelNull()->setVisible(false);
    _textField = createNameField(getUserContainer());
    glowUntilRulesAreRead(getButtonShowHelp(), XGameConfig::SHITU_KEY_INVITED_ALL);
    // The first search takes the same path as a tap. The handler does not use its sender, so null
    // will do.
    btnChangeClick(nullptr);
}

void XUIOldManInvitedAllCtrl::buttonCloseClicked(Ref*) { hideByDefaultAnim(); }

// ---------------------------------------------------------------- candidates

void XUIOldManInvitedAllCtrl::btnChangeClick(Ref*) {
    // Sets the flag and tests its former value in one step. The first tap finds false and goes on;
    // a second finds true and returns, until handleChangeTarget clears the flag.
    if (std::exchange(_isSearching, true)) return;
    auto* action = XActionDefault::create<XCRShiTuSearchAll>();
    action->request()->setType(_searchType);
    action->startWaiting(getXuiNode());
    action->setOnlyOnStage(this);
    // The handler must hear of failures as well, because it clears _isSearching and closes the
    // window.
    action->sendForOutcome(this, &XUIOldManInvitedAllCtrl::handleChangeTarget);
}

void XUIOldManInvitedAllCtrl::handleChangeTarget(XActionDefault* search) {
    // Cleared before the outcome is tested, so both ways out leave the flag down.
    _isSearching = false;
    if (!search->isSuccessed()) {
        hideByDefaultAnim();
        return closeInvitationWindow();
    }
    Array* targets = search->getData()->getPropertyArray("targets");
    // A missing array counts as an empty one.
    getLabelNull()->setVisible(!targets || targets->count() == 0);
    replaceCells(getXuiNode(), targets, [this](XCAsObject* candidate) {
        // The role is written into the candidate's data before the cell is made, since create is
        // given nothing else to learn it from.
        candidate->setProperty("m_type", _searchType);
        return XNodeOldManInvitedAllCell::create(candidate);
    });
}

// ---------------------------------------------------------------- by name

void XUIOldManInvitedAllCtrl::buttonInvitedClicked(Ref*) {
    // No action means that there is nothing to send, and the window stays as it is.
    if (XActionDefault* action = createInvitationByName(_textField, _searchType))
        action->send(this, &XUIOldManInvitedAllCtrl::serviceFinished);
}

void XUIOldManInvitedAllCtrl::serviceFinished(XActionDefault* answer) { finishInvitationByName(answer, this); }

// ---------------------------------------------------------------- the rules

static std::string searchRules(int searchType) {
    // Any other number, such as the initial -1, gives an empty text. After this line, not seeking
    // a master means seeking an apprentice.
    if (searchType != SoughtMaster && searchType != SoughtApprentice) return "";
    const bool seeksMaster = searchType == SoughtMaster;
    // The level limit divides the players without overlap: with a limit of 30, the rules for
    // seeking a master speak of level 30 and above, those for seeking an apprentice of level 29
    // and below.
    return joinLines({
        XLLocal::localized_f(seeksMaster ? "1、此列表仅显示允许接收师徒邀请，且等级≥%d级的玩家;"
                                         : "1、此列表仅显示允许接收师徒邀请，且等级<%d级的玩家;",
                             sectDefinition()->getTeacherGradeLimit()),
        XLLocal::localized(seeksMaster ? "2、拜师方式:随机查找或通过玩家名字查找;" : "2、收徒方式：随机查找或通过玩家名字查找;"),
        XLLocal::localized_f("3、所有玩家初始名望为%d，名望越高，玩家在师门表现越佳。", sectDefinition()->getOpeneChuShiPro()),
    });
}

void XUIOldManInvitedAllCtrl::showHelpClicked(Ref* sender) {
    markRulesRead(getButtonShowHelp(), XGameConfig::SHITU_KEY_INVITED_ALL);
    XWq3TipNode::showm(sender, searchRules(_searchType), {245, 170}, 0, 0);
}
