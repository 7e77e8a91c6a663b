#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::in_games {

// Base of the parts of a battle, which find each other by `Instance()`. That returns the newest object of this thread,
// so each thread can play a battle of its own. Every constructor has to call `SetInstance`.
template <class T>
class BattleInstance : public Object {
public:
    static T& Instance() {
        if (!current) [[unlikely]]
            ThrowMissingReference();
        return *current;
    }
    static bool ExistsInstance() { return current != nullptr; }

    // Makes an earlier object the current one again. Null is also possible. A new battle replaces the current one by
    // itself.
    static void SetInstance(const Ref<T>& instance) {
        current = instance.get();
        owner = instance;
    }

    // Only ends the object's role as the current one; others can still use it.
    static void ReleaseInstance() { SetInstance(nullptr); }

private:
    // The same object as a plain pointer. It is faster, because reading it needs no check whether this thread has
    // initialized it.
    static inline constinit thread_local T* current = nullptr;
    static inline thread_local Ref<T> owner;
};

}  // namespace engine_core::in_games
