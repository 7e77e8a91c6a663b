#pragma once

#include "engine_core/pages/training/training_page_bases.h"
#include "platform/tasks/scoped_hold.h"

namespace platform {
class RectMask;
}
namespace engine_core::common_ui {
class CelebrationUI;
class CommonAddressableAssetImage;
class CharacterBackgroundColorSetter;
class CharacterPortrayalUI;
class UserPlainCharacterNamePlateUI;
}  // namespace engine_core::common_ui

namespace engine_core::pages {

ENUM(TrainingFinalResultPageType, FinalResultStatus, FinalResultFestivalBonusActivate, FinalResultRank,
     FinalResultFestivalScore, FinalResultFriendFollow)
PAGES(TrainingFinalResultPageType, TrainingPageArgs)

// The end of a run. Whoever has come out of it stands on the pitch behind all its pages: only what lies before him
// changes.
class TrainingFinalResultPageManager : public TrainingChildPageManagerBase<TrainingFinalResultPageType> {
public:
    Link<common_ui::CharacterPortrayalUI> characterPortrayalUI;
    Link<common_ui::UserPlainCharacterNamePlateUI> characterNamePlateUI;
    Link<common_ui::CharacterBackgroundColorSetter> background;
    Link<common_ui::CelebrationUI> celebration;
    // Himself, once he is celebrated.
    Link<common_ui::CommonAddressableAssetImage> cheeringPicture;
    // The pitch as far as it shows.
    Link<RectMask> pitch;
    // Whether the bonuses have been told. After a step back they aren't told again.
    bool hasToldBonuses = false;

    void Celebrate();
    // While this is held, the grass in front of the trainee moves to make room for a story's text.
    ScopedHold MakeRoomForWords() { return wordHolds.Take(); }

protected:
    Task<PageResult> OnPreOpen() override;
    bool ShouldOpenPage(TrainingFinalResultPageType page) const override;
    bool IsAddedToStack(TrainingFinalResultPageType page) const override;
    Task<> EndThisPageAsync(CancellationToken token) override;

private:
    void MovePitch(bool makesRoom);

    Holds wordHolds{[this](bool isHeld) {
        if (pitch) MovePitch(isHeld);  // `pitch` is null while the scene is ending
    }};
};

// Bar, header and hand of the board, and the trainee's statuses, for pages that need the whole screen.
void HideRunUI(CancellationToken token);

// Bonuses of a festival that the run has just set off. Told once.
List<networking::FestivalEffectStatus> FindBonusesSetOff(const common_data::TrainingProgressData& progress);

}  // namespace engine_core::pages
