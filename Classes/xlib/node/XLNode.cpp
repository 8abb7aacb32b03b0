/*
 * Gives nodes clipped drawing, lining up of children, and access to children by tag. The tset
 * methods find the child, check that it is of a fitting kind and do nothing if it is not, so a
 * screen can fill layouts that lack some of the parts. The variants with a colour run the plain
 * one first and then tsetColor.
 */
#include "xlib/node/XLNode.h"

#include "xlib/node/XLLayerColor.h"
#include "xlib/sprite/XLSprite.h"
#include "xlib/util/XLStringUtil.h"
#include "xlib/widget/XLGraph.h"
#include "xlib/widget/XLLabelTTF.h"
#include "xlib/widget/XLMenuItem.h"

XL_REGISTER(XLNode)

void XLNode::visit(Renderer& renderer, const Transform& parentToWorld) {
    if (!getClipSize() || !isVisible()) return Node::visit(renderer, parentToWorld);
    Rect rect = getClipRect();
    // An empty clip rectangle stands for the whole node and one point more on each side: a node of
    // 100 x 50 is clipped to (-1, -1, 102, 52).
    if (rect.size.width <= 0 || rect.size.height <= 0) rect = {-1, -1, getContentSize().width + 2, getContentSize().height + 2};
    // The rectangle is in the node's own coordinates, so the node's transform is multiplied in
    // here; Node::visit is still given only the parent's.
    _scissor.begin(renderer, parentToWorld * nodeToParent(), rect);
    Node::visit(renderer, parentToWorld);
    _scissor.end(renderer);
}

void XLNode::alignItemsVerticallyWithPadding(float padding, bool resize) { alignItems(true, padding, resize); }

void XLNode::alignItemsHorizontallyWithPadding(float padding, bool resize) { alignItems(false, padding, resize); }

void XLNode::alignItems(bool vertically, float padding, bool resize) {
    // The extent along the line, and below it the one across. Both include the child's scale.
    auto lengthOf = [vertically](const Node* child) {
        return vertically ? child->getContentSize().height * child->getScaleY()
                          : child->getContentSize().width * child->getScaleX();
    };
    auto widthOf = [vertically](const Node* child) {
        return vertically ? child->getContentSize().width * child->getScaleX()
                          : child->getContentSize().height * child->getScaleY();
    };
    // Starting at minus one padding leaves gaps only between the children: 20 and 30 with padding
    // 10 give -10 + 30 + 40 = 60.
    float length = -padding, width = -1;
    for (Node* child : getChildren()) {
        length += lengthOf(child) + padding;
        width = std::max(width, widthOf(child));
    }

    // Without resize the row is centred on the node's origin, with it in the middle of the new
    // size.
    Vec2 middle = !resize ? Vec2() : vertically ? Vec2{width / 2, length / 2} : Vec2{length / 2, width / 2};
    float way = -length / 2;
    for (Node* child : getChildren()) {
        // In the same example way starts at -30, so the centres are -20 and 15. Going vertically
        // they are negated, which puts the first child on top. The position is that of a centre
        // and so suits children anchored in their middle.
        float centre = way + lengthOf(child) / 2;
        child->setPosition(middle + (vertically ? Vec2{0, -centre} : Vec2{centre, 0}));
        way += lengthOf(child) + padding;
    }
    if (!resize) return;
    setContentSize(vertically ? Size{width, length} : Size{length, width});
    setAnchorPoint(XL_HCENTER_VCENTER);
}

XLGraph* XLNode::tgetXLGraph(int tag) const { return childByTag<XLGraph>(tag); }
XLLabelNumber* XLNode::tgetXLLabelNumber(int tag) const { return childByTag<XLLabelNumber>(tag); }
XLLabelTime* XLNode::tgetXLLabelTime(int tag) const { return childByTag<XLLabelTime>(tag); }
XLLabelTTF* XLNode::tgetXLLabelTTF(int tag) const { return childByTag<XLLabelTTF>(tag); }
XLNode* XLNode::tgetXLNode(int tag) const { return childByTag<XLNode>(tag); }
XLLayerColor* XLNode::tgetXLLayerColor(int tag) const { return childByTag<XLLayerColor>(tag); }
XLSprite* XLNode::tgetXLSprite(int tag) const { return childByTag<XLSprite>(tag); }
Sprite* XLNode::tgetCCSprite(int tag) const { return childByTag<Sprite>(tag); }

XLMenuItem* XLNode::tgetXLMenuItem(int tag, bool deep) const {
    if (!deep) return childByTag<XLMenuItem>(tag);
    // Here the button sits one level down, and the holder and the button carry the same tag.
    Node* holder = getChildByTag(tag);
    return holder ? holder->childByTag<XLMenuItem>(tag) : nullptr;
}

void XLNode::tsetString(int tag, const std::string& text) {
    // TextOwner is looked for with a cast across types, so whatever child can take a text will do,
    // not just one class of label.
    if (auto* owner = dynamic_cast<TextOwner*>(getChildByTag(tag))) owner->setString(text);
}

void XLNode::tsetColor(int tag, Color3B color) {
    if (Node* child = getChildByTag(tag)) child->setColor(color);
}

void XLNode::tsetNumber(int tag, int number) {
    // A number label shows large numbers in its own way.
    if (XLLabelTTF* label = tgetXLLabelTTF(tag)) label->setNumber(number);
}

void XLNode::tsetNumber(int tag, const char* format, int number) {
    if (XLLabelTTF* label = tgetXLLabelTTF(tag)) label->setString(XLStringUtil::format(format, number));
}

void XLNode::tsetNumber(int tag, const char* format, float number) {
    if (XLLabelTTF* label = tgetXLLabelTTF(tag)) label->setNumber(format, number);
}

void XLNode::tsetTime(int tag, float seconds) {
    if (XLLabelTime* label = tgetXLLabelTime(tag)) label->setTime(seconds);
}

void XLNode::tsetString(int tag, const std::string& text, Color3B color) {
    tsetString(tag, text);
    tsetColor(tag, color);
}

void XLNode::tsetNumber(int tag, int number, Color3B color) {
    tsetNumber(tag, number);
    tsetColor(tag, color);
}

void XLNode::tsetNumber(int tag, const char* format, int number, Color3B color) {
    tsetNumber(tag, format, number);
    tsetColor(tag, color);
}

void XLNode::tsetNumber(int tag, const char* format, float number, Color3B color) {
    tsetNumber(tag, format, number);
    tsetColor(tag, color);
}

void XLNode::tsetTime(int tag, float seconds, Color3B color) {
    tsetTime(tag, seconds);
    tsetColor(tag, color);
}

void XLNode::tsetTexture(int tag, Texture* texture) {
    // A null texture leaves the child as it was.
    if (texture) tsetTexture(tag, texture, Rect({}, texture->getContentSize()));
}

void XLNode::tsetTexture(int tag, Texture* texture, const Rect& rect) {
    Node* child = getChildByTag(tag);
    // Two separate checks: a child that owns a texture without being a Sprite gets the texture but
    // not the rectangle.
    if (auto* owner = dynamic_cast<TextureOwner*>(child)) owner->setTexture(texture);
    if (auto* sprite = as<Sprite>(child)) sprite->setTextureRect(rect);
}

void XLNode::tsetTexture(int tag, Sprite* sprite) {
    // Takes over the part of the texture that the sprite shows, not the whole texture.
    if (sprite) tsetTexture(tag, sprite->getTexture(), sprite->getTextureRect());
}

void XLNode::tsetBorderColor(int tag, int color) {
    if (XLLayerColor* layer = tgetXLLayerColor(tag)) layer->setBorderColor(color);
}
