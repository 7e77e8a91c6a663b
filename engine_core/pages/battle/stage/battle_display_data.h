#pragma once

#include "engine_core/in_games/battle/battle_enums.h"

namespace engine_core::in_games {
struct LogParse;
}
namespace engine_core::networking {
struct BattleV2ClientData;
}

// What pages show of a battle: who scored when, and who played whom. A match between guilds has several segments, each
// with its own input and log.
namespace engine_core::pages {

using in_games::TeamSide;

struct InGameGoalInfo {
    std::string characterName;
    std::string ownerUserName;
    int64_t ownerUserType = 0;  // an in_games::PlayerType
    int32_t goalMinute = 0;
    int32_t goalSecond = 0;
};

// The goals of a segment, the earliest first.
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

// A row in a list of goals with a column for each side. The first row has the first goal of each side, the next row the
// second ones.
struct InGameGoalScrollRowData {
    Optional<InGameGoalInfo> playerGoal;
    Optional<InGameGoalInfo> enemyGoal;

    static List<InGameGoalScrollRowData> CreateList(List<InGameGoalInfo> playerGoals, List<InGameGoalInfo> enemyGoals);
};

namespace segment_display {

SegmentGoalList CreateGoalList(const in_games::LogParse& segmentLog,
                               const networking::BattleV2ClientData& segmentBattleData, TeamSide playerSide);
// If a side has no club, this has its player's name and no emblem.
InGameMatchTeamInfo CreateTeamInfo(const networking::BattleV2ClientData& battleData, TeamSide playerSide);
std::string ResolvePlayerDisplayName(const std::string& userName, int64_t userType);
// For example "07:31" and "Kofi (Harbor Club)". Both are empty without a goal. The names are plain text without markup.
std::string TimeOf(const Optional<InGameGoalInfo>& goal);
std::string ScorerOf(const Optional<InGameGoalInfo>& goal);

}  // namespace segment_display
}  // namespace engine_core::pages
