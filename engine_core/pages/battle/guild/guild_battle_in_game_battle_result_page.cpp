#include "engine_core/pages/battle/guild/guild_battle_in_game_battle_result_page.h"

#include "engine_core/localizations/localization_manager.h"
#include "engine_core/pages/battle/battle_windows.h"
#include "engine_core/pages/battle/match_segment.h"
#include "engine_core/pages/guild_battle/guild_battle_windows.h"
#include "engine_core/pages/guild_battle/highlight_lines.h"
#include "engine_core/scenes/main_scene_event_receiver.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(InGameSegmentResultUI, scoreText, goals)
COMPONENT(GuildBattleInGameBattleResultPage, board, segments, highlightsButton)

void InGameSegmentResultUI::Show(const MatchSegment& segment) {
    const auto& formats = Texts().ParamUnitAndFormat();
    scoreText->SetPlainText(
        Format(formats.IngameSegmentScoreFormat(), segment.figures[0].goals, segment.figures[1].goals));
    goals->SetItemDataList(InGameGoalScrollRowData::CreateList(segment.goals.playerGoals, segment.goals.enemyGoals));
}

Task<PageResult> GuildBattleInGameBattleResultPage::OnPreOpen() {
    OnTap(highlightsButton, [this](CancellationToken token) {
        const scenes::RecordedMatch& recorded = Match().recorded;
        return common_ui::Open<common_ui::GuildBattleHighlightLogModal>({recorded.match, recorded.name},
                                                                        std::move(token));
    });
    const auto& match = Match().recorded.match;
    highlightsButton->SetInteractable(match && !HighlightsOf(*match).IsEmpty());
    return InGameBattleResultPage::OnPreOpen();
}

Ref<scenes::MainSceneArgs> GuildBattleInGameBattleResultPage::WhereMatchWasChosen() const {
    return New<scenes::MainSceneArgs>(To<MainPageType::GuildBattle>(Match().recorded.wayBack));
}

void GuildBattleInGameBattleResultPage::ShowScore() {
    const auto& played = Match().segments;
    board->Show(*played.First(), Match().playerTotalScore, Match().enemyTotalScore);
    for (size_t i = 0; i < segments.size(); ++i) {
        segments[i]->Owner().SetActive(i < played.size());
        if (i < played.size()) segments[i]->Show(*played[i]);
    }
}

std::array<in_games::TeamFigures, 2> GuildBattleInGameBattleResultPage::Figures() const {
    std::array<in_games::TeamFigures, 2> sums;
    for (const auto& segment : Match().segments) {
        for (size_t team = 0; team < sums.size(); ++team) sums[team].Add(segment->figures[team]);
    }
    return sums;
}

Task<ReplayChoice> GuildBattleInGameBattleResultPage::OpenStats(CancellationToken token) const {
    return common_ui::Open<GuildBattleInGameStatsListModal>({.match = Match().segments}, token);
}

}  // namespace engine_core::pages
