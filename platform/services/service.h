#pragma once

#include "platform/objects/ref.h"

namespace platform {

// A service outside of the game, such as a store. Each has a small interface. Unless a real service is set, a local
// stand-in answers, so that every screen works on any machine.
//
// Every request gets exactly one answer, on the main thread. A stand-in answers in the next frame. Tests and developers
// can change the delay and the answers by its public fields.
template <class Port>
class Service : public Object {
public:
    static Port& Instance() {
        Ref<Port>& current = Current();
        if (!current.get()) current = Port::MakeStandIn();
        return *current;
    }
    // Replaces the service. Null restores a new stand-in.
    static void Use(Ref<Port> service) { Current() = std::move(service); }

private:
    friend Port;
    Service() = default;

    static Ref<Port>& Current() {
        static Ref<Port> current;
        return current;
    }
};

}  // namespace platform
