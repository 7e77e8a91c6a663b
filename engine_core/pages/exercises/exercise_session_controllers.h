#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/component.h"
#include "platform/tasks/task.h"

namespace platform {
class Animator;
class ParticleSystem;
}  // namespace platform
namespace engine_core::common_data {
class PlainCharacterMasterWrapData;
}
namespace engine_core::skeletons {
class CharacterModel;
}

namespace engine_core::pages {

// Keeps the figures of earlier exercises in the same training. They are hidden below this object.
class ExerciseSessionModelPool : public Component {
public:
    // Returns the figure of a character. If it was used before, it is available at once.
    Ref<skeletons::CharacterModel> GetFromPool(int64_t characterMId);
    void ReleaseToPool(const Ref<skeletons::CharacterModel>& model);

private:
    List<Link<skeletons::CharacterModel>> pooledModels;
};

// A part of a layout that follows the layout's speed, with a factor of its own. If it lies below the place of a
// character, it is only shown together with him.
class ExerciseSessionProp : public Component {
public:
    void SetData() { Owner().SetActive(true); }
    void ResetData();
    void SetSpeed(float speed) { ApplySpeed(addedSpeed + speed); }
    void AddSpeed(float added);

protected:
    virtual float Speed() const = 0;
    virtual void ApplySpeed(float speed) = 0;

private:
    float addedSpeed = 0;
};

class ExerciseSessionCharacterController;

// A prop with an animator on the same object.
class ExerciseSessionAnimatorController : public ExerciseSessionProp {
public:
    // Plays the state that belongs to the figure at this place, such as "m_lift". If there is none, plays the state
    // with exactly this name. A state that is already playing continues, because this is called again for each rate.
    // After a loop, the new state begins in step with it.
    void PlayAnimationWithFigure(const std::string& stateName);

private:
    float Speed() const override;
    void ApplySpeed(float speed) override;
};

// A prop with particles on the same object.
class ExerciseSessionParticleController : public ExerciseSessionProp {
public:
    void Play();
    void Stop();

private:
    float Speed() const override;
    void ApplySpeed(float speed) override;
};

// The place of a character in a layout.
class ExerciseSessionCharacterController : public Component {
public:
    // The animation that the character plays when the layout opens.
    std::string firstAnimation = "cheering";

    Task<> SetDataAsync(Ref<ExerciseSessionModelPool> pool, Ref<common_data::PlainCharacterMasterWrapData> character,
                        CancellationToken token);
    // Removes the character.
    void ResetData();
    void OnOpened() { PlayAnimation(firstAnimation); }

    void SetAnimatorSpeed(float speed);
    void AddAnimatorSpeed(float addedSpeed);
    void PlayAnimation(const std::string& stateName);
    // The character's model; null if nobody is there.
    Ref<skeletons::CharacterModel> Model() const { return characterModel.Get(); }

private:
    Link<skeletons::CharacterModel> characterModel;
    Link<ExerciseSessionModelPool> modelSource;
    float addedAnimatorSpeed = 0;
};

}  // namespace engine_core::pages
