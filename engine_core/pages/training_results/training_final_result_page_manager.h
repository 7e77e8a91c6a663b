#pragma once

#include "engine_core/pages/training/training_page_bases.h"

namespace engine_core::common_ui {
class CharacterBackgroundColorSetter;
class CharacterPortrayalUI;
class UserPlainCharacterNamePlateUI;
}  // namespace engine_core::common_ui

namespace engine_core::pages {

ENUM(TrainingFinalResultPageType, FinalResultStatus, FinalResultFestivalBonusActivate, FinalResultRank,
     FinalResultFestivalScore, FinalResultFriendFollow)
PAGES(TrainingFinalResultPageType, TrainingPageArgs)

// The end of a run. Whoever has come out of it stands behind all its pages, so that only the panels change.
class TrainingFinalResultPageManager : public TrainingChildPageManagerBase<TrainingFinalResultPageType> {
public:
    Link<common_ui::CharacterPortrayalUI> characterPortrayalUI;
    Link<common_ui::UserPlainCharacterNamePlateUI> characterNamePlateUI;
    Link<common_ui::CharacterBackgroundColorSetter> background;
    // After a step back he doesn't read them again.
    bool hasToldBonuses = false;

protected:
    Task<PageResult> OnPreOpen() override;
    bool ShouldOpenPage(TrainingFinalResultPageType page) const override;
    bool IsAddedToStack(TrainingFinalResultPageType page) const override;
    Task<> EndThisPageAsync(CancellationToken token) override;
};

// Bar, header and hand of the board, and the trainee's statuses, for pages that need the whole screen.
void HideRunUI(CancellationToken token);

// Bonuses of a festival that the run has just set off. Told once.
List<networking::FestivalEffectStatus> FindBonusesSetOff(const common_data::TrainingProgressData& progress);

}  // namespace engine_core::pages
