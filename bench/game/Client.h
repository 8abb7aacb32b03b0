// The whole client against a practice server, and what its frames and its memory cost. For one source file of a program.
#pragma once

#include "bench/Memory.h"
#include "engine/engine.h"
#include "game/model/user/XCUserProfile.h"
#include "game/model/user/XUserProfileManager.h"
#include "game/request/session/AfterLoginActions.h"
#include "game/world/XWorld.h"
#include "practice/PracticeServer.h"
#include "service/XCZazaCloud.h"
#include "service/action/XCActionManager.h"
#include "service/event/XCEventTypes.h"
#include "service/profile/XCItemsCollection.h"
#include "service/remote/XCConfig.h"

#include <GLES2/gl2.h>
#include <benchmark/benchmark.h>
#include <dlfcn.h>

#include <chrono>
#include <ctime>
#include <thread>

namespace {

// While it is on, every call that draws is noted and can be repeated.
struct Recorder {
    bool on = false;
    std::vector<std::function<void()>> calls;
    void note(std::function<void()> call) {
        if (on) calls.push_back(std::move(call));
    }
} recorder;

template <class Function>
Function* real(const char* name) {
    return reinterpret_cast<Function*>(dlsym(RTLD_NEXT, name));
}

}  // namespace

// The library finds these before those of OpenGL.
#define RECORDED(name, parameters, arguments)             \
    extern "C" void name parameters {                     \
        static auto* call = real<void parameters>(#name); \
        call arguments;                                   \
        recorder.note([=] { call arguments; });           \
    }
RECORDED(glUseProgram, (GLuint program), (program))
RECORDED(glBindTexture, (GLenum target, GLuint texture), (target, texture))
RECORDED(glBlendFunc, (GLenum source, GLenum destination), (source, destination))
RECORDED(glEnable, (GLenum what), (what))
RECORDED(glDisable, (GLenum what), (what))
RECORDED(glScissor, (GLint x, GLint y, GLsizei width, GLsizei height), (x, y, width, height))
RECORDED(glClear, (GLbitfield what), (what))
RECORDED(glBindBuffer, (GLenum target, GLuint buffer), (target, buffer))
RECORDED(glVertexAttribPointer, (GLuint i, GLint size, GLenum type, GLboolean normal, GLsizei stride, const void* at),
         (i, size, type, normal, stride, at))
RECORDED(glDrawElements, (GLenum mode, GLsizei count, GLenum type, const void* indices), (mode, count, type, indices))
extern "C" void glBufferData(GLenum target, GLsizeiptr size, const void* data, GLenum usage) {
    static auto* call = real<void(GLenum, GLsizeiptr, const void*, GLenum)>("glBufferData");
    call(target, size, data, usage);
    if (!recorder.on || !data) return;
    auto* bytes = static_cast<const char*>(data);
    recorder.note([=, copy = std::vector<char>(bytes, bytes + size)] { call(target, size, copy.data(), usage); });
}

namespace {

double processorSeconds(int frames, auto&& frame) {
    std::clock_t start = std::clock();
    for (int i = 0; i < frames; ++i) frame();
    glFinish();
    return static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC;
}

// Waits for every picture, as the game does at its own pace: a renderer without a graphics card keeps up to 64 that are not done.
void play(float seconds) {
    for (float time = 0; time < seconds; time += Stage::frameSeconds) {
        Stage::get().step();
        glFinish();
    }
}

bool waitFor(auto&& condition) {
    for (int i = 0; i < 3000 && !condition(); ++i) {
        play(Stage::frameSeconds / 2);
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
    return condition();
}

// As after a login, with the server's own city.
bool enterCity(PracticeServer& server) {
    if (!Stage::get().open({.headless = true}) || !server.start()) return false;
    Files::get().setSearchFolders({WQ3_ASSET_ROOT, std::string(WQ3_ASSET_ROOT) + "/assets"});
    XWorld* world = XWorld::sharedWorld();
    XCConfig::setConfig("gateway", server.url());
    XCActionManager::sharedManager()->initEngine(XC_ACTION_SERVICE);
    auto* profile = as<XCUserProfile>(XCZazaCloud::createUserProfile());
    XUserProfileManager::sharedManager()->setUserProfile(profile);
    XSyncGlobalAction::create()->execute();
    XLoginAfterDataAction::create()->execute();
    if (!waitFor([=] { return profile->getPBuildings()->count() > 0; })) return false;
    world->replaceScene(XSceneType::Home);
    play(3);
    return true;
}

// The present scene against a loop that only repeats the OpenGL calls of one of its frames.
[[maybe_unused]] void compareWithBareLoop(benchmark::State& state) {
    recorder.on = true;
    Stage::get().step();
    recorder.on = false;
    double ours = 0, bare = 0;
    for (auto _ : state) {
        ours += processorSeconds(30, [] { Stage::get().step(); });
        bare += processorSeconds(30, [] {
            for (const auto& call : recorder.calls) call();
            glFlush();
        });
    }
    state.counters["ratio"] = ours / bare;
    state.counters["quads"] = Stage::get().getRenderer().getCounts().quads;
}

}  // namespace
