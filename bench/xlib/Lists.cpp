// A list of 1,000 rows as the screens have them: how long it takes to open, and what a tap costs, or a frame while a
// finger drags the list. A frame in which nothing moves allocates nothing.
#include "bench/Allocations.h"
#include "engine/engine.h"
#include "xlib/list/XLTableView.h"
#include "xlib/node/XLLayerColor.h"
#include "xlib/widget/XLGraph.h"
#include "xlib/widget/XLLabelTTF.h"
#include "xlib/widget/XLMenu.h"
#include "xlib/widget/XLMenuItem.h"

#include <benchmark/benchmark.h>

namespace {

constexpr int rowCount = 1000;
constexpr Size rowSize{380, 60};

// Anchors the child at its lower left corner, so x and y say where that corner lies in the parent
// whatever the child's size.
void place(Node* parent, Node* child, float x, float y, int tag = Node::invalidTag) {
    child->setAnchorPoint(XL_LEFT_BOTTOM);
    child->setPosition(x, y);
    parent->addChild(child, 0, tag);
}

class Screen : public Ref, public XLTableViewDelegate {
public:
    // The picture is made once in memory, 40 * 40 pixels of 4 bytes, and shared by the rows, so no
    // file access enters the timings. The scene has to run before open() steps the stage.
    Screen() : _icon(Texture::create(Image{40, 40, std::vector<uint8_t>(40 * 40 * 4, 200)})) {
        Scene* scene = Scene::create();
        Node* container = Node::create();
        container->setContentSize({400, 440});
        container->setPosition(20, 20);
        scene->addChild(container);
        table = XLTableView::createIn(container, this);
        Stage::get().runScene(scene);
        for (int i = 0; i < rowCount; ++i) _items->addObject(String::create(std::to_string(i)));
    }
    // The step belongs to the measured work: it takes in what the table leaves for the next frame.
    void open() {
        table->setItems(_items, true);
        Stage::get().step();
    }

    // A picture, three texts and a button of its own on a background that is the row's button.
    void tableViewSetupCell(XLTableView*, XLTableViewCell* cell) override {
        XLNode* row = XLNode::create();
        row->setContentSize(rowSize);
        XLNode* layout = XLNode::create();
        layout->setContentSize(rowSize);
        auto* background = XLLayerColor::create(static_cast<int>(0xff4a2f22), rowSize);
        background->clearLayerProperties();
        layout->addChild(background);
        place(layout, XLGraph::createWithTexture(_icon), 10, 10);
        place(layout, XLLabelTTF::create("赵云"), 60, 30);
        // The cast relies on the constructor, which fills the items with String objects.
        place(layout, XLLabelTTF::create(as<String>(cell->getItem())->getText()), 60, 5);
        place(layout, XLLabelTTF::create("39级"), 200, 20);
        XLMenu* menu = XLMenu::create();
        place(menu, XLMenuItem::createWithNormalSprite(XLGraph::createWithTexture(_icon)), 0, 0);
        place(layout, menu, 330, 10);

        // The same layout serves as all three pictures of the button, so the small menu inside it
        // is a button nested in a button.
        XLMenuItem* button = XLMenuItem::createWithNormalSprite(layout, layout, layout);
        place(row, button, 0, 0, XLTableViewCell::buttonTag);
        place(row, XLNode::create(), 0, 0, XLTableViewCell::selectedTag);
        cell->setContent(row);
    }

    XLTableView* table = nullptr;

private:
    RefPtr<Texture> _icon;
    RefPtr<Array> _items = Array::create();
};

// The stage is shared by all benchmarks of the process and opened by the first that needs it.
// After SkipWithError the timing loop runs no rounds, so openList does not use the null screen.
RefPtr<Screen> openScreen(benchmark::State& state) {
    if (!Stage::get().isOpen() && !Stage::get().open({.headless = true})) {
        state.SkipWithError("no window");
        return nullptr;
    }
    xlibInit();
    auto screen = RefPtr<Screen>::adopt(new Screen);
    screen->open();
    return screen;
}

// openScreen has already opened the list once, so this times filling a table that has rows.
void openList(benchmark::State& state) {
    const RefPtr<Screen> screen = openScreen(state);
    for (auto _ : state) screen->open();
}

void dragList(benchmark::State& state) {
    const RefPtr<Screen> screen = openScreen(state);
    Vec2 finger{200, 240};
    Touches::get().touchBegan(0, finger);
    int frame = 0;
    for (auto _ : state) {
        // Twenty frames up, twenty down: y climbs from 240 to 400 in steps of 8 and comes back, so
        // the drag can go on for any number of frames.
        finger.y += frame++ / 20 % 2 ? -8 : 8;
        Touches::get().touchMoved(0, finger);
        Stage::get().step();
    }
    // Lifts the finger, because Touches outlives this benchmark and the next one uses the same
    // touch id 0.
    Touches::get().touchEnded(0, finger);
}

// No step between the touches, so the time is that of handling the touch and not of a frame.
void tapRow(benchmark::State& state) {
    const RefPtr<Screen> screen = openScreen(state);
    for (auto _ : state) {
        Touches::get().touchBegan(0, {200, 240});
        Touches::get().touchEnded(0, {200, 240});
    }
}

void stillList(benchmark::State& state) {
    const RefPtr<Screen> screen = openScreen(state);
    // These frames let the work left over from opening finish before the counter is read;
    // otherwise it would count as allocations of a still list.
    for (int i = 0; i < 30; ++i) Stage::get().step();
    const size_t before = allocations;
    for (auto _ : state) Stage::get().step();
    state.counters["allocations"] = static_cast<double>(allocations - before) / static_cast<double>(state.iterations());
}

}  // namespace

BENCHMARK(openList)->Unit(benchmark::kMillisecond);
BENCHMARK(dragList)->Unit(benchmark::kMillisecond);
BENCHMARK(tapRow)->Unit(benchmark::kMillisecond);
BENCHMARK(stillList)->Unit(benchmark::kMillisecond);
