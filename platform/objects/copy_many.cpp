/*
 * Makes copies in a coroutine that waits for the next frame whenever its time budget is spent.
 */
#include "platform/objects/copy_many.h"

#include "platform/loop/frame_loop.h"
#include "platform/tasks/waits.h"

namespace platform {

Task<List<Ref<SceneObject>>> CopyMany(Ref<SceneObject> original, int32_t count, Ref<SceneObject> parent,
                                      CancellationToken token) {
    constexpr double SecondsPerFrame = 0.004;
    auto copies = List<Ref<SceneObject>>::Empty();
    try {
        for (double start = Clock::RealTime(); copies.Count() < count;) {
            copies.Add(Copy(original.get(), parent.get()));
            // The test follows the copy, so slow copies still advance by one per frame. At 1.5 ms
            // each, the third reaches 4.5 ms and the loop waits.
            if (Clock::RealTime() - start < SecondsPerFrame) continue;
            co_await NextFrame(token);
            start = Clock::RealTime();
        }
    } catch (...) {
        for (const Ref<SceneObject>& copy : copies) Destroy(copy);
        throw;
    }
    co_return copies;
}

}  // namespace platform
