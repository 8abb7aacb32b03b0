/*
 * Looks at the live node tree on behalf of the tests and works out what a player could see and
 * touch there. A Target turns a name, tag or node into candidates: findAll walks the visible tree,
 * or the hidden one too, foremost keeps those of the front window, and pick chooses one. For a
 * touch, reach replaces a node by its button, scrolls it into view and tries points on it, asking
 * takerAt which node would get a finger there. Little is kept between calls beyond what is known
 * of classes, so answers hold only until the stage changes.
 */
#include "tests/game/Screen.h"

#include "game/scene/home/XControllerBuilding.h"
#include "game/world/popup/XNodeConfirm.h"
#include "game/world/popup/XNodeWaiting.h"
#include "game/world/popup/XWq3Waiting.h"
#include "xlib/list/XLLongLabel.h"
#include "xlib/list/XLTableHorizontalView.h"
#include "xlib/node/XLCoverNode.h"
#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/reflect/XLReflection.h"
#include "xlib/richtext/XLCoreText.h"
#include "xlib/richtext/XLCoreTextParser.h"
#include "xlib/sprite/XLSprite.h"
#include "xlib/util/XLStringUtil.h"
#include "xlib/widget/XLLabelGradient.h"
#include "xlib/widget/XLMenu.h"
#include "xlib/widget/XLSlider.h"
#include "xlib/widget/XLTextFieldTTF.h"

#include <cxxabi.h>

#include <set>

namespace screen {

// Each axis is cut into an outer quarter, a middle half and another outer quarter, and the
// distance from the nearest anchor is scaled. On a screen 1024 wide with a scale of 1, x = 100
// stays 100, x = 400 becomes the middle 512, and x = 700, which is 100 from the right edge,
// becomes 924.
Vec2 at(Vec2 point) {
    const XLMultiResolutionManager* resolution = XLMultiResolutionManager::sharedManager();
    const Vec2 design = resolution->getDesignSize();
    const auto place = [&](float value, float whole, float onScreen) {
        const float part = value < whole / 4 ? 0 : value > whole * 3 / 4 ? 1 : 0.5f;
        return onScreen * part + (value - whole * part) * resolution->scaleWithScreenSize();
    };
    return {place(point.x, design.x, _screenPos.x), place(point.y, design.y, _screenPos.y)};
}

Size deviceSize(Size usual) {
    const char* setting = std::getenv("WQ3_STAGE");
    Size size;
    // Both numbers must be read: "1024" alone gives one match and falls back to the usual size.
    return setting && std::sscanf(setting, "%fx%f", &size.width, &size.height) == 2 ? size : usual;
}

// ---------------------------------------------------------------- what stands there

static XLScene* map() { return XLRefrence::sharedRefrence()->getCurScene(); }

static void collect(Node* node, bool hiddenToo, std::vector<Node*>& found) {
    // A hidden node takes its whole subtree with it, even children that are marked visible
    // themselves.
    if (!node || !(hiddenToo || node->isVisible())) return;
    found.push_back(node);
    for (Node* child : node->getChildren()) collect(child, hiddenToo, found);
}

static std::vector<Node*> nodes(Node* root, bool hiddenToo) {
    std::vector<Node*> found;
    collect(root ? root : Stage::get().getScene(), hiddenToo, found);
    return found;
}

std::vector<Node*> nodes(Node* root) { return nodes(root, false); }

std::vector<XLUIViewController*> windows() {
    std::vector<XLUIViewController*> found;
    const XLToolbar* toolbar = XLRefrence::sharedRefrence()->getCurToolbar();
    if (!toolbar) return found;
    for (Node* child : toolbar->getChildren()) {
        const auto* view = ofClass<XLUIView>(child);
        if (view && view->getContoller()) found.push_back(view->getContoller());
    }
    return found;
}

std::vector<XLController*> figures() {
    std::vector<XLController*> found;
    if (!map()) return found;
    for (Ref* each : *map()->getCtrlChildren()) found.push_back(static_cast<XLController*>(each));
    return found;
}

static XLController* figureOf(const Node* node) {
    for (XLController* figure : figures()) {
        if (figure->getNode() == node) return figure;
    }
    return nullptr;
}

// A node contains itself. With a null ancestor the walk runs out at the root and the answer is
// false, so contains(map(), node) may be asked when there is no scene.
static bool contains(const Node* ancestor, const Node* node) {
    while (node && node != ancestor) node = node->getParent();
    return node;
}

static bool isWindowOrQuestion(Node* node) { return ofClass<XLUIView>(node) || ofClass<XNodeConfirm>(node); }

// Null for a node outside any window or question, so two such nodes count as lying in the same
// place when their results are compared.
static Node* windowAround(Node* node) {
    while (node && !isWindowOrQuestion(node)) node = node->getParent();
    return node;
}

template <class Cell, class Table>
static std::vector<Node*> cellsIn(const Table* table) {
    std::vector<Node*> cells;
    for (Node* child : table->getScrollView()->getContainer()->getChildren()) {
        if (ofClass<Cell>(child)) cells.push_back(child);
    }
    // Sorted by the index that each cell carries, since the place among the container's children
    // need not follow the items.
    std::ranges::sort(cells, {}, [](Node* cell) { return static_cast<Cell*>(cell)->getIndex().index; });
    return cells;
}

std::vector<Node*> cellsOf(Node* list) {
    if (const auto* table = ofClass<XLTableView>(list)) return cellsIn<XLTableViewCell>(table);
    if (const auto* table = ofClass<XLTableHorizontalView>(list)) return cellsIn<XLTableHorizontalViewCell>(table);
    return {};
}

// A row that stands outside any list is only a picture.
static bool isButton(Node* node) {
    if (!ofClass<MenuItem>(node)) return false;
    // A menu item directly in a menu is a button. Any other has to lie somewhere inside a scroll
    // view, which finds its buttons by itself.
    if (ofClass<Menu>(node->getParent())) return true;
    while (node && !ofClass<ScrollView>(node)) node = node->getParent();
    return node;
}

// Goes down first and up afterwards. A cell is replaced by its content, a row by the button it
// carries, and a menu by its only item. Anything else, such as a label, climbs through its parents
// to the first real button.
MenuItem* buttonOf(Node* node) {
    if (auto* cell = ofClass<XLTableViewCell>(node)) node = cell->getContent();
    else if (auto* sideways = ofClass<XLTableHorizontalViewCell>(node)) node = sideways->getContent();
    if (node && !ofClass<MenuItem>(node)) {
        const bool isRow = ofClass<XLTableViewCell>(node->getParent()) || ofClass<XLTableHorizontalViewCell>(node->getParent());
        // Ends here even when the row has no button: climbing on could give a button around the
        // list, which a touch on the row does not mean.
        if (isRow) return node->childByTag<MenuItem>(XLXUIRow::buttonTag);
        // A menu with several items is ambiguous, so it does not stand for one of them.
        if (ofClass<Menu>(node) && node->getChildrenCount() == 1) return ofClass<MenuItem>(node->getChildren()[0]);
    }
    while (node && !isButton(node)) node = node->getParent();
    return ofClass<MenuItem>(node);
}

// ---------------------------------------------------------------- what it says

// A rich text has a label for each character.
static std::string richText(Node* node) {
    std::string text;
    for (Node* child : node->getChildren()) {
        const auto* label = ofClass<XLLabelTTF>(child);
        // One child that is not a single character with its shadow visible is enough to make this
        // no rich text, and the result is empty instead of a partial text.
        if (!label || !label->getShadowVisible() || XLStringUtil::splitToOneWord(label->getString()).size() != 1) return {};
        text += label->getString();
    }
    return text;
}

// Empty for a node that is no text, whatever its children say.
static std::string ownText(Node* node) {
    if (const auto* field = ofClass<TextField>(node))
        return field->getString().empty() ? field->getPlaceholder() : field->getString();
    if (const auto* title = ofClass<XLLabelGradient>(node)) return XLCoreTextParser::plainText(title->getCoreText());
    if (ofClass<XLCaption>(node)) return {};  // its label follows
    if (const auto* label = ofClass<TextOwner>(node)) return label->getString();
    return richText(node);
}

using Writings = std::vector<std::pair<Node*, std::string>>;

// Collects a node before its children, so the writings come in the order of the walk. A null node
// or a hidden one adds nothing, unless hidden ones are wanted.
static void collectWritings(Node* node, bool hiddenToo, Writings& found) {
    if (!node || !(hiddenToo || node->isVisible())) return;
    const std::string text = ownText(node);
    if (!text.empty()) found.emplace_back(node, text);
    // The characters below a rich text are already part of its text and would otherwise be listed
    // again one by one. Below a plain label the walk goes on, since its children may have texts of
    // their own.
    if (!text.empty() && (!ofClass<TextOwner>(node) || ofClass<XLLongLabel>(node))) return;
    for (Node* child : node->getChildren()) collectWritings(child, hiddenToo, found);
}

static Writings writings(Node* root, bool hiddenToo) {
    Writings found;
    collectWritings(root ? root : Stage::get().getScene(), hiddenToo, found);
    return found;
}

std::vector<std::string> texts(Node* root) {
    std::vector<std::string> found;
    for (auto& [node, text] : writings(root, false)) found.push_back(std::move(text));
    return found;
}

std::string text(Node* root) {
    std::string joined;
    for (const std::string& each : texts(root)) joined += (joined.empty() ? "" : " ") + each;
    return joined;
}

// The name is read from the string that a menu item holds as its user object. A string on another
// kind of node is ignored.
std::string handlerOf(Node* node) {
    const auto* function = as<String>(node->getUserObject());
    return function && ofClass<MenuItem>(node) ? function->getText() : "";
}

std::string buildingName(XLController* figure) {
    const auto* site = as<XControllerBuilding>(figure);
    const auto* spec = site && site->getPBuilding() ? as<XCIBuilding>(site->getPBuilding()->getItemSpec()) : nullptr;
    return !spec ? "" : spec->getCnname().empty() ? spec->getName() : spec->getCnname();
}

std::string className(Node* node) {
    static std::unordered_map<const std::type_info*, std::string> known;
    // Must come before the cache: windows may share one view class, while their names come from
    // the controllers.
    if (const auto* view = ofClass<XLUIView>(node); view && view->getContoller()) return view->getContoller()->getClassName();
    std::string& name = known[&typeid(*node)];
    if (name.empty()) {
        // The demangler allocates the buffer with malloc, so it goes back with free once the name
        // is copied.
        char* readable = abi::__cxa_demangle(typeid(*node).name(), nullptr, nullptr, nullptr);
        name = readable;
        std::free(readable);
        // Leaves "B" of "a::B". Without a colon rfind gives npos, npos + 1 wraps to 0, and nothing
        // is erased.
        name.erase(0, name.rfind(':') + 1);
    }
    return name;
}

std::string describe(Node* node) {
    // takerAt answers null where a touch gets through to the map, so null has a name of its own in
    // messages.
    if (!node) return "the map";
    XLController* figure = figureOf(node);
    std::string words = figure ? figure->getClassName() : className(node);
    // A figure is told by its building. A window is told by its class alone, since its text would
    // be that of everything inside it.
    for (const std::string& more : {handlerOf(node), figure ? buildingName(figure) : ofClass<XLUIView>(node) ? "" : text(node)}) {
        if (!more.empty()) words += " " + more;
    }
    return words;
}

// ---------------------------------------------------------------- where a finger goes

static bool lets(const XLCoverNode* cover, Vec2 point) {
    // The hole is asked first and wins over the touch rectangle around it. A point passes if it
    // lies in an active hole of some width, if the cover takes no touches, or if it is outside the
    // touch rectangle.
    const Rect hole = cover->getPassRect();
    if (cover->getPassRectNotify() && hole.size.width > 0 && hole.containsPoint(point)) return true;
    return !cover->getTouchRectNotify() || !cover->getTouchRect().containsPoint(point);
}

bool isBarrier(Node* node) {
    if (const auto* view = ofClass<XLUIView>(node)) return view->getSwallowTouch();
    // While a question stands beside the waiting overlay, the overlay does not count as a barrier,
    // so that the question can be answered.
    if (ofClass<XNodeWaiting>(node)) return std::ranges::none_of(node->getParent()->getChildren(), ofClass<XNodeConfirm>);
    if (const auto* cover = ofClass<XLCoverNode>(node))
        return !lets(cover, {}) && !lets(cover, _screenPos) && cover->getPassRect().size.width <= 0;
    return ofClass<XNodeConfirm>(node);
}

Node* waitingSign() {
    for (Node* node : nodes()) {
        if (ofClass<XNodeWaiting>(node) || ofClass<XWq3Waiting>(node)) return node;
    }
    return nullptr;
}

// A scroll view presses buttons at any depth, and one that is enabled hides those inside it.
static MenuItem* buttonAt(Node* parent, Vec2 point, bool isDeep) {
    for (Node* child : parent->getChildren()) {
        auto* button = ofClass<MenuItem>(child);
        if (button && button->canBePressedAt(point)) return button;
        // A disabled button does not take the touch, so the search goes on inside it. Below a
        // hidden child there is no search at all.
        if (!isDeep || !child->isVisible() || (button && button->isEnabled())) continue;
        if (MenuItem* inner = buttonAt(child, point, true)) return inner;
    }
    return nullptr;
}

static Node* ownTaker(Node* node, Vec2 point) {
    // A menu looks only at its direct children; a disabled one lets the touch through to whatever
    // lies behind.
    if (const auto* menu = ofClass<Menu>(node)) return menu->isEnabled() ? buttonAt(node, point, false) : nullptr;
    if (const auto* view = ofClass<ScrollView>(node)) {
        if (!view->isPointInView(point)) return nullptr;
        MenuItem* button = buttonAt(view->getContainer(), point, true);
        // Where no button lies, the scroll view itself takes the touch, as the start of a drag.
        return button ? button : node;
    }
    if (const auto* cover = ofClass<XLCoverNode>(node)) return lets(cover, point) ? nullptr : node;
    if (ofClass<XLSlider>(node) || ofClass<XLTextFieldTTF>(node))
        return isHit(*node, Rect({}, node->getContentSize()), point) ? node : nullptr;
    return isBarrier(node) ? node : nullptr;
}

// Asks in the reverse of the drawing order: children with a z order of 0 or more from the front,
// then the node itself, then the children drawn behind it. This needs the children sorted by z
// order, since the second loop goes on where the first one stopped.
static Node* takerBelow(Node* node, Vec2 point) {
    if (!node->isVisible()) return nullptr;
    const auto& children = node->getChildren();
    auto child = children.rbegin();
    // Outside the node's own view its children are cut off, so end equals child and both loops are
    // skipped. The node itself is still asked.
    const auto end = children.empty() || node->isPointInView(point) ? children.rend() : child;
    for (; child != end && (*child)->getZOrder() >= 0; ++child) {
        if (Node* taker = takerBelow(*child, point)) return taker;
    }
    if (Node* taker = ownTaker(node, point)) return taker;
    for (; child != end; ++child) {
        if (Node* taker = takerBelow(*child, point)) return taker;
    }
    return nullptr;
}

Node* takerAt(Vec2 point) { return takerBelow(Stage::get().getScene(), point); }

static Rect touchRect(Node* node) {
    if (const auto* button = ofClass<MenuItem>(node)) return button->rect();
    if (const auto* figure = ofClass<XLSprite>(node)) return figure->getContentRect();
    // The size of the window and not that of the content, whose middle may lie far outside what is
    // shown.
    if (const auto* view = ofClass<ScrollView>(node)) return {{}, view->getViewSize()};
    return {{}, node->getContentSize()};
}

Vec2 middleOf(Node* node) {
    const Rect rect = touchRect(node);
    return node->convertToWorldSpace({rect.getMidX(), rect.getMidY()});
}

// Works outwards from the innermost list. The middle of the node is computed anew for each parent,
// because scrolling an inner list has moved it.
static void scrollTo(Node* node, bool mapToo) {
    for (Node* parent = node->getParent(); parent; parent = parent->getParent()) {
        auto* view = ofClass<ScrollView>(parent);
        if (!view && parent != map()) continue;
        const Vec2 point = middleOf(node);
        if (!view && mapToo) map()->focusToPosition(map()->convertToNodeSpace(point), false);
        if (!view || view->isPointInView(point) || !view->canScroll()) continue;
        // Brings the node to the middle of the view. With a view 200 high, an offset of -300 and
        // the node at 350 in the view, wanted is -300 + 100 - 350 = -550, and with a lowest offset
        // of -500 it becomes -500.
        const Vec2 wanted = view->getContentOffset() + Vec2(view->getViewSize()) / 2 - view->convertToNodeSpace(point);
        const Vec2 low = view->getMinOffset(), high = view->getMaxOffset(), now = view->getContentOffset();
        // std::clamp needs low <= high. An axis without room to scroll keeps its present offset.
        view->setContentOffset({low.x < high.x ? std::clamp(wanted.x, low.x, high.x) : now.x,
                                low.y < high.y ? std::clamp(wanted.y, low.y, high.y) : now.y});
    }
    if (auto* figure = ofClass<XLSprite>(node)) figure->updateInScreenState();
}

// The middle first, then outwards, and only those on the screen.
static std::vector<Vec2> pointsOn(Node* node) {
    static constexpr float ratios[] = {0.5f, 0.3f, 0.7f, 0.1f, 0.9f};
    // The node is cut to the screen before points are chosen. If it spans x from 700 to 900 on a
    // screen 800 wide, the part from 700 to 800 remains and the first try is at 750.
    const Rect whole = node->nodeToWorld().apply(touchRect(node));
    const Vec2 low{std::max(whole.getMinX(), 0.0f), std::max(whole.getMinY(), 0.0f)};
    const Vec2 high{std::min(whole.getMaxX(), _screenPos.x), std::min(whole.getMaxY(), _screenPos.y)};
    std::vector<Vec2> points;
    // Nothing of the node is on the screen. reachInView then tries no point and keeps its first
    // obstacle.
    if (low.x > high.x || low.y > high.y) return points;
    for (const float y : ratios) {
        for (const float x : ratios) points.push_back({low.x + (high.x - low.x) * x, low.y + (high.y - low.y) * y});
    }
    return points;
}

static Reach reachInView(Node* node) {
    const XLController* figure = figureOf(node);
    Reach reach{{}, "it lies off the screen"};
    for (const Vec2 point : pointsOn(node)) {
        // Figures may overlap on the map, so the map has to choose this one at the point. Another
        // point of the same figure may still do.
        if (figure && map()->findCtrlForPoint(map()->convertToNodeSpace(point)) != figure) {
            reach.obstacle = "the map gives the touch to none or to another";
            continue;
        }
        Node* taker = takerAt(point);
        // A label may lie on a button beside it in the layout.
        const bool liesOnIt = !taker || contains(taker, node) || (!isBarrier(taker) && windowAround(taker) == windowAround(node));
        // A figure is reached only where nothing takes the touch before the map, and a button only
        // where it takes the touch itself. For other nodes it is enough that the taker holds them,
        // lies in them, or is no barrier and belongs to the same window.
        if (figure ? !taker : ofClass<MenuItem>(node) ? taker == node : liesOnIt || contains(node, taker)) return {point, {}};
        reach.obstacle = "the touch goes to " + (taker ? className(taker) + " " + handlerOf(taker) : "the map");
        // A barrier in front covers the node at the remaining points too, so its name stays as the
        // obstacle.
        if (isBarrier(taker) && !contains(taker, node)) break;
    }
    return reach;
}

Reach reach(Node* node) {
    if (!node->isOnStage()) return {{}, "it is not on stage"};
    if (!node->isVisibleOnStage()) return {{}, "it is hidden"};
    // A label on a button becomes the button, since that is what takerAt will return. This comes
    // before scrolling, so that the button is what is brought into view.
    if (MenuItem* button = buttonOf(node)) {
        if (!button->isEnabled()) return {{}, "it is disabled"};
        node = button;
    }
    scrollTo(node, false);
    const Reach here = reachInView(node);
    // The map is moved only when the lists alone did not help and the node lies on the map, so a
    // test finds the map where it was as long as possible.
    if (here.point || !contains(map(), node)) return here;
    scrollTo(node, true);
    return reachInView(node);
}

// ---------------------------------------------------------------- names

// What the layouts have handed over to their owners under this name.
static void addNamedNodes(Ref* owner, const std::string& name, std::set<Node*>& found) {
    Ref* value = XLReflection::invokeGetterFuncWithSubName(owner, name);
    if (auto* node = as<Node>(value)) found.insert(node);
    if (const auto* several = as<Array>(value)) {
        // An element that is no node puts a null into the set. That does no harm, because findAll
        // only asks whether the set contains nodes of the tree.
        for (Ref* each : *several) found.insert(as<Node>(each));
    }
}

// Searches the whole stage whatever the container is; findAll drops what lies outside its root. A
// name may fit a handler, a class, a custom name, a property of a node or window, or a building.
static std::set<Node*> nodesNamed(const std::string& name, bool hiddenToo) {
    std::set<Node*> found;
    for (Node* node : nodes(nullptr, hiddenToo)) {
        const auto* named = ofClass<XLCustomNameProtocol>(node);
        if (handlerOf(node) == name || className(node) == name || (named && named->getCustomName() == name)) found.insert(node);
        if (ofClass<XLReflectable>(node) && !ofClass<Sprite>(node) && !ofClass<Label>(node)) addNamedNodes(node, name, found);
    }
    for (XLController* window : windows()) addNamedNodes(window, name, found);
    for (XLController* figure : figures()) {
        if (figure->getClassName() == name || buildingName(figure) == name) found.insert(figure->getNode());
    }
    return found;
}

// Those of the foremost window that has any, from the top and then from the left.
static std::vector<Node*> foremost(const std::vector<Node*>& all, auto matches) {
    std::vector<Node*> found;
    bool isNewWindow = false;
    for (Node* node : all) {
        // Relies on the drawing order of the list. A first match after the start of a new window
        // throws away those before it, while a window without a match leaves the earlier ones
        // standing.
        isNewWindow |= isWindowOrQuestion(node);
        if (!matches(node)) continue;
        if (std::exchange(isNewWindow, false)) found.clear();
        found.push_back(node);
    }
    std::ranges::stable_sort(found, {}, [](Node* node) {
        const Vec2 middle = middleOf(node);
        // The height is negated to put the top first, and rounded so that a row stays a row:
        // middles at 100.2 and 99.8 both count as 100, and x decides.
        return std::pair(-std::round(middle.y), middle.x);
    });
    return found;
}

}  // namespace screen

Target Target::tagged(int tag) {
    Target target("");
    target._tag = tag;
    return target;
}

Target Target::in(const Target& container) const {
    // in and at change a copy, so one target can serve as the base of several.
    Target target = *this;
    target._container = std::make_shared<Target>(container);
    return target;
}

Target Target::at(int index) const {
    Target target = *this;
    target._index = index;
    return target;
}

std::vector<Node*> Target::findAll(bool hiddenToo) const {
    using namespace screen;
    // The reference keeps the node alive after it has left the stage, so being held says nothing
    // about being seen.
    if (_node)
        return hiddenToo || (_node->isOnStage() && _node->isVisibleOnStage()) ? std::vector{_node.get()} : std::vector<Node*>{};
    Node* root = !_container ? Stage::get().getScene() : hiddenToo ? _container->findAny() : _container->find();
    // A null node leaves an empty name, and an empty name is part of every text. Without this
    // check such a target would match whatever has a text.
    if (!root || (_name.empty() && !_tag)) return {};
    const std::vector<Node*> all = nodes(root, hiddenToo);
    // A layout's button lies in a menu of the same tag.
    if (_tag) return foremost(all, [&](Node* node) { return node != root && node->getTag() == *_tag && !ofClass<Menu>(node); });

    std::set<Node*> exact = nodesNamed(_name, hiddenToo), partly;
    for (const auto& [node, text] : writings(root, hiddenToo)) {
        if (text.find(_name) != text.npos) (text == _name ? exact : partly).insert(node);
    }
    const auto found = foremost(all, [&](Node* node) { return exact.contains(node); });
    // Parts count only when there is no exact match below the root: "升级" means the button with
    // just that text before a sentence that contains it.
    return found.empty() ? foremost(all, [&](Node* node) { return partly.contains(node); }) : found;
}

// A window's title may read as its button does, and a caption as the empty field beside it.
Node* Target::pick(const std::vector<Node*>& nodes) const {
    // An index counts among all matches and skips the preference for buttons, so at(0) may be
    // another node than no index gives. One out of range finds nothing.
    if (_index) return *_index >= 0 && *_index < std::ssize(nodes) ? nodes[static_cast<size_t>(*_index)] : nullptr;
    const auto button = std::ranges::find_if(nodes, [](Node* node) { return screen::buttonOf(node) || as<TextField>(node); });
    return button != nodes.end() ? *button : nodes.empty() ? nullptr : nodes.front();
}

Node* Target::find() const { return pick(findAll(false)); }

Node* Target::findAny() const {
    // Something visible is preferred; hidden nodes count only when the first search fails.
    Node* visible = find();
    return visible ? visible : pick(findAll(true));
}

std::string Target::describe() const {
    std::string words = _node           ? screen::describe(_node)
                        : _tag          ? "tag " + std::to_string(*_tag)
                        : _name.empty() ? "a null node"
                                        : '"' + _name + '"';
    if (_index) words += " at " + std::to_string(*_index);
    return _container ? words + " in " + _container->describe() : words;
}
