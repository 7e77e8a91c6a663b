#include "engine_core/pages/battle/in_game_match_board_ui.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/pages/battle/match_segment.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(InGameMatchBoardUI, playerEmblem, enemyEmblem, playerNameText, enemyNameText, playerScoreText, enemyScoreText)

void InGameMatchBoardUI::Show(const MatchSegment& segment, int64_t playerScore, int64_t enemyScore) {
    InGameMatchTeamInfo teams =
        segment_display::CreateTeamInfo(*segment.battle->originalBattleV2ClientData, segment.battle->playerSide);
    auto showClub = [this](const InGameClubInfo& club, OrnTextUI& name,
                           common_ui::CommonAddressableAssetImage& emblem) {
        name.SetPlainText(club.clubName);
        emblem.Owner().SetActive(club.emblemId > 0);
        if (club.emblemId <= 0) return;
        Detach(emblem.SetAddressAsync(
            addressables::AddressableAddressGetter::GetGuildEmblemSpriteAddress(club.emblemId), DestroyToken()));
    };
    showClub(teams.playerTeam, *playerNameText, *playerEmblem);
    showClub(teams.enemyTeam, *enemyNameText, *enemyEmblem);
    playerScoreText->SetPlainText(std::to_string(playerScore));
    enemyScoreText->SetPlainText(std::to_string(enemyScore));
}

}  // namespace engine_core::pages
