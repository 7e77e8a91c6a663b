#include "platform/tasks/scoped_hold.h"

namespace platform::detail {

void HoldCounter::Add(int32_t step) {
    bool before = count > 0;
    count += step;
    bool now = count > 0;
    if (now == before) return;
    if (auto tell = changed) tell(now);
}

}  // namespace platform::detail
