#include "engine_core/pages/training_board/sugoroku_board_character_pin_renderer.h"

#include <fmt/format.h>

#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/pages/training_board/sugoroku_board_place.h"
#include "engine_core/save_data/local_config_data.h"
#include "engine_core/skeletons/character_model_renderer.h"
#include "engine_core/skeletons/character_skeletons.h"
#include "platform/loop/frame_loop.h"
#include "platform/tasks/combine.h"
#include "platform/ui/pointers.h"

namespace engine_core::pages {

COMPONENT(SugorokuBoardCharacterPinRenderer, characterModelRenderer, characterSkeletonRenderer, behind, ring, marker)

using skeletons::CharacterDirection;
using skeletons::SkeletonCharacterAnimationType;

namespace {

constexpr float TurnSeconds = 0.15f;

bool IsSkipped() {
    bool isTouched = Pointers::Touches().Any(&Touch::phase, TouchPhase::Began);
    return isTouched && apps::UIManager::Instance()->IsActiveTouchGuard();
}

}  // namespace

skeletons::ICharacter& SugorokuBoardCharacterPinRenderer::Character() const {
    if (isSolid) return *characterModelRenderer;
    return *characterSkeletonRenderer;
}

const skeletons::CharacterModelRenderer* SugorokuBoardCharacterPinRenderer::SolidFigure() const {
    return isSolid ? characterModelRenderer.get() : nullptr;
}

Task<> SugorokuBoardCharacterPinRenderer::SetDataAsync(Ref<common_data::PlainCharacterMasterWrapData> character,
                                                       CancellationToken token) {
    isSolid = !save_data::LocalCommonConfigData::UseLowQualityOfSugoroku() && co_await ShowModelAsync(character, token);
    characterModelRenderer->Owner().SetActive(isSolid);
    if (!isSolid) {
        behind->isFromBehind = true;
        co_await WhenAll(characterSkeletonRenderer->SetDataAsync(character->Row(), CharacterDirection::Right, 0, token),
                         behind->SetDataAsync(character->Row(), CharacterDirection::Right, 0, token));
    }
    Stand();
}

Task<bool> SugorokuBoardCharacterPinRenderer::ShowModelAsync(Ref<common_data::PlainCharacterMasterWrapData> character,
                                                             CancellationToken token) {
    try {
        co_await characterModelRenderer->SetDataForSugorokuAsync(character->Row(), CharacterDirection::Right, token);
        co_return true;
    } catch (const FileNotFoundError& error) {
        Log::Warning(fmt::format("Drawn instead of solid: {}", error.Text()));
        co_return false;
    }
}

void SugorokuBoardCharacterPinRenderer::Stand() {
    if (isSolid) {
        float side = Character().CurrentDirection() == CharacterDirection::Left ? -0.5f : 0.5f;
        characterModelRenderer->LookAlong({side, -1}, TurnSeconds);
    }
    ShowFromBehind(false);
    PlayAnimation(NameOf(SkeletonCharacterAnimationType::sugoroku_idle));
}

void SugorokuBoardCharacterPinRenderer::ShowFromBehind(bool isBehind) {
    characterSkeletonRenderer->Owner().SetActive(!isSolid && !isBehind);
    behind->Owner().SetActive(!isSolid && isBehind);
}

void SugorokuBoardCharacterPinRenderer::LookAlong(Vector3 way) {
    if (isSolid) return characterModelRenderer->LookAlong(way.Xy(), TurnSeconds);
    CharacterDirection direction = way.x < 0 ? CharacterDirection::Left : CharacterDirection::Right;
    Character().SetDirection(direction);
    behind->SetDirection(direction);
    ShowFromBehind(way.y > 0);
}

Task<> SugorokuBoardCharacterPinRenderer::MoveAsync(List<Vector3> places, float speed, CancellationToken token,
                                                    BoardRunEvents events) {
    if (places.IsEmpty()) co_return;
    PlayAnimation(NameOf(SkeletonCharacterAnimationType::sugoroku_run));
    float walked = 0;  // the distance in spaces
    for (int32_t step = 0; step < places.Count(); ++step) {
        Vector3 start = GetTransform().Position(), end = places[step];
        LookAlong(end - start);
        if (events.begins) events.begins(step);
        for (float share = 0; share < 1;) {
            share = IsSkipped() ? 1 : std::min(walked - static_cast<float>(step), 1.0f);
            GetTransform().SetPosition(Mix(start, end, share));
            if (events.goesOn) events.goesOn(step, share);
            if (share >= 1) continue;
            co_await NextFrame(token);
            if (IsDestroyed()) co_return;
            walked += static_cast<float>(Clock::DeltaTime()) * speed / SecondsPerPiece;
        }
        walked = std::max(walked, static_cast<float>(step + 1));
    }
    Stand();
}

Task<> SugorokuBoardCharacterPinRenderer::StrollAsync(Vector3 place, float unitsPerSecond, CancellationToken token) {
    Vector3 start = GetTransform().LocalPosition();
    float seconds = std::max((place - start).Xy().Length() / std::max(unitsPerSecond, 0.01f), 0.05f);
    LookAlong(place - start);
    for (float passed = 0; passed < seconds;) {
        co_await NextFrame(token);
        passed += static_cast<float>(Clock::DeltaTime());
        GetTransform().SetLocalPosition(Mix(start, place, std::min(passed / seconds, 1.0f)));
    }
}

void SugorokuBoardCharacterPinRenderer::PlayAnimation(const std::string& name) {
    if (isSolid) return characterModelRenderer->PlayAnimation(name, true);
    for (const auto& view : {characterSkeletonRenderer, behind}) view->PlayAnimation(name, true);
}

void SugorokuBoardCharacterPinRenderer::StepOnRoad() {
    // The character stands in the front half of his space, but behind things on the next one.
    constexpr float forward = board_place::PieceSize.y / 2 * 0.95f;
    for (Transform* view : {&characterModelRenderer->GetTransform(), &characterSkeletonRenderer->GetTransform(),
                            &behind->GetTransform()}) {
        view->SetLocalPosition({0, 0, board_place::DepthAt(-forward)});
    }
}

void SugorokuBoardCharacterPinRenderer::ShowMarkers() {
    for (const auto& shown : {ring, marker}) shown->SetActive(true);
}

void SugorokuBoardCharacterPinRenderer::SetBrightness(float brightness) {
    if (!isSolid) {
        for (const auto& view : {characterSkeletonRenderer, behind}) view->SetBrightness(brightness);
    }
    // This affects the picture of a 3D figure, too, and things that he holds.
    for (const Ref<SpriteRenderer>& renderer : Owner().GetAllInChildren<SpriteRenderer>(true)) {
        renderer->color = Color(brightness, brightness, brightness, renderer->color.a);
    }
}

void SugorokuBoardCharacterPinRenderer::LookAt(Vector3 place) {
    if (isSolid) return LookAlong(place - GetTransform().Position());
    bool isLeft = place.x < GetTransform().Position().x;
    Character().SetDirection(isLeft ? CharacterDirection::Left : CharacterDirection::Right);
}

Task<> SugorokuBoardCharacterPinRenderer::PlayAnimationAsync(SkeletonCharacterAnimationType type, float speed,
                                                             CancellationToken token) {
    SetAnimationTimeScale(speed);
    co_await Character().PlayAnimationAsync(type, token);
    Character().PlayAnimation(SkeletonCharacterAnimationType::sugoroku_idle, true);
}

Task<> SugorokuBoardCharacterPinRenderer::FadeInAsync(CancellationToken token) {
    constexpr float seconds = 0.5f;
    Character().FadeOutSoon();
    return Character().FadeInAsync(seconds, std::move(token));
}

void SugorokuBoardCharacterPinRenderer::SetAnimationTimeScale(float timeScale) {
    if (isSolid) return characterModelRenderer->SetAnimationTimeScale(timeScale);
    for (const auto& view : {characterSkeletonRenderer, behind}) view->SetAnimationTimeScale(timeScale);
}

}  // namespace engine_core::pages
