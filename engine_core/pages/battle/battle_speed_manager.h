#pragma once

#include <array>

#include "platform/animation/tween.h"
#include "platform/objects/component.h"
#include "platform/streams/stream.h"
#include "platform/tasks/scoped_hold.h"

namespace engine_core::pages {

// The pace of a battle in which the player chooses one of three speeds. It is off until somebody switches it on; then
// all tweens go by it. Soccer matches have a `BattleConductor` instead.
class BattleSpeedManager : public Component {
public:
    static constexpr std::array BattleSpeedRates = {1.5f, 2.0f, 4.0f};
    static constexpr float InGameVersusGuildBattleSpeed = 1.5f;

    // The manager of the scene; null without one.
    static Ref<BattleSpeedManager> Instance() { return registered; }

    int32_t CurrentSpeedRateIndex() const { return speedRateIndex; }
    // The present speed; 0 while the battle is paused.
    float CurrentSpeedRate() const;
    // Comes with the first frame, too.
    Stream<Unit> OnSpeedRateChanged() const { return speedRateChanged; }
    // An index without a speed changes nothing.
    void SetSpeedRateByIndex(int32_t index, bool forceNotify);

    void ActivateSpeed();
    void DeactivateSpeed();
    void Pause() { SetPaused(true); }
    void Resume() { SetPaused(false); }
    // Between clubs all users see the same speed. Waits still follow the chosen rate.
    void SetSpeedForInGameVersusGuildBattle();
    // Tweens go at their own speed until something changes.
    void ResetTimeScale() const;

    // Waits in the battle's own time, which stands still while it is paused.
    Task<> DelayAsync(int32_t milliseconds, CancellationToken token) const;

protected:
    void OnCreated() override { registered = this; }
    void OnFirstFrame() override { SetSpeedRateByIndex(0, true); }
    void OnDestroyed() override { speedControl.Release(); }

private:
    float ChosenRate() const { return BattleSpeedRates[static_cast<size_t>(speedRateIndex)]; }
    void SetPaused(bool value);
    void SetTimeScale() const;

    static inline Link<BattleSpeedManager> registered;

    int32_t speedRateIndex = 0;
    bool isPaused = false;
    bool isBetweenGuilds = false;
    Subject<> speedRateChanged;
    // However it ends, tweens get their own speed back.
    Holds speedControls{[](bool isOn) {
        if (!isOn) Tween::SetTimeScale(1);
    }};
    ScopedHold speedControl;
};

}  // namespace engine_core::pages
