#pragma once

#include "sandbox/training/run.h"

namespace engine_core::networking {
struct TrainingProgressAPIResponse;
}

namespace sandbox {

// A player's points in a festival, and the temporary bonus that a run or an item, a lantern, has started.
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
// The prizes that a festival gives in trainings, and how many of each are left for the player. Empty without a
// festival.
List<networking::FestivalPrizeStatus> PrizesOf(const Call& call, int64_t festivalId);
// Draws a coin for a place of the board from those that are left. Empty if there are none.
List<networking::TrainingBoardFestivalPrize> DrawCoin(TrainingStep& step);
void TakeCoins(TrainingStep& step, const networking::TrainingSugorokuPiece& piece);

// The player's progress in a festival. Refuses a festival that isn't in the tables.
networking::FestivalUserStatus StandingIn(Call& call, int64_t timetableId);
// All bonuses that still run: clients forget those that a reply doesn't repeat. `justLitIn` is the festival whose bonus
// a run has just started.
List<networking::FestivalEffectStatus> FestivalBonuses(const Call& call, int64_t justLitIn = 0);
// Takes the price of a lantern from the player, and starts its bonus.
networking::FestivalEffectStatus UseLantern(Call& call, int64_t itemId);

// A run counts for the festival in which it begins, with the bonus of that moment.
void EnterFestival(const Call& call, TrainingRun& run);
// Gives points for the character's rank, for matches won and for coins, and the coins' prizes. Returns the festival
// whose bonus the run has started, or 0.
int64_t EarnFestivalPoints(Call& call, const TrainingRun& run, networking::TrainingProgressAPIResponse& reply);

}  // namespace sandbox
