#pragma once

#include "platform/objects/scene_object.h"
#include "platform/tasks/scoped_hold.h"

namespace platform {

// Holds that show a component's object while at least one exists:
//
//     ShownWhileHeld showings{*this};
//
// The holds may exist longer than the object.
class ShownWhileHeld : public Holds {
public:
    explicit ShownWhileHeld(const Component& shown)
        : Holds([&shown](bool isHeld) {
              if (!shown.IsDestroyed()) shown.Owner().SetActive(isHeld);
          }) {}
};

}  // namespace platform
