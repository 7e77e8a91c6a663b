#pragma once

#include "framework/framework.h"
#include "platform/streams/stream.h"

namespace platform {
class SceneObject;
}

namespace framework {

// A control that can stop the drag of the list around it. After a long tap, the list doesn't move until the finger is
// lifted.
class IScrollCancelHandler {
public:
    virtual ~IScrollCancelHandler() = default;
    virtual Stream<> OnScrollCancelRequestedAsObservable() const = 0;
};

// The requests of all controls on the object and below it, including inactive ones.
Stream<> ScrollCancelRequestsOf(const SceneObject& object);

}  // namespace framework
