#include "platform/scenes/scenes.h"

#include <malloc.h>

#include "platform/assets/assets.h"
#include "platform/loop/frame_loop.h"
#include "platform/tasks/thread_pool.h"

namespace platform {
namespace {

struct State {
    std::string current;
    AssetHandle asset;  // keeps everything that the scene shows
    std::unordered_map<std::string, std::function<void()>> builtIn;
    std::vector<std::function<void()>> resets;
    bool isPlaying = false;
};

State& TheState() {
    static State state;
    return state;
}

[[maybe_unused]] const int endsWithTheApplication = FrameLoop::AddQuitHook(10, [] {
    TheState().asset.Release();
    TheState().isPlaying = false;
});

}  // namespace

Task<> Scenes::Load(std::string name, std::function<void(float)> progress, CancellationToken token) {
    State& state = TheState();
    AssetResult<Ref<SceneObject>> loaded;
    Ref<SceneObject> scene;
    std::function<void()> build;
    if (Assets::Exists(name)) {
        loaded = Assets::Load<SceneObject>(name);
        try {
            while (!loaded.IsDone()) {
                if (progress) progress(loaded.Fraction());
                co_await NextFrame(token);
            }
            scene = loaded.Result();
        } catch (...) {
            loaded.Release();
            throw;
        }
    } else if (auto found = state.builtIn.find(name); found != state.builtIn.end()) {
        build = found->second;
    } else {
        throw KeyNotFoundError("There is no scene " + name);
    }

    // The scene changes in the Arrivals step, so not in the middle of a frame's callbacks.
    CompletionSource<> changed;
    FrameLoop::Post([=] {
        if (token.IsCancelled()) {
            AssetHandle unused = loaded;
            unused.Release();
            changed.SetFailure(std::make_exception_ptr(CancelledError()));
            return;
        }
        State& state = TheState();
        if (!std::exchange(state.isPlaying, true)) {
            for (const auto& reset : state.resets) reset();
        }
        World::DestroyScene();
        AssetHandle old = std::exchange(state.asset, loaded);
        old.Release();
        state.current = name;
        try {
            if (scene.get()) {
                Copy(scene.get());
            } else {
                build();
            }
            changed.SetResult();
        } catch (...) {
            changed.SetFailure(std::current_exception());
        }
    });
    co_await changed.Wait();
    ReturnFreedMemory();
    // This continues after the first-frame callbacks of this frame.
    co_await WaitUntil([] { return true; });
    if (progress) progress(1);
}

void Scenes::ReturnFreedMemory() {
    ThreadPool::Run([] { malloc_trim(0); });
}

const std::string& Scenes::Current() {
    return TheState().current;
}

int Scenes::AddBuiltIn(std::string name, std::function<void()> build) {
    TheState().builtIn[std::move(name)] = std::move(build);
    return 0;
}

int Scenes::BeforeFirstScene(std::function<void()> reset) {
    TheState().resets.push_back(std::move(reset));
    return 0;
}

}  // namespace platform
