#pragma once

#include "engine_core/common_ui/controls/running_number.h"
#include "engine_core/pages/training_results/training_final_result_page_manager.h"
#include "platform/ui/image.h"

namespace engine_core::common_ui {
class CharacterCombatPowerRankUI;
class CharacterStatusUI;
class SkillScroll;
}  // namespace engine_core::common_ui

namespace engine_core::pages {

// What the trainee can do now. A supporter finds words for it in the strip below, where stories show their texts.
class FinalResultStatusPage : public TrainingTipPageBase {
public:
    Link<common_ui::CharacterStatusUI> statusUI;
    Link<common_ui::SkillScroll> skills;
    Link<common_ui::CommonButton> openTrainingDeckDetailButton;
    Link<common_ui::CommonButton> nextButton;
    // Covers the board where nobody speaks.
    Link<SceneObject> strip;

protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnAfterFadeIn() override;
    Task<> PlayMusicAsync(CancellationToken token) override;

private:
    Task<> TellAsync(common_data::TrainingAdviceCharacterData words, CancellationToken token);

    CancellationSource telling;
    bool isTold = false;
};

// Tells of each bonus, and leads on.
class FinalResultFestivalBonusActivatePage : public TrainingTellingPageBase {
protected:
    Task<> TellAsync(CancellationToken token) override;
};

// How strong the trainee has become, and how far it is to the next rank.
class FinalResultRankPage : public TrainingTipPageBase {
public:
    Link<common_ui::RunningNumber> combatPower;
    Link<Image> nextRankGauge;
    Link<common_ui::CharacterCombatPowerRankUI> currentRankUI;
    Link<common_ui::CharacterCombatPowerRankUI> nextRankUI;
    Link<SceneObject> nextRankRoot;
    Link<common_ui::CommonButton> continueButton;
    Link<common_ui::CommonButton> addRewardButton;
    Link<common_ui::CommonButton> nextButton;
    Link<OrnTextUI> nextButtonText;

protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnAfterFadeIn() override;

private:
    bool IsLast() const;
    Task<> CelebrateAsync(CancellationToken token);

    bool isCelebrated = false;
};

// A player who lent a character can be followed.
class FinalResultFriendFollowPage : public TrainingTellingPageBase {
protected:
    Task<> TellAsync(CancellationToken token) override;
};

// The missions that the run has brought forward, if the last reply names some. A window that can't open costs nothing.
Task<> ShowMissionProgress(Ref<common_data::TrainingProgressData> progress, CancellationToken token);

}  // namespace engine_core::pages
