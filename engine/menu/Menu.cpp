/*
 * Lets one finger at a time press the items of a menu. One listener on the menu feeds the four
 * touch methods, which keep the item under the finger as the tracked one and move the selection
 * along with it; lifting the finger fires that item. A finger that has gone far enough is passed
 * to a scroll view around the menu, which comes back here as a cancelled touch.
 */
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
    // After a hand-over the item has been let go already; moving on would select one again with no
    // touch left to release it.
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
    // Stored before the items are told, so that their code already sees the new state.
    _tracked = item;
    if (before) before->unselected();
    if (item) item->selected();
}

void Menu::onTouchEnded(Touch*) {
    const RefPtr<MenuItem> item = _tracked.get();
    _tracked.reset();
    // Cleared before the item fires, so that the menu can take a new touch whatever the handler
    // does.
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
    for (Node* child : getChildren()) {
        auto* item = as<MenuItem>(child);
        if (item && item->canBePressedAt(touch->getLocation())) return item;
    }
    return nullptr;
}

}  // namespace eng
