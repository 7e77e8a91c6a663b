#pragma once

#include "platform/core.h"

namespace platform {

// Changes between scenes. The old one runs on while the new one loads; the change itself happens in one step.
class Scenes {
public:
    // Loads a scene by its address, or else from the built-in list. An unknown name raises a key-not-found error. After
    // a failure the old scene stays. Returns in the update step after the new scene's first-frame callbacks.
    static Task<> Load(std::string name, std::function<void(float)> progress = {}, CancellationToken token = {});

    static const std::string& Current();
    // Whether a scene is running: from the first one until the end.
    static bool IsPlaying();

    // Adds a scene that is made by code.
    static int AddBuiltIn(std::string name, std::function<void()> build);
    // Adds a function that runs once, before any scene object exists. It removes what an earlier run may have left, and
    // makes nothing new.
    static int BeforeFirstScene(std::function<void()> reset);
};

}  // namespace platform
