#pragma once

#include "engine_core/common_data/characters/character_status.h"
#include "engine_core/common_ui/controls/running_number.h"
#include "engine_core/pages/training_results/training_final_result_page_manager.h"
#include "platform/animation/animator.h"
#include "platform/animation/tween.h"
#include "platform/ui/image.h"

namespace engine_core::common_ui {
class CharacterCombatPowerRankUI;
class CharacterStatusUI;
class SkillScroll;
}  // namespace engine_core::common_ui

namespace engine_core::pages {

// The trainee's final statuses. The numbers count up from those at the beginning. A supporter comments on them in the
// place for a story's text.
class FinalResultStatusPage : public TrainingTipPageBase {
public:
    Link<common_ui::CharacterStatusUI> statusUI;
    Link<common_ui::SkillScroll> skills;
    Link<common_ui::CommonButton> openTrainingDeckDetailButton;
    Link<common_ui::CommonButton> nextButton;

protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnAfterFadeIn() override;
    Task<> PlayMusicAsync(CancellationToken token) override;

private:
    struct Growth {
        common_data::CharacterStatus before;
        common_data::CharacterStatus after;
        bool isKeeper = false;
    };
    Growth GrowthOfTrainee() const;
    Task<> ShowGrowthAsync(CancellationToken token);
    Task<> TellAsync(common_data::TrainingAdviceCharacterData advice, CancellationToken token);

    CancellationSource telling;
    bool hasGrown = false;
    bool isTold = false;
};

// Announces each bonus, and leads to the next page.
class FinalResultFestivalBonusActivatePage : public TrainingTellingPageBase {
protected:
    Task<> TellAsync(CancellationToken token) override;
};

// The trainee's final rank. His combat power counts up, and each new rank gives him another medal.
class FinalResultRankPage : public TrainingTipPageBase {
public:
    Link<common_ui::RunningNumber> combatPower;
    Link<Image> nextRankGauge;
    Link<common_ui::CharacterCombatPowerRankUI> currentRankUI;
    Link<common_ui::CharacterCombatPowerRankUI> nextRankUI;
    Link<Animator> medal;
    // The medals, from bronze to gold.
    List<Link<SceneObject>> metals = List<Link<SceneObject>>::Empty();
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
    // Whether the training ended after the festival in which it began. It then brings no points, but keeps its prizes.
    bool EndedAfterFestival() const;
    int64_t Power() const;
    // The trainee's combat power at the beginning of the training, without any skills.
    int64_t FirstPower() const;
    void Show(int64_t power);
    Task<> GoOnAsync();
    Task<> CelebrateAsync(CancellationToken token);

    bool isCelebrated = false;
    Ref<Tween> climb;
    int64_t shownRank = 0;
};

// Offers to follow the player who has lent a character.
class FinalResultFriendFollowPage : public TrainingTellingPageBase {
protected:
    Task<> TellAsync(CancellationToken token) override;
};

// Shows the missions for which the training has counted, if the last reply contains some. If the window can't open,
// this does nothing.
Task<> ShowMissionProgress(Ref<common_data::TrainingProgressData> progress, CancellationToken token);

}  // namespace engine_core::pages
