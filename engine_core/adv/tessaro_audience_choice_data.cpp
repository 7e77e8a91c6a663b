#include "engine_core/adv/tessaro_audience_choice_data.h"

#include <cmath>

namespace engine_core::adv {

List<int32_t> TessaroAudienceData::Votes() const {
    constexpr int32_t voters = 8;
    List<int64_t> gains;
    int64_t total = 0;
    for (const Choice& choice : choices) {
        total += gains.Add(choice.combatPowerIncrease < 0 ? 1 : choice.combatPowerIncrease);
    }
    if (total == 0) {
        // If no choice gains anything, the audience can't make up its mind: all choices get equal shares.
        gains = List<int64_t>(choices.size(), 1);
        total = choices.Count();
    }

    struct Share {
        int32_t place;
        float rest;
    };
    List<int32_t> votes;
    List<Share> shares;
    int32_t left = voters;
    for (int64_t gain : gains) {
        float share = static_cast<float>(gain) / static_cast<float>(total) * voters;
        left -= votes.Add(static_cast<int32_t>(share));
        shares.Add({votes.Count() - 1, share - std::floor(share)});
    }
    shares.Sort([](const Share& a, const Share& b) { return a.rest > b.rest; });
    for (int32_t i = 0; i < std::min(left, shares.Count()); ++i) ++votes[shares[i].place];
    for (int32_t& vote : votes) vote = static_cast<int32_t>(std::ceil(static_cast<float>(vote) / voters * 100));
    return votes;
}

}  // namespace engine_core::adv
