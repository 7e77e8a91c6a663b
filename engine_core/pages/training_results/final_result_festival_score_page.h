#pragma once

#include "engine_core/common_ui/controls/running_number.h"
#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "engine_core/pages/training_results/training_final_result_page_manager.h"
#include "platform/animation/tween.h"

namespace platform {
class ParticleSystem;
}
namespace engine_core::common_ui {
class PointIconUI;
}

namespace engine_core::pages {

// The points that a training has earned for a festival, with their sources.
class FinalResultFestivalScoreUI : public Component {
public:
    Link<OrnTextUI> festivalNameText;
    Link<common_ui::RunningNumber> characterRankPoint;
    Link<common_ui::RunningNumber> victoryCountPoint;
    Link<common_ui::RunningNumber> bonusRewardPoint;
    Link<SceneObject> bonusRewardPointRoot;
    // The sum, if there are several kinds of points.
    Link<common_ui::RunningNumber> totalPoint;
    Link<SceneObject> totalPointRoot;
    Link<OrnTextUI> boostBonusText;
    Link<OrnTextUI> eventBonusText;
    Link<OrnTextUI> totalBonusText;
    Link<common_ui::RunningNumber> total;
    Link<common_ui::PointIconUI> pointIcon;
    Link<OrnTextUI> pointNameText;
    // Coins that fall into the total while it is counted.
    Link<ParticleSystem> coins;

    enum class Factor : int64_t { CharacterRank = 1, VictoryCount = 2, BonusReward = 3 };
    static int64_t PointsOf(const networking::FestivalPointProgress& progress, Factor factor);

    // Shows the points, counted up from 0 or at once.
    void Show(const networking::FestivalPointProgress& progress, bool isCounted);
    bool IsCounting() const { return total->IsRunning(); }

private:
    void ShowRows(const std::vector<std::pair<SceneObject*, bool>>& values, bool isCounted);
    Task<> ShowSignAsync(int64_t pointMId, bool isCounted, CancellationToken token);

    RenewableSource sign;
    List<Ref<Tween>> movements;
};

// The points of all festivals, one after the other. The player can also go back to the earlier ones.
class FinalResultFestivalScorePage : public TrainingTipPageBase {
public:
    Link<FinalResultFestivalScoreUI> scoreUI;
    Link<OrnTextUI> countText;
    Link<common_ui::CommonButton> nextButton;
    Link<common_ui::CommonButton> continueButton;
    // Hidden while numbers are counted and while pages change.
    Link<common_ui::CommonButton> prizesButton;

protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnAfterFadeIn() override;
    Task<> PrevPageAsync(CancellationToken token) override;

private:
    const List<networking::FestivalPointProgress>& Scores() const { return Arguments().progress->pointProgressList; }
    bool IsLast() const { return index + 1 >= Scores().Count(); }
    // Shows the present festival. A new call ends an earlier one and everything that it would still have shown.
    void ShowScore();
    Task<> ShowAsync(CancellationToken token);
    Task<> TellAsync(CancellationToken token);
    Task<> GoOnAsync();
    void TurnTo(int32_t festival);

    int32_t index = 0;
    // How many festivals the player has already seen.
    int32_t toldCount = 0;
    RenewableSource showing;
};

}  // namespace engine_core::pages
