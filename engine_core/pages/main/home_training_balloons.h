#pragma once

#include "engine_core/common_ui/badges/news_badge.h"
#include "engine_core/common_ui/badges/taking_turns.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::pages {

// Balloons above the button for trainings: missions that a training would fulfill, and the points of a festival. They
// take turns.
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
