#pragma once

#include "engine/engine.h"

// The scrolled area of lists, chats and long texts. Buttons inside need no menu: a tap fires them, a longer way of the
// finger drags.
class XLScrollView : public ScrollView {
public:
    static XLScrollView* create(const Size& viewSize, Node* container) { return make<XLScrollView>(viewSize, container); }
    // Covers the whole node with a view that scrolls in one direction.
    static XLScrollView* createIn(Node* node, Direction direction = Direction::Vertical);
    using ScrollView::init;
    bool init(const Size& viewSize, Node* container) override;

    // Whether one finger moves the content. A new content size decides it anew: it does when larger than the view.
    bool getCanScroll() const { return canScroll(); }
    void setCanScroll(bool canScroll) { _canScroll = canScroll; }
    bool canScroll() const override { return _canScroll.value_or(ScrollView::canScroll()); }
    void setContentSize(const Size& size) override;

    // From this way on a touch presses nothing any more.
    float getMaxTouchDistanceToClick() const { return getTapDistance(); }
    void setMaxTouchDistanceToClick(float points) { setTapDistance(points); }

private:
    std::optional<bool> _canScroll;
};
