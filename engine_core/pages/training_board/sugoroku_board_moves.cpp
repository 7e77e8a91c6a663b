// The movements of characters on the board.

#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/pages/training_board/sugoroku_board_camera_pin_renderer.h"
#include "engine_core/pages/training_board/sugoroku_board_character_pin_renderer.h"
#include "engine_core/pages/training_board/sugoroku_board_piece_renderer.h"
#include "engine_core/pages/training_board/sugoroku_board_world_camera_controller.h"
#include "engine_core/pages/training_board/sugoroku_board_world_manager.h"
#include "engine_core/pages/training_board/sugoroku_board_world_map_visual.h"

namespace engine_core::pages {

using common_data::TrainingEventType;
using skeletons::SkeletonCharacterAnimationType;

Task<SugorokuBoardWorldManager::Piece> SugorokuBoardWorldManager::MoveCurrentPointPinAsync(int64_t rollNumber,
                                                                                           CancellationToken token) {
    constexpr int32_t lead = 2;
    Piece start = latestMapData->CurrentPieceData();
    List<Piece> way = latestMapData->GetForwardPieceDataList(start, rollNumber);
    Piece goal = way.IsEmpty() ? start : way.Last();
    List<Piece> beyond = latestMapData->GetForwardPieceDataList(goal, lead);
    rolledInThisTurn = rollNumber;

    List<Vector3> seen = PlacesOf({start});
    seen.AddRange(PlacesOf(way));
    seen.AddRange(PlacesOf(beyond));
    cameraPointPinRenderer->SetRoute(std::move(seen), lead);
    cameraController->Follow(cameraPointPinRenderer->GetTransform());

    float speed = Speed();
    SetPinsAnimationTimeScale(speed);
    co_await currentPointPinRenderer->MoveAsync(
        PlacesOf(way), speed * HasteOf(rollNumber), token,
        {.begins =
             [&](int32_t step) {
                 if (way[step]->ExistsCheckPoint() && onCheckPoint) Detach(onCheckPoint(token));
             },
         .goesOn = [&](int32_t step,
                       float share) { cameraPointPinRenderer->FollowAt(static_cast<float>(step) + share); }});
    SetPinsAnimationTimeScale(speed);
    MarkMoveGoals({});
    if (!beyond.IsEmpty()) currentPointPinRenderer->LookAt(PlacesOf(beyond).First());
    co_return goal;
}

float SugorokuBoardWorldManager::EstimateMoveDurationSeconds(int64_t rollNumber) const {
    if (!latestMapData) throw InvalidOperationError("Map is not initialized.");
    int64_t pieces = latestMapData->GetForwardPieceDataList(latestMapData->CurrentPieceData(), rollNumber).Count();
    return SugorokuBoardCharacterPinRenderer::SecondsPerPiece / Speed() * static_cast<float>(pieces);
}

Task<> SugorokuBoardWorldManager::PlayCurrentPointPinHappyAsync(CancellationToken token) {
    return currentPointPinRenderer->PlayAnimationAsync(SkeletonCharacterAnimationType::sugoroku_double_pump, Speed(),
                                                       std::move(token));
}

Task<> SugorokuBoardWorldManager::PlayCurrentPointPinAnimationAsync(TrainingEventType eventType,
                                                                    CancellationToken token) {
    bool isWork = eventType == TrainingEventType::Exercise || eventType == TrainingEventType::Talk;
    auto animation = isWork                                   ? SkeletonCharacterAnimationType::w_double_pump
                     : eventType == TrainingEventType::Battle ? SkeletonCharacterAnimationType::pointing
                                                              : SkeletonCharacterAnimationType::sugoroku_double_pump;
    return currentPointPinRenderer->PlayAnimationAsync(animation, Speed(), std::move(token));
}

void SugorokuBoardWorldManager::ResetPinsAnimationTimeScale() {
    SetPinsAnimationTimeScale(1);
}

void SugorokuBoardWorldManager::SetPinsAnimationTimeScale(float timeScale) {
    for (const auto& pin : {currentPointPinRenderer, eventMainTalkerPinRenderer}) {
        if (pin) pin->SetAnimationTimeScale(timeScale);
    }
}

float SugorokuBoardWorldManager::HasteOf(int64_t rollNumber) {
    constexpr float hastes[] = {1, 1, 1.1f, 1.2f, 1.3f, 1.4f, 1.5f, 1.6f, 1.7f, 1.8f, 1.9f, 2};
    return hastes[std::clamp<int64_t>(rollNumber, 1, std::size(hastes)) - 1];
}

Task<> SugorokuBoardWorldManager::PlayEventMainTalkerEnteringAnimationAsync(Character talker, CancellationToken token) {
    if (!eventMainTalkerPinRenderer) {
        eventMainTalkerPinRenderer = Copy(characterPinRendererPrefab.Get(), &othersPinParent->Owner());
        eventMainTalkerPinRenderer->StepOnRoad();
    }
    eventMainTalkerPinRenderer->Owner().SetActive(false);
    co_await eventMainTalkerPinRenderer->SetDataAsync(talker, token);
    if (mapVisual) mapVisual->SetVisitor(talker->ParentMId());
    co_await WalkTalkerAsync(true, token);
    talkDarkness = DarkenBoardWorld();
}

Task<> SugorokuBoardWorldManager::PlayEventMainTalkerExitingAnimationAsync(bool withTalkerMoveAnimation,
                                                                           CancellationToken token) {
    talkDarkness.Release();
    if (eventMainTalkerPinRenderer && withTalkerMoveAnimation) co_await WalkTalkerAsync(false, token);
    if (eventMainTalkerPinRenderer) Destroy(&eventMainTalkerPinRenderer->Owner());
    eventMainTalkerPinRenderer = {};
    if (mapVisual) mapVisual->SetVisitor(0);
}

// Lets a character walk to the trainee or away from him. He walks over the next spaces, as far as they are visible, and
// not over more than a maximum.
Task<> SugorokuBoardWorldManager::WalkTalkerAsync(bool comesToTrainee, CancellationToken token) {
    constexpr int64_t farthest = 9;
    constexpr float haste = 3;
    Piece at = GetNextGoalPieceData(rolledInThisTurn);
    List<Piece> way = latestMapData->GetForwardPieceDataList(at, farthest);
    auto hidden =
        std::find_if(way.begin(), way.end(), [this](const Piece& piece) { return !FindRenderer(piece)->IsVisible(); });
    if (hidden != way.end()) way.erase(hidden + 1, way.end());
    if (way.IsEmpty()) co_return;
    if (comesToTrainee) std::reverse(way.begin(), way.end());
    List<Vector3> places = PlacesOf(way);
    SugorokuBoardCharacterPinRenderer& talker = *eventMainTalkerPinRenderer;
    talker.GetTransform().SetPosition(places.First());
    talker.Owner().SetActive(true);
    if (comesToTrainee) Detach(talker.FadeInAsync(talker.DestroyToken()));
    places.RemoveAt(0);
    float speed = Speed();
    SetPinsAnimationTimeScale(speed);
    Vector3 end = places.IsEmpty() ? talker.GetTransform().Position() : places.Last();
    co_await talker.MoveAsync(std::move(places), speed * haste, token);
    if (eventMainTalkerPinRenderer) talker.LookAt(currentPointPinRenderer->GetTransform().Position());
    currentPointPinRenderer->LookAt(end);
}

}  // namespace engine_core::pages
