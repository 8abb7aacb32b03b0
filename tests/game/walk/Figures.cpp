/*
 * Finds figures on the screen that cannot be read whole, and makes the amounts in server answers
 * large enough to put the layout to the test. The search walks the nodes in drawing order, where
 * later ones lie over earlier ones. It reduces each label to the area of its letters, cuts that by
 * the scroll views, clips and screen edges around it, and forgets labels that a later picture
 * covers. What remains is checked for missing digits, small letters, hidden parts and overlaps.
 */
#include "tests/game/walk/Figures.h"

#include "tests/game/Screen.h"
#include "xlib/list/XLLongLabel.h"
#include "xlib/list/XLScrollView.h"
#include "xlib/node/XLMultiResolutionManager.h"
#include "xlib/util/XLScreen.h"

using screen::ofClass;

namespace {

struct Writing {
    Node* node;
    std::string text;
    Rect seen;         // on the screen
    float hidden = 0;  // how much of it no finger can bring into sight
};

// Also works for the bytes of Chinese characters, which may be negative and must not go to
// std::isdigit without a cast.
bool isDigit(char letter) { return letter >= '0' && letter <= '9'; }

std::string digitsOf(std::string text) {
    std::erase_if(text, [](char letter) { return !isDigit(letter); });
    return text;
}

// Without the empty parts of its box and of its lines.
Rect inkOf(const Label& label) {
    constexpr float blankPart = 0.3f;
    const Size box = label.getContentSize();
    const float width = std::min(box.width, label.getUnwrappedWidth());
    const float height = static_cast<float>(label.getLineCount()) * label.getLineHeight();
    // The alignments count 0, 1, 2 from the left and from the top. A text 60 wide in a box of 100
    // begins at 0, 20 or 40.
    const float x = (box.width - width) * static_cast<float>(label.getAlignX()) / 2;
    const float top = box.height - (box.height - height) * static_cast<float>(label.getAlignY()) / 2;
    const float blank = label.getLineHeight() * blankPart / 2;
    return label.nodeToWorld().apply(Rect{x, top - height + blank, width, height - 2 * blank});
}

bool isSeen(const Writing& writing) { return writing.seen.size.width > 0 && writing.seen.size.height > 0; }

// Cuts the text down to the frame and remembers the largest part lost at one edge. A text from 90
// to 115 in a frame that ends at 100 has 15 hidden. Directions in which the frame scrolls do not
// count, since a finger can bring that part into sight.
void cutOff(Writing& writing, const Rect& frame, bool scrollsSideways, bool scrollsUpright) {
    const Rect& seen = writing.seen;
    if (!scrollsSideways)
        writing.hidden = std::max({writing.hidden, frame.getMinX() - seen.getMinX(), seen.getMaxX() - frame.getMaxX()});
    if (!scrollsUpright)
        writing.hidden = std::max({writing.hidden, frame.getMinY() - seen.getMinY(), seen.getMaxY() - frame.getMaxY()});
    // Must come last, as the overhang above is measured on the uncut area.
    writing.seen = seen.intersection(frame);
}

Writing writingOf(const Label& label, Node* node) {
    Writing writing{node, label.getString(), inkOf(label)};
    // Goes outwards, so each frame cuts only what the inner ones have left, and stops when nothing
    // is left.
    for (Node* each = node->getParent(); each && isSeen(writing); each = each->getParent()) {
        const Rect box{{}, each->getContentSize()};
        if (const auto* view = ofClass<ScrollView>(each)) {
            using Direction = ScrollView::Direction;
            // The frame is the view's window, not its content; a view that scrolls both ways hides
            // nothing for good.
            cutOff(writing, each->nodeToWorld().apply(Rect{{}, view->getViewSize()}), view->getDirection() != Direction::Vertical,
                   view->getDirection() != Direction::Horizontal);
        } else if (const auto* clip = ofClass<XLNode>(each); clip && clip->getClipSize()) {
            cutOff(writing, each->nodeToWorld().apply(box), false, false);
        }
    }
    if (isSeen(writing)) cutOff(writing, {{}, _screenSize}, false, false);
    return writing;
}

// Only a fully opaque picture over the middle of the text counts; one that touches just its edge
// leaves the text in the list.
bool covers(Node* picture, const Writing& writing) {
    const Rect box = picture->nodeToWorld().apply(Rect{{}, picture->getContentSize()});
    return picture->getShownOpacity() == 255 && box.containsPoint({writing.seen.getMidX(), writing.seen.getMidY()});
}

// Empty for what counts nothing, such as a time or a rank.
std::string_view largestOf(std::string_view key) {
    // Most first letters are left off so that a part fits both spellings: "ime" is found in "time"
    // and in "endTime". These parts go first, so a "giftId" stays as it is.
    static constexpr std::string_view others[] = {
        "ime",  "CD",   "evel", "ype",  "ndex",    "icon", "Icon", "tatus",  "Id",   "id", "ag",   "ame", "ountry",
        "ip",   "Top",  "code", "roop", "ocation", "rade", "tar",  "Random", "imit", "时", "倒计", "图",  "密码",
        "类型", "结果", "等级", "排名", "级",      "层",   "阶",   "总数",   "位",   "序", "次数"};
    const auto isIn = [key](std::string_view part) { return key.find(part) != key.npos; };
    if (std::ranges::any_of(others, isIn)) return {};
    // An army and a gift have far fewer than a purse.
    return isIn("oldier") ? "99999" : isIn("ift") ? "9999999" : "999999999";
}

void enlarge(Json::Value& value, std::string_view key) {
    if (value.isObject()) {
        for (const std::string& name : value.getMemberNames()) enlarge(value[name], name);
    } else if (value.isArray()) {
        // The elements take the name of their array, so a list of amounts is enlarged like a
        // single one.
        for (Json::Value& each : value) enlarge(each, key);
    } else if (const std::string text = value.isString() || value.isInt() ? value.asString() : "", largest{largestOf(key)};
               text.size() > 1 && text.size() < 10 && !largest.empty() && digitsOf(text) == text) {
        // Only plain numbers of two to nine digits get here, so single digits, signs and fractions
        // stay. The type is kept, and the largest value still fits an int.
        value = value.isString() ? Json::Value(largest) : Json::Value(std::stoi(largest));
    }
}

}  // namespace

std::vector<std::string> unreadableFigures(Node* root) {
    constexpr float smallest = 8, mostHidden = 2;
    std::vector<Writing> writings;
    std::vector<std::string> found;
    const auto tell = [&](const std::string& text, const std::string& what) { found.push_back("\"" + text + "\" " + what); };
    for (Node* node : screen::nodes(root)) {
        // Takes away texts met before this picture, which therefore lie under it; later ones are
        // not affected.
        if (ofClass<Sprite>(node) || ofClass<ColorLayer>(node))
            std::erase_if(writings, [node](const Writing& each) { return covers(node, each); });
        const auto* label = ofClass<Label>(node);
        if (!label || ofClass<TextField>(node) || label->getShownOpacity() == 0 || !node->isVisibleOnStage()) continue;
        // Such a label may show something other than its full text, so the digits of both are
        // compared below.
        const auto* fitted = ofClass<XLLabelTTF>(node);
        const std::string text = label->getString(), shown = fitted ? fitted->getShownString() : text;
        if (shown.empty()) continue;
        const Writing writing = writingOf(*label, node);
        const Transform toWorld = node->nodeToWorld();
        // Done before texts without digits are skipped, because a plain word can also lie over a
        // figure.
        if (std::abs(toWorld.b) < 0.01f) writings.push_back(writing);  // the box of a slanted one lies over its neighbours
        if (digitsOf(text).empty()) continue;
        // The length of the transformed x axis gives the scale even when the node is turned.
        // Dividing by the screen's scale makes the limit the same on every screen size.
        const float size = label->getFontPixels() * std::hypot(toWorld.a, toWorld.b) /
                           XLMultiResolutionManager::sharedManager()->scaleWithScreenSize();
        if (digitsOf(shown) != digitsOf(text)) tell(text, "reads " + shown);
        if (size < smallest) tell(text, "has letters of " + std::to_string(size));
        // A text that is wholly out of sight is not reported, only one that is cut.
        if (writing.hidden > mostHidden && isSeen(writing)) tell(text, "is hidden by " + std::to_string(writing.hidden));
    }
    for (size_t i = 0; i < writings.size(); ++i) {
        for (size_t j = 0; j < i; ++j) {
            // The list keeps the drawing order, so the later entry is the upper one.
            const Writing &upper = writings[i], &lower = writings[j];
            const Size common = upper.seen.intersection(lower.seen).size;
            // Small overlaps are tolerated, and one of the two texts must contain a digit.
            if (common.width > 3 && common.height > 4 && !digitsOf(upper.text + lower.text).empty())
                tell(upper.text, "lies over \"" + lower.text + "\"");
        }
    }
    return found;
}

// A number directly under "data" has no name and counts as a purse. If "data" is absent, a null is
// added, which enlarge leaves alone.
void enlargeAmounts(Json::Value& answer) { enlarge(answer["data"], {}); }
