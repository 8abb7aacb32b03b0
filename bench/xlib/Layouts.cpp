// Builds a layout of 200 entries for an owner, against code that creates the same nodes by hand. It may take twice as long.
#include "engine/engine.h"
#include "xlib/asset/XLJsonValueCache.h"
#include "xlib/layout/XLXUINode.h"
#include "xlib/node/XLLayerColor.h"
#include "xlib/sprite/XLSpriteRes.h"
#include "xlib/widget/XLMenu.h"
#include "xlib/widget/XLMenuItem.h"

#include <benchmark/benchmark.h>

#include <chrono>
#include <filesystem>

namespace {

// Creates the same 200 entries in two ways, from JSON through the layout reader and directly in
// code, and times both in every round. layoutText and byHand choose the kind by i % 10 and share
// placeOf and textOf, so a change to an entry in one has to be made in the other too. Before the
// timing, the JSON goes through a temporary folder into the value cache, and one build of each
// kind is checked by its number of children.
constexpr int entryCount = 200, kinds = 10;

// Target of both builds: the layout names "label" and "clicked" as text, while byHand calls
// setLabel and passes &Owner::clicked.
class Owner : public XLXUINode {
    XL_CLASS(Owner, XLXUINode)
    XL_NODE(XLLabelTTF, Label)
    XL_HANDLER(clicked)
};
XL_REGISTER(Owner)
void Owner::clicked(Ref*) {}

// Twenty columns, 40 apart, in rows 48 apart: entry 25 lies at (200, 48), and the last, 199, at
// (760, 432), still within 800 by 480. i / 20 has to stay a whole-number division, or the rows
// would slant.
Vec2 placeOf(int i) { return {static_cast<float>(i % 20 * 40), static_cast<float>(i / 20 * 48)}; }
// Texts repeat after 50 entries, so the 80 labels have only 20 different ones.
std::string textOf(int i) { return "Troops " + std::to_string(i % 50); }

// Of ten entries four are labels, three pictures, one a button, one a colour and one a plain node.
std::string layoutText() {
    // The node of 800 by 480 comes first in the list, which is why each entry after it can start
    // with a comma.
    std::string text = R"({"screen.xui": {"resName": "res_common.xrs", "nodes": [{"width": 800, "height": 480})";
    for (int i = 0; i < entryCount; ++i) {
        const int kind = i % kinds;
        text += R"(, {"x": )" + std::to_string(static_cast<int>(placeOf(i).x)) + R"(, "y": )" +
                std::to_string(static_cast<int>(placeOf(i).y)) + ", ";
        if (kind < 4) {
            text += R"("@type": "CCLabel", "fontSize": 20, "color": "FFE9B0", "ownerVarName": "label", "text": ")" + textOf(i) +
                    "\"}";
        } else if (kind < 7) {
            text += R"("@type": "CCSprite", "moduleID": 420, "width": 58, "height": 58})";
        } else if (kind < 8) {
            text += R"("@type": "CCSprite", "moduleID": 2001, "width": 120, "height": 44, "buttonFuncName": "clicked"})";
        } else if (kind < 9) {
            text += R"("@type": "CCLayer", "width": 40, "height": 40, "backgroundColor": "20130C", "opacity": 60})";
        } else {
            text += R"("@type": "CCNode", "width": 40, "height": 40})";
        }
    }
    return text + "]}}";
}

XLNode* byHand(Owner* owner) {
    auto* support = XLSpriteResSupport::sharedSupport();
    XLSpriteRes* resource = XLSpriteResCache::sharedCache()->getSpriteResForName("res_common.xrs", XLBundleDir::Xui);
    XLNode* root = XLNode::create();
    root->setContentSize({800, 480});
    for (int i = 0; i < entryCount; ++i) {
        const int kind = i % kinds;
        Node* node = nullptr;
        if (kind < 4) {
            auto* label = XLLabelTTF::create(textOf(i), 20);
            label->setColor(0xFFE9B0);
            owner->setLabel(label);
            node = label;
        } else if (kind < 7) {
            node = support->getGraph(420, resource);
        } else if (kind < 8) {
            auto* button =
                XLMenuItem::createWithNormalSprite(support->getGraph(2001, resource), nullptr, nullptr, owner, &Owner::clicked);
            // With its left bottom corner as anchor, the button covers exactly the menu, which
            // takes its size below.
            button->setAnchorPoint(XL_LEFT_BOTTOM);
            auto* menu = XLMenu::create();
            // The menu has to respect its anchor, or the XL_LEFT_TOP set below would not place it
            // like the other nodes.
            menu->setAnchorIgnored(false);
            menu->setContentSize(button->getContentSize());
            menu->addChild(button);
            node = menu;
        } else if (kind < 9) {
            node = XLLayerColor::create(0x20130C, Size{40, 40});
            // 60 percent of 255, to match the opacity of 60 in the layout.
            node->setOpacity(153);
        } else {
            node = XLNode::create();
            node->setContentSize({40, 40});
        }
        node->setAnchorPoint(XL_LEFT_TOP);
        // The layout counts y from the top, nodes count it from the bottom: entry 25 with its y of
        // 48 lands at 432.
        node->setPosition(placeOf(i).x, 480 - placeOf(i).y);
        root->addChild(node);
    }
    return root;
}

template <class Build>
double seconds(Build build) {
    // The pool is drained before the clock is read again, so each build pays for releasing what it
    // left there and the next one does not.
    const auto start = std::chrono::steady_clock::now();
    build();
    drainPool();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

void layoutAgainstCode(benchmark::State& state) {
    if (!Stage::get().isOpen() && !Stage::get().open({.headless = true})) return state.SkipWithError("no window");
    // The process id keeps runs at the same time out of each other's folder.
    const auto folder = std::filesystem::temp_directory_path() / ("wq3-layouts-" + std::to_string(getpid()));
    std::filesystem::create_directories(folder / "assets");
    Files::get().write((folder / "assets/xui.json").string(), layoutText());
    Files::get().setSearchFolders(
        {folder.string(), std::filesystem::canonical("/proc/self/exe").parent_path().parent_path().string()});
    XLJsonValueCache::sharedCache()->init();
    // Must stay after init, which needs the folder in place.
    std::filesystem::remove_all(folder);

    RefPtr<Owner> owner = Owner::create();
    auto read = [&] { return XLXUIReader::sharedReader()->createNodeFromName("screen", owner); };
    // The layout has 201 children, since its 800 by 480 node counts as one; byHand gives that size
    // to the root and has 200. These builds also keep first-time work out of the measurement.
    if (read()->getChildrenCount() != entryCount + 1 || byHand(owner)->getChildrenCount() != entryCount)
        return state.SkipWithError("the common pictures are missing");
    // Releases what the trial builds left, which the first timed build would otherwise pay for.
    drainPool();
    double layout = 0, code = 0;
    for (auto _ : state) {  // in turns, so that what else the machine does hits both
        layout += seconds(read);
        code += seconds([&] { byHand(owner); });
    }
    state.counters["layout_ms"] = layout / static_cast<double>(state.iterations()) * 1000;
    state.counters["code_ms"] = code / static_cast<double>(state.iterations()) * 1000;
    // A ratio of the sums: 3 s for the layout against 2 s for the code gives 1.5.
    state.counters["ratio"] = layout / code;
}

}  // namespace

BENCHMARK(layoutAgainstCode)->Unit(benchmark::kMillisecond)->MinTime(2);
