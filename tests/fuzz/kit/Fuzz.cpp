/*
 * Sets up the one target of the program and passes inputs to it. The target is made when first
 * asked for, after logging is silenced and the asset folder set, since its constructor may read
 * assets.
 */
#include "tests/fuzz/kit/Fuzz.h"

#include "engine/base/Ref.h"
#include "engine/platform/Files.h"

#include <SDL_log.h>
#include <fnmatch.h>

#include <cstdio>
#include <filesystem>
#include <set>

void Fuzz::promise(bool isKept, const char* what) {
    if (isKept) return;
    std::fprintf(stderr, "Broken promise: %s\n", what);
    std::abort();
}

std::vector<std::string> Fuzz::assets(const std::string& folder, const char* pattern) {
    namespace fs = std::filesystem;
    std::vector<std::string> contents;
    // The set puts the paths in order, as a directory is listed in no particular one, so seeds
    // keep their places between runs.
    for (const fs::path& path : std::set<fs::path>(fs::directory_iterator(WQ3_ASSET_ROOT "/assets/" + folder), {})) {
        if (fnmatch(pattern, path.filename().c_str(), 0) == 0) contents.push_back(eng::Files::get().readText(path).value());
    }
    return contents;
}

Fuzz& fuzzTarget() {
    static const std::unique_ptr<Fuzz> target = [] {
        SDL_LogSetOutputFunction([](void*, int, SDL_LogPriority, const char*) {}, nullptr);
        eng::Files::get().setSearchFolders({WQ3_ASSET_ROOT});
        return createFuzzTarget();
    }();
    return *target;
}

FuzzOutcome feed(const std::string& input) {
    Fuzz& target = fuzzTarget();
    const bool isTaken = target.read(input);
    const bool isPlayed = isTaken && std::hash<std::string>()(input) % target.playsOneIn == 0;
    if (isPlayed) target.play(input);
    // Comes after play(), which may still use pooled objects that read() has made.
    eng::drainPool();
    return {isTaken, isPlayed};
}
