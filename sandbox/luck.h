#pragma once

#include "sandbox/player.h"

namespace sandbox {

// Whatever the server leaves to chance.
//
//     Luck fate = Luck::Of({season, slot});            // the same for the same numbers: nobody has to store it
//     Luck draws(call.player->Edit<Fortune>().draws);  // goes on with each draw; a test can choose where it begins
class Luck {
public:
    // Goes on in this number, which is kept with whatever is drawn.
    explicit Luck(int64_t& seed) : kept(&seed) {}
    static Luck Of(std::initializer_list<int64_t> numbers);

    // From 0 on, never the number itself.
    int64_t Below(int64_t count);
    int64_t Between(int64_t least, int64_t most) { return least + Below(most - least + 1); }
    // In so many of ten thousand cases.
    bool Has(int64_t permyriad) { return Below(10000) < permyriad; }
    // A place among these weights, the heavier the likelier.
    int32_t Weigh(const List<int64_t>& weights);
    // One of a list that isn't empty.
    template <class T>
    const T& OneOf(const List<T>& list) {
        return list[static_cast<int32_t>(Below(list.Count()))];
    }

private:
    Luck() = default;

    int64_t own = 0;
    int64_t* kept = nullptr;
};

// The luck that a player has in lotteries and the like.
struct Fortune {
    int64_t draws = 0;

    void Begin(int64_t playerId);
};
RECORD(Fortune, draws)
PLAYER_PART(Fortune, "fortune")

}  // namespace sandbox
