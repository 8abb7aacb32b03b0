#pragma once

#include "engine/engine.h"
#include "xlib/util/XLScreen.h"

class XLNode;

// Where the copies of a picture begin, and whether they fill the whole box.
enum class XLFill { FromBottom, FromTop, TopRow, LeftColumn };

// Placing and measuring of any node. A ratio is a point in fractions of the node's size, such as XL_HCENTER_VCENTER.
class XLNodeUtil {
public:
    // To the whole screen; the second form keeps the proportions and fits the longer side of the screen.
    static void fillScreen(Node* node);
    static void fillScreen2(Node* node);
    static void scaleToSize(Node* node, const Size& size, bool keepRatio);

    // The content box in the parent's space, without scale and rotation.
    static Rect getContentRect(const Node* node);
    static Vec2 getPoint(const Node* node, Vec2 ratio);
    static Vec2 getPointCenter(const Node* node) { return getPoint(node, XL_HCENTER_VCENTER); }

    // Nothing happens without a parent that has a size.
    static void setPositionRelativeParent(Node* node, Vec2 offset, Vec2 ratio);
    // Gives the node the size of its children and moves them so that it begins at its bottom left corner.
    static void standardize(Node* node);
    static void clearLayerProperties(Node* layer);

    // (0, 0) for nodes without a parent.
    static Vec2 convertPointToParentSpace(const Node* node, Vec2 ratio);
    static Vec2 convertPointToWorldSpace(const Node* node, Vec2 ratio);
    static Vec2 convertPointToNodeSpace(const Node* node, const Node* other, Vec2 ratio);
    static bool checkParent(const Node* node) { return node->getParent(); }

    // The new node takes the old one's place and anchor, but neither its z-order nor its tag.
    static void replaceNode(Node* parent, Node* newNode, Node* oldNode);

    // Puts a node in the place of one that a layout left for it, and returns what stands there now:
    //     setIcon(XLNodeUtil::replacePlaceholder(getIcon(), picture, 1, 100));
    // Without a node the placeholder stays.
    template <class T>
    static T* replacePlaceholder(T* placeholder, std::type_identity_t<T>* node, int zOrder = 0, int tag = Node::invalidTag) {
        if (!placeholder || !placeholder->getParent() || !node) return placeholder;
        takePlace(placeholder, node, zOrder, tag);
        return node;
    }

    // A node of the given size, covered with copies of a picture from the left. Null without a picture.
    static XLNode* createNodeWithFillImage(Texture* texture, const Rect& tile, const Size& size, bool flipX = false,
                                           bool flipY = false, XLFill fill = XLFill::FromBottom);
    static XLNode* createNodeWithFillImage(Texture* texture, const Size& size, bool flipX = false, bool flipY = false);

private:
    static void takePlace(Node* placeholder, Node* node, int zOrder, int tag);
};
