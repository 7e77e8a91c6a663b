#include "engine_core/common_ui/controls/time_left_ui.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/localizations/param_unit_and_format_table.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(TimeLeftUI)

using apps::AppTime;

void TimeLeftUI::Show(DateTime newEnd, std::string newTextFormat, int32_t newMostDays) {
    // Each end is reported only once. Otherwise a listener that shows the same end again would be called forever.
    if (newEnd != end) isTold = false;
    end = newEnd;
    textFormat = std::move(newTextFormat);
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
    std::string text;
    if (end != DateTime::Max()) {
        text =
            localizations::ParamUnitAndFormatTable::FormatDateTimeRemaining(end, AppTime::Now(), mostDays, textFormat);
    }
    Owner().Get<OrnTextUI>()->SetPlainText(text);
}

}  // namespace engine_core::common_ui
