#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/transform.h"
#include "platform/record.h"
#include "platform/tasks/task.h"

namespace engine_core::master_data {
class CharaMasterObject;
}

namespace engine_core::skeletons {

ENUM(CharacterDirection, Left, Right, Up, Down)

// The animations of figures. The names are those in the data.
ENUM(SkeletonCharacterAnimationType, action_01, attack_01, attack_onetwo_01, attack_forefistpunch_01,
     attack_swingpunch_01, attack_lowkick_01, attack_frontkick_01, attack_highkick_01, battle_idle_01, blur_01,
     cheer_01, damage_01, damage_02_air_loop_01, damage_02_ground_01, damage_02_ground_02, damage_02_recover_01,
     death_01, dodge_01, down_loop_01, down_recover_01, down_start_01, exercise_defence_01, exercise_meditation_01,
     exercise_running_01, exercise_shadow_01, exercise_strength_01, guard_01, move_01, sugoroku_idle_01,
     sugoroku_stop_roll_01, sugoroku_vs_01, sugoroku_run, sugoroku_idle, sugoroku_shoot, sugoroku_double_pump,
     w_double_pump, pointing)

// The figure of a character, either drawn or solid.
class ICharacter {
public:
    virtual ~ICharacter() = default;

    // Loads a character. The figure is hidden until then. A new call cancels older ones.
    virtual Task<> SetDataAsync(const master_data::CharaMasterObject& characterData, CharacterDirection firstDirection,
                                int64_t mSkinId, CancellationToken token) = 0;
    virtual void SetDirection(CharacterDirection direction) = 0;
    virtual CharacterDirection CurrentDirection() const = 0;
    // Sets the order in which the figure is drawn among its siblings.
    virtual void SetSortingOrder(int32_t sortingOrder) = 0;

    virtual void PlayAnimation(SkeletonCharacterAnimationType type, bool isLoop) = 0;
    // Plays an animation once. Returns when it has ended or another one has replaced it.
    virtual Task<> PlayAnimationAsync(SkeletonCharacterAnimationType type, CancellationToken token) = 0;
    virtual void SetAnimationTimeScale(float timeScale) = 0;

    // The place of the head in the world.
    virtual Vector3 HeadPosition() const = 0;

    // These functions fade the figure in or out. A new fade ends the old one.
    virtual Task<> FadeInAsync(float durationSeconds, CancellationToken token) = 0;
    virtual Task<> FadeOutAsync(float durationSeconds, CancellationToken token) = 0;
    virtual void FadeInSoon() = 0;
    virtual void FadeOutSoon() = 0;
};

}  // namespace engine_core::skeletons
