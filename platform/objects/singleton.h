#pragma once

#include "platform/objects/ref.h"

namespace platform {

// The only instance of a manager that isn't a component. The first call of `Instance()` creates it, and it is kept
// until it is released.
//
//     class StoreManager : public Singleton<StoreManager> { ... };
//
// `Base` can be a common base of several managers. It has to be an Object.
template <class T, class Base = Object>
class Singleton : public Base {
public:
    static T& Instance() {
        if (!Stored()) {
            Ref<T> made = New<T>();
            static_cast<Singleton&>(*made).Init();
            Stored() = made;
        }
        return *Stored();
    }
    // Whether there is an instance. It doesn't make one.
    static bool ExistsInstance() { return bool(Stored()); }
    // The next `Instance()` makes a new one. Without an instance it does nothing.
    static void ReleaseInstance() {
        if (!Stored()) return;
        static_cast<Singleton&>(*Stored()).OnRelease();
        Stored() = {};
    }

protected:
    using Base::Base;

    // This runs before the instance is stored, so it must not call `Instance()`.
    virtual void Init() {}
    virtual void OnRelease() {}

private:
    // The reference is never destroyed, so that nothing runs after the end of main.
    static Ref<T>& Stored() {
        static auto* stored = new Ref<T>();
        return *stored;
    }
};

}  // namespace platform
