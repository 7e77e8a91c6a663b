#include "engine_core/pages/battle/in_game_half_time_page.h"

#include "engine_core/in_games/battle/battle_event_dispatcher.h"
#include "engine_core/pages/battle/match_segment.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(InGameHalfTimePage, score, board, goals, noGoals, substitutionsRoot, substitutions, animationSkipButton,
          nextButton)

Task<PageResult> InGameHalfTimePage::OnPreOpen() {
    const MatchSegment& played = *Arguments().played;
    board->Show(played, played.figures[0].goals, played.figures[1].goals);
    auto goalRows = InGameGoalScrollRowData::CreateList(played.goals.playerGoals, played.goals.enemyGoals);
    goals->SetItemDataList(goalRows);
    noGoals->SetActive(goalRows.IsEmpty());

    auto rows = InGameSubstitutionRow::ListOf(played, *Arguments().next);
    substitutionsRoot->SetActive(!rows.IsEmpty());
    if (rows.IsEmpty()) {
        score->SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
        score->SetAnchoredPosition({});
    }
    substitutions->SetItemDataList(rows);
    OnTap(animationSkipButton, [this] { substitutions->Skip(); });
    OnTap(nextButton, [] { in_games::BattleEventDispatcher::Instance().OnContinueNextSegmentCallback(); });
    co_return PageResult::Success;
}

Task<PageResult> InGameHalfTimePage::OnAfterFadeIn() {
    Detach(PlaySubstitutions(RxToken()));
    co_return PageResult::Success;
}

Task<> InGameHalfTimePage::PlaySubstitutions(CancellationToken token) {
    animationSkipButton->Owner().SetActive(true);
    co_await substitutions->PlayAsync(token);
    animationSkipButton->Owner().SetActive(false);
}

}  // namespace engine_core::pages
