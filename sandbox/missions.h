#pragma once

#include "engine_core/networking/records/missions.h"
#include "sandbox/call.h"

namespace sandbox {

// What missions ask for: their conditionType in sandbox/master/daily_mission.json.
enum class Deed { Login = 1, GiftReceived, LevelUp, Training, Match };

struct Missions {
    List<networking::MissionUserAndGuild> missions;
};
RECORD(Missions, missions)
PLAYER_PART(Missions, "missions")

// Brings the player's missions on.
void CountDeed(Call& call, Deed deed);
// What a new player is to do next; a mission without an id when he has done it all.
networking::MissionUserAndGuild NextBeginnerMission(const Call& call);
// Missions whose reward waits.
int64_t FinishedMissionCount(const Player& player);

}  // namespace sandbox
