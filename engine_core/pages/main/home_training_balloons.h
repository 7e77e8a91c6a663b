#pragma once

#include "engine_core/common_ui/badges/news_badge.h"
#include "engine_core/common_ui/badges/taking_turns.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::pages {

// Balloons above the button for trainings, one at a time: missions that a training fulfills, and a festival's points.
class HomeTrainingBalloons : public common_ui::NewsViewBase {
protected:
    void ShowNews() override;

private:
    Link<common_ui::TakingTurns> turns;
    Link<CanvasGroup> missions;
    Link<OrnTextUI> missionsText;
    Link<CanvasGroup> festival;
};

}  // namespace engine_core::pages
