#pragma once

#include "engine_core/engine_core.h"
#include "platform/tasks/task.h"

namespace engine_core::pages {

struct ExerciseShow;

// Shows the trainee at work while the rate rolls above him. The functions are called in this order for each exercise:
// set the data, open, change the rate, close.
class IExerciseSessionUI {
public:
    virtual ~IExerciseSessionUI() = default;

    // Returns when all characters have been loaded.
    virtual Task<> SetDataAsync(std::shared_ptr<const ExerciseShow> show, CancellationToken token) = 0;
    virtual void Open(float speed) = 0;
    virtual void OnRate(int64_t percentage, float speed) = 0;
    virtual void Close() = 0;
};

}  // namespace engine_core::pages
