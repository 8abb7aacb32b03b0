#pragma once

#include "engine/input/Touch.h"
#include "engine/scene/Layer.h"

namespace eng {

// Something in a menu that can be pressed. It has no touch listener of its own: its menu, or a scroll view, presses it.
class MenuItem : public Node {
public:
    MenuItem();
    static MenuItem* create(Ref* target, ObjectSelector member) { return make<MenuItem>(target, member); }
    using Node::init;
    virtual bool init(Ref* target, ObjectSelector member);

    // What is called with the item when it fires. The target is not retained, and nothing is called once it is gone.
    void setHandler(Ref* target, ObjectSelector member);
    void setHandler(std::function<void(MenuItem*)> function);

    // Fires when the item is enabled. Item and target stay alive until the handler returns.
    virtual void activate();
    // How it looks while pressed. Selecting fires nothing.
    virtual void selected() { _selected = true; }
    virtual void unselected() { _selected = false; }
    bool isSelected() const { return _selected; }
    virtual void setEnabled(bool enabled) { _enabled = enabled; }
    bool isEnabled() const { return _enabled; }
    // Where it can be pressed, in its own space.
    virtual Rect rect() const { return Rect(Vec2{}, getContentSize()); }
    // Whether a touch at this world point presses it: visible, enabled, and not cut off by a scroll view.
    bool canBePressedAt(Vec2 worldPoint) const;

private:
    WeakPtr<Ref> _target;
    ObjectSelector _member = nullptr;
    std::shared_ptr<std::function<void(MenuItem*)>> _function;  // shared, since it may replace itself while it runs
    bool _selected = false, _enabled = true;
};

// One with pictures: each at (0, 0) with its anchor at the bottom left. The item takes the size of the normal one, which is shown
// where another is missing. One and the same node may be all three.
class ImageItem : public MenuItem {
public:
    static ImageItem* create(Node* normal, Node* selected, Node* disabled, Ref* target, ObjectSelector member) {
        return make<ImageItem>(normal, selected, disabled, target, member);
    }
    using MenuItem::init;
    virtual bool init(Node* normal, Node* selected, Node* disabled, Ref* target, ObjectSelector member);

    virtual void setNormalImage(Node* image);
    virtual void setSelectedImage(Node* image);
    virtual void setDisabledImage(Node* image);
    Node* getNormalImage() const { return _normal; }
    Node* getSelectedImage() const { return _pressed; }
    Node* getDisabledImage() const { return _disabled; }

    void selected() override;
    void unselected() override;
    void setEnabled(bool enabled) override;

private:
    void replace(RefPtr<Node>& place, Node* image);
    void showState();
    bool isImage(const Node* node) const { return node == _normal || node == _pressed || node == _disabled; }

    RefPtr<Node> _normal, _pressed, _disabled;
};

// Presses its items. Its colour and opacity pass on to them.
class Menu : public Layer {
public:
    Menu();
    static Menu* create() { return make<Menu>(); }
    template <class... Items>
    static Menu* createWith(Items*... items) {
        Menu* menu = create();
        (menu->addChild(items), ...);
        return menu;
    }
    bool init() override;

    void setEnabled(bool enabled) { _enabled = enabled; }
    bool isEnabled() const { return _enabled; }

    // The touch is claimed when it begins on an item; the item under the finger is selected, and fires when the finger is lifted.
    virtual bool onTouchBegan(Touch* touch);
    virtual void onTouchMoved(Touch* touch);
    virtual void onTouchEnded(Touch* touch);
    virtual void onTouchCancelled(Touch* touch);
    // Of the items that can be pressed at the touch, the one that was added first, whatever is drawn over it.
    MenuItem* itemForTouch(Touch* touch) const;

protected:
    // The item under the finger. It may leave the stage or die meanwhile.
    MenuItem* trackedItem() const { return _tracked; }
    void setTrackedItem(MenuItem* item) { _tracked = item; }
    bool isTracking() const { return _tracking; }
    void setTracking(bool tracking) { _tracking = tracking; }

private:
    bool handToScrollView(Touch* touch);

    WeakPtr<MenuItem> _tracked;
    bool _tracking = false, _enabled = true;
};

}  // namespace eng
