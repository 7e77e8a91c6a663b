#pragma once

#include "engine_core/pages/battle/guild/in_game_match_board_ui.h"
#include "engine_core/pages/battle/in_game_single_battle_root_page_manager.h"
#include "engine_core/pages/battle/results/in_game_goal_scroll.h"
#include "engine_core/pages/battle/results/in_game_substitution_scroll.h"
#include "engine_core/pages/page_base.h"

namespace engine_core::pages {

struct InGameHalfTimePageArgs {
    Ref<MatchSegment> played;
    Ref<MatchSegment> next;
};
PAGE(InGameSingleBattlePageType::InGameHalfTime, InGameHalfTimePageArgs)

// The page between two segments of a match. It shows the score, the goals, and the substitutions of both guilds.
class InGameHalfTimePage : public PageBase<InGameSingleBattleRootPageManager, InGameHalfTimePageArgs> {
public:
    Link<RectTransform> score;
    Link<InGameMatchBoardUI> board;
    Link<InGameGoalScroll> goals;
    Link<SceneObject> noGoals;
    Link<SceneObject> substitutionsRoot;
    Link<InGameSubstitutionScroll> substitutions;
    Link<common_ui::CommonButton> animationSkipButton;
    Link<common_ui::CommonButton> nextButton;

protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnAfterFadeIn() override;

private:
    Task<> PlaySubstitutions(CancellationToken token);
};

}  // namespace engine_core::pages
