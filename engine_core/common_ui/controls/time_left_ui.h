#pragma once

#include "engine_core/common_ui/controls/timely_ui.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/data/date_time.h"

namespace engine_core::common_ui {

// Shows how much time is left, from "3 days" to "8 seconds". It belongs on the object of the text that it fills.
//
//     timeLeft->Show(pack.closedAt.Or(DateTime::Max()));
//     timeLeft->OnEnded().Subscribe(RxToken(), [this](Unit) { Refresh(); });
class TimeLeftUI : public TimelyUI {
public:
    // Shows the time until `end`, within a text such as "Ends in {0}" if `textFormat` has one. Nothing is shown for
    // `DateTime::Max()` and for more than `mostDays` days. A negative `mostDays` means that there is no limit.
    void Show(DateTime end, const std::string& textFormat = {}, int32_t mostDays = -1);
    // The same in other words, which this function finds for the time that is left.
    using Words = std::function<std::string(TimeSpan left)>;
    void Show(DateTime end, Words words, int32_t mostDays = -1);
    // Sets the text for a time that has passed, from the next `Show` on. It is empty at first.
    void SetEndedText(std::string text) { endedText = std::move(text); }
    // Sent once for each end, and never while `Show` is running.
    Stream<> OnEnded() const { return ended; }

protected:
    void OnUpdate() override;
    void ShowNow() override;

private:
    DateTime end = DateTime::Max();
    Words words;
    std::string endedText;
    int32_t mostDays = -1;
    bool isTold = false;
    Subject<> ended;
};

}  // namespace engine_core::common_ui
