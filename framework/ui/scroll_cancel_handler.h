#pragma once

#include "framework/framework.h"
#include "platform/streams/stream.h"

namespace platform {
class SceneObject;
}

namespace framework {

// A control that can ask the list it stands in to let go of the drag in progress: after a long tap the list rests for
// as long as the finger is down.
class IScrollCancelHandler {
public:
    virtual ~IScrollCancelHandler() = default;
    virtual Stream<> OnScrollCancelRequestedAsObservable() const = 0;
};

// Of all controls on the object and below it, inactive ones included.
Stream<> ScrollCancelRequestsOf(const SceneObject& object);

}  // namespace framework
