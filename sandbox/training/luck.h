#pragma once

#include "sandbox/player.h"

namespace sandbox {

// The luck of a run comes from its own seed: taken up again it goes on as it would have, and tests can choose it.
class Luck {
public:
    explicit Luck(int64_t& seed) : seed(seed) {}

    // From 0 on, never the number itself.
    int64_t Below(int64_t count);
    int64_t Between(int64_t least, int64_t most) { return least + Below(most - least + 1); }
    // In so many of ten thousand cases.
    bool Has(int64_t permyriad) { return Below(10000) < permyriad; }
    // A place among these weights, the heavier the likelier.
    int32_t Weigh(const List<int64_t>& weights);

private:
    int64_t& seed;
};

}  // namespace sandbox
