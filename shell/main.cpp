// The game as a desktop application.
#include "engine/engine.h"
#include "game/login/XGatewayUtil.h"
#include "game/scene/start/XApplication.h"
#include "shell/LayoutScene.h"
#include "shell/PracticePayment.h"
#include "shell/WebPages.h"

#include <SDL.h>

#include <chrono>
#include <cstdio>
#include <thread>

namespace {

constexpr const char* usage = "wq3-client [--picture FILE.png] [--layout NAME] [--server URL] [--size WxH]\n"
                              "  --picture  writes the first scene to a file, without a display, and ends\n"
                              "  --layout   shows one layout instead of the first scene\n"
                              "  --server   the game server to play against\n"
                              "  --size     of the window, 800x480 at first\n";

// An empty text stands for an option that was not given, so an empty value on the command line
// counts as none.
struct Options {
    std::string picture, layout, server;
    Size size{800, 480};
};

// Options come in pairs of name and value. A name given twice keeps its last value, and an unknown
// name or a malformed size ends the reading with false.
bool read(int count, char** arguments, Options& options) {
    for (int i = 1; i + 1 < count; i += 2) {
        const std::string name = arguments[i], value = arguments[i + 1];
        // %n puts into end how many characters the size took. For "800x480px" that is 7 of 9, so
        // the text is refused. Five characters a number keep the values far from overflow.
        int width = 0, height = 0, end = 0;
        if (name == "--picture") {
            options.picture = value;
        } else if (name == "--layout") {
            options.layout = value;
        } else if (name == "--server") {
            options.server = value;
        } else if (name == "--size" && std::sscanf(value.c_str(), "%5dx%5d%n", &width, &height, &end) == 2 &&
                   value.size() == static_cast<size_t>(end) && width > 0 && height > 0) {
            options.size = {static_cast<float>(width), static_cast<float>(height)};
        } else {
            return false;
        }
    }
    // The program's name and whole pairs make an odd count. The loop skips a last name without a
    // value, and this turns it down.
    return count % 2 == 1;
}

// Files are looked for beside the program first, then in its assets folder. SDL ends the path with
// a separator, so the name can follow directly. Without a path the search folders stay as they
// were. The text belongs to the caller, who has to free it.
void addAssets() {
    char* folder = SDL_GetBasePath();
    if (folder) Files::get().setSearchFolders({folder, std::string(folder) + "assets/"});
    SDL_free(folder);
}

// Waits until a scene has stood for a second, so that what it loads is there.
bool takePicture(const std::string& path) {
    // Both are counted in frames: 30 calm ones in a row are wanted, and after 900 the attempt is
    // given up.
    constexpr int second = 30, patience = 30 * second;
    Stage& stage = Stage::get();
    for (int frame = 0, calm = 0; frame < patience && calm < second; ++frame) {
        stage.step();
        // A transition or a missing scene sets the count back to 0, so a scene that soon gives way
        // to the next is not the one in the picture.
        calm = stage.getScene() && !stage.isInTransition() ? calm + 1 : 0;
        if (calm == second) return stage.savePicture(path);
        std::this_thread::sleep_for(std::chrono::duration<float>(Stage::frameSeconds));
    }
    std::fprintf(stderr, "The client has not reached a scene.\n");
    return false;
}

}  // namespace

int main(int count, char** arguments) {
    Options options;
    if (!read(count, arguments, options)) {
        std::fputs(usage, stderr);
        return 2;
    }
    addAssets();
    // The address has to be in place before the launch below starts the first scene.
    if (!options.server.empty()) XGatewayUtil::sharedUtil()->useServer(options.server);
    usePracticePayment(openWebPage);

    Stage& stage = Stage::get();
    const bool isForPicture = !options.picture.empty();
    if (!stage.open({options.size, "wq3", isForPicture})) {
        std::fputs("No window can be opened. Set DISPLAY or WAYLAND_DISPLAY to a screen that is there, or take a picture of the "
                   "first scene with --picture FILE.\n",
                   stderr);
        return 1;
    }
    if (options.layout.empty()) {
        XApplication::sharedApplication()->launch();
    } else if (Scene* scene = createLayoutScene(options.layout)) {
        stage.runScene(scene);
    } else {
        std::fprintf(stderr, "There is no layout %s.\n", options.layout.c_str());
        return 1;
    }
    bool worked = true;
    if (isForPicture) {
        worked = takePicture(options.picture);
    } else {
        stage.run();
    }
    stage.close();
    // The exit status is 0 for success, 1 for a missing window, layout or picture, and 2 for
    // arguments that can't be read.
    return worked ? 0 : 1;
}
