// Reads the stage as a player does: what stands there, what it says, and where a finger reaches it.
#pragma once

#include "xlib/panel/XLUIViewController.h"

#include <optional>

// Something on the screen that a test means. A name is any of these, looked for in the foremost window that has it:
//
//     "buttonLevelUp"           a node, as its layout hands it over
//     "buttonLevelUpClicked"    a button, by its handler
//     "按钮_升级"               the name by which guides find it
//     "升级"                    a whole text, or else a part of one
//     "XControllerPort"         a node, window or figure of a class
//     "官府"                    a building of the city
//
// Of several the first is meant, from the top and then from the left: Target("购买").at(1) is the second, and
// Target("购买").in(row(2)) the one in that row.
class Target {
public:
    Target(const char* name) : _name(name) {}
    Target(std::string name) : _name(std::move(name)) {}
    Target(Node* node) : _node(node) {}
    Target(XLController* controller) : _node(controller ? controller->getNode() : nullptr) {}
    static Target tagged(int tag);

    Target in(const Target& container) const;
    Target at(int index) const;

    // Null when the player does not see it.
    Node* find() const;
    // Also what is hidden.
    Node* findAny() const;
    std::string describe() const;

private:
    std::vector<Node*> findAll(bool hiddenToo) const;
    Node* pick(const std::vector<Node*>& nodes) const;

    std::string _name;
    std::optional<int> _tag, _index;
    RefPtr<Node> _node;
    std::shared_ptr<Target> _container;
};

namespace screen {

// Of the player's device, in points. WQ3_STAGE=1024x768 plays all tests on one of that size.
Size deviceSize(Size usual = {800, 480});
// Where the point of a screen of 800 x 480 lies on this one: as far from the nearest edges, or from the middle.
Vec2 at(Vec2 point);

// The root and all that is visible below it, in drawing order. Without a root, the whole stage.
std::vector<Node*> nodes(Node* root = nullptr);
// From the lowest to the foremost.
std::vector<XLUIViewController*> windows();
// The buildings, troops and others that stand on the scene.
std::vector<XLController*> figures();

// The texts in drawing order. A rich text is one, without its mark-up and line breaks; an empty field reads as its placeholder.
std::vector<std::string> texts(Node* root = nullptr);
// The same one after the other, with blanks between.
std::string text(Node* root);
// Such as "XLMenuItem buttonYesClicked 确定", for messages.
std::string describe(Node* node);
// That of its controller for the view of a window.
std::string className(Node* node);
// What a layout's button calls; empty for other nodes.
std::string handlerOf(Node* node);
// The name of the building that a figure shows; empty for other figures.
std::string buildingName(XLController* figure);

// The button that a node is, lies on, or is the menu or row of; null when there is none.
MenuItem* buttonOf(Node* node);
// The cells of a list in the order of its items; none when the node is no list.
std::vector<Node*> cellsOf(Node* list);

// What would take a touch: a button, field, slider, scroll view, window or overlay. Null where it reaches the map.
Node* takerAt(Vec2 point);
// Whether it keeps all touches from what is drawn before it: a window, a question, an overlay.
bool isBarrier(Node* node);
// The waiting overlay, or a wheel anywhere; null when nothing waits.
Node* waitingSign();

// On the screen.
Vec2 middleOf(Node* node);

// Where a finger reaches a node, or else why it does not.
struct Reach {
    std::optional<Vec2> point;
    std::string obstacle;
};
// Scrolls the lists and the map on which the node lies, as far as that needs.
Reach reach(Node* node);

// The classes of the nodes on stage are few, and to ask each node anew takes most of the time of a look at the screen.
template <class T>
T* ofClass(Node* node) {
    static std::unordered_map<const std::type_info*, bool> known;
    if (!node) return nullptr;
    const auto [entry, isNew] = known.try_emplace(&typeid(*node));
    if (isNew) entry->second = dynamic_cast<T*>(node);
    return entry->second ? dynamic_cast<T*>(node) : nullptr;
}

}  // namespace screen
