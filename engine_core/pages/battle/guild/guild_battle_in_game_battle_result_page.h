#pragma once

#include "engine_core/pages/battle/guild/in_game_match_board_ui.h"
#include "engine_core/pages/battle/results/in_game_battle_result_page.h"
#include "engine_core/pages/battle/results/in_game_goal_scroll.h"

namespace engine_core::pages {

// The score of a segment with its goals.
class InGameSegmentResultUI : public Component {
public:
    Link<OrnTextUI> scoreText;
    Link<InGameGoalScroll> goals;

    void Show(const MatchSegment& segment);
};

// The result of a match between guilds.
class GuildBattleInGameBattleResultPage : public InGameBattleResultPage {
public:
    Link<InGameMatchBoardUI> board;
    // The segments in the order of play. Views without a segment are hidden.
    List<Link<InGameSegmentResultUI>> segments;
    Link<common_ui::CommonButton> highlightsButton;

protected:
    Task<PageResult> OnPreOpen() override;
    void ShowScore() override;
    std::array<in_games::TeamFigures, 2> Figures() const override;
    Task<ReplayChoice> OpenStats(CancellationToken token) const override;
    Ref<scenes::MainSceneArgs> WhereMatchWasChosen() const override;

private:
    const GuildBattleInGameBattleResultPageArgs& Match() const {
        return static_cast<const GuildBattleInGameBattleResultPageArgs&>(Result());
    }
};

}  // namespace engine_core::pages
