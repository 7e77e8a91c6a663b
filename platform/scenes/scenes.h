#pragma once

#include "platform/core.h"

namespace platform {

// Changes between scenes. The old one runs on while the new one loads; the change itself happens in one step.
class Scenes {
public:
    // Loaded by its address through the assets, else from the built-in list. An unknown name is key not found, and any
    // failure leaves the old scene in place. Ends in the update step after the new scene's first-frame callbacks.
    static Task<> Load(std::string name, std::function<void(float)> progress = {}, CancellationToken token = {});

    static const std::string& Current();
    // From the first scene until the end.
    static bool IsPlaying();

    // Scenes made by code.
    static int AddBuiltIn(std::string name, std::function<void()> build);
    // Run once, before any scene object exists: they reset what a former run may have left, and create nothing.
    static int BeforeFirstScene(std::function<void()> reset);
};

}  // namespace platform
