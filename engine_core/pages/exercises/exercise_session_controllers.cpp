/*
 * Lends figures to the places of a layout and controls the speed of figures and props. A place
 * takes a figure from the pool, hangs it below itself and loads the character into it; on reset it
 * gives the figure back and hides its props. Each speed is the sum of the layout's speed and an
 * added part that is stored separately, so that one can change without losing the other.
 */
#include "engine_core/pages/exercises/exercise_session_controllers.h"

#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/skeletons/character_model.h"
#include "platform/data/text.h"
#include "platform/objects/methods.h"
#include "platform/render/particle_system.h"

namespace engine_core::pages {

COMPONENT(ExerciseSessionModelPool)
COMPONENT(ExerciseSessionAnimatorController)
COMPONENT(ExerciseSessionParticleController)
COMPONENT(ExerciseSessionCharacterController, firstAnimation)
METHODS(ExerciseSessionProp, AddSpeed)
METHODS(ExerciseSessionAnimatorController, PlayAnimationWithFigure)
METHODS(ExerciseSessionParticleController, Play, Stop)
METHODS(ExerciseSessionCharacterController, PlayAnimation, AddAnimatorSpeed)

using skeletons::CharacterModel;

namespace {

constexpr float BlendSeconds = 0.15f;

}  // namespace

// Figures ------------------------------------------------------------------------------------------

Ref<CharacterModel> ExerciseSessionModelPool::GetFromPool(int64_t characterMId) {
    // Links that no longer lead to a model are removed first, because the search below calls each
    // remaining model.
    pooledModels.RemoveAll([](const Link<CharacterModel>& model) { return !model; });
    if (pooledModels.IsEmpty()) return SceneObject::Create("CharacterModel", &Owner())->Add<CharacterModel>();
    int32_t known =
        pooledModels.FindIndex([&](const Link<CharacterModel>& model) { return model->IsMatchingCache(characterMId); });
    // Without a match the last figure in the list is reused for the new character. If the pool
    // holds figures for 101 and 102, a request for 101 takes the first and a request for 103 takes
    // the second. A new figure is made only when the pool is empty.
    int32_t taken = known < 0 ? pooledModels.Count() - 1 : known;
    Ref<CharacterModel> model = pooledModels[taken];
    pooledModels.RemoveAt(taken);
    model->Owner().SetActive(true);
    return model;
}

void ExerciseSessionModelPool::ReleaseToPool(const Ref<CharacterModel>& model) {
    model->Owner().SetActive(false);
    // Moves the figure out of the layout, so that it remains when the layout is destroyed.
    model->Owner().SetParent(&Owner(), false);
    pooledModels.Add(model);
}

// Things -------------------------------------------------------------------------------------------

void ExerciseSessionProp::ResetData() {
    // Clears only the stored part. The animator or particle system keeps its speed until the next
    // SetSpeed or AddSpeed.
    addedSpeed = 0;
    Owner().SetActive(false);
}

void ExerciseSessionProp::AddSpeed(float added) {
    // Takes the former added part out of the current speed before the new one is put in, so
    // repeated calls replace each other and don't add up. At a layout speed of 1 with 0.5 added,
    // AddSpeed(0.25) gives 1.5 - 0.5 + 0.25 = 1.25.
    float speed = Speed() - std::exchange(addedSpeed, added);
    ApplySpeed(speed + added);
}

float ExerciseSessionAnimatorController::Speed() const {
    return Get<Animator>()->speed;
}

void ExerciseSessionAnimatorController::ApplySpeed(float speed) {
    Get<Animator>()->speed = speed;
}

void ExerciseSessionAnimatorController::PlayAnimationWithFigure(const std::string& stateName) {
    auto owner = Owner().GetInParent<ExerciseSessionCharacterController>();
    Ref<CharacterModel> model = owner ? owner->Model() : Ref<CharacterModel>();
    // With a figure at this place, only the name with its prefix is tried; the plain name is used
    // when there is no figure. If the animator lacks the state, it goes on with what it plays.
    std::string state = model ? ToLower(NameOf(model->Figure())) + "_" + stateName : stateName;
    Ref<Animator> animator = Get<Animator>();
    AnimatorStateInfo now = animator->CurrentState();
    if (!animator->HasState(state, 0) || now.IsName(state)) return;
    // For a loop, the normalized time also counts the finished rounds. Only the fraction is kept,
    // so 2.25 starts the new state at 0.25. After a state that doesn't loop, the new one starts at
    // 0.
    animator->Play(state, 0, now.loop ? std::fmod(now.normalizedTime, 1) : 0);
}

float ExerciseSessionParticleController::Speed() const {
    return Get<ParticleSystem>()->simulationSpeed;
}

void ExerciseSessionParticleController::ApplySpeed(float speed) {
    Get<ParticleSystem>()->simulationSpeed = speed;
}

void ExerciseSessionParticleController::Play() {
    Get<ParticleSystem>()->Play();
}

void ExerciseSessionParticleController::Stop() {
    Get<ParticleSystem>()->Stop();
}

// People -------------------------------------------------------------------------------------------

Task<> ExerciseSessionCharacterController::SetDataAsync(Ref<ExerciseSessionModelPool> pool,
                                                        Ref<common_data::PlainCharacterMasterWrapData> character,
                                                        CancellationToken token) {
    modelSource = pool;
    // A figure that is still here is kept and gets the new data. Otherwise it would be lost to the
    // pool.
    if (!characterModel) characterModel = pool->GetFromPool(character->MId());
    characterModel->Owner().SetParent(&Owner(), false);
    characterModel->SetLayer(Owner().Layer());
    for (const auto& prop : Owner().GetAllInChildren<ExerciseSessionProp>(true)) prop->SetData();
    addedAnimatorSpeed = 0;
    // The figure is already attached when loading begins, so ResetData can give it back even if
    // loading fails.
    co_await characterModel->SetDataForSugorokuAsync(character->Row(), token);
}

void ExerciseSessionCharacterController::ResetData() {
    if (characterModel && modelSource) modelSource->ReleaseToPool(characterModel);
    characterModel = {};
    addedAnimatorSpeed = 0;
    for (const auto& prop : Owner().GetAllInChildren<ExerciseSessionProp>(true)) prop->ResetData();
}

void ExerciseSessionCharacterController::SetAnimatorSpeed(float speed) {
    // The speed isn't remembered for an empty place. A figure that comes later needs another call.
    if (characterModel) characterModel->SetAnimatorSpeed(addedAnimatorSpeed + speed);
}

void ExerciseSessionCharacterController::AddAnimatorSpeed(float addedSpeed) {
    if (!characterModel) return;
    float speed = characterModel->AnimatorSpeed() - std::exchange(addedAnimatorSpeed, addedSpeed);
    characterModel->SetAnimatorSpeed(speed + addedSpeed);
}

void ExerciseSessionCharacterController::PlayAnimation(const std::string& stateName) {
    if (characterModel) characterModel->PlayAnimation(stateName, BlendSeconds);
}

}  // namespace engine_core::pages
