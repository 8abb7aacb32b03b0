// A frame of the chat window with 300 lines, against one with the lines that just fill it. It may cost twice as much.
#include "bench/game/Client.h"
#include "game/model/chat/ChatRecords.h"
#include "game/ui/chat/XUIChatController.h"
#include "game/ui/common/chat/XChatScrollView.h"

namespace {

// Replaces the lines in the view by count new ones, each with its own text and send time.
void showLines(XChatScrollView* view, int count) {
    Array* chats = Array::create();
    for (int i = 0; i < count; ++i) {
        XCPChat* chat = XCPChat::create();
        chat->setSenderUid("rival-16");
        chat->setSenderName("常山一杆枪");
        chat->setSendTime(i);
        chat->setContent(practice::toBase64("强化装备要趁成功率高的时候" + std::to_string(i)));
        chats->addObject(chat);
    }
    // Without this, the lines of the last call would stay and count would no longer be the number
    // shown.
    view->getChatLayer()->removeAllChats();
    view->addChatContents(chats);
    // Lets a few frames pass, so that the first work on new lines is done before the clock starts.
    play(0.1f);
}

void chatWindow(benchmark::State& state) {
    PracticeServer server;
    if (!enterCity(server)) return state.SkipWithError("the city was not reached");
    server.set("shared.chat.isQuiet", true);
    XUIChatController* window = XUIChatController::create();
    window->showByDefaultAnim();
    play(1);
    // Relies on the scroll view being the container's first child.
    auto* view = as<XChatScrollView>(window->getChatLayerContainer()->getChildren().front().get());

    // Only the 30 frames are measured, not the filling of the view.
    const auto framesWith = [&](int lines) {
        showLines(view, lines);
        return processorSeconds(30, [] { Stage::get().step(); });
    };
    double filled = 0, crowded = 0;
    // Few and many lines take turns, so that a slow spell of the machine hits both sums.
    for (auto _ : state) {
        filled += framesWith(12);
        crowded += framesWith(300);
    }
    state.counters["ratio"] = crowded / filled;
}
BENCHMARK(chatWindow)->Iterations(5)->Unit(benchmark::kMillisecond);

}  // namespace
