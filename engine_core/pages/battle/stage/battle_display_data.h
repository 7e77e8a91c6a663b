#pragma once

#include "engine_core/in_games/battle/battle_enums.h"

namespace engine_core::in_games {
struct LogParse;
}
namespace engine_core::networking {
struct BattleV2ClientData;
}

// What pages show of a battle: who scored when, and who played whom. Guilds meet in matches of several segments, each
// with an input and a log of its own.
namespace engine_core::pages {

using in_games::TeamSide;

struct InGameGoalInfo {
    std::string characterName;
    std::string ownerUserName;
    int64_t ownerUserType = 0;  // an in_games::PlayerType
    int32_t goalMinute = 0;
    int32_t goalSecond = 0;
};

// In the order in which they fell.
struct SegmentGoalList {
    List<InGameGoalInfo> playerGoals;
    List<InGameGoalInfo> enemyGoals;
};

struct InGameClubInfo {
    std::string clubName;
    int64_t emblemId = 0;
};

struct InGameMatchTeamInfo {
    InGameClubInfo playerTeam;
    InGameClubInfo enemyTeam;
};

// One row of a list with a column for each side: the first goals beside each other, then the second ones.
struct InGameGoalScrollRowData {
    Optional<InGameGoalInfo> playerGoal;
    Optional<InGameGoalInfo> enemyGoal;

    static List<InGameGoalScrollRowData> CreateList(List<InGameGoalInfo> playerGoals, List<InGameGoalInfo> enemyGoals);
};

namespace segment_display {

SegmentGoalList CreateGoalList(const in_games::LogParse& segmentLog,
                               const networking::BattleV2ClientData& segmentBattleData, TeamSide playerSide);
// A side without a club has its player's name and no emblem.
InGameMatchTeamInfo CreateTeamInfo(const networking::BattleV2ClientData& battleData, TeamSide playerSide);
std::string ResolvePlayerDisplayName(const std::string& userName, int64_t userType);
// "07:31" and "Kofi (Harbor Club)", or nothing without a goal. The names are shown as they are, without markup.
std::string TimeOf(const Optional<InGameGoalInfo>& goal);
std::string ScorerOf(const Optional<InGameGoalInfo>& goal);

}  // namespace segment_display
}  // namespace engine_core::pages
