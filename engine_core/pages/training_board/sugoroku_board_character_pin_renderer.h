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

// Functions that are called for each space during a run.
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
    // The 3D figure; null if the character is drawn.
    const skeletons::CharacterModelRenderer* SolidFigure() const;

    // Lets the character run through these places. If the player touches the screen, he arrives at once.
    Task<> MoveAsync(List<Vector3> places, float speed, CancellationToken token, BoardRunEvents events = {});
    // Lets him stand still and look at the player.
    void Stand();
    // Lets the character walk slowly to a place, which is relative to his parent.
    Task<> StrollAsync(Vector3 place, float unitsPerSecond, CancellationToken token);
    void LookAt(Vector3 place);
    // Repeats an animation. Does nothing if the character doesn't have it.
    void PlayAnimation(const std::string& name);
    // Plays an animation once. After that the character stands still.
    Task<> PlayAnimationAsync(skeletons::SkeletonCharacterAnimationType type, float speed, CancellationToken token);
    void SetAnimationTimeScale(float timeScale);
    // Draws the character before the things on the spaces, so that he runs behind them.
    void StepOnRoad();
    // Shows that the player controls this character: a ring at his feet and an arrow above his head.
    void ShowMarkers();
    void SetBrightness(float brightness);
    Task<> FadeInAsync(CancellationToken token);

private:
    Task<bool> ShowModelAsync(Ref<common_data::PlainCharacterMasterWrapData> character, CancellationToken token);
    // Turns the character to this direction. If he moves up on the screen, he is seen from behind.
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
