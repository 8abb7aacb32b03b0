#include "xlib/list/XLScrollView.h"

#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/node/XLNode.h"

static constexpr float tapDistance = 15;

// A slim bar that tells where the shown part lies, as long as there is more than that.
class ScrollBar : public ColorLayer {
public:
    bool init() override {
        constexpr Color4B gold{217, 179, 107, 190};
        return ColorLayer::init(gold);
    }
    void visit(Renderer& renderer, const Transform& parentToWorld) override {
        if (place(static_cast<const ScrollView&>(*getParent()))) ColorLayer::visit(renderer, parentToWorld);
    }

private:
    // False when all can be seen.
    bool place(const ScrollView& view) {
        constexpr float thickness = 3, shortest = 20;
        const bool isUpright = view.getDirection() == ScrollView::Direction::Vertical;
        const Size size = view.getViewSize();
        const Vec2 before = view.getMaxOffset() - view.getContentOffset(), all = view.getMaxOffset() - view.getMinOffset();
        const float room = isUpright ? size.height : size.width, hidden = isUpright ? all.y : all.x;
        if (hidden < thickness || view.getDirection() == ScrollView::Direction::Both) return false;

        const float length = std::max(shortest, room * room / (room + hidden));
        const float begin = (room - length) * std::clamp((isUpright ? before.y : before.x) / hidden, 0.0f, 1.0f);
        setContentSize(isUpright ? Size{thickness, length} : Size{length, thickness});
        setPosition(isUpright ? Vec2{size.width - thickness, begin} : Vec2{begin, 0});
        return true;
    }
};

XLScrollView* XLScrollView::createIn(Node* node, Direction direction) {
    XLScrollView* view = create(node->getContentSize(), XLNode::create());
    view->setDirection(direction);
    node->addChild(view);
    return view;
}

bool XLScrollView::init(const Size& viewSize, Node* container) {
    if (!ScrollView::init(viewSize, container)) return false;
    setAnchorIgnored(false);
    setAnchorPoint(XL_LEFT_BOTTOM);
    Layer::addChild(make<ScrollBar>(), 1, -1);  // not into the container, with which it would move
    setMaxTouchDistanceToClick(tapDistance * XLMultiResolutionManager::sharedManager()->scaleXLSceneKd7());
    return true;
}

void XLScrollView::setContentSize(const Size& size) {
    ScrollView::setContentSize(size);
    _canScroll.reset();
}
