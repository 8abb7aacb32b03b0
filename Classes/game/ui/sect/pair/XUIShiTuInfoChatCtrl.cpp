/*
 * Runs the chat between master and apprentice: it shows the latest stored lines, takes in new ones
 * and sends what is typed. New lines take two steps, as the observer puts them into _news and a
 * timer hands them to the view once a second. isOfThePair filters both the stored and the new
 * lines. The answer to a sent line can also renew the window around the chat.
 */
#include "game/ui/sect/pair/XUIShiTuInfoChatCtrl.h"

#include "game/model/chat/ChatRecords.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/request/XActionDefault.h"
#include "game/request/chat/ChatRequests.h"
#include "game/ui/common/chat/ChatType.h"
#include "game/ui/common/chat/XChatScrollView.h"
#include "game/ui/common/control/TypedText.h"
#include "game/ui/common/registry/XShiTuManager.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "game/ui/sect/SectParts.h"
#include "game/ui/sect/pair/XUIShiTuInfoCtrl.h"
#include "service/profile/XCItemsCollection.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"
#include "xlib/util/XLBase64.h"

XL_REGISTER(XUIShiTuInfoChatCtrl)

static bool isOfThePair(const XCPChat* chat) {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    // The type alone would also let in lines that carry another pair's id. A missing chat or
    // profile counts as no match.
    return chat && profile && chat->getTypeId() == ChatType::ShiTu && chat->getShiTuId() == profile->getShiTuId();
}

bool XUIShiTuInfoChatCtrl::init() {
    if (!XLXUINode::init()) return false;
    XUserProfileNotifCenter* center = XUserProfileNotifCenter::sharedCenter();
    center->addNodeObserver(this, &XUIShiTuInfoChatCtrl::chatObserverNotif, "PChats");
    center->addListObserver(this, &XUIShiTuInfoChatCtrl::aliveObserverNotif, {"isOtherAlive"});
    // Fills the label at once, without waiting for the first change.
    aliveObserverNotif();

    // The view and the width have to be set before refreshUI and the timer use them.
    _chatView = XChatScrollView::createIn(getChatLayerContainer());
    _chatWidth = static_cast<int>(getChatLayerContainer()->getContentSize().width);
    _chatField = XUILogicManager::getTextFieldFast(getChatFieldContainer(), XLLocal::localized("请输入您想说的话..."), 20);
    refreshUI();
    schedule(&XUIShiTuInfoChatCtrl::updateChat, 1);
    return true;
}

void XUIShiTuInfoChatCtrl::aliveObserverNotif() { showPartnerOnline(getLabelAlive()); }

// ---------------------------------------------------------------- lines

void XUIShiTuInfoChatCtrl::refreshUI() {
    static constexpr int linesAtFirst = 30;
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    if (!profile) return;
    // A list of its own, so that sorting and cutting leave the profile's collection as it is.
    Array* lines = Array::create();
    for (XCPChat* chat : objectsOf<XCPChat>(profile->getPChats()->getSource())) {
        if (isOfThePair(chat)) lines->addObject(chat);
    }
    // Sorting has to come before the cut, which takes lines from the front: of 45 lines the first
    // 15 in sorted order go and 30 stay.
    XUILogicManager::getSortChats(lines);
    while (lines->count() > linesAtFirst) lines->removeObjectAtIndex(0);
    _chatView->addZDChatContents(lines, _chatWidth);
}

void XUIShiTuInfoChatCtrl::chatObserverNotif(XUserProfileNotif* notif) { _news.hear(notif, isOfThePair); }

void XUIShiTuInfoChatCtrl::updateChat(float) { _news.showIn(_chatView, ChatType::ShiTu, _chatWidth); }

// ---------------------------------------------------------------- writing

void XUIShiTuInfoChatCtrl::btnSendClick(Ref*) {
    if (!sectDefinition()->getShiTuIsOpen()) return XLPostMessage(XLLocal::localized("功能暂未开启，请时刻关注哦"));
    // Taken once, so that the text checked here is also the one sent and later compared with the
    // field.
    const std::string text = _chatField->getString();
    if (!isTypedTextAllowed(_chatField, text)) return;
    _chatView->refreshNode();  // where it will stand

    auto* action = XActionDefault::create<XCRChatSend>();
    action->request()->setTypeId(ChatType::ShiTu);
    action->request()->setContent(XLBase64::encode(text));
    action->startWaiting(getChatSendBtn(), true);
    action->setOnlyOnStage(this);
    // The plain text is captured, not the encoded one, because handleChat compares it with what
    // stands in the field.
    action->send(this, [this, text](XActionDefault* sent) { handleChat(sent, text); });
}

void XUIShiTuInfoChatCtrl::handleChat(XActionDefault* action, const std::string& sentText) {
    XUIShiTuInfoCtrl* window = XShiTuManager::sharedManager()->getShiTuInfoCtrl();
    if (window && window->currentTab == XUIShiTuInfoCtrl::SignIn) {
        // The very first chat rebuilds the sign-in page, while the first of a day only renews the
        // window's labels and marks. The chat has to be left out of the rebuild: with true, this
        // control would be removed within its own handler, which still uses _chatField below.
        if (action->getData()->getPropertyBool("是否第一次聊天")) window->refreshUI(false);
        else if (action->getData()->getPropertyBool("是不是今天第一次聊天")) window->refresh();
    }
    // He may have begun his next line meanwhile.
    if (_chatField->getString() == sentText) _chatField->setString("");
}
