#include "sandbox/luck.h"

#include <numeric>

#include "platform/data/number.h"

namespace sandbox {

// SplitMix64: each state gives a number, whatever came before.
int64_t Luck::Below(int64_t count) {
    int64_t& seed = kept ? *kept : own;
    auto state = static_cast<uint64_t>(seed) + 0x9E3779B97F4A7C15;
    seed = static_cast<int64_t>(state);
    state = (state ^ (state >> 30)) * 0xBF58476D1CE4E5B9;
    state = (state ^ (state >> 27)) * 0x94D049BB133111EB;
    state ^= state >> 31;
    return static_cast<int64_t>(state % static_cast<uint64_t>(std::max<int64_t>(count, 1)));
}

// Each number begins with the state that the one before has left, so that their order counts, too.
Luck Luck::Of(std::initializer_list<int64_t> numbers) {
    Luck luck;
    for (int64_t number : numbers) {
        luck.own ^= number;
        luck.own = luck.Below(std::numeric_limits<int64_t>::max());
    }
    return luck;
}

int32_t Luck::Weigh(const List<int64_t>& weights) {
    int64_t drawn = Below(std::accumulate(weights.begin(), weights.end(), int64_t(0)));
    int32_t place = 0;
    while (place + 1 < weights.Count() && drawn >= weights[place]) drawn -= weights[place++];
    return place;
}

void Fortune::Begin(int64_t playerId) {
    if (draws == 0) draws = playerId ^ static_cast<int64_t>(platform::Random::Range(1, 1 << 30)) << 20;
}

}  // namespace sandbox
