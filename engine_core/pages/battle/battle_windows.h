#pragma once

#include "engine_core/common_ui/modals/window.h"
#include "engine_core/in_games/battle/battle_character_model.h"

namespace engine_core::pages {

struct MatchSegment;

// One character in the match.
struct InGameStatsOfCharacter {
    in_games::BattleCharacterRef character;
    std::string ownerName;  // of his team, or of the member who brought him into a guild's
    // Where matches tire their players beyond the end: what is left of him in percent, and of his power.
    Optional<int64_t> health = {};
    Optional<int64_t> combatPower = {};
    // In a match of several segments: he led his team into it.
    bool hasBegunAsCaptain = false;
    // All of these; none of an ordinary match.
    List<Ref<MatchSegment>> match = {};
};

// The scene that the player wants to see again, and where he has found it; none if he has only read.
struct ReplayedScene {
    int32_t index = 0;
    InGameStatsOfCharacter foundAt;
};
using ReplayChoice = Optional<ReplayedScene>;

// What everybody did in the match.
struct InGameStatsListModalArgs {};
WINDOW(InGameStatsList, InGameStatsListModalArgs, ReplayChoice)

// What one of them did, and the way to his great moments.
WINDOW(InGameStatsDetail, InGameStatsOfCharacter, ReplayChoice)

// His goals and saves.
WINDOW(InGameSelectReplayScene, InGameStatsOfCharacter, ReplayChoice)

// What the members of both guilds did in all segments of their match.
struct GuildBattleInGameStatsListModalArgs {
    List<Ref<MatchSegment>> match = {};
};
WINDOW(GuildBattleInGameStatsList, GuildBattleInGameStatsListModalArgs, ReplayChoice)

}  // namespace engine_core::pages
