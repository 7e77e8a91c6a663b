#pragma once

#include "engine_core/in_games/battle/battle_character_model.h"
#include "engine_core/pages/battle/radar_places.h"

namespace engine_core::pages {

// One of the teams on the small pitch, in the order of their places.
struct FieldTeam {
    in_games::BattleCharacters characters;
    radar::Team team;
    int32_t trainee = -1;  // whom the player trains, if he plays for it
};

// What the small pitch shows next.
struct FieldMoment {
    enum class Kind { KickOff, Dribble, Duel } kind = Kind::KickOff;
    Vector2 ball;
    float ballSeconds = 0;
    int32_t attacker = 0;  // which of the teams has the ball: 0 is the player's
    int32_t owner = -1;  // in the attacking team; none while he is unknown
    int32_t marker = -1;  // in the other one
    std::array<List<Vector2>, 2> places;  // stay as they are in a duel
};

// A way to show it. The first team is the player's, which attacks to the right.
class FieldRadarView : public Component {
public:
    radar::Pitch pitch;  // of the match that is shown

    virtual radar::Pitch UsualPitch(float playerScale) const = 0;
    // They come into view with the first moment.
    virtual Task<> ShowTeamsAsync(std::array<FieldTeam, 2> teams, CancellationToken token) = 0;
    virtual void Show(const FieldMoment& moment) = 0;
};

}  // namespace engine_core::pages
