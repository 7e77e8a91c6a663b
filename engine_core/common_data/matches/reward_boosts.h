#pragma once

#include <map>

#include "engine_core/engine_core.h"
#include "platform/data/date_time.h"

namespace engine_core::master_data {
struct HuntSpecificCharaMasterContainer;
struct PointGetBonusMasterContainer;
}  // namespace engine_core::master_data
namespace engine_core::networking {
struct NativeApiTag;
struct PrizeJsonWrap;
}  // namespace engine_core::networking

namespace engine_core::common_data {

// Boosts for the points that victories bring, by certain characters in the team and by the player's passes. Client and
// server share this code.
class RewardBoosts {
public:
    // Rates by the ids of character and point, in hundredths of a percent.
    using Rates = std::map<int64_t, std::map<int64_t, int64_t>>;

    RewardBoosts(const master_data::HuntSpecificCharaMasterContainer& table, int64_t timetableMId, DateTime now);

    void AddPasses(const master_data::PointGetBonusMasterContainer& table, const List<networking::NativeApiTag>& tags,
                   DateTime now);

    // Whether any character has a boost.
    bool AreAny() const { return !rates.empty(); }
    const Rates& ByCharacter() const { return rates; }
    // The percentage that these characters and the passes add to a point.
    int64_t PercentOf(int64_t pointMId, const List<int64_t>& characterMIds) const;
    // The prizes as this team gets them, with the plain amounts beside.
    List<networking::PrizeJsonWrap> Apply(List<networking::PrizeJsonWrap> prizes,
                                          const List<int64_t>& characterMIds) const;

private:
    Rates rates;
    std::map<int64_t, int64_t> passPercents;
};

}  // namespace engine_core::common_data
