#pragma once

#include "engine_core/pages/battle/stage/battle_crowd.h"
#include "engine_core/pages/battle/stage/battle_figure.h"
#include "engine_core/pages/battle/stage/in_game_activate_ability_ui.h"
#include "engine_core/pages/battle/stage/in_game_commentary_ui.h"
#include "engine_core/pages/battle/stage/in_game_goal_effect_root.h"
#include "engine_core/pages/battle/stage/in_game_skill_cut_in_effect.h"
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
    Link<RectTransform> ball;
    Link<RectTransform> ballShadow;
    // They move along with the attack.
    Link<RectTransform> stands;
    Link<BattleCrowd> crowd;
    List<Link<RectTransform>> boards;  // stay readable in a mirrored world
    Link<RectTransform> pitch;
    Link<Image> power;  // behind whoever uses an ability

    // Before it.
    Link<SceneObject> banner;
    Link<OrnTextUI> bannerText;
    Link<InGameGoalEffectRoot> goalEffect;
    Link<InGameActivateAbilityUI> activateAbilityUI;
    Link<InGameSkillCutInEffect> skillCutInEffect;
    Link<InGameCommentaryUI> commentaryUI;

    // A scene that isn't there ends at once.
    Task<> PlayAsync(in_games::BattleDigestLog digest, CancellationToken token);

protected:
    void OnLateUpdate() override;

private:
    // For the scenes.
    void Do(std::string figure, std::string animation);
    void Keep(std::string figure, std::string animation);
    void Sound(std::string cue);
    void Speak();
    void Comment();
    void Cheer() { crowd->Cheer(); }

    Task<> PlayMoves(const char* scene, float speed, CancellationToken token);
    void ShowPlace(const in_games::BattleDigestLog& digest);
    Task<> PlayExchange(BattleLines::Exchange exchange, CancellationToken token);
    void Say(const BattleLines::Spoken& spoken, const CancellationToken& token);
    void ShowBanner(const in_games::BattleDigestLog& digest);
    Task<> CastAsync(in_games::BattleDigestLog digest, CancellationToken token);
    std::array<std::pair<std::string_view, Link<BattleFigure>>, 4> Figures() const;
    BattleFigure& FigureCalled(const std::string& name) const;

    // Of the present scene.
    BattleLines lines;
    int32_t exchangeCount = 0;
    int32_t commentCount = 0;
};

}  // namespace engine_core::pages
