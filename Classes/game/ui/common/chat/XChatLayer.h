#pragma once

#include "xlib/node/XLNode.h"

class XCPChat;

// A column of chat lines (XHtmlParser), the oldest at the top. Each line has its XCPChat as user object. Adding and removing
// moves nothing: align once when all is done.
class XChatLayer : public XLNode {
public:
    static XChatLayer* create() { return make<XChatLayer>(); }
    bool init() override;

    virtual void alignItems() { stack(false); }
    // Shows the lines of one channel, or of all with -1.
    virtual void refreshLayerByFilterID(int typeId);
    // Where the next line would go: minus the height of the column, nearly.
    virtual int getHeight() const { return _height; }
    virtual Size getCellSize(const Node* line) const;
    Rect getContentRect() const override;

    // Lines outside this node's box are not drawn, and their links take no touch.
    void setFrame(Node* frame) { _frame = frame; }
    bool isPointInView(Vec2 worldPoint) const override;
    void visit(Renderer& renderer, const Transform& parentToWorld) override;

    bool hasPChat(const XCPChat* chat) const;
    void removePChat(const XCPChat* chat);
    void removePChats(const Array* chats);
    void removeAllChats() { removeAllChildren(); }

private:
    void stack(bool onlyVisible);

    int _height = 0;
    WeakPtr<Node> _frame;
};
