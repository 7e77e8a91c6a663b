// How people move on the board.

#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/pages/training_board/sugoroku_board_camera_pin_renderer.h"
#include "engine_core/pages/training_board/sugoroku_board_character_pin_renderer.h"
#include "engine_core/pages/training_board/sugoroku_board_piece_renderer.h"
#include "engine_core/pages/training_board/sugoroku_board_world_camera_controller.h"
#include "engine_core/pages/training_board/sugoroku_board_world_manager.h"
#include "platform/tasks/combine.h"

namespace engine_core::pages {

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
    List<Task<>> rings;
    co_await currentPointPinRenderer->MoveAsync(
        PlacesOf(way), speed, token,
        {.begins =
             [&](int32_t step) {
                 if (way[step]->ExistsCheckPoint() && onCheckPoint) rings.Add(onCheckPoint(token));
             },
         .goesOn = [&](int32_t step,
                       float share) { cameraPointPinRenderer->FollowAt(static_cast<float>(step) + share); }});
    co_await WhenAllEnded(std::move(rings));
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

Task<> SugorokuBoardWorldManager::PlayCurrentPointPinAnimationAsync(common_data::TrainingEventType,
                                                                    CancellationToken token) {
    return PlayCurrentPointPinHappyAsync(std::move(token));
}

void SugorokuBoardWorldManager::ResetPinsAnimationTimeScale() {
    SetPinsAnimationTimeScale(1);
}

void SugorokuBoardWorldManager::SetPinsAnimationTimeScale(float timeScale) {
    for (const auto& pin : {currentPointPinRenderer, eventMainTalkerPinRenderer}) {
        if (pin) pin->SetAnimationTimeScale(timeScale);
    }
}

Task<> SugorokuBoardWorldManager::PlayEventMainTalkerEnteringAnimationAsync(Character, CancellationToken) {
    co_return;
}

Task<> SugorokuBoardWorldManager::PlayEventMainTalkerExitingAnimationAsync(bool, CancellationToken) {
    co_return;
}

}  // namespace engine_core::pages
