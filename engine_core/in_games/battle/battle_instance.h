#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::in_games {

// Base of the objects that make up a battle and find each other through `Instance()`: it answers with the one made last
// on this thread and keeps it alive, for which every constructor calls `SetInstance`. So each thread can play a battle
// of its own.
template <class T>
class BattleInstance : public Object {
public:
    static T& Instance() {
        if (!current) [[unlikely]]
            ThrowMissingReference();
        return *current;
    }
    static bool ExistsInstance() { return current != nullptr; }

    // Makes an earlier battle the current one again, or none. Making a new battle puts the one before aside.
    static void SetInstance(const Ref<T>& instance) {
        current = instance.get();
        owner = instance;
    }

    // The object itself stays untouched.
    static void ReleaseInstance() { SetInstance(nullptr); }

private:
    // Beside the owner, because a plain pointer is read without a check whether this thread has set it up.
    static inline constinit thread_local T* current = nullptr;
    static inline thread_local Ref<T> owner;
};

}  // namespace engine_core::in_games
