#pragma once

#include "engine_core/pages/battle/battle_ui_mediator.h"
#include "engine_core/pages/battle/stage/battle_crowd.h"
#include "engine_core/pages/battle/stage/battle_figure.h"
#include "engine_core/pages/battle/stage/in_game_activate_ability_ui.h"
#include "engine_core/pages/battle/stage/in_game_commentary_ui.h"
#include "engine_core/pages/battle/stage/in_game_goal_effect_root.h"
#include "engine_core/pages/battle/stage/in_game_skill_cut_in_effect.h"
#include "engine_core/pages/battle/stage/second_ball_root.h"
#include "platform/animation/animator.h"

namespace engine_core::pages {

// Plays the scenes of a match with its players on its pitch. Animations/BattleScenes.asset has their movements, one
// state for each kind of scene. There the attack goes to the right.
class BattleStage : public Component {
public:
    // Everything on the stage. It is mirrored when the enemy attacks.
    Link<SceneObject> world;
    Link<BattleFigure> main;
    Link<BattleFigure> second;
    Link<BattleFigure> third;
    Link<BattleFigure> fourth;
    Link<RectTransform> ball;
    Link<RectTransform> ballShadow;
    // The stands move along with the attack.
    Link<RectTransform> stands;
    Link<BattleCrowd> crowd;
    List<Link<RectTransform>> boards;  // stay readable in a mirrored world
    Link<RectTransform> pitch;

    // What lies in front of the stage.
    Link<SceneObject> banner;
    Link<OrnTextUI> bannerText;
    Link<InGameGoalEffectRoot> goalEffect;
    Link<InGameActivateAbilityUI> activateAbilityUI;
    Link<InGameSkillCutInEffect> skillCutInEffect;
    Link<SecondBallRoot> secondBallRoot;
    Link<InGameCommentaryUI> commentaryUI;

    // Plays a scene. If there is none for this kind, it returns at once.
    Task<> PlayAsync(in_games::BattleDigestLog digest, CancellationToken token);

protected:
    void OnEnabled() override;
    void OnUpdate() override;
    void OnLateUpdate() override;

private:
    // Events of the scenes' animations call these by name.
    void Do(std::string figure, std::string animation);
    void Keep(std::string figure, std::string animation);
    void Sound(std::string cue);
    void Speak();
    void SpeakFirst();
    void Comment();
    void Tell();
    void CutIn();
    void Cheer() { crowd->Cheer(); }

    Task<> PlayScene(const char* scene, CancellationToken token);
    // Plays an ability in three parts: the panel that sets it free, the faces that rush in, and the film.
    Task<> PlayAbility(CancellationToken token);
    Task<> PlayFilm(CancellationToken token);
    void PrepareFaces(const CancellationToken& token);
    Task<> ShowFaces(CancellationToken token);
    Task<> PlayMoves(const char* scene, CancellationToken token);
    void FindPlace();
    void ShowPlace();
    BattleConductor::Act NextExchange();
    BattleConductor::Act NextComment();
    Task<> PlayExchange(BattleLines::Exchange exchange, CancellationToken token);
    Task<> Say(BattleLines::Spoken spoken, CancellationToken token);
    void ShowBanner();
    Task<> CastAsync(CancellationToken token);
    std::array<std::pair<std::string_view, Link<BattleFigure>>, 4> Figures() const;
    BattleFigure& FigureCalled(const std::string& name) const;

    // Abilities have the screen for themselves: the lower controls are hidden meanwhile.
    Holds abilities{[](bool isPlaying) { BattleUIMediator::Instance().SetVisibleLowerElements(!isPlaying); }};

    // What belongs to the present scene.
    in_games::BattleDigestLog digest;
    BattleLines lines;
    float placeOnPitch = 0;  // where it begins, from the middle to the goal that is attacked
    int32_t exchangeCount = 0;
    int32_t commentCount = 0;
};

}  // namespace engine_core::pages
