#pragma once

#include "platform/objects/scene_object.h"
#include "platform/tasks/task.h"

namespace platform {

// As many copies as asked for, in order, spread over frames so that none takes long. Cancelled, it leaves none behind.
Task<List<Ref<SceneObject>>> CopyMany(Ref<SceneObject> original, int32_t count, Ref<SceneObject> parent,
                                      CancellationToken token = {});

}  // namespace platform
