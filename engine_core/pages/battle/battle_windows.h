#pragma once

#include "engine_core/common_ui/modals/window.h"
#include "engine_core/in_games/battle/battle_character_model.h"

namespace engine_core::pages {

struct MatchSegment;

// A character in the match, for windows with his statistics.
struct InGameStatsOfCharacter {
    in_games::BattleCharacterRef character;
    std::string ownerName;  // the name of his team; in matches between guilds, the name of the member who has sent him
    // His health in percent and his power, if matches have a lasting effect on characters.
    Optional<int64_t> health = {};
    Optional<int64_t> combatPower = {};
    // Whether he was the captain at the beginning of the whole match.
    bool hasBegunAsCaptain = false;
    // All segments of the match. Empty for an ordinary match.
    List<Ref<MatchSegment>> match = {};
};

// The scene that the player wants to watch again, and the place where he chose it. No value if he has only looked at
// the statistics.
struct ReplayedScene {
    int32_t index = 0;
    InGameStatsOfCharacter foundAt;
};
using ReplayChoice = Optional<ReplayedScene>;

// The statistics of all players in the match.
struct InGameStatsListModalArgs {};
WINDOW(InGameStatsList, InGameStatsListModalArgs, ReplayChoice)

// The statistics of one player, with a button to his best scenes.
WINDOW(InGameStatsDetail, InGameStatsOfCharacter, ReplayChoice)

// Lists the player's goals and saves, which can be watched again.
WINDOW(InGameSelectReplayScene, InGameStatsOfCharacter, ReplayChoice)

// The statistics of both guilds in all segments of their match.
struct GuildBattleInGameStatsListModalArgs {
    List<Ref<MatchSegment>> match = {};
};
WINDOW(GuildBattleInGameStatsList, GuildBattleInGameStatsListModalArgs, ReplayChoice)

}  // namespace engine_core::pages
