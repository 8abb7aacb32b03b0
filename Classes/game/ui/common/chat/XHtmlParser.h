#pragma once

#include "engine/platform/Xml.h"
#include "xlib/node/XLNode.h"
#include "xlib/richtext/XLTextFlow.h"
#include "xlib/widget/XLMenuItem.h"

class XCPChat;
class XPEquip;
class XPHero;

// Opens what the links of a chat line stand for. It gets null for what the game does not know (any more).
class XHtmlParserDelegator {
public:
    virtual void itemBtnClickCallback(XPEquip* equip) = 0;
    virtual void itemPlayerClickCallback(XCPChat* chat) = 0;  // something that he has said
    virtual void itemBattleClickCallback(String* processId) = 0;
    virtual void itemHeroClickCallback(XPHero* hero) = 0;
    virtual void itemJTBattleClick(String* index) = 0;  // among the battles of legions that were kept
    virtual void itemVipClickCallback(XCPChat* chat) = 0;
    virtual void personalMineClickCallback(String* player) = 0;  // "uid,name", here and below
    virtual void plantClickCallback(String* player) = 0;

protected:
    ~XHtmlParserDelegator() = default;
};

// A link in a line.
class XChatMenuItem : public XLMenuItem {
public:
    static XChatMenuItem* create(Node* content) { return make<XChatMenuItem>(content, nullptr, nullptr, nullptr, nullptr); }
    XL_VALUE(String*, CurrentAtt)  // what it stands for
};

// A line of the chat, laid out from its mark-up. It hangs down from its position and has no size of its own.
//
//     <font color="0xe4e33e">[系统]</font><player playerAtt="u1">刘备</player><font color="ffffff">说: 你好</font>
//
// Elements do not nest: behind an end tag nothing is shown until the next element begins.
class XHtmlParser : public XLNode, private XmlHandler {
public:
    static XHtmlParser* parserWithContent(const std::string& markup, int width) {
        return makeWith<XHtmlParser>(&XHtmlParser::initHtmlParse, markup, width);
    }
    virtual bool initHtmlParse(const std::string& markup, int width);

    Size getDrawnSize() const { return _drawnSize; }

    // An object that may die before the line does.
    void setDelegate(XHtmlParserDelegator* delegate) { _delegate = dynamic_cast<Ref*>(delegate); }
    XHtmlParserDelegator* getDelegate() const { return dynamic_cast<XHtmlParserDelegator*>(_delegate.get()); }

    virtual void handleBtnClick(Ref* sender);

private:
    void startElement(const std::string& tag, const XmlAttributes& attributes) override;
    void endElement(const std::string&) override { _tagKind = nothing; }
    void text(const std::string& text) override;
    void addCharacters(const std::string& text);
    void addLink(const std::string& text);

    static constexpr int nothing = -1;
    WeakPtr<Ref> _delegate;
    float _width = 0;
    XLTextFlow _flow;
    Size _drawnSize;
    int _tagKind = nothing;
    RefPtr<String> _attribute;  // of the link that is being read; null when the tag has none
};
