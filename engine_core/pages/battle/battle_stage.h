#pragma once

#include "engine_core/pages/battle/battle_figure.h"
#include "engine_core/pages/battle/in_game_activate_ability_ui.h"
#include "engine_core/pages/battle/in_game_goal_effect_root.h"
#include "platform/animation/animator.h"

namespace engine_core::pages {

// Plays the scenes of a match with its players on its pitch. How they move stands in Animations/BattleScenes.asset: a
// state for each kind of scene, in which the attack goes to the right.
class BattleStage : public Component {
public:
    // The world is mirrored for attacks of the enemy.
    Link<SceneObject> world;
    Link<BattleFigure> main;
    Link<BattleFigure> second;
    Link<BattleFigure> third;
    Link<BattleFigure> fourth;

    // Before it.
    Link<SceneObject> banner;
    Link<OrnTextUI> bannerText;
    Link<InGameGoalEffectRoot> goalEffect;
    Link<InGameActivateAbilityUI> activateAbilityUI;

    // A scene that isn't there ends at once.
    Task<> PlayAsync(in_games::BattleDigestLog digest, CancellationToken token);

private:
    // For the scenes.
    void Do(std::string figure, std::string animation);
    void Keep(std::string figure, std::string animation);
    void Sound(std::string cue);

    Task<> PlayMoves(const char* scene, float speed, CancellationToken token);
    void ShowBanner(const in_games::BattleDigestLog& digest);
    Task<> CastAsync(in_games::BattleDigestLog digest, CancellationToken token);
    std::array<std::pair<std::string_view, Link<BattleFigure>>, 4> Figures() const;
    BattleFigure& FigureCalled(const std::string& name) const;
};

}  // namespace engine_core::pages
