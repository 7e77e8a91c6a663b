#pragma once

#include "platform/list.h"
#include "platform/math/vector.h"

// The places of all players on the small pitch of a match, in its flat and its solid view. The middle is (0, 0). X runs
// from the goal of the player's team to the enemy's, 4.4 units each. All lists of places have the team's order of
// players.
namespace engine_core::pages::radar {

using namespace platform;

// How far the players of a line follow the ball, from their own half to the enemy's.
struct Band {
    float back = 0;
    float front = 0;
};

struct Pitch {
    int64_t columns = 9;
    int64_t rows = 6;
    int64_t rowsOfBand = 2;
    float gap = 0.4875f;  // between the ball and whoever is next to it
    float lane = 0.4875f;  // players whose distance across the pitch is at most this are in the same lane
    Vector2 attackDrift;  // the largest random change of an attacker's place
    Vector2 defenceDrift;
    Band bands[3];  // forwards, midfielders, defenders
    float keeper = 4.4f;
    Vector2 edge;  // the edge of the area in which field players are visible
    float room = 0.35f;  // the room that a player needs

    static Pitch Flat(float playerScale);
    static Pitch Solid(float playerScale);
};

struct Player {
    bool isKeeper = false;
    // The player's cell in his own half. Row 1 is at the center line, and columns count from his left. The offset is a
    // share of a cell.
    int64_t column = 0;
    int64_t row = 0;
    Vector2 offset;
};

// Front rows first, the keeper last.
struct Team {
    List<Player> players;
    float forward = 1;  // -1 attacks to the left
    // At the team's own kick-off: who gets the ball, and who passes it to him.
    int32_t receiver = -1;
    int32_t sender = -1;
};

// A number from -`most` to `most`.
using Chance = std::function<float(float most)>;

// Along the pitch, for a place that counts from the left team's goal.
float BallAlong(int32_t ballPosition, int32_t fieldSize, bool isMirrored);
// A player who shares a lane with somebody inside of the center circle stands behind it with him.
List<Vector2> KickOffPlaces(const Team& team, const Pitch& pitch, bool isItsKickOff);
List<Vector2> AttackPlaces(const Team& team, const Pitch& pitch, Vector2 ball, int32_t owner, const Chance& chance);
// The defenders' places between the ball and their goal, with `marker` in front of the ball's owner. Those who come
// first in `order` stand next to it.
List<Vector2> DefencePlaces(const Team& team, const Pitch& pitch, Vector2 ball, int32_t marker,
                            const List<int32_t>& order, const Chance& chance);

// The opponent of each attacker: the defender whose place mirrors his.
List<int32_t> Opponents(const Team& attackers, const Team& defenders, const Pitch& pitch);
// Moves players apart who would cover each other. Those in `fixed` stay where they are.
void MoveApart(const std::vector<Vector2*>& places, const std::vector<Vector2>& fixed, const Pitch& pitch);

// The pitch from above, a little from its lower side: what is lower is larger and further apart.
struct Seen {
    Vector2 place;
    float scale = 1;
};
Seen FromAbove(Vector2 place, const Pitch& pitch);

}  // namespace engine_core::pages::radar
