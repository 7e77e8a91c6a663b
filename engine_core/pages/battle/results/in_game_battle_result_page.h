#pragma once

#include "engine_core/common_ui/matches/match_start_button_ui.h"
#include "engine_core/common_ui/rewards/reward_icon_ui.h"
#include "engine_core/in_games/battle/team_figures.h"
#include "engine_core/pages/battle/battle_windows.h"
#include "engine_core/pages/battle/in_game_single_battle_root_page_manager.h"
#include "engine_core/pages/battle/results/battle_result_args.h"
#include "engine_core/pages/battle/results/in_game_battle_result_type_animator.h"
#include "engine_core/pages/battle/stage/score_digits.h"
#include "engine_core/pages/page_base.h"
#include "engine_core/sounds/voice_manager.h"

namespace engine_core::scenes {
class MainSceneArgs;
}

namespace engine_core::pages {

// A line that compares the teams in one quality. The better team has the longer bar.
class InGameBattleFigureUI : public Component {
public:
    Link<OrnTextUI> playerText;
    Link<OrnTextUI> enemyText;
    Link<Image> playerBar;
    Link<Image> enemyBar;

    void Show(int32_t player, int32_t enemy);
};

// The result of a match, with the scorers and the decisive figures. If the player has earned something, the rewards
// follow.
class InGameBattleResultPage : public PageBase<InGameSingleBattleRootPageManager, BattleResultArgs> {
public:
    Link<InGameBattleResultTypeAnimator> resultTypeAnimator;
    Link<common_ui::CommonAddressableAssetImage> resultPicture;
    Link<OrnTextUI> playerNameText;
    Link<OrnTextUI> enemyNameText;
    Link<ScoreDigits> playerScore;
    Link<ScoreDigits> enemyScore;
    // The goals, one in each line.
    Link<OrnTextUI> playerGoalsText;
    Link<OrnTextUI> enemyGoalsText;
    Link<InGameBattleFigureUI> shots;
    Link<InGameBattleFigureUI> passes;
    Link<InGameBattleFigureUI> duels;
    Link<InGameBattleFigureUI> possession;
    Link<common_ui::CommonButton> showStatsButton;
    Link<common_ui::CommonButton> nextButton;
    Link<OrnTextUI> nextButtonText;

    Link<SceneObject> rewardUIRoot;
    Link<common_ui::CommonAddressableAssetImage> characterPicture;
    Link<OrnTextUI> characterNameText;
    Link<OrnTextUI> characterLinesText;
    Link<common_ui::UserRewardScroll> rewardScroll;
    Link<common_ui::CommonButton> endButton;

    // The buttons at the end of the page: below the result, or below the rewards if there are any.
    Link<SceneObject> matchButtons;
    Link<common_ui::VersusEnemyMatchInGameStartButtonUI> retryButton;
    Link<common_ui::VersusEnemyMatchInGameStartButtonUI> nextMatchButton;

protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnAfterFadeIn() override;

    const InGameBattleResultPageArgs& Result() const { return *Arguments(); }
    virtual void ShowScore();
    // The statistics of the player's team, and of the enemy's.
    virtual std::array<in_games::TeamFigures, 2> Figures() const;
    virtual Task<ReplayChoice> OpenStats(CancellationToken token) const;
    // The page on which the match was chosen. Null if the way back leads home.
    virtual Ref<scenes::MainSceneArgs> WhereMatchWasChosen() const;

private:
    bool HasRewards() const { return !Result().rewardDataList.IsEmpty(); }
    void ShowFigures() const;
    void OfferMatches();
    Task<> PrepareRewards();
    Task<> ShowStats(CancellationToken token);
    Task<> GoOn(CancellationToken token);
    Task<> ShowRewards(CancellationToken token);

    Ref<const sounds::VoiceMaster> spokenLine;
    // The scene that the player is watching again.
    ReplayChoice replayed;
};

}  // namespace engine_core::pages
