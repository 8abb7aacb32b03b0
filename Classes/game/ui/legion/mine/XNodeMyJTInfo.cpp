/*
 * Asks the server for the player's legion and spreads the answer over labels, emblem, two editable
 * fields and a table of officers. Each refresh() ends in handleS, which stores the answer, because
 * leaving the legion later reads the member list from it. That answer also settles the player's
 * own rights in XJTManager, and onTextFieldAttach looks there before a field may be edited.
 * Closing an edited field sends its text and then refreshes the page, so the display comes back
 * from the server. Leaving either quits at once or, for a leader with others in the legion, opens
 * the panel for choosing a successor.
 */
#include "game/ui/legion/mine/XNodeMyJTInfo.h"

#include "game/model/user/XCUserProfile.h"
#include "game/request/XActionDefault.h"
#include "game/request/legion/LegionRequests.h"
#include "game/ui/common/control/TypedText.h"
#include "game/ui/common/legion/XJTGraph.h"
#include "game/ui/common/legion/XJTManager.h"
#include "game/ui/common/picture/VipBadge.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/legion/LegionData.h"
#include "game/ui/legion/XUIJTCtrl.h"
#include "game/ui/legion/mine/XUIJTLeaderAssignCtrl.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"
#include "xlib/util/XLScreen.h"
#include "xlib/util/XLStringUtil.h"
#include "xlib/widget/XLTextFieldTTF.h"
#include "xlib/world/XLWorld.h"

XL_REGISTER(XJTMyJTInfoCellItem)
XL_REGISTER(XNodeMyJTInfo)

// What the two fields hold until the server has sent their texts.
static constexpr const char *startingDeclaration = "descript", *startingNotice = "notice";

// The officer's name is under 军团官员 here, whereas the full member list in XNodeMyJTList has names
// under 成员名字, so rows of the two lists cannot be swapped.
void XJTMyJTInfoCellItem::loadData(XCAsObject* officer) {
    showIfPresent(getLabelName(), officer, "军团官员");
    showIfPresent(getLabelProc(), officer, "职位");
    getLabelLV()->setNumber(officer->getPropertyInt("等级"));
    getLabelContr()->setNumber(officer->getPropertyInt("贡献度"));
    getLabelContrLv()->setNumber(officer->getPropertyInt("贡献排名"));
    showFightingState(getLabelStatus(), officer);
    showVipBadge(getXuiNode(), officer->getPropertyInt("玩家的vip状态"));
}

bool XNodeMyJTInfo::init() {
    if (!XNodeMyJTPage::init()) return false;
    _officerTable = XLTableView::createIn(getMemberContainer(), this, "暂无官员");
    // The starting texts double as a mark for "nothing received yet": onTextFieldDetach compares
    // against them, so both places have to use the same constants.
    _declarationField = addField(getContainerJTDescipt(), "军团宣言", startingDeclaration);
    _noticeField = addField(getContainerJTNotice(), "军团公告", startingNotice);
    return true;
}

// Both fields share this page as delegate, which is why the detach handler has to compare pointers
// to learn which one it got.
XLTextFieldTTF* XNodeMyJTInfo::addField(Node* container, const char* placeholder, const char* startingText) {
    XLTextFieldTTF* field = XUILogicManager::getTextFieldFast(container, XLLocal::localized(placeholder), 16);
    field->setAnchorPoint(XL_LEFT_TOP);
    // With the anchor at the top left, y is the container's full height: in a container 120 high
    // the field sits at y 120 and its text hangs down from the upper edge.
    field->setPosition(0, container->getContentSize().height);
    field->setAlignment(AlignX::Left, AlignY::Top);
    field->setDelegate(this);
    field->setString(startingText);
    return field;
}

// ---------------------------------------------------------------- showing

void XNodeMyJTInfo::refresh() {
    auto* action = XActionDefault::create<XCRAllianceInfo>();
    action->request()->setAllianceUid(membershipUid());
    askForContent(this, action, &XNodeMyJTInfo::handleS);
}

// What the player may do follows from his own entry among the members.
static void takeOwnOffice(const Array* members) {
    XJTManager* manager = XJTManager::sharedManager();
    // The right is withdrawn before the search, so a player who lost his office, or is not in the
    // list, does not keep it from an earlier answer.
    manager->setIsSecondLeader(false);
    for (const XCAsObject* member : objectsOf<XCAsObject>(members)) {
        // The player's entry is recognised by name, not by uid. If no entry matches, hideRequest
        // is not called and the requests stay as they were.
        if (member->getPropertyStdStr("军团官员") != XUILogicManager::getUserFast()->getName()) continue;
        const std::string office = member->getPropertyStdStr("职位");
        // A 军团长 or 副军团长 may edit the texts and judge requests. A 参军 or 督军 gets false here but true
        // in the next line, so he sees the requests and cannot edit.
        manager->setIsSecondLeader(office == "军团长" || office == "副军团长");
        const bool judgesRequests = manager->getIsSecondLeader() || office == "参军" || office == "督军";
        // The surrounding window may be absent, so it is checked before use.
        if (manager->getNodeMyJT()) manager->getNodeMyJT()->hideRequest(!judgesRequests);
    }
}

// Collects into a new array and leaves the server's list whole, since bindConfirm counts all the
// members in it, including those whose office is 无.
static Array* officersAmong(const Array* members) {
    Array* officers = Array::create();
    for (XCAsObject* member : objectsOf<XCAsObject>(members)) {
        if (member->getPropertyStdStr("职位") != "无") officers->addObject(member);
    }
    return officers;
}

void XNodeMyJTInfo::handleS(XActionDefault* action) {
    XCAsObject* legion = objectIn(action, "军团信息");
    // Kept for bindConfirm, which takes the members from here when the player wants to leave.
    setDataObj(legion);
    showTexts(legion);
    getLabelJTName()->setString(legion->getPropertyStdStr("名称"));
    getLabelJTLeaderName()->setString(legion->getPropertyStdStr("军团长"));
    getLabelJTLV()->setNumber(legion->getPropertyInt("等级"));
    getLabelJTRank()->setNumber(legion->getPropertyInt("天下"));
    showEmblem(legion->getPropertyStdStr("名称"), legion->getPropertyInt("等级"));
    showVipBadge(getXuiNode(), legion->getPropertyInt("军团长的vip状态"));

    const Array* members = rowsOf(legion, "官员列表");
    // Takes the whole list, not the officers alone, because a player without an office must be
    // found too in order to hide the requests from him.
    takeOwnOffice(members);
    _officerTable->setItems(officersAmong(members), true);
}

// Going from one field to the other saves the first, and its answer must not wipe what is being typed into the second.
void XNodeMyJTInfo::showTexts(const XCAsObject* legion) {
    // A text missing from the answer leaves its field unchanged. The heading added in front is cut
    // off again in onTextFieldDetach, so the translations with and without %s must begin alike.
    const char *declaration = legion->getPropertyStr("宣言"), *notice = legion->getPropertyStr("公告");
    if (declaration && !_declarationField->isAttached())
        _declarationField->setString(XLLocal::localized_f("军团宣言：%s", declaration));
    if (notice && !_noticeField->isAttached()) _noticeField->setString(XLLocal::localized_f("军团公告：%s", notice));
}

void XNodeMyJTInfo::showEmblem(const std::string& name, int level) {
    // Every refresh comes through here, so the former emblem has to go first or they would pile up
    // on the page.
    if (_emblem) _emblem->removeFromParent();
    _emblem = XJTGraph::create(name, level);
    // Without a new emblem the page shows none, as the old one has already been removed.
    if (!_emblem) return;
    _emblem->setPosition(179, 290);
    getXuiNode()->addChild(_emblem);
}

void XNodeMyJTInfo::tableViewSetupCell(XLTableView*, XLTableViewCell* cell) { fillFixedCell<XJTMyJTInfoCellItem>(cell); }

// ---------------------------------------------------------------- editing

bool XNodeMyJTInfo::onTextFieldAttach(TextField*) { return !XJTManager::sharedManager()->getIsSecondLeader(); }

static XActionDefault* createDeclarationUpdate(const std::string& text) {
    auto* action = XActionDefault::create<XCRAllianceDeclarationUpdate>();
    action->request()->setDeclaration(text);
    return action;
}

static XActionDefault* createNoticeUpdate(const std::string& text) {
    auto* action = XActionDefault::create<XCRAllianceNoticeUpdate>();
    action->request()->setNotice(text);
    return action;
}

// Returning false lets the field close in every case, whether or not anything was sent.
bool XNodeMyJTInfo::onTextFieldDetach(TextField* field) {
    if (!isOnStage()) return false;  // the whole scene goes, perhaps with the player
    const bool isDeclaration = field == _declarationField;
    // A field that still holds its starting text was neither filled by the server nor edited, so
    // closing it must not publish "descript" or "notice".
    if (field->getString() == (isDeclaration ? startingDeclaration : startingNotice)) return false;

    const std::string prefix = XLLocal::localized(isDeclaration ? "军团宣言：" : "军团公告：");
    // Cuts off the heading that showTexts put in front: "军团宣言：abc" is sent as "abc". Otherwise the
    // heading would be stored and shown twice after the next refresh.
    const std::string text = XLStringUtil::replace(field->getString(), prefix, "");
    if (!isTypedTextAllowed(field, text)) return false;
    XActionDefault* action = isDeclaration ? createDeclarationUpdate(text) : createNoticeUpdate(text);
    action->setOnlyOnStage(this);
    // The refresh writes the saved text back with its heading, which the player may have deleted
    // while typing.
    action->send(this, &XNodeMyJTInfo::refresh);
    return false;
}

// The war is reached by the window's own tab.
void XNodeMyJTInfo::btnWar(Ref*) {}

// ---------------------------------------------------------------- leaving

void XNodeMyJTInfo::btnQuitClick(Ref*) {
    // Ends any typing before the question appears, so that an open field does not stay active
    // beneath it.
    XUIJTCtrl::finishTyping();
    XLPostConfirm(XLLocal::localized("退出军团会清除所有贡献度，您确定退出吗？"), {this, &XNodeMyJTInfo::bindConfirm}, -1);
}

void XNodeMyJTInfo::bindConfirm(bool confirmed, int) {
    if (!confirmed) return;
    const Array* members = objectsIn(rowsOf(getDataObj(), "官员列表"));
    // A leader listed with two or more members must name a successor. A leader who is alone, with
    // a count of 1, falls through and quits like a plain member.
    if (XJTManager::isPlayerJTLeader() && members->count() != 1) {
        if (members->count() == 0) return;  // not even he is listed, so there is no telling whom he would leave behind
        XUIJTLeaderAssignCtrl* successors = XUIJTLeaderAssignCtrl::create();
        // Shown before it is filled, because setMembers does nothing until the panel has built its
        // table.
        successors->showByDefaultAnim();
        return successors->setMembers(members);
    }
    auto* action = XActionDefault::create<XCRAllianceQuit>();
    action->request()->setAllianceUid(membershipUid());
    // The membership is gone by now, so the whole window is opened anew instead of refreshing this
    // page.
    action->send(this, [] { XUIJTCtrl::reopen(); });
}
