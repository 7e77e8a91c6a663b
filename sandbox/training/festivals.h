#pragma once

#include "sandbox/training/run.h"

namespace engine_core::networking {
struct TrainingProgressAPIResponse;
}

namespace sandbox {

// What a player has earned in a festival, and the bonus that a run or a lantern has set off for a while.
struct FestivalRecord {
    int64_t festivalId = 0;
    framework::ServerDate startAt;
    int64_t points = 0;
    networking::FestivalEffectStatus bonus;
};
RECORD(FestivalRecord, festivalId, startAt, points, bonus)
struct Festivals {
    List<FestivalRecord> festivals;
};
RECORD(Festivals, festivals)
PLAYER_PART(Festivals, "festivals")

// The festival in which this scenario counts now, or 0.
int64_t FestivalOf(int64_t scenarioId, platform::DateTime now);
// The prizes that it gives in trainings, and how many of each are left for the player; nothing without one.
List<networking::FestivalPrizeStatus> PrizesOf(const Call& call, int64_t festivalId);
// A coin for a place of the board, of those that are left. Nothing if there are none.
List<networking::TrainingBoardFestivalPrize> DrawCoin(TrainingStep& step);
void TakeCoins(TrainingStep& step, const networking::TrainingSugorokuPiece& piece);

// What the player has reached there. Refuses a festival that the tables don't know.
networking::FestivalUserStatus StandingIn(Call& call, int64_t timetableId);
// All that still holds: clients forget those that a reply doesn't repeat. A run may just have set off one.
List<networking::FestivalEffectStatus> FestivalBonuses(const Call& call, int64_t justLitIn = 0);
// Pays for a bonus, and sets it off.
networking::FestivalEffectStatus UseLantern(Call& call, int64_t itemId);

// A run counts for the festival in which it begins, with the bonus of that moment.
void EnterFestival(const Call& call, TrainingRun& run);
// Points for the character's rank, for matches won and for coins; and the coins' prizes. Tells the festival whose bonus
// the run has set off, or 0.
int64_t EarnFestivalPoints(Call& call, const TrainingRun& run, networking::TrainingProgressAPIResponse& reply);

}  // namespace sandbox
