#pragma once

#include "sandbox/player.h"

namespace sandbox {

// The server's random numbers.
//
//     Luck fate = Luck::Of({season, slot});            // the same for the same numbers: nobody has to store it
//     Luck draws(call.player->Edit<Fortune>().draws);  // goes on with each draw; a test can choose where it begins
class Luck {
public:
    // Continues the series whose state is this number, and updates it. Keep it with whatever is drawn.
    explicit Luck(int64_t& seed) : kept(&seed) {}
    static Luck Of(std::initializer_list<int64_t> numbers);

    // A number from 0 up to, but not including, the count.
    int64_t Below(int64_t count);
    int64_t Between(int64_t least, int64_t most) { return least + Below(most - least + 1); }
    // True in this many of ten thousand cases.
    bool Has(int64_t permyriad) { return Below(10000) < permyriad; }
    // Draws an index of the list. The heavier its weight, the likelier it is.
    int32_t Weigh(const List<int64_t>& weights);
    // Draws an entry of a list that isn't empty.
    template <class T>
    const T& OneOf(const List<T>& list) {
        return list[Below(list.Count())];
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
