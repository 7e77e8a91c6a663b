#pragma once

#include "engine_core/skeletons/character.h"

namespace engine_core::common_data {
class PlainCharacterMasterWrapData;
}
namespace engine_core::skeletons {
class CharacterModelRenderer;
class CharacterSkeletonRenderer;
}  // namespace engine_core::skeletons

namespace engine_core::pages {

// Callbacks for a run over the board, called for each space.
struct BoardRunEvents {
    std::function<void(int32_t step)> begins = {};
    std::function<void(int32_t step, float share)> goesOn = {};
};

// A character on the board: the trainee, somebody who comes for a talk, or somebody who walks around. He is a 3D
// figure, or a drawn one if the player wants to save power.
class SugorokuBoardCharacterPinRenderer : public Component {
public:
    static constexpr float SecondsPerPiece = 0.5f;

    // Loads the character, who then stands in his place.
    Task<> SetDataAsync(Ref<common_data::PlainCharacterMasterWrapData> character, CancellationToken token);
    skeletons::ICharacter& Character() const;
    // Null if he is a drawn figure.
    const skeletons::CharacterModelRenderer* SolidFigure() const;

    // Runs through these places of the world. A touch during the run jumps to its end.
    Task<> MoveAsync(List<Vector3> places, float speed, CancellationToken token, BoardRunEvents events = {});
    // Lets him stand still and look at the player.
    void Stand();
    // Walks slowly to a place, which is relative to his object's parent.
    Task<> StrollAsync(Vector3 place, float unitsPerSecond, CancellationToken token);
    void LookAt(Vector3 place);
    // Repeats an animation. One that the character doesn't have changes nothing.
    void PlayAnimation(const std::string& name);
    // Plays an animation once, and lets him stand again.
    Task<> PlayAnimationAsync(skeletons::SkeletonCharacterAnimationType type, float speed, CancellationToken token);
    void SetAnimationTimeScale(float timeScale);
    // Figures that run over the pieces are drawn before the things that lie on them.
    void StepOnRoad();
    // A ring at his feet, an arrow above his head: this is whom the player leads.
    void ShowMarkers();
    void SetBrightness(float brightness);
    Task<> FadeInAsync(CancellationToken token);

private:
    Task<bool> ShowModelAsync(Ref<common_data::PlainCharacterMasterWrapData> character, CancellationToken token);
    // A figure that goes up the screen is seen from behind.
    void LookAlong(Vector3 way);
    void ShowFromBehind(bool isBehind);

    Link<skeletons::CharacterModelRenderer> characterModelRenderer;
    Link<skeletons::CharacterSkeletonRenderer> characterSkeletonRenderer;
    Link<skeletons::CharacterSkeletonRenderer> behind;
    Link<SceneObject> ring;
    Link<SceneObject> marker;
    bool isSolid = false;
};

}  // namespace engine_core::pages
