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

// What a run over the board tells, place by place.
struct BoardRunEvents {
    std::function<void(int32_t step)> begins = {};
    std::function<void(int32_t step, float share)> goesOn = {};
};

// Somebody who stands or runs on the board: the trainee, who comes for a talk, who strolls about. He is a solid figure,
// or a drawn one where the player wants to save power.
class SugorokuBoardCharacterPinRenderer : public Component {
public:
    static constexpr float SecondsPerPiece = 0.5f;

    // Stands there then, and breathes.
    Task<> SetDataAsync(Ref<common_data::PlainCharacterMasterWrapData> character, CancellationToken token);
    skeletons::ICharacter& Character() const;
    // None where he is drawn.
    const skeletons::CharacterModelRenderer* SolidFigure() const;

    // From place to place, in the world. A touch while the game is under its guard takes him to the end at once.
    Task<> MoveAsync(List<Vector3> places, float speed, CancellationToken token, BoardRunEvents events = {});
    // With his face to the player.
    void Stand();
    // Without haste, to a place beside his object.
    Task<> StrollAsync(Vector3 place, float unitsPerSecond, CancellationToken token);
    void LookAt(Vector3 place);
    // Again and again. One that he lacks changes nothing.
    void PlayAnimation(const std::string& name);
    // Once, then he stands again.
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
