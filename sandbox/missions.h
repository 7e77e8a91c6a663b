#pragma once

#include "engine_core/networking/records/missions.h"
#include "sandbox/call.h"

namespace sandbox {

// What missions ask for: their conditionType in sandbox/master/daily_mission.json. Where a conditionValue stands beside
// it, only that one counts: matches of one event, visits to one page.
enum class Deed {
    Login = 1,
    GiftReceived,
    LevelUp,
    Training,
    Match,
    Victory,
    Cheer,
    Follow,
    Message,
    TeamChange,
    PracticeMatch,
    Liberation,
    NewSkills,
    LinkSkill,
    Present,
    Visit,
    FestivalPoints,
    Draw,
    TransferSetting
};

struct Missions {
    List<networking::MissionUserAndGuild> missions;
};
RECORD(Missions, missions)
PLAYER_PART(Missions, "missions")

enum MissionStatus : int64_t { Progressing = 1, RewardWaits, Ended };

// Those of one category, in its order; none while it is closed.
List<networking::MissionUserAndGuild> MissionsOf(Call& call, int64_t categoryId);
// Brings the player's missions on.
void CountDeed(Call& call, Deed deed, int64_t value = 0, int64_t times = 1);
// What a new player is to do next; a mission without an id when he has done it all.
networking::MissionCategoryStatus BeginnerMission(Call& call);
// Missions whose reward waits.
int64_t FinishedMissionCount(Call& call);

}  // namespace sandbox
