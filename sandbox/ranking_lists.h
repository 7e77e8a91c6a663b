#pragma once

#include "engine_core/master_data/guilds/rankings_and_seasons.h"
#include "engine_core/networking/records/rankings/rankings.h"
#include "sandbox/clubs.h"
#include "sandbox/rankings.h"

// Who stands where. Of the town's people nothing is stored: their figures follow from the clock, so that a row, the sum
// of a club and prizes paid weeks later agree.
namespace sandbox {

using RankingRow = engine_core::master_data::RankingClientPreviewMasterValueObject;

// What a ranking's row of the tables leads to.
const engine_core::master_data::UserRankingSettingMasterValueObject* SettingOf(const RankingRow& row);
int64_t PointOf(const RankingRow& row);  // 0 if it counts none
// None while it isn't on show. Each day is a round of its own, which it shares with those that split it.
Optional<RankingRound> RoundOf(const RankingRow& row, platform::DateTime now);
// Whether rows of this ranking keep what players do, and don't just compare what they have.
bool HasRounds(const RankingRow& row);
// Whether such a character counts there.
bool IsCounted(const RankingRow& row, const networking::CharaVariableBase& character);

struct RankedPerson {
    const Player* person = nullptr;
    int64_t value = 0;
    const networking::CharaVariableBase* character = nullptr;
    int64_t form = 1000;  // on that day the character was a little better or worse than he is

    networking::CharaVariableMinimum Character() const;
};
struct RankedClub {
    const Club* club = nullptr;
    int64_t value = 0;
};

constexpr int64_t Everywhere = -1;
// The best first, no two in one place, and only those who have something to show. `only` is a region or a person, as
// the row's setting says.
List<RankedPerson> RankPeople(const Call& call, const RankingRow& row, const RankingRound& round,
                              platform::DateTime time, int64_t only = Everywhere);
// By the sum of what these people have.
List<RankedClub> RankClubs(const Call& call, const List<RankedPerson>& people);
// 0 for who isn't there.
int64_t PlaceOf(const List<RankedPerson>& people, int64_t playerId);
int64_t PlaceOf(const List<RankedClub>& clubs, int64_t clubId);

// From sandbox/world/ranking_prizes.json.
struct RankingPrizes {
    List<int64_t> rankings;
    List<networking::RankingPrize> people, clubs;
};
RECORD(RankingPrizes, rankings, people, clubs)
const RankingPrizes& PrizesOf(const RankingRow& row);

}  // namespace sandbox
