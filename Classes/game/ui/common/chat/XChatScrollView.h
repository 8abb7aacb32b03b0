#pragma once

#include "game/ui/common/chat/XChatLayer.h"
#include "game/ui/common/chat/XHtmlParser.h"
#include "xlib/list/XLScrollView.h"
#include "xlib/text/XLLocal.h"
#include "xlib/widget/XLLabelTTF.h"

// A conversation that scrolls, with its newest line in sight. It opens what the links in its lines stand for.
//
//     _chatView = XChatScrollView::createIn(getContainerChat());
//     _chatView->addChatContents(records);
class XChatScrollView : public XLScrollView, public XHtmlParserDelegator {
public:
    static constexpr int chatWidth = 700;
    static XChatScrollView* create(const Size& viewSize) {
        return makeWith<XChatScrollView>(&XChatScrollView::initWithViewSize, viewSize);
    }
    // Covers a node of a layout.
    static XChatScrollView* createIn(Node* container);
    virtual bool initWithViewSize(const Size& viewSize);

    XChatLayer* getChatLayer() const { return _chatLayer; }
    // What it says while it shows no line. A conversation says nothing.
    void setEmptyMessage(const std::string& message) { _emptyNotice->setString(XLLocal::localized(message)); }

    // --- Several lines at once, after which the view shows its end. What is no XCPChat is left out.
    virtual void addChatContents(const Array* chats) { addZDChatContents(chats, chatWidth); }
    // The narrow lines that tell of thefts in the mines and on the farm.
    virtual void addPersonalMineContents(const Array* chats) { addZDChatContents(chats, noticeWidth); }
    virtual void addZDChatContents(const Array* chats, int width);
    virtual void removeChatContents(const Array* chats);
    // Shows the lines of one ChatType, or all.
    virtual void refreshByChatTypeID(int typeId);

    // --- Single lines, which move nothing
    virtual void addChatContent(XCPChat* chat) { addZDChatContent(chat, chatWidth); }
    virtual void addPersonalMineContent(XCPChat* chat) { addZDChatContent(chat, noticeWidth); }
    virtual void addZDChatContent(XCPChat* chat, int width);
    virtual void removeChatContent(const XCPChat* chat) { _chatLayer->removePChat(chat); }
    // Fits the view to the column as that was last aligned, and shows its end.
    void refreshNode();

    // --- The links
    void itemBtnClickCallback(XPEquip* equip) override;
    void itemPlayerClickCallback(XCPChat* chat) override;
    void itemBattleClickCallback(String* processId) override;
    void itemHeroClickCallback(XPHero* hero) override;
    void itemJTBattleClick(String* index) override;
    void itemVipClickCallback(XCPChat* chat) override;
    void personalMineClickCallback(String* player) override;
    void plantClickCallback(String* player) override;
    // "uid,name" of the thief whose link was tapped last.
    XL_VALUE(std::string, LastLinkAtt)
    // For the answer of PlantInitAction: leads to that thief's farm, if the player's own is sown.
    virtual void checkStolenClicked(class XActionDefault* answer);

private:
    static constexpr int noticeWidth = 180;
    void showThief(const char* windowName, const String* player);

    RefPtr<XChatLayer> _chatLayer;
    RefPtr<XLLabelTTF> _emptyNotice;
};
