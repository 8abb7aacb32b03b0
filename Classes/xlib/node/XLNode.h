#pragma once

#include "xlib/node/XLCustomNameProtocol.h"
#include "xlib/node/XLNodeUtil.h"
#include "xlib/reflect/Reflect.h"

class XLGraph;
class XLLabelNumber;
class XLLabelTTF;
class XLLabelTime;
class XLLayerColor;
class XLMenuItem;
class XLSprite;

// The base of most nodes of the game's screens: it has a name, can clip all that is in it, and reaches its children by tag.
class XLNode : public Node, public XLReflectable, public XLCustomNameProtocol {
    XL_CLASS(XLNode, void)

    // Draws the node and everything below it only inside a rectangle of its own space. One without width or height stands for the
    // content box, one point larger on every side.
    XL_VALUE(bool, ClipSize)
    XL_VALUE(Rect, ClipRect)

    virtual Rect getContentRect() const { return XLNodeUtil::getContentRect(this); }
    virtual Vec2 getPointCenter() const { return XLNodeUtil::getPointCenter(this); }
    virtual Vec2 getPoint(Vec2 ratio) const { return XLNodeUtil::getPoint(this, ratio); }
    void setPositionRelativeParent(Vec2 offset, Vec2 ratio) { XLNodeUtil::setPositionRelativeParent(this, offset, ratio); }
    void standardize() { XLNodeUtil::standardize(this); }
    Vec2 convertPointToParentSpace(Vec2 ratio) const { return XLNodeUtil::convertPointToParentSpace(this, ratio); }
    Vec2 convertPointToWorldSpace(Vec2 ratio) const { return XLNodeUtil::convertPointToWorldSpace(this, ratio); }
    Vec2 convertPointToNodeSpace(const Node* other, Vec2 ratio) const {
        return XLNodeUtil::convertPointToNodeSpace(this, other, ratio);
    }

    // Places the children, whose anchors are their centres, in a column from the top or a row from the left. With resize the node
    // takes the size of them all; otherwise they are centred on its origin.
    void alignItemsVerticallyWithPadding(float padding, bool resize);
    void alignItemsHorizontallyWithPadding(float padding, bool resize);

    // --- Children by tag. A getter gives null, and a setter does nothing, when there is no such child of the right kind.
    XLGraph* tgetXLGraph(int tag) const;
    XLLabelNumber* tgetXLLabelNumber(int tag) const;
    XLLabelTime* tgetXLLabelTime(int tag) const;
    XLLabelTTF* tgetXLLabelTTF(int tag) const;
    XLNode* tgetXLNode(int tag) const;
    XLLayerColor* tgetXLLayerColor(int tag) const;
    // With deep, the button lies one level down and carries the same tag as the child that holds it.
    XLMenuItem* tgetXLMenuItem(int tag, bool deep = false) const;
    XLSprite* tgetXLSprite(int tag) const;
    Sprite* tgetCCSprite(int tag) const;

    void tsetString(int tag, const std::string& text);
    void tsetColor(int tag, Color3B color);
    void tsetNumber(int tag, int number);
    // The format takes one int, or one double.
    void tsetNumber(int tag, const char* format, int number);
    void tsetNumber(int tag, const char* format, float number);
    void tsetTime(int tag, float seconds);
    void tsetString(int tag, const std::string& text, Color3B color);
    void tsetNumber(int tag, int number, Color3B color);
    void tsetNumber(int tag, const char* format, int number, Color3B color);
    void tsetNumber(int tag, const char* format, float number, Color3B color);
    void tsetTime(int tag, float seconds, Color3B color);
    void tsetTexture(int tag, Texture* texture);
    void tsetTexture(int tag, Texture* texture, const Rect& rect);
    void tsetTexture(int tag, Sprite* sprite);
    void tsetBorderColor(int tag, int color);

    void visit(Renderer& renderer, const Transform& parentToWorld) override;

private:
    void alignItems(bool vertically, float padding, bool resize);

    ScissorBracket _scissor;
};
