#include "engine/menu/Menu.h"
#include "engine/menu/ScrollView.h"

namespace eng {

Menu::Menu() {
    setColorPassedOn(true);
    setOpacityPassedOn(true);
}

bool Menu::init() {
    if (!Layer::init()) return false;
    TouchListener* listener = TouchListener::create(true);
    listener->began = [this](Touch* touch) { return onTouchBegan(touch); };
    listener->moved = [this](Touch* touch) {
        if (!handToScrollView(touch)) onTouchMoved(touch);
    };
    listener->ended = [this](Touch* touch) { onTouchEnded(touch); };
    listener->cancelled = [this](Touch* touch) { onTouchCancelled(touch); };
    Touches::get().addListener(listener, this);
    return true;
}

// A drag that begins on a button inside a scroll view moves the view, and the button is let go.
bool Menu::handToScrollView(Touch* touch) {
    for (Node* node = getParent(); node; node = node->getParent()) {
        auto* view = as<ScrollView>(node);
        if (!view || !view->wantsDrag(touch)) continue;
        Touches::get().handOver(touch, view);
        return true;
    }
    return false;
}

bool Menu::onTouchBegan(Touch* touch) {
    if (_tracking || !_enabled || !isVisibleOnStage()) return false;
    MenuItem* item = itemForTouch(touch);
    if (!item) return false;
    _tracking = true;
    _tracked = item;
    item->selected();
    return true;
}

void Menu::onTouchMoved(Touch* touch) {
    const RefPtr<MenuItem> before = _tracked.get();
    MenuItem* item = itemForTouch(touch);
    if (item == before) return;
    _tracked = item;
    if (before) before->unselected();
    if (item) item->selected();
}

void Menu::onTouchEnded(Touch*) {
    const RefPtr<MenuItem> item = _tracked.get();
    _tracked.reset();
    _tracking = false;
    if (!item) return;
    // It may have been hidden or taken out under the finger.
    const bool fires = _enabled && item->getParent() == this && item->isVisibleOnStage();
    item->unselected();
    if (fires) item->activate();
}

void Menu::onTouchCancelled(Touch*) {
    const RefPtr<MenuItem> item = _tracked.get();
    _tracked.reset();
    _tracking = false;
    if (item) item->unselected();
}

MenuItem* Menu::itemForTouch(Touch* touch) const {
    const auto& children = getChildren();
    for (auto child = children.rbegin(); child != children.rend(); ++child) {
        auto* item = as<MenuItem>(*child);
        if (item && item->canBePressedAt(touch->getLocation())) return item;
    }
    return nullptr;
}

void Menu::alignItemsVertically(float padding) { alignItems(padding, true); }

void Menu::alignItemsHorizontally(float padding) { alignItems(padding, false); }

// One after the other around the middle of the menu, from the top or from the left.
void Menu::alignItems(float padding, bool vertically) {
    const auto& children = getChildren();
    auto lengthOf = [vertically](const Node& node) {
        const Size size = node.getBoundingBox().size;
        return vertically ? size.height : size.width;
    };
    float total = -padding;
    for (const auto& child : children) total += lengthOf(*child) + padding;
    const Vec2 middle = Vec2(getContentSize()) / 2;
    float done = -total / 2;
    for (const auto& child : children) {
        const Rect box = child->getBoundingBox();
        const float length = lengthOf(*child), along = done + length / 2;
        const Vec2 wanted = vertically ? Vec2{middle.x, middle.y - along} : Vec2{middle.x + along, middle.y};
        child->setPosition(child->getPosition() + wanted - Vec2{box.getMidX(), box.getMidY()});
        done += length + padding;
    }
}

}  // namespace eng
