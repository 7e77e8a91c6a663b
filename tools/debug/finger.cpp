#include "tools/debug/finger.h"

#include "platform/loop/frame_loop.h"
#include "platform/ui/pointers.h"

namespace tools::debug {

using namespace platform;

bool TouchWhatLeadsOn(std::span<const char* const> ways) {
    static double touchedAt = 0;
    for (const char* way : ways) {
        Ref<SceneObject> button = Pointers::Find(way, true);
        if (!button) continue;
        if (Clock::RealTime() - touchedAt < 0.3) return true;
        touchedAt = Clock::RealTime();
        Detach(TestPointer::Tap(TestPointer::MiddleOf(*button)));
        return true;
    }
    return false;
}

}  // namespace tools::debug
