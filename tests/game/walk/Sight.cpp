/*
 * Turns what is on the stage at this moment into a Sight: what lies foremost, what it is called,
 * and what a finger can do there. The look takes the nodes in front of the last barrier, gives
 * each usable one a kind, and gathers them into families, of which only samples remain. Digits in
 * captions are left out, since the walk remembers places and controls by these names. The nodes
 * are held weakly and their points are asked for only at the tap, so a Sight may outlive what it
 * shows.
 */
#include "tests/game/walk/Sight.h"

#include "game/scene/story/XNodeLimitButton.h"
#include "game/world/popup/XNodeConfirm.h"
#include "game/world/popup/XNodeWaiting.h"
#include "xlib/util/XLStringUtil.h"
#include "xlib/widget/XLMenu.h"
#include "xlib/widget/XLSlider.h"

#include <map>
#include <set>

using screen::ofClass;
using Kind = Control::Kind;

namespace {

// Of many that are alike, such as the rows of a list, a few stand for all.
constexpr size_t mostButtonsAlike = 5, mostFiguresAlike = 12, mostTabsAlike = 30;

// Numbers change from one visit to the next.
std::string withoutNumbers(const std::string& text, size_t characters) {
    // Only pieces of more than one byte are kept, so Latin letters and punctuation go along with
    // the digits: "升级 12" with room for 6 gives "升级". Once the room is used up, the rest is
    // dropped.
    std::string rest;
    for (const std::string& character : XLStringUtil::splitToOneWord(text)) {
        if (character.size() > 1 && characters > 0) rest += character, --characters;
    }
    return rest;
}

// The page, row or window that a node belongs to.
std::string ownerOf(Node* node) {
    for (; node; node = node->getParent()) {
        const std::string name = screen::className(node);
        if (name.size() > 2 && !name.starts_with("XL") && dynamic_cast<XLNode*>(node)) return name;
    }
    return {};
}

// The class comes first and a space after it, because Tour::isScreen reads a place up to its first
// space. A question starts with the class of the last open window, if there is one, and so belongs
// to that window's tours; the start of its message tells it from other questions.
std::string nameOf(Node* root) {
    if (const auto* question = ofClass<XNodeConfirm>(root)) {
        const auto windows = screen::windows();
        return (windows.empty() ? "" : windows.back()->getClassName() + std::string(" ")) + "asks " +
               withoutNumbers(screen::text(question->getMessageContainer()), 8);
    }
    const auto* view = ofClass<XLUIView>(root);
    if (!view || !view->getContoller()) return ownerOf(root) + " in front";
    const std::string layout = view->getContoller()->getXuiName();
    return screen::className(root) + " " + layout.substr(0, layout.find('.'));
}

bool looksLikeExit(const std::string& handler, const std::string& caption) {
    const auto isIn = [&](const char* word) { return handler.find(word) != handler.npos || caption == word; };
    return std::ranges::any_of(std::array{"Close", "close", "Cancel", "BackClick", "NoClicked", "CityClicked", "return",
                                          "outClicked", "关闭", "返回", "取消"},
                               isIn);
}

// What neither the button nor its name tells: the mall chooses its pages in lists, and the farm's "close" folds a menu.
const std::map<std::string, Kind> kindsOfFamilies = {
    {"XNodeShopMallCell XLMenuItem", Kind::Tab},
    {"XNodeShopTitleCell XLMenuItem", Kind::InnerTab},
    {"XNodeShopActivityLeftCell XLMenuItem", Kind::InnerTab},
    {"XNodePlant_Right closeClicked", Kind::Button},
};

// Each of these leads somewhere else.
const std::set<std::string> directories = {"XWq3CellNewPlayerHelperDaily btnGo"};

// The order decides: a button of a group is a tab even if it can be toggled too, and a toggle is
// not asked whether it sounds like an exit.
Kind kindOf(XLMenuItem* button) {
    const auto* menu = ofClass<XLMenu>(button->getParent());
    if (button->getButtonGroup() || (menu && menu->getType() != XLMenuType::Ordinary)) return Kind::Tab;
    if (button->isToggleButton()) return Kind::Toggle;
    return looksLikeExit(screen::handlerOf(button), button->getString()) ? Kind::Exit : Kind::Button;
}

std::optional<Kind> kindOf(Node* node) {
    if (const auto* item = ofClass<MenuItem>(node)) {
        auto* button = ofClass<XLMenuItem>(node);
        return !item->isEnabled() ? std::optional<Kind>() : button ? kindOf(button) : Kind::Button;
    }
    if (ofClass<TextField>(node)) return Kind::Field;
    if (ofClass<XLSlider>(node)) return Kind::Slider;
    if (const auto* view = ofClass<ScrollView>(node); view && view->canScroll()) return Kind::List;
    return {};
}

std::string detailOf(Node* node) {
    const auto* button = ofClass<XLMenuItem>(node);
    return (button ? withoutNumbers(button->getString(), 6) : "") + "#" + std::to_string(node->getTag());
}

// Gathers the controls by what they have in common, and tells those apart that have all in common.
class Gathering {
public:
    void add(Kind kind, const std::string& family, const std::string& detail, Node* node, size_t most) {
        Family& alike = _families[family];
        alike.most = most;
        const std::string id = family + " " + detail;
        // The first of equals keeps the plain id, the next get ".1" and ".2". Such ids therefore
        // hold from one visit to the next only as long as the equals come in the same order.
        const int earlier = _counts[id]++;
        alike.controls.push_back({kind, earlier ? id + "." + std::to_string(earlier) : id, node, {}});
    }

    // Spread over each family, from its first to its last.
    std::vector<Control> samples() const {
        std::vector<Control> chosen;
        for (const auto& [name, family] : _families) {
            const size_t all = family.controls.size(), count = std::min(all, family.most);
            // With 20 rows and room for 5 the indices are i * 19 / 4, that is 0, 4, 9, 14 and 19,
            // so first and last are both in. A count of 1 would divide by zero, and takes the
            // first.
            for (size_t i = 0; i < count; ++i) chosen.push_back(family.controls[count > 1 ? i * (all - 1) / (count - 1) : 0]);
        }
        return chosen;
    }

private:
    struct Family {
        std::vector<Control> controls;
        size_t most = 0;
    };
    std::map<std::string, Family> _families;
    std::map<std::string, int> _counts;
};

}  // namespace

std::optional<Vec2> Control::reach() const {
    if (isSpot) return spot;
    return node ? screen::reach(node).point : std::nullopt;
}

const Control* Sight::find(const std::string& id) const {
    const auto found = std::ranges::find(controls, id, &Control::id);
    return found == controls.end() ? nullptr : &*found;
}

Sight Sight::look() {
    std::vector<Node*> nodes = screen::nodes();
    // The search runs from the end, so the last barrier wins. The waiting overlay is passed over,
    // as it is no place of its own, while the limit button counts whether or not it is a barrier.
    const auto barrier = std::find_if(nodes.rbegin(), nodes.rend(), [](Node* node) {
        return (screen::isBarrier(node) && !ofClass<XNodeWaiting>(node)) || ofClass<XNodeLimitButton>(node);
    });
    Sight sight;
    sight.isScene = barrier == nodes.rend();
    sight.root = sight.isScene ? XLRefrence::sharedRefrence()->getCurScene() : *barrier;
    sight.isQuestion = ofClass<XNodeConfirm>(sight.root);
    // base() points just behind the barrier, so the barrier goes too, with all before it. The root
    // is read earlier, since the erasing makes the iterator invalid.
    if (!sight.isScene) nodes.erase(nodes.begin(), barrier.base());
    const std::string name = sight.isScene ? screen::className(sight.root) : nameOf(sight.root);

    sight.place = name;
    std::string page = name;
    Gathering gathering;
    for (Node* node : nodes) {
        auto kind = kindOf(node);
        if (!kind) continue;
        const std::string handler = screen::handlerOf(node);
        const std::string family = ownerOf(node->getParent()) + " " + (handler.empty() ? screen::className(node) : handler);
        if (const auto known = kindsOfFamilies.find(family); known != kindsOfFamilies.end()) kind = known->second;
        const bool isTab = kind == Kind::Tab || kind == Kind::InnerTab;
        if (kind == Kind::Tab && ofClass<MenuItem>(node)->isSelected()) sight.place += " [" + detailOf(node) + "]";
        // The page is the name with the first chosen tab alone: of "W [A#1] [B#2]" it keeps "W
        // [A#1]", while the place takes both.
        if (page == name) page = sight.place;
        const bool areAllDifferent = isTab || directories.contains(family);
        gathering.add(*kind, family, detailOf(node), node, areAllDifferent ? mostTabsAlike : mostButtonsAlike);
    }
    for (XLController* figure : sight.isScene ? screen::figures() : std::vector<XLController*>()) {
        if (figure->getEnabled() && figure->getNode() && figure->getNode()->isVisibleOnStage())
            gathering.add(Kind::Button, figure->getClassName() + (" " + screen::buildingName(figure)), "", figure->getNode(),
                          mostFiguresAlike);
    }
    // Each control's name was copied from its id when it was made, so the prefix put before the
    // ids at the end leaves the names bare, as the tours compare them.
    sight.controls = gathering.samples();

    if (ofClass<XNodeLimitButton>(sight.root))
        sight.controls.push_back({Kind::Exit, "the arrow", nullptr, sight.root->convertToWorldSpace({}), true});
    // For whatever listens to touches by itself, and for what a tap beside it closes.
    sight.controls.push_back({Kind::Spot, "the middle", nullptr, _screenHalfPos, true});
    if (!sight.isScene) sight.controls.push_back({Kind::Exit, "the edge", nullptr, {1, _screenHalfPos.y}, true});

    // Each page has its own buttons, whatever they are called, and shares them with the pages within it. Tabs and exits belong to
    // the window.
    for (Control& control : sight.controls) control.id = (control.kind >= Kind::Tab ? name : page) + ": " + control.id;
    return sight;
}
