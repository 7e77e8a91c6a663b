/*
 * Shows how long a festival bonus still lasts, and tells the player about one that has begun. The
 * remaining time is read from the user data at each drawing and isn't kept here. The server is
 * asked only if the user data has no effect for the festival, and its answer isn't used directly.
 */
#include "engine_core/common_ui/training/training_festival_bonus_ui.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/extensions/date_time_extensions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/networking/endpoints/festival.h"
#include "framework/api/try_request.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using apps::AppTime;
using common_data::TrainingFestivalData;

COMPONENT(TrainingFestivalBonusUI, balloon, remainingTimeText, lightButton, isPlain)

Task<> TrainingFestivalBonusUI::SetFestivalAsync(Ref<TrainingFestivalData> festival, CancellationToken token) {
    // 0 stands for no festival. It also covers one in which no points can be earned, and it keeps
    // the button disabled.
    festivalMId = festival->CanEarnPoints() ? festival->FestivalMId() : 0;
    // Drawn before the request, so that the view doesn't keep the previous festival while the
    // server answers.
    Refresh();
    if (festivalMId == 0 || User().TrainingFestivalData().FindEffect(festivalMId)) co_return;
    // If the server doesn't answer, no bonus is shown.
    co_await TryRequest(
        networking::FestivalGetFestivalDetailAPI::ConnectQuietlyAsync({.mFestivalTimetableId = festival->MId()}, token),
        token);
}

void TrainingFestivalBonusUI::ShowNow() {
    TimeSpan left = User().TrainingFestivalData().RemainingEffectTime(festivalMId);
    balloon->SetActive(left > TimeSpan());
    const auto& texts = Texts().ParamUnitAndFormat();
    remainingTimeText->SetText(isPlain ? extensions::GetPreciseRemainingString(left, texts.RemainFomat24Per())
                                       : texts.FormatTimeSpanRemaining(left, texts.RemainFomat18YellowPer()));
    if (lightButton) lightButton->SetInteractable(festivalMId != 0 && left <= TimeSpan());
}

Task<> TellFestivalBonus(networking::FestivalEffectStatus bonus, CancellationToken token) {
    // The value counts hundredths of a percent: 1500 is shown as 15. The division drops fractions,
    // so 1550 is 15 too.
    constexpr int64_t PerPercent = 100;
    const auto& texts = Texts().ModalTitleAndMessage();
    // Started minutes count in full, so 59 minutes and 10 seconds become 60. Without an end the
    // difference is zero, and an end that has passed is raised to 0 below.
    auto minutes = static_cast<int64_t>(std::ceil((bonus.expireAt.Or(AppTime::Now()) - AppTime::Now()).TotalMinutes()));
    return Tell({.title = texts.TrainingFestivalActivationTitle(),
                 .content = Format(texts.TrainingFestivalActivationContent(), std::max<int64_t>(0, minutes),
                                   bonus.value / PerPercent),
                 .caution = texts.TrainingFestivalActivationCaution(),
                 .isCautionQuiet = true},
                std::move(token));
}

}  // namespace engine_core::common_ui
