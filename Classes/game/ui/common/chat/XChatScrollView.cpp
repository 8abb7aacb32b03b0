/*
 * Turns chat records into parsed lines, keeps them in a column inside the scroll view and acts on
 * taps on their links. Lines added together are aligned and the view is fitted at once; after
 * single ones the caller must align the layer and then call refreshNode, which relies on the
 * column's height. The parsed lines report taps through the delegate callbacks, which open windows
 * and battles.
 */
#include "game/ui/common/chat/XChatScrollView.h"

#include "game/model/chat/ChatRecords.h"
#include "game/model/view/XPHero.h"
#include "game/request/XActionDefault.h"
#include "game/ui/common/battle/XBattleEntry.h"
#include "game/ui/common/chat/ChatLines.h"
#include "game/ui/common/item/XNodeEquieInfoTip.h"
#include "game/ui/common/legion/XJTManager.h"
#include "game/ui/common/plots/OwnerBadges.h"
#include "game/ui/common/plots/Visits.h"
#include "game/world/XWindows.h"
#include "xlib/list/XLEmptyNotice.h"
#include "xlib/util/XLArrayUtil.h"
#include "xlib/util/XLBase64.h"
#include "xlib/util/XLStringUtil.h"

XChatScrollView* XChatScrollView::createIn(Node* container) {
    XChatScrollView* view = create(container->getContentSize());
    container->addChild(view);
    return view;
}

bool XChatScrollView::initWithViewSize(const Size& viewSize) {
    if (!XLScrollView::init(viewSize, XLNode::create())) return false;
    setDirection(Direction::Vertical);
    _chatLayer = XChatLayer::create();
    // The frame is the view itself, not the moving container, so lines are drawn and touched only
    // within the visible box.
    _chatLayer->setFrame(this);
    addChild(_chatLayer);
    _emptyNotice = createEmptyNotice(viewSize, "");
    Layer::addChild(_emptyNotice, 0, -1);  // not into the container, with which it would move
    // With no line yet, this shows the notice and sets a height of 0.
    refreshNode();
    return true;
}

// ---------------------------------------------------------------- lines

void XChatScrollView::addZDChatContent(XCPChat* chat, int width) {
    XHtmlParser* line = XHtmlParser::parserWithContent(chatLineOf(chat), width);
    line->setDelegate(this);
    // The layer sorts, filters and removes lines by this object.
    line->setUserObject(chat);
    _chatLayer->addChild(line);
}

void XChatScrollView::addZDChatContents(const Array* chats, int width) {
    for (XCPChat* chat : objectsOf<XCPChat>(chats)) addZDChatContent(chat, width);
    _chatLayer->alignItems();
    refreshNode();
}

void XChatScrollView::removeChatContents(const Array* chats) {
    _chatLayer->removePChats(chats);
    _chatLayer->alignItems();
    refreshNode();
}

void XChatScrollView::refreshByChatTypeID(int typeId) {
    _chatLayer->refreshLayerByFilterID(typeId);
    refreshNode();
}

void XChatScrollView::refreshNode() {
    // Hidden lines count as none, so a filter that matches nothing brings up the notice too.
    _emptyNotice->setVisible(std::ranges::none_of(_chatLayer->getChildren(), &Node::isVisible));
    const auto height = static_cast<float>(std::abs(_chatLayer->getHeight()));
    setContentSize({getViewSize().width, height});
    // The column hangs down from y = 0, so it is lifted by its height: at -94 the layer goes to y
    // = 94 and the last line ends at 0.
    _chatLayer->setPosition(0, height);
    // A column taller than the view shows its end; a shorter one stays at its top.
    setContentOffset(height > getViewSize().height ? getMaxOffset() : getMinOffset());
}

// ---------------------------------------------------------------- links

void XChatScrollView::itemBtnClickCallback(XPEquip* equip) {
    XNodeEquieInfoTip* tip = XNodeEquieInfoTip::create(equip);
    if (!tip || !getParent()) return;
    tip->setAnchorPoint(XL_HCENTER_VCENTER);
    // The tip goes to the middle of the parent, since a child of this view would scroll with the
    // lines.
    tip->setPosition(Vec2(getParent()->getContentSize()) / 2);
    getParent()->addChild(tip);
}

void XChatScrollView::itemPlayerClickCallback(XCPChat* chat) { XWindows::open("XUIChatCheckPlayerCtrl", chat); }

void XChatScrollView::itemBattleClickCallback(String* processId) {
    if (processId) XBattleEntry::enterBattleFromMail(processId->getText());
}

void XChatScrollView::itemHeroClickCallback(XPHero* hero) {
    if (hero) XWindows::open("XUIHeroDetailController", hero);
}

void XChatScrollView::itemJTBattleClick(String* index) {
    if (!index) return;
    const String* record = XJTManager::sharedManager()->getBattleProcessById(XLStringUtil::str2int(index->getText()));
    // The battle is entered with the record in Base64; without a record, or if encoding fails,
    // nothing opens.
    if (std::string process; record && XLBase64::encode(record->getText(), process)) XBattleEntry::enterBattleFromJT(process);
}

void XChatScrollView::itemVipClickCallback(XCPChat*) { XWindows::open("XUIVipBackgroundController"); }
void XChatScrollView::personalMineClickCallback(String* player) { showThief("XUIAddBadPersonalMineWind", player); }
void XChatScrollView::plantClickCallback(String* player) { showThief("XUIAddBadPlantWind", player); }

void XChatScrollView::showThief(const char* windowName, const String* player) {
    if (!player) return;
    // Kept for checkStolenClicked, which runs on a later answer and takes the thief from here.
    setLastLinkAtt(player->getText());
    XWindows::open(windowName, getLastLinkAtt());
}

void XChatScrollView::checkStolenClicked(XActionDefault* answer) {
    if (checkOwnFarmIsSown(answer->getData())) XNodePlant_userNode::create(getLastLinkAtt())->visitOwner();
}
