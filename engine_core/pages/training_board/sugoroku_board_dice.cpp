// The dice on the board, from the kick to the result.

#include <numeric>

#include "engine_core/pages/training_board/sugoroku_board_character_pin_renderer.h"
#include "engine_core/pages/training_board/sugoroku_board_dice_animator.h"
#include "engine_core/pages/training_board/sugoroku_board_world_manager.h"
#include "engine_core/utilities/async_task_utility.h"
#include "platform/animation/curve.h"
#include "platform/loop/frame_loop.h"
#include "platform/tasks/combine.h"

namespace engine_core::pages {

using skeletons::CharacterDirection;

namespace {

// The time from the beginning of the kick until the foot hits the dice.
constexpr float KickSeconds = 0.46666667f;
constexpr Vector2 FromHead = {1.5f, 0.5f};
// The dice land this many pieces beyond the goal, and this high above it.
constexpr int64_t BeyondGoal = 2;
constexpr float LandingHeight = 0.3f;
// The flight of the dice takes this fraction of the run's time.
constexpr float FlightShare = 0.8f;

// Values for one, two and three dice. If there are more, they are shown like three.
constexpr float GroupOffsets[] = {0, -0.4f, -0.7f};
constexpr float GroupScales[] = {0.75f, 0.6f, 0.5f};
constexpr float PeakHeights[] = {2.4f, 2.9f, 2.1f};

// The height during the flight, as a fraction: an arc and two bounces.
const Curve& Flight() {
    static const Curve curve = {{{0, 0, 0, 6.667f},
                                 {0.6f, 0, -6.667f, 5.455f},
                                 {0.82f, 0, -5.455f, 3.333f},
                                 {0.94f, 0, -3.333f, 0},
                                 {1, 0, 0, 0}}};
    return curve;
}

template <size_t N>
float For(const float (&values)[N], int64_t index) {
    return values[static_cast<size_t>(std::clamp<int64_t>(index, 0, N - 1))];
}

Task<> Fly(Ref<Transform> die, Vector3 way, float height, float seconds, CancellationToken token) {
    Vector3 start = die->Position();
    float last = 0, lastSlope = 0;
    for (float passed = 0; passed < seconds;) {
        co_await NextFrame(token);
        passed += static_cast<float>(Clock::DeltaTime());
        float share = std::min(passed / seconds, 1.0f), up = Flight().At(share), slope = up - last;
        die->SetPosition(start + way * std::min(share / 0.9f, 1.0f) + Vector3(0, height * up));
        if (slope > 0 && lastSlope < 0) SugorokuBoardWorldManager::VibrateOnBoard(TrainingDiceHapticType::DiceBound);
        last = up;
        lastSlope = slope;
    }
}

}  // namespace

Task<> SugorokuBoardWorldManager::PlayShowDiceAnimationAsync(int64_t diceCount, CancellationToken token) {
    skeletons::ICharacter& trainee = currentPointPinRenderer->Character();
    CharacterDirection direction = trainee.CurrentDirection();
    bool isRight = direction == CharacterDirection::Right || direction == CharacterDirection::Up;
    bool isAbove = direction == CharacterDirection::Left || direction == CharacterDirection::Up;
    Vector3 head = trainee.HeadPosition();
    Vector3 place =
        head + Vector3(isRight ? FromHead.x : -FromHead.x, FromHead.y + (isAbove ? FromHead.y : -FromHead.y));
    shownDice = static_cast<int32_t>(std::clamp<int64_t>(diceCount, 1, dice.Count()));
    List<Task<>> opened;
    for (int32_t i = 0; i < dice.Count(); ++i) {
        Transform& carrier = dice[i]->Carrier();
        carrier.Owner().SetActive(i < shownDice);
        if (i >= shownDice) continue;
        float scale = For(GroupScales, shownDice - 1),
              side = For(GroupOffsets, shownDice - 1) + 0.9f * static_cast<float>(i);
        carrier.SetPosition(place + Vector3(side * scale, 0));
        carrier.SetLocalScale({scale, scale, 1});
        opened.Add(dice[i]->PlayOpenAsync(Speed(), token));
    }
    return WhenAll(std::move(opened));
}

Task<> SugorokuBoardWorldManager::PlayCharaShootAnimationAsync(CancellationToken token) {
    return currentPointPinRenderer->PlayAnimationAsync(skeletons::SkeletonCharacterAnimationType::sugoroku_shoot,
                                                       Speed(), std::move(token));
}

Task<> SugorokuBoardWorldManager::WaitCharaShootTimingAsync(CancellationToken token) {
    co_await utilities::AsyncTaskUtility::DelaySeconds(KickSeconds, Speed(), token);
    VibrateOnBoard(TrainingDiceHapticType::DiceKickHit);
}

Task<> SugorokuBoardWorldManager::PlayDiceRollOnlyAnimationAsync(List<int64_t> rollNumbers, float duration,
                                                                 CancellationToken token) {
    int64_t total = std::accumulate(rollNumbers.begin(), rollNumbers.end(), int64_t{0});
    Piece landing = GetNextGoalPieceData(total + BeyondGoal);
    if (!landing || shownDice == 0) co_return;
    float speed = Speed();
    SetPinsAnimationTimeScale(speed);
    Vector3 way = PlacesOf({landing}).First() + Vector3(0, LandingHeight) - dice.First()->Carrier().Position();
    List<Task<>> flights;
    for (int32_t i = 0; i < shownDice; ++i) {
        dice[i]->Roll(speed);
        flights.Add(Fly(&dice[i]->Carrier(), way, For(PeakHeights, i), duration * FlightShare / HasteOf(total), token));
    }
    co_await WhenAll(std::move(flights));
}

Task<> SugorokuBoardWorldManager::PlayDiceResultOnlyAnimationAsync(List<int64_t> rollNumbers, CancellationToken token) {
    List<Task<>> stops;
    for (int32_t i = 0; i < std::min<int64_t>(shownDice, rollNumbers.Count()); ++i) {
        stops.Add(dice[i]->PlayStopAsync(rollNumbers[i], Speed(), token));
    }
    VibrateOnBoard(TrainingDiceHapticType::DiceRollDecide);
    return WhenAll(std::move(stops));
}

Task<> SugorokuBoardWorldManager::PlayHideDiceAnimationAsync(CancellationToken token) {
    List<Task<>> closed;
    int32_t count = std::exchange(shownDice, 0);
    for (int32_t i = 0; i < count; ++i) closed.Add(dice[i]->PlayCloseAsync(Speed(), token));
    co_await WhenAll(std::move(closed));
    for (int32_t i = 0; i < count; ++i) dice[i]->Carrier().Owner().SetActive(false);
}

}  // namespace engine_core::pages
