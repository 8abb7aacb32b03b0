/*
 * Measures and places nodes by content size, anchor and position, and covers a box with copies of
 * a picture. Most of it rests on getPoint, which turns a fraction of a node's size into a point of
 * its own space, and on getContentRect, which puts that box where the anchor sets it in the
 * parent. Both leave scale out, so standardize and convertPointToParentSpace do too, while the
 * conversions to the world and to another node go through the engine's own conversion.
 */
#include "xlib/node/XLNodeUtil.h"

#include "xlib/node/XLNode.h"
#include "xlib/widget/XLGraph.h"

void XLNodeUtil::fillScreen(Node* node) { scaleToSize(node, _screenSize, false); }

void XLNodeUtil::fillScreen2(Node* node) {
    bool wide = _screenSize.width >= _screenSize.height;
    // One factor serves both axes, so the shorter side can overflow: on a 960x640 screen a 480x400
    // node is scaled by 2 and becomes 800 high.
    node->setScale(wide ? _screenSize.width / node->getContentSize().width : _screenSize.height / node->getContentSize().height);
}

void XLNodeUtil::scaleToSize(Node* node, const Size& size, bool keepRatio) {
    // The node needs a width and a height by now, since both are divisors. With keepRatio the
    // smaller factor wins: 100x50 into 300x100 gives 3 and 2, so both become 2.
    float x = size.width / node->getContentSize().width, y = size.height / node->getContentSize().height;
    if (keepRatio) x = y = std::min(x, y);
    node->setScale(x, y);
}

Rect XLNodeUtil::getContentRect(const Node* node) {
    // A 40x20 node at (100, 50) with anchor (0.5, 0.5) has its origin at (80, 40).
    return {node->getPosition() - getPoint(node, node->getAnchorPoint()), node->getContentSize()};
}

Vec2 XLNodeUtil::getPoint(const Node* node, Vec2 ratio) {
    return {node->getContentSize().width * ratio.x, node->getContentSize().height * ratio.y};
}

void XLNodeUtil::setPositionRelativeParent(Node* node, Vec2 offset, Vec2 ratio) {
    const Node* parent = node->getParent();
    if (!parent || parent->getContentSize().width <= 0 || parent->getContentSize().height <= 0) return;
    node->setPosition(offset + getPoint(parent, ratio));
}

void XLNodeUtil::standardize(Node* node) {
    auto children = node->getChildren();
    if (children.empty()) return;
    Rect all;
    for (Node* child : children) all = all.unionWith(getContentRect(child));
    node->setContentSize(all.size);
    // Half the united size is the right shift for children that were centred on the node's origin:
    // a span from -50 to 50 becomes 0 to 100.
    for (Node* child : children) child->setPosition(child->getPosition() + Vec2(all.size) / 2);
}

void XLNodeUtil::clearLayerProperties(Node* layer) {
    layer->setAnchorIgnored(false);
    layer->setAnchorPoint(XL_LEFT_BOTTOM);
    layer->setPosition(0, 0);
}

Vec2 XLNodeUtil::convertPointToParentSpace(const Node* node, Vec2 ratio) {
    return checkParent(node) ? getContentRect(node).origin + getPoint(node, ratio) : Vec2();
}

Vec2 XLNodeUtil::convertPointToWorldSpace(const Node* node, Vec2 ratio) {
    return checkParent(node) ? node->convertToWorldSpace(getPoint(node, ratio)) : Vec2();
}

Vec2 XLNodeUtil::convertPointToNodeSpace(const Node* node, const Node* other, Vec2 ratio) {
    if (!checkParent(node) || !checkParent(other)) return {};
    // World space is the common ground, so the two nodes need not be related.
    return other->convertToNodeSpace(convertPointToWorldSpace(node, ratio));
}

void XLNodeUtil::replaceNode(Node* parent, Node* newNode, Node* oldNode) {
    // Anchor and position are copied before the removal, after which the old node may no longer
    // exist.
    newNode->setAnchorPoint(oldNode->getAnchorPoint());
    newNode->setPosition(oldNode->getPosition());
    parent->removeChild(oldNode);
    parent->addChild(newNode);
}

void XLNodeUtil::takePlace(Node* placeholder, Node* node, int zOrder, int tag) {
    // Fetched first and held, because the placeholder has no parent once it has been removed.
    // replacePlaceholder has already made sure that there is one.
    RefPtr<Node> parent = placeholder->getParent();
    node->setAnchorPoint(placeholder->getAnchorPoint());
    node->setPosition(placeholder->getPosition());
    keepForFrame(placeholder)->removeFromParent();
    parent->addChild(node, zOrder, tag);
}

XLNode* XLNodeUtil::createNodeWithFillImage(Texture* texture, const Size& size, bool flipX, bool flipY) {
    return texture ? createNodeWithFillImage(texture, Rect({}, texture->getContentSize()), size, flipX, flipY) : nullptr;
}

XLNode* XLNodeUtil::createNodeWithFillImage(Texture* texture, const Rect& tile, const Size& size, bool flipX, bool flipY,
                                            XLFill fill) {
    // Tiles are laid in whole points. One that is less than a point wide or high is refused below,
    // before it becomes a divisor.
    int tileWidth = static_cast<int>(tile.size.width), tileHeight = static_cast<int>(tile.size.height);
    if (!texture || tileWidth < 1 || tileHeight < 1) return nullptr;
    // Rounds up so that the last tile covers the rest: 100 points with tiles of 32 take (100 + 31)
    // / 32 = 4 rows.
    int rows = fill == XLFill::TopRow ? 1 : (static_cast<int>(size.height) + tileHeight - 1) / tileHeight;
    int columns = fill == XLFill::LeftColumn ? 1 : (static_cast<int>(size.width) + tileWidth - 1) / tileWidth;
    static constexpr long long mostTiles = 10000;  // each is a node
    // Multiplied as long long, since two large counts could overflow an int and slip under the
    // limit.
    if (rows < 0 || columns < 0 || 1LL * rows * columns > mostTiles) return nullptr;
    const bool isFromBottom = fill == XLFill::FromBottom;

    auto* tiles = BatchNode::create(texture, rows * columns);
    tiles->setContentSize(size);
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            XLGraph* graph = XLGraph::createWithTexture(texture, tile);
            const auto x = static_cast<float>(column * tileWidth), y = static_cast<float>(row * tileHeight);
            graph->setAnchorPoint(isFromBottom ? XL_LEFT_BOTTOM : XL_LEFT_TOP);
            // From the top, a tile hangs by its upper corner: in a height of 100, row 1 of
            // 32-point tiles is at y 68 and row 3 at y 4, reaching down to -28. TopRow and
            // LeftColumn start at the top as well.
            graph->setPosition(x, isFromBottom ? y : size.height - y);
            graph->setFlippedX(flipX);
            graph->setFlippedY(flipY);
            graph->setIsFixArtifacts(true);
            tiles->addChild(graph);
        }
    }
    XLNode* node = XLNode::create();
    node->addChild(tiles);
    node->setContentSize(size);
    // Cuts off what the last row and column stick out beyond the box.
    node->setClipSize(true);
    return node;
}
