#pragma once

#include "platform/objects/scene_object.h"
#include "platform/tasks/task.h"

namespace platform {

// Makes several copies, in order. The work is spread over frames, so that none takes too long. If it is canceled, all
// copies are removed.
Task<List<Ref<SceneObject>>> CopyMany(Ref<SceneObject> original, int32_t count, Ref<SceneObject> parent,
                                      CancellationToken token = {});

}  // namespace platform
