/*
 * Gathers chat records, shows them in one column under the chosen tab, and sends what the player
 * types. Records from the profile and from notifications both go into _news, which updateChat
 * empties into the view on a timer. Two types are kept apart: _filterTypeId decides what is seen,
 * _sendTypeId where the next line goes and which fields are in sight. The fields and the view
 * exist only after viewDidLoad.
 */
#include "game/ui/chat/XUIChatController.h"

#include "game/model/chat/ChatRecords.h"
#include "game/model/definition/XGlobalDefinition.h"
#include "game/model/user/XUserProfileNotifCenter.h"
#include "game/request/XActionDefault.h"
#include "game/request/chat/ChatRequests.h"
#include "game/ui/common/chat/XChatScrollView.h"
#include "game/ui/common/control/TypedText.h"
#include "game/ui/common/legion/XJTManager.h"
#include "game/ui/common/picture/CellParts.h"
#include "game/ui/common/registry/XUILogicManager.h"
#include "xlib/node/XLTouchable.h"
#include "xlib/text/XLLocal.h"
#include "xlib/util/XLArrayUtil.h"
#include "xlib/util/XLBase64.h"
#include "xlib/widget/XLMenu.h"
#include "xlib/widget/XLTextFieldTTF.h"

XL_REGISTER(XUIChatController)

// A tab has the tag of its type, and a channel of the pop-up that plus ten.
static constexpr int channelTags = 10, channelButtonTag = 20;
static constexpr int firstLines = 30;

bool XUIChatController::init() {
    if (!XUIPanelContoller::init()) return false;
    setTitle(XLLocal::localized("聊天"));
    // Records may be heard from here on, before the view exists. They only collect in _news, since
    // updateChat is first called in viewDidLoad.
    XUserProfileNotifCenter::sharedCenter()->addNodeObserver(this, &XUIChatController::chatObserverNotif, "pChats");
    _open = this;
    return true;
}

void XUIChatController::viewDidLoad() {
    static constexpr float fontSize = 20;
    _chatView = XChatScrollView::createIn(getChatLayerContainer());
    const std::string invitation = XLLocal::localized("请输入您想说的话...");
    _chatField = XUILogicManager::getTextFieldFast(getChatFieldContainer(), invitation, fontSize);
    _nickField = XUILogicManager::getTextFieldFast(getPChatContainerName(), XLLocal::localized("昵称"), fontSize);
    _privateContentField = XUILogicManager::getTextFieldFast(getPChatContainerContent(), invitation, fontSize);
    showFields();
    // Turns the pop-up over from the state the layout gives it, and sets for the first time which
    // channels can be chosen.
    btnChatPopClick(nullptr);
    refreshUI();
    schedule(&XUIChatController::updateChat, 1);
}

void XUIChatController::showPriChat(const std::string& name) {
    // Before the view is loaded there is neither a tab to choose nor a field for the name.
    if (!getHasLoadView()) return;
    XLMenuItem* tab = getXuiNode()->tgetXLMenuItem(ChatType::Private, true);
    btnChatTypeClickBig(tab);
    // btnChatTypeClickBig only filters the column, so the tab must be marked here.
    tab->selected();
    btnSelectChatType(getXuiNode()->tgetXLMenuItem(channelTags + ChatType::Private, true));
    _nickField->setString(name);
}

// ---------------------------------------------------------------- the column

// The mines, the farm and the masters have columns of their own.
static bool belongsHere(const XCPChat* chat) {
    const int type = chat->getTypeId();
    return type != ChatType::PersonalMine && type != ChatType::Farm && type != ChatType::ShiTu;
}

void XUIChatController::refreshUI() {
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    if (!profile) return;
    Array* all = Array::create();
    // A copy, so that sorting leaves the profile's own list as it is.
    all->addObjectsFromArray(profile->getPChats()->getSource());
    XUILogicManager::getSortChats(all);
    // Goes back from the end until 30 lines are taken. Records with columns of their own are
    // passed over without counting: if 10 of the last 40 are such, the walk covers all 40.
    for (int i = all->count() - 1, taken = 0; i >= 0 && taken < firstLines; --i) {
        auto* chat = all->at<XCPChat>(i);
        if (!chat || !belongsHere(chat)) continue;
        _news.add(chat);
        ++taken;
    }
    // Shows them at once instead of at the next tick of the timer.
    updateChat(0);
}

void XUIChatController::chatObserverNotif(XUserProfileNotif* notif) { _news.hear(notif, belongsHere); }

// The filter is handed over each time, because the tab may have changed since the last tick.
void XUIChatController::updateChat(float) { _news.showIn(_chatView, _filterTypeId); }

void XUIChatController::btnChatTypeClickBig(Ref* sender) {
    _filterTypeId = XUILogicManager::getTagFromObj(sender);
    _chatView->refreshByChatTypeID(_filterTypeId);
}

// ---------------------------------------------------------------- the channel

void XUIChatController::btnChatPopClick(Ref*) {
    showChannels(!getXuiNode()->getChildByTag(channelTags)->isVisible());
    enableChannels();
}

void XUIChatController::showChannels(bool visible) {
    ignoreSecondTap();  // which would close them again, or open the card of whoever speaks below
    for (int type = ChatType::World; type <= ChatType::Private; ++type)
        getXuiNode()->getChildByTag(channelTags + type)->setVisible(visible);
}

void XUIChatController::enableChannels() {
    const auto enable = [this](int tag, bool enabled) {
        getXuiNode()->childByTag<XLMenu>(tag)->setEnabled(enabled);
        XLMenuItem* button = getXuiNode()->tgetXLMenuItem(tag, true);
        button->setEnabled(enabled);
        button->getLabelTTF()->setOpacity(enabled ? 255 : 110);
    };
    const XCUserProfile* profile = XUILogicManager::getUserFast();
    const int neutral = XGlobalDefinition::sharedInstance()->getCountryDefinition()->getCountryNeutral();
    // A player of the neutral country, or one whose profile is not there, can't speak to a
    // country.
    enable(channelTags + ChatType::Country, profile && profile->getCountry() != neutral);
    enable(channelTags + ChatType::Legion, XJTManager::isPlayerInJT());
    // For the legion the tab is switched along with the channel. The country has only its channel
    // switched.
    enable(ChatType::Legion, XJTManager::isPlayerInJT());
}

void XUIChatController::btnSelectChatType(Ref* sender) {
    auto* channel = as<XLMenuItem>(sender);
    if (!channel) return;
    XLMenuItem* button = getXuiNode()->tgetXLMenuItem(channelButtonTag, true);
    button->setString(channel->getString());
    button->setStringColor(channel->getLabelTTF()->getColor());
    // The reverse of how the tags are made: a channel with tag 13 sends as type 3.
    _sendTypeId = channel->getTag() - channelTags;
    showFields();
    showChannels(false);
}

void XUIChatController::showFields() {
    const bool isPrivate = _sendTypeId == ChatType::Private;
    setAllVisible({getChatLongBlank(), getChatFieldContainer()}, !isPrivate);
    setAllVisible({getChatShortBlank(), getPChatContainerName(), getPChatContainerContent()}, isPrivate);
    for (XLTextFieldTTF* field : {_chatField, _nickField, _privateContentField}) {
        // Tested only after the containers have been switched, so that a field going out of sight
        // is detached and the one coming into sight is left alone.
        if (!field->getParent()->isVisible()) field->detach();
    }
}

// ---------------------------------------------------------------- speaking

XLTextFieldTTF* XUIChatController::fieldOf(int typeId) const {
    return typeId == ChatType::Private ? _privateContentField : _chatField;
}

void XUIChatController::btnSendClick(Ref*) {
    if (_sendTypeId == ChatType::Legion && !XGlobalDefinition::sharedInstance()->getAllianceDefinition()->getIsOpenAllianceTalk())
        return XLPostMessage(XLLocal::localized("功能暂未开启，请时刻关注哦"));
    const bool isPrivate = _sendTypeId == ChatType::Private;
    // A copy of what is sent, kept for handleChat, since the fields can change before the answer
    // comes. The name stays empty for any channel but the private one.
    const SentLine line{_sendTypeId, isPrivate ? _nickField->getString() : "", fieldOf(_sendTypeId)->getString()};
    // The field is not cleared here, so a refused text can be corrected.
    if (!isTypedTextAllowed(fieldOf(_sendTypeId), line.text)) return;

    auto* action = XActionDefault::create<XCRChatSend>();
    action->request()->setTypeId(line.typeId);
    if (isPrivate) action->request()->setNick(line.nick);
    action->request()->setContent(XLBase64::encode(line.text));
    action->startWaiting(getChatSendBtn());
    action->send(this, [this, line] { handleChat(line); });
}

// He may have begun his next line meanwhile, or say the same to somebody else.
void XUIChatController::handleChat(const SentLine& line) {
    const bool isToAnother = line.typeId == ChatType::Private && _nickField->getString() != line.nick;
    XLTextFieldTTF* field = fieldOf(line.typeId);
    // Clears only what was sent. If "hi" went to one player and the name has since been changed,
    // the same "hi" stays for the other, and so does a text that has grown to "hi there".
    if (field->getString() == line.text && !isToAnother) field->setString("");
}
