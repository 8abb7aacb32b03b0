/*
 * Builds a box with text and frame beside a tapped button, and takes it away again at a touch. The
 * box is hung on an ancestor outside all lists and clipped nodes, so that none of them cuts it
 * off; all measuring is therefore done in that ancestor's coordinates. The text decides the size,
 * the size decides the place, and the frame is fitted last. A cover in the box passes the touch to
 * the tip node, which finds its box as its own parent.
 */
#include "game/world/popup/XWq3TipNode.h"

#include "game/world/popup/ScreenRoom.h"
#include "xlib/node/XLCoverNode.h"
#include "xlib/node/XLLayerColor.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/text/XLTextFit.h"
#include "xlib/widget/XLLabelTTF.h"

static constexpr float fadeSeconds = 0.2f, margin = 12, letters = 16;
static constexpr int groundColor = 0x802A1A15;
static constexpr Vec2 rise{0, 10};
static constexpr int cornerPicture = 18, horizontalEdge = 182, verticalEdge = 186;
// The largest int there is, so no sibling can have a higher order.
static constexpr int aboveEverything = 2147483647;

// A piece of the frame. The pictures are drawn for the top left, and mirrored for the other sides.
static XLGraph* addPiece(Node* box, int picture, Vec2 side, Vec2 offset = {}) {
    XLGraph* piece = XLSpriteResSupport::sharedSupport()->getGraphFromCommonRes(picture);
    // The callers read the size of what they get, so they receive an empty graph, which is not in
    // the box, instead of null.
    if (!piece) return XLGraph::create();
    piece->setAnchorPoint(side);
    piece->setPosition(XLNodeUtil::getPoint(box, side) + offset);
    // The side serves as anchor, as place and as choice of mirroring: right bottom, (1, 0), is
    // flipped both ways.
    piece->setFlippedX(side.x > 0);
    piece->setFlippedY(side.y < 1);
    box->addChild(piece);
    return piece;
}

// The corners come first because their width tells where the edges begin. A box 200 wide with
// corners of 12 and an edge picture of 8 stretches the edge by (200 - 24) / 8 = 22. The same width
// is used downwards, so the corner picture has to be square.
static void addFrame(Node* box) {
    const Size size = box->getContentSize();
    float corner = 0;
    for (Vec2 side : {XL_LEFT_TOP, XL_LEFT_BOTTOM, XL_RIGHT_TOP, XL_RIGHT_BOTTOM})
        corner = addPiece(box, cornerPicture, side)->getContentSize().width;
    for (Vec2 side : {XL_LEFT_TOP, XL_LEFT_BOTTOM}) {
        XLGraph* edge = addPiece(box, horizontalEdge, side, {corner, 0});
        edge->setScaleX((size.width - 2 * corner) / edge->getContentSize().width);
    }
    for (Vec2 side : {XL_LEFT_TOP, XL_RIGHT_TOP}) {
        XLGraph* edge = addPiece(box, verticalEdge, side, {0, -corner});
        edge->setScaleY((size.height - 2 * corner) / edge->getContentSize().height);
    }
}

// Applies to both sides, and a negative value narrows: 200 x 100 by -12 gives 176 x 76.
static Size widened(const Size& size, float by) { return {size.width + 2 * by, size.height + 2 * by}; }

// The node itself, or what holds the outermost list or clipped node in which it lies.
static Node* outsideClipping(Node* node) {
    Node* outside = node;
    for (; node->getParent(); node = node->getParent()) {
        const auto* box = as<XLNode>(node);
        // The walk goes on to the root, so the last hit, which is the outermost, wins.
        if (as<ScrollView>(node) || (box && box->getClipSize())) outside = node->getParent();
    }
    return outside;
}

void XWq3TipNode::showm(Ref* sender, const std::string& text, const Size& size, int dx, int dy) {
    auto* button = as<Node>(sender);
    Node* place = button ? button->getParent() : nullptr;
    if (!place || !place->getParent()) return;
    Node* ground = outsideClipping(place->getParent());
    Vec2 origin = place->getPosition();
    // Carries the place from one parent's coordinates to the next until it is in those of the
    // ground. When the ground is the direct parent, nothing has to be converted.
    for (Node* node = place->getParent(); node != ground; node = node->getParent()) origin = node->nodeToParent().apply(origin);
    const Rect screen = screenIn(ground);
    const Size textSize =
        XLTextFit::grow(text, XLLabelTTF::fontFile, letters, widened(size, -margin), widened(screen.size, -margin));
    // This is where the box comes to rest, the rise included, so it is the end of the movement
    // that is kept on the screen. With a dy of 10 the box starts 10 above the place and rests 20
    // above it.
    const Rect wanted{origin + Vec2{static_cast<float>(dx), static_cast<float>(dy)} + rise, widened(textSize, margin)};
    XLLayerColor* box = XLLayerColor::create(groundColor, wanted.size);
    box->clearLayerProperties();
    box->setPosition(wanted.origin + wayInto(screen, wanted) - rise);
    XLLabelTTF* label = XLLabelTTF::create(text);
    label->setAlignment(AlignX::Left, AlignY::Center);
    label->fitInto(textSize);
    label->setPosition(XLNodeUtil::getPointCenter(box));
    box->addChild(label, 1);
    addFrame(box);
    for (Node* child : box->getChildren()) {
        child->setOpacity(0);
        child->runAction(FadeIn::create(fadeSeconds));
    }
    // The fade without duration makes the box fully opaque as soon as its actions run; removeInfo
    // tells by this whether the box is ready.
    box->runAction(Parallel::create(MoveBy::create(fadeSeconds, rise), FadeIn::create(0)));

    // The tip stands in its box, so that each box closes itself alone.
    XWq3TipNode* tip = make<XWq3TipNode>();
    box->addChild(tip);
    XLCoverNode* cover = XLCoverNode::create();
    cover->setTarget(tip, &XWq3TipNode::removeInfo);
    cover->setIsBeganNotify(false);
    box->addChild(cover);
    ground->addChild(box, aboveEverything);
}

void XWq3TipNode::removeInfo(Ref* cover) {
    Node* box = getParent();
    // In its first frame it is still being built up.
    if (box->getOpacity() < 255) return;
    // Without the cover a second touch cannot start the closing again while the box fades.
    as<Node>(cover)->removeFromParent();
    for (Node* child : box->getChildren()) child->runAction(FadeOut::create(fadeSeconds));
    box->runAction(Sequence::create(Delay::create(fadeSeconds), RemoveSelf::create()));
}
