#pragma once

#include "platform/objects/ref.h"

namespace platform {

// A service outside of the game. Each is a small port; unless something else is put in its place, a local stand-in
// answers, so that every screen works on any machine.
//
// Every request gets exactly one answer, on the main thread. A stand-in answers in the next frame; the public fields of
// its class let a test or a developer have it answer late or otherwise.
template <class Port>
class Service : public Object {
public:
    static Port& Instance() {
        Ref<Port>& current = Current();
        if (!current.get()) current = Port::MakeStandIn();
        return *current;
    }
    // Replaces the service. Null restores the stand-in, as new.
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
