#include "engine_core/common_ui/controls/time_left_ui.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/localizations/param_unit_and_format_table.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(TimeLeftUI)

using apps::AppTime;

void TimeLeftUI::Show(DateTime newEnd, const std::string& textFormat, int32_t newMostDays) {
    auto inOneUnit = [textFormat](TimeSpan left) {
        return localizations::ParamUnitAndFormatTable::FormatTimeSpanRemaining(left, textFormat);
    };
    Show(newEnd, Words(inOneUnit), newMostDays);
}

void TimeLeftUI::Show(DateTime newEnd, Words newWords, int32_t newMostDays) {
    // Each end is reported only once. Otherwise a listener that shows the same end again would be called forever.
    if (newEnd != end) isTold = false;
    end = newEnd;
    words = std::move(newWords);
    mostDays = newMostDays;
    Refresh();
}

void TimeLeftUI::OnUpdate() {
    TimelyUI::OnUpdate();
    if (isTold || end > AppTime::Now()) return;
    isTold = true;
    Refresh();
    ended.Send();
}

void TimeLeftUI::ShowNow() {
    const TimeSpan left = end - AppTime::Now();
    if (left <= TimeSpan()) return Owner().Get<OrnTextUI>()->SetPlainText(endedText);
    bool isShown = end != DateTime::Max() && (mostDays < 0 || left.Days() <= mostDays);
    Owner().Get<OrnTextUI>()->SetPlainText(isShown ? words(left) : std::string());
}

}  // namespace engine_core::common_ui
