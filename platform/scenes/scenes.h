#pragma once

#include "platform/core.h"

namespace platform {

// Changes between scenes. The old one keeps running while the new one is loaded, and is then replaced in one step.
class Scenes {
public:
    // Loads a scene by its address, or one that is built in. An unknown name raises a key-not-found error. If loading
    // fails, the old scene stays. Returns after the first-frame callbacks of the new scene.
    static Task<> Load(std::string name, std::function<void(float)> progress = {}, CancellationToken token = {});

    // Returns memory that has been freed to the system, in the background: the allocator would keep it. This happens
    // after each change of scenes, and is worth it again once a scene has loaded large things of its own.
    static void ReturnFreedMemory();

    static const std::string& Current();

    // Adds a scene that is built by code.
    static int AddBuiltIn(std::string name, std::function<void()> build);
    // Adds a function that runs once, before any scene object exists. It should only remove what an earlier run may
    // have left, and create nothing new.
    static int BeforeFirstScene(std::function<void()> reset);
};

}  // namespace platform
