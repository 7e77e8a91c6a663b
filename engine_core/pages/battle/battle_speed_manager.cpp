/*
 * Keeps the speed of a battle and hands it to the tweens, but only while speedControl is held,
 * which is the case between ActivateSpeed and DeactivateSpeed. A change is stored first and
 * speedRateChanged is sent last, so listeners that ask for CurrentSpeedRate get the new value.
 * DelayAsync doesn't rely on the tweens' time scale and counts the time itself.
 */
#include "engine_core/pages/battle/battle_speed_manager.h"

#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"
#include "platform/tasks/waits.h"

namespace engine_core::pages {

COMPONENT(BattleSpeedManager)

float BattleSpeedManager::CurrentSpeedRate() const {
    // A pause goes before everything else, even when the speed isn't switched on.
    if (isPaused) return 0;
    if (!speedControl.IsHeld()) return 1;
    return isBetweenGuilds ? InGameVersusGuildBattleSpeed : ChosenRate();
}

void BattleSpeedManager::SetSpeedRateByIndex(int32_t index, bool forceNotify) {
    // ChosenRate reads the array without a check, so no other index may be stored.
    if (index < 0 || index >= static_cast<int32_t>(BattleSpeedRates.size())) return;
    bool isNew = std::exchange(speedRateIndex, index) != index;
    SetTimeScale();
    // The first frame chooses index 0, which is already set. Without forceNotify nothing would be
    // sent then.
    if (isNew || forceNotify) speedRateChanged.Send();
}

void BattleSpeedManager::ActivateSpeed() {
    if (speedControl.IsHeld()) return;
    speedControl = speedControls.Take();
    SetTimeScale();
    speedRateChanged.Send();
}

void BattleSpeedManager::DeactivateSpeed() {
    if (!speedControl.IsHeld()) return;
    // Releasing the last hold runs the callback of speedControls, which sets the tweens back to 1.
    // SetTimeScale would do nothing here, because the control is gone.
    speedControl.Release();
    speedRateChanged.Send();
}

void BattleSpeedManager::SetPaused(bool value) {
    if (std::exchange(isPaused, value) == value) return;
    SetTimeScale();
    speedRateChanged.Send();
}

void BattleSpeedManager::SetSpeedForInGameVersusGuildBattle() {
    isBetweenGuilds = true;
    SetTimeScale();
    speedRateChanged.Send();
}

void BattleSpeedManager::SetTimeScale() const {
    if (speedControl.IsHeld()) Tween::SetTimeScale(CurrentSpeedRate());
}

void BattleSpeedManager::ResetTimeScale() const {
    if (speedControl.IsHeld()) Tween::SetTimeScale(1);
}

// Counts down in seconds, frame by frame: 3000 ms at a rate of 2 are over after about 1.5 real
// seconds. Zero or less returns without waiting for a frame.
Task<> BattleSpeedManager::DelayAsync(int32_t milliseconds, CancellationToken token) const {
    double left = milliseconds / 1000.0;
    while (left > 0) {
        // The frame time is unscaled, so the rate is applied once, here. During a pause the loop
        // goes on and can still be cancelled, but nothing is subtracted.
        if (!isPaused) left -= Clock::UnscaledDeltaTime() * (speedControl.IsHeld() ? ChosenRate() : 1);
        co_await NextFrame(token);
    }
}

}  // namespace engine_core::pages
