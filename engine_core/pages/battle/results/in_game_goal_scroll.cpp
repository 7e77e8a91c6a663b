/*
 * Fills a row that pairs a goal of the player's team with one of the enemy's, either of which may
 * be absent.
 */
#include "engine_core/pages/battle/results/in_game_goal_scroll.h"

#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(InGameGoalScrollItem, playerGoal, playerTimeText, playerNameText, enemyGoal, enemyTimeText, enemyNameText)
COMPONENT(InGameGoalScroll)

void InGameGoalScrollItem::SetDataProtected(const InGameGoalScrollRowData& row, CancellationToken) {
    // The two halves are switched separately, so when one team has no goal left for this row, only
    // its half is hidden.
    playerGoal->SetActive(row.playerGoal.HasValue());
    playerTimeText->SetPlainText(segment_display::TimeOf(row.playerGoal));
    playerNameText->SetPlainText(segment_display::ScorerOf(row.playerGoal));
    enemyGoal->SetActive(row.enemyGoal.HasValue());
    enemyTimeText->SetPlainText(segment_display::TimeOf(row.enemyGoal));
    enemyNameText->SetPlainText(segment_display::ScorerOf(row.enemyGoal));
}

}  // namespace engine_core::pages
