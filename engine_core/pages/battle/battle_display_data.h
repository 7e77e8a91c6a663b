#pragma once

#include "engine_core/in_games/battle/battle_enums.h"
#include "engine_core/in_games/battle/battle_input.h"

namespace engine_core::in_games {
struct LogParse;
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

struct SegmentMatchData {
    List<int32_t> score = {0, 0};  // by side
    TeamSide playerSide = TeamSide::Left;
    SegmentGoalList segmentGoalLists;
    std::shared_ptr<const in_games::LogParse> log;
    in_games::BattleInput battleData;
};

struct SegmentResultData {
    int64_t playerScore = 0;
    int64_t enemyScore = 0;
    SegmentGoalList goals;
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
// The owner of a character; empty if nobody brought it.
std::string FindPlayerName(const List<SegmentMatchData>& segments, int64_t uCharaId);
std::string ResolvePlayerDisplayName(const std::string& userName, int64_t userType);
// "07:31" and "Kofi (Harbour Club)", or nothing without a goal. The names are shown as they are, without markup.
std::string TimeOf(const Optional<InGameGoalInfo>& goal);
std::string ScorerOf(const Optional<InGameGoalInfo>& goal);

}  // namespace segment_display
}  // namespace engine_core::pages
