#pragma once

#include "engine_core/networking/records/missions.h"
#include "sandbox/call.h"

namespace sandbox {

// The deeds that missions count, by their conditionType in sandbox/master/daily_mission.json. If a mission also has
// a conditionValue, only deeds with this value count, such as matches of one event or visits to one page.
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

// The missions of a category, in its order. Empty while the category is closed.
List<networking::MissionUserAndGuild> MissionsOf(Call& call, int64_t categoryId);
// Adds a deed to the progress of the player's missions.
void CountDeed(Call& call, Deed deed, int64_t value = 0, int64_t times = 1);
// The next mission for a new player. Its id is 0 when he has finished them all.
networking::MissionCategoryStatus BeginnerMission(Call& call);
// How many missions have a reward that the player can take.
int64_t FinishedMissionCount(Call& call);

}  // namespace sandbox
