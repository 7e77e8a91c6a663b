#pragma once

#include "engine_core/common_data/training/training_festival_data.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/timely_ui.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

// For how long the player still earns more in a festival: nothing shows without it.
class TrainingFestivalBonusUI : public TimelyUI {
public:
    // Otherwise the time is in a colour of its own.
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

// One has just begun: for how long, and how much it brings.
Task<> TellFestivalBonus(networking::FestivalEffectStatus bonus, CancellationToken token);

}  // namespace engine_core::common_ui
