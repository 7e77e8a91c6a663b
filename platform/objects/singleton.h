#pragma once

#include "platform/objects/ref.h"

namespace platform {

// The one instance of a manager that is no component: made by the first `Instance()`, kept until it is released.
//
//     class StoreManager : public Singleton<StoreManager> { ... };
//
// `Base` is what several managers share, an Object too.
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
    // Never makes one.
    static bool ExistsInstance() { return bool(Stored()); }
    // The next `Instance()` makes a new one. Without an instance it does nothing.
    static void ReleaseInstance() {
        if (!Stored()) return;
        static_cast<Singleton&>(*Stored()).OnRelease();
        Stored() = {};
    }

protected:
    using Base::Base;

    // Runs before the instance is stored: it must not ask for `Instance()`.
    virtual void Init() {}
    virtual void OnRelease() {}

private:
    // Never destroyed, so that nothing runs after the end of main.
    static Ref<T>& Stored() {
        static auto* stored = new Ref<T>();
        return *stored;
    }
};

}  // namespace platform
