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

// The pages at the end of a training. The new character stands on the pitch behind all of them.
class TrainingFinalResultPageManager : public TrainingChildPageManagerBase<TrainingFinalResultPageType> {
public:
    Link<common_ui::CharacterPortrayalUI> characterPortrayalUI;
    Link<common_ui::UserPlainCharacterNamePlateUI> characterNamePlateUI;
    Link<common_ui::CharacterBackgroundColorSetter> background;
    Link<common_ui::CelebrationUI> celebration;
    // The character while he is celebrated.
    Link<common_ui::CommonAddressableAssetImage> cheeringPicture;
    // The visible part of the pitch.
    Link<RectMask> pitch;
    // Whether the player has already seen the bonuses. They aren't repeated when he goes back.
    bool hasToldBonuses = false;

    void Celebrate();
    // Moves the grass in front of the trainee as long as the result is held, to make room for a story's text.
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

// Hides the bar, the header, the hand and the trainee's statuses, for pages that need the whole screen.
void HideRunUI(CancellationToken token);

// The bonuses of festivals that have begun with this progress of the training, and not before.
List<networking::FestivalEffectStatus> FindBonusesSetOff(const common_data::TrainingProgressData& progress);

}  // namespace engine_core::pages
