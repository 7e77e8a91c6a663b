#pragma once

#include "engine_core/master_data/guilds/rankings_and_seasons.h"
#include "engine_core/networking/records/rankings/rankings.h"
#include "sandbox/clubs.h"
#include "sandbox/rankings.h"

// The places in rankings. The figures of the town's people aren't stored: they follow from the clock, so that a row,
// the sum of a club and prizes paid weeks later agree.
namespace sandbox {

using RankingRow = engine_core::master_data::RankingClientPreviewMasterValueObject;

// The settings that belong to a ranking's row.
const engine_core::master_data::UserRankingSettingMasterValueObject* SettingOf(const RankingRow& row);
int64_t PointOf(const RankingRow& row);  // the id of the points that the ranking counts; 0 if it counts none
// The present round of a ranking. No value while the ranking isn't shown. Each day is a round of its own, shared with
// the rankings that divide it.
Optional<RankingRound> RoundOf(const RankingRow& row, platform::DateTime now);
// Whether this ranking counts what players do in a round, and not just what they own.
bool HasRounds(const RankingRow& row);
// Whether the ranking counts this character.
bool IsCounted(const RankingRow& row, const networking::CharaVariableBase& character);

struct RankedPerson {
    const Player* person = nullptr;
    int64_t value = 0;
    const networking::CharaVariableBase* character = nullptr;
    int64_t form = 1000;  // the character's form on that day, in thousandths

    networking::CharaVariableMinimum Character() const;
};
struct RankedClub {
    const Club* club = nullptr;
    int64_t value = 0;
};

constexpr int64_t Everywhere = -1;
// The players in a ranking, the best first. No two share a place, and players with nothing to show are left out. `only`
// is a region or a person, as the row's setting says.
List<RankedPerson> RankPeople(const Call& call, const RankingRow& row, const RankingRound& round,
                              platform::DateTime time, int64_t only = Everywhere);
// Clubs, ranked by the sum of their members' values in this list.
List<RankedClub> RankClubs(const Call& call, const List<RankedPerson>& people);
// A player's or club's place, or 0 if it isn't in the list.
int64_t PlaceOf(const List<RankedPerson>& people, int64_t playerId);
int64_t PlaceOf(const List<RankedClub>& clubs, int64_t clubId);

// The prizes of rankings, from sandbox/world/ranking_prizes.json.
struct RankingPrizes {
    List<int64_t> rankings;
    List<networking::RankingPrize> people, clubs;
};
RECORD(RankingPrizes, rankings, people, clubs)
const RankingPrizes& PrizesOf(const RankingRow& row);

}  // namespace sandbox
