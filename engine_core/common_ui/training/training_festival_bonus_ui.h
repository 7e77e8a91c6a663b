#pragma once

#include "engine_core/common_data/training/training_festival_data.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/timely_ui.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

// The time for which a bonus in a festival still lasts. Hidden without a bonus.
class TrainingFestivalBonusUI : public TimelyUI {
public:
    // Whether the time has the usual color of texts.
    bool isPlain = false;

    Task<> SetFestivalAsync(Ref<common_data::TrainingFestivalData> festival, CancellationToken token);

protected:
    void ShowNow() override;

private:
    Link<SceneObject> balloon;
    Link<OrnTextUI> remainingTimeText;
    // The button that starts a bonus. It is disabled while one is running.
    Maybe<CommonButton> lightButton;

    int64_t festivalMId = 0;
};

// Tells the player that a bonus has just begun, how long it lasts, and how much it adds.
Task<> TellFestivalBonus(networking::FestivalEffectStatus bonus, CancellationToken token);

}  // namespace engine_core::common_ui
