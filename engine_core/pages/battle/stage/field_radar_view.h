#pragma once

#include "engine_core/in_games/battle/battle_character_model.h"
#include "engine_core/pages/battle/radar_places.h"

namespace engine_core::pages {

// A team on the small pitch. Characters have the order of their places.
struct FieldTeam {
    in_games::BattleCharacters characters;
    radar::Team team;
    int32_t trainee = -1;  // index of the character whom the player trains; -1 if he isn't in this team
};

// The next picture of the small pitch.
struct FieldMoment {
    enum class Kind { KickOff, Dribble, Duel } kind = Kind::KickOff;
    Vector2 ball;
    float ballSeconds = 0;
    int32_t attacker = 0;  // index of the team that has the ball; 0 is the player's
    int32_t owner = -1;  // index of who has the ball, in the attacking team; -1 if that is unknown
    int32_t marker = -1;  // index of his opponent, in the other team; -1 without one
    std::array<List<Vector2>, 2> places;  // where everybody stands; in a duel the last places stay
};

// Shows the small pitch in one of several ways. The player's team comes first, and attacks to the right.
class FieldRadarView : public Component {
public:
    radar::Pitch pitch;  // its measures in the match that is shown

    virtual radar::Pitch UsualPitch(float playerScale) const = 0;
    // Takes both teams. They appear with the first moment.
    virtual Task<> ShowTeamsAsync(std::array<FieldTeam, 2> teams, CancellationToken token) = 0;
    virtual void Show(const FieldMoment& moment) = 0;
};

}  // namespace engine_core::pages
