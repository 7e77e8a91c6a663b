#include "engine_core/pages/battle/guild/in_game_match_board_ui.h"

#include "engine_core/pages/battle/match_segment.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(InGameMatchBoardUI, playerEmblem, enemyEmblem, playerNameText, enemyNameText, playerScoreText, enemyScoreText)

void InGameMatchBoardUI::Show(const MatchSegment& segment, int64_t playerScore, int64_t enemyScore) {
    InGameMatchTeamInfo teams =
        segment_display::CreateTeamInfo(*segment.battle->originalBattleV2ClientData, segment.battle->playerSide);
    playerNameText->SetPlainText(teams.playerTeam.clubName);
    enemyNameText->SetPlainText(teams.enemyTeam.clubName);
    playerEmblem->Show(teams.playerTeam.emblemId);
    enemyEmblem->Show(teams.enemyTeam.emblemId);
    playerScoreText->SetPlainText(std::to_string(playerScore));
    enemyScoreText->SetPlainText(std::to_string(enemyScore));
}

}  // namespace engine_core::pages
