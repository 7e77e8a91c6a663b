#pragma once

#include "engine_core/in_games/battle/battle_character_model.h"
#include "engine_core/in_games/battle/log/battle_log.h"
#include "platform/animation/tween.h"
#include "platform/ui/image.h"

namespace engine_core::pages {

// The pitch from above: where the ball is, and both teams around it. The player's team always attacks to the right.
class InGameBattleFieldRadarUI : public Component {
public:
    Link<SceneObject> playerDot;  // copied for each character
    Link<SceneObject> enemyDot;
    Link<Image> ball;

    // Both teams stand as for a kick-off.
    void ShowTeams();
    void UpdateRadar(const in_games::BattleLog& log);

private:
    // Places are in the pitch's own measure: 0, 0 is its middle, X runs from -4.4 at the player's goal to 4.4.
    struct Dot {
        in_games::BattleCharacterRef character;
        Link<RectTransform> place;
        Vector2 home;
    };
    enum class Pace { AtOnce, Running };

    void PlaceForKickOff(in_games::TeamSide offenceSide);
    void PlaceAroundBall(const in_games::BattleDigestLog& dribble);
    void Move(RectTransform& object, Vector2 place, Pace pace) const;

    std::vector<Dot> dots;
    Vector2 ballPlace;
};

}  // namespace engine_core::pages
