#pragma once

#include "engine_core/common_data/training/training_festival_data.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/timely_ui.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

// The time for which a bonus in a festival still lasts. Hidden without a bonus.
class TrainingFestivalBonusUI : public TimelyUI {
public:
    // If false, the time has its own color.
    bool isPlain = false;

    Task<> SetFestivalAsync(Ref<common_data::TrainingFestivalData> festival, CancellationToken token);

protected:
    void ShowNow() override;

private:
    Link<SceneObject> balloon;
    Link<OrnTextUI> remainingTimeText;
    // Lights one: off while one burns.
    Maybe<CommonButton> lightButton;

    int64_t festivalMId = 0;
};

// Tells that a bonus has just begun, how long it lasts, and how much it brings.
Task<> TellFestivalBonus(networking::FestivalEffectStatus bonus, CancellationToken token);

}  // namespace engine_core::common_ui
