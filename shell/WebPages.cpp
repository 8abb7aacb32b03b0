#include "shell/WebPages.h"

#include "engine/engine.h"
#include "game/model/prize/XNewHandUtil.h"
#include "xlib/text/XLLocal.h"
#include "xlib/world/XLWorld.h"

#include <spawn.h>
#include <sys/wait.h>

extern char** environ;

namespace {

class Browser : public Ref {
public:
    bool init() { return true; }

    // The address comes from a server. It is handed over as it stands, and no command is made of it.
    void open(const std::string& address) {
        char program[] = "xdg-open";
        std::string argument = address;
        char* arguments[] = {program, argument.data(), nullptr};
        Start start{.address = address};
        if (posix_spawnp(&start.process, program, nullptr, nullptr, arguments, environ) != 0) return tellFailure(address);
        _starts.push_back(start);
        Scheduler::get().schedule(this, &Browser::look, 1);
    }

private:
    struct Start {
        std::string address;
        pid_t process = 0;
        int seconds = 0;
    };

    void look(float) {
        std::erase_if(_starts, [](Start& start) {
            // It may go on until the player closes his browser, and what that says no longer matters.
            static constexpr int patience = 10;
            int status = 0;
            ++start.seconds;
            if (waitpid(start.process, &status, WNOHANG) == 0) return false;
            if (status != 0 && start.seconds < patience) tellFailure(start.address);
            return true;
        });
        if (_starts.empty()) Scheduler::get().unscheduleAll(this);
    }

    static void tellFailure(const std::string& address) {
        XLPostMessage(XLLocal::localized("无法打开浏览器，请自行访问：") + "\n" + address, true);
    }

    std::vector<Start> _starts;
};

}  // namespace

JavaShell::Result openWebPage(const JavaShell::Call& call) {
    const bool isPage = call.method == "openURLJNI" || call.method == "openURLAndStringUrl";
    const auto* address = isPage && !call.arguments.empty() ? std::get_if<std::string>(&call.arguments[0]) : nullptr;
    if (!address) return {};
    if (address->starts_with("http://") || address->starts_with("https://")) shared<Browser>()->open(*address);
    else XLPostMessage(XLLocal::localized("这个地址无法打开"));

    // A phone shows the page in the game's place, and the gift waits for the return. This window has never gone.
    XNewHandUtil* gift = XNewHandUtil::sharedXNewHandUtil();
    if (gift->getNewHandNum() == XNewHandUtil::LinkOpened) gift->updateNewHandNum(XNewHandUtil::BackInGame);
    return {.called = true};
}
