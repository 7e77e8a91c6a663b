#pragma once

#include "platform/list.h"
#include "platform/math/vector.h"

// Calculates the places of all players on the small pitch of a match, for its flat and its solid view. The middle is
// (0, 0). The x-axis leads from the goal of the player's team to that of the enemy, and each half is 4.4 units long.
// Lists of places have the same order as the players of the team.
namespace engine_core::pages::radar {

using namespace platform;

// The area in which the players of a line follow the ball.
struct Band {
    float back = 0;
    float front = 0;
};

struct Pitch {
    int64_t columns = 9;
    int64_t rows = 6;
    int64_t rowsOfBand = 2;
    float gap = 0.4875f;  // the distance between the ball and the players next to it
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
    // The player's cell in his own half. Row 1 is at the center line, and columns are counted from his left. The offset
    // is a fraction of a cell.
    int64_t column = 0;
    int64_t row = 0;
    Vector2 offset;
};

// A team's players. The front rows come first, and the keeper last.
struct Team {
    List<Player> players;
    float forward = 1;  // -1 if the team attacks to the left
    // The players at the team's own kick-off: the one who gets the ball, and the one who passes it to him.
    int32_t receiver = -1;
    int32_t sender = -1;
};

// Returns a random number from -`most` to `most`.
using Chance = std::function<float(float most)>;

// The position of the ball along the pitch. `ballPosition` is counted from the goal of the left team.
float BallAlong(int32_t ballPosition, int32_t fieldSize, bool isMirrored);
// The places at the kick-off. If another player in the same lane is inside the center circle, players stand behind it.
List<Vector2> KickOffPlaces(const Team& team, const Pitch& pitch, bool isItsKickOff);
List<Vector2> AttackPlaces(const Team& team, const Pitch& pitch, Vector2 ball, int32_t owner, const Chance& chance);
// The places of the defenders between the ball and their goal. `marker` stands in front of the ball's owner. The first
// ones in `order` stand closest to the ball.
List<Vector2> DefencePlaces(const Team& team, const Pitch& pitch, Vector2 ball, int32_t marker,
                            const List<int32_t>& order, const Chance& chance);

// The opponent of each attacker: the defender whose place mirrors that of the attacker.
List<int32_t> Opponents(const Team& attackers, const Team& defenders, const Pitch& pitch);
// Moves players away from each other if one would cover another. Those in `fixed` stay where they are.
void MoveApart(const std::vector<Vector2*>& places, const std::vector<Vector2>& fixed, const Pitch& pitch);

// The pitch as it is seen from above its lower side: players further down are larger and further apart.
struct Seen {
    Vector2 place;
    float scale = 1;
};
Seen FromAbove(Vector2 place, const Pitch& pitch);

}  // namespace engine_core::pages::radar
