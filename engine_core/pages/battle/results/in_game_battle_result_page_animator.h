#pragma once

#include "engine_core/common_ui/controls/ui_transition_animator.h"

namespace engine_core::pages {

// Animates a page with a result, a ranking and rewards. The animator on the same object has a state for each step. Each
// function returns when its state has ended.
class InGameBattleResultPageAnimator : public common_ui::UITransitionAnimator {
public:
    Task<> PlayOpenRankingAsync(CancellationToken token) { return Play("OpenRanking", std::move(token)); }
    Task<> PlayOpenRewardAsync(CancellationToken token) { return Play("OpenRewards", std::move(token)); }
    Task<> PlayStayAsync(CancellationToken token) { return Play("Stay", std::move(token)); }
    Task<> PlayCloseAsync(CancellationToken token) { return Play("Close", std::move(token)); }

private:
    Task<> Play(const char* state, CancellationToken token);
};

}  // namespace engine_core::pages
