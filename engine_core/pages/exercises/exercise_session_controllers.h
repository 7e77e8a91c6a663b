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

// Figures that wait, out of sight below its object, for the next exercise of the run.
class ExerciseSessionModelPool : public Component {
public:
    // A figure that has been here before stands there at once.
    Ref<skeletons::CharacterModel> GetFromPool(int64_t characterMId);
    void ReleaseToPool(const Ref<skeletons::CharacterModel>& model);

private:
    List<Link<skeletons::CharacterModel>> pooledModels;
};

// Something in a layout that follows its speed, and may be faster or slower by itself. What lies below a character's
// place is there only with him.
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
    // The state for the figure whose prop it is, such as "m_lift"; without one the state of that very name. One that
    // plays goes on, since bindings run again with each rate; after one in a loop it begins in step.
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

// The place of somebody in a layout.
class ExerciseSessionCharacterController : public Component {
public:
    // The animation that he plays when the layout opens.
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
