#pragma once

#include "platform/objects/scene_object.h"
#include "platform/tasks/scoped_hold.h"

namespace platform {

// Holds on a component's object, which shows as long as there are any:
//
//     ShownWhileHeld showings{*this};
//
// The holds may outlast the object.
class ShownWhileHeld : public Holds {
public:
    explicit ShownWhileHeld(const Component& shown)
        : Holds([&shown](bool isHeld) {
              if (!shown.IsDestroyed()) shown.Owner().SetActive(isHeld);
          }) {}
};

}  // namespace platform
