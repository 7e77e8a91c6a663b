#pragma once

#include "engine_core/common_ui/controls/timely_ui.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/data/date_time.h"

namespace engine_core::common_ui {

// Counts down: "3 days", at last "8 seconds". Stands beside the text in which it writes.
//
//     timeLeft->Show(pack.closedAt.Or(DateTime::Max()));
//     timeLeft->OnEnded().Subscribe(RxToken(), [this](Unit) { Refresh(); });
class TimeLeftUI : public TimelyUI {
public:
    // `DateTime::Max()`, a time that has passed and more than `mostDays` (below 0: no limit) show nothing. `textFormat`
    // is put around the time, as "Ends in {0}".
    void Show(DateTime end, std::string textFormat = {}, int32_t mostDays = -1);
    // Sent once for each end, and never while `Show` is running.
    Stream<> OnEnded() const { return ended; }

protected:
    void OnUpdate() override;
    void ShowNow() override;

private:
    DateTime end = DateTime::Max();
    std::string textFormat;
    int32_t mostDays = -1;
    bool isTold = false;
    Subject<> ended;
};

}  // namespace engine_core::common_ui
