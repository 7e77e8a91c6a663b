/*
 * Shows the exercise with drawn figures on a flat stage that grows toward the trainee's head at
 * high rates. SetDataAsync resets the stage, loads the figures and marks the coach. Open then
 * starts the looping animations, and OnRate moves and scales the stage. Open relies on the
 * exercise type and the active supporters that SetDataAsync has set, so it has to come later.
 */
#include "engine_core/pages/exercises/exercise_session_ui.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "platform/animation/tween.h"

namespace engine_core::pages {

using common_data::ExerciseType;
using skeletons::CharacterSkeletonGraphic;
using skeletons::SkeletonCharacterAnimationType;

COMPONENT(ExerciseSessionUI, background, stage, trainee, supporters, coachMark)

namespace {

SkeletonCharacterAnimationType AnimationOf(ExerciseType type) {
    using enum SkeletonCharacterAnimationType;
    switch (type) {
        case ExerciseType::Dash: return exercise_defence_01;
        case ExerciseType::Lifting: return exercise_shadow_01;
        case ExerciseType::PowerShoot: return exercise_running_01;
        case ExerciseType::ImageTraining: return exercise_meditation_01;
        // Exercise types without a case of their own share this animation.
        default: return exercise_strength_01;
    }
}

}  // namespace

Task<> ExerciseSessionUI::Load(Link<CharacterSkeletonGraphic> figure,
                               Ref<common_data::PlainCharacterMasterWrapData> character,
                               skeletons::CharacterDirection direction, CancellationToken token) {
    try {
        co_await figure->SetDataFixedDirectionAsync(character->Row(), direction, false, token);
    } catch (const std::exception& error) {
        // Only a real failure is tolerated; a cancellation goes on to the caller and ends
        // SetDataAsync.
        token.ThrowIfCancelled();
        Log::Warning("An exercise goes on without one of its figures: " + std::string(error.what()));
    }
}

Task<> ExerciseSessionUI::SetDataAsync(std::shared_ptr<const ExerciseShow> show, CancellationToken token) {
    using enum skeletons::CharacterDirection;
    exerciseType = show->exerciseType;
    // Takes back the scale and position that OnRate may have left from the exercise before.
    stage->SetLocalScale({1, 1, 1});
    stage->SetAnchoredPosition({});
    coachMark->SetActive(false);
    List<Task<>> loads = {Load(trainee, show->trainee, Right, token)};
    for (int32_t i = 0; i < supporters.Count(); ++i) {
        bool isThere = i < show->supporters.Count();
        supporters[i]->Owner().SetActive(isThere);
        if (!isThere) continue;
        const auto& character = show->supporters[i];
        loads.Add(Load(supporters[i], character, Left, token));
        // The mark needs both the matching id and a coach result. If either is missing, the
        // supporter stands there without it.
        if (character->MId() != show->coach.causeCoachSupportCharacterMId || !show->coach.IsCoachOrSuperCoach())
            continue;
        coachMark->SetActive(true);
        coachMark->GetTransform().SetPosition(supporters[i]->GetTransform().Position());
    }
    // The background isn't among the awaited loads, so a slow picture doesn't delay the show.
    Detach(background->SetAddressAsync(
        addressables::AddressableAddressGetter::GetExerciseSessionBackgroundSpriteAddress(exerciseType), token));
    co_await WhenAll(loads);
}

void ExerciseSessionUI::Open(float speed) {
    trainee->SetAnimationTimeScale(speed);
    trainee->PlayAnimation(AnimationOf(exerciseType), true);
    for (const auto& supporter : supporters) {
        // SetDataAsync has switched off the places without a supporter, and they are left out
        // here.
        if (!supporter->Owner().IsActiveSelf()) continue;
        supporter->SetAnimationTimeScale(speed);
        supporter->PlayAnimation(SkeletonCharacterAnimationType::cheer_01, true);
    }
}

void ExerciseSessionUI::OnRate(int64_t percentage, float speed) {
    constexpr int64_t close = 200, veryClose = 400;
    // Rates below 200 leave the stage as it is. From 200 to 399 the factor is 1.35, and from 400
    // on it is 1.7.
    if (percentage < close) return;
    constexpr float seconds = 0.12f;
    float factor = percentage < veryClose ? 1.35f : 1.7f;
    // The head is measured in the stage's own coordinates, so a stage that is already enlarged
    // doesn't distort the next target.
    Vector3 head = stage->InverseTransformPoint(trainee->HeadPosition());
    // Limits the shift so that the enlarged stage, scaled around its middle, still covers its
    // former area. At a width of 1000 and a factor of 1.35, the limit is 175. A head at x = 200
    // would need a shift of -270 and gets -175.
    float room = (factor - 1) * stage->GetRect().width / 2, height = (factor - 1) * stage->GetRect().height / 2;
    Vector2 place{std::clamp(-head.x * factor, -room, room), std::clamp(-head.y * factor, -height, height)};
    // A higher speed shortens the movement: at speed 2 it takes 0.06 seconds. The speed must not
    // be 0, because it is the divisor.
    tweens::Scale(*stage, {factor, factor, 1}, seconds / speed);
    tweens::Move(*stage, place, seconds / speed);
}

}  // namespace engine_core::pages
