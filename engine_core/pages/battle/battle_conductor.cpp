/*
 * Puts a battle's pictures and words in order. Show and SayInTurn wait until the turn is free and
 * no question is open, then hold the turn while they run; words also wait for pictures, so
 * pictures go first. BeginScene comes before them, since it renews the scene's token under which
 * both run. FinishScene lets running acts end, while Silence cancels the scene and stops the
 * voices.
 */
#include "engine_core/pages/battle/battle_conductor.h"

#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/sounds/voice_manager.h"
#include "platform/loop/frame_loop.h"
#include "platform/tasks/waits.h"

namespace engine_core::pages {

using in_games::BattleDataMediator;

ScopedHold BattleConductor::BeginScene(Pace newPace, const CancellationToken& token) {
    // TuneVoices reads pace through SpeedOfMatch, so the new pace has to be set first.
    pace = newPace;
    scene.Renew(token);
    TuneVoices();
    return scenes.Take();
}

void BattleConductor::Silence() {
    waitingWords.Cancel();
    scene.Cancel();
    if (sounds::VoiceManager::ExistsInstance()) sounds::VoiceManager::Instance()->StopAll();
}

Task<> BattleConductor::FinishScene() {
    // Words still waiting for their turn are dropped; those already under way hold the turn and
    // are waited for.
    waitingWords.Cancel();
    co_await WaitWhile([this] { return turn.AreAny() || pictures.AreAny() || lines.AreAny(); }, SceneToken());
}

Task<> BattleConductor::Show(Act picture) {
    CancellationToken token = SceneToken();
    // Taken before the wait, so words that are already waiting see this picture and let it go
    // first.
    ScopedHold shown = pictures.Take();
    co_await WaitWhile([this] { return turn.AreAny() || questions.AreAny(); }, token);
    ScopedHold mine = turn.Take();
    co_await picture(token);
}

void BattleConductor::Say(Act words) {
    Detach(SayInTurn(std::move(words), {}));
}
void BattleConductor::SayFirst(Act words) {
    Detach(SayInTurn(std::move(words), announcements.Take()));
}

// The unnamed hold lives in the coroutine's frame, so an announcement from SayFirst counts both
// while it waits and while it is spoken.
Task<> BattleConductor::SayInTurn(Act words, ScopedHold) {
    CancellationToken token = SceneToken(), wait = waitingWords.Renew(token);
    co_await WaitWhile([this] { return turn.AreAny() || pictures.AreAny() || questions.AreAny(); }, wait);
    // From now on these words can't be replaced by newer ones.
    waitingWords.End(wait);
    ScopedHold mine = turn.Take();
    co_await words(token);
}

Task<> BattleConductor::Speak(Task<bool> voice, std::function<void()> putAway, CancellationToken token) {
    Task<> line = KeepLine(voice, std::move(putAway), token);
    bool isHeard = co_await voice;
    if (!isHeard) co_await line;
}

Task<> BattleConductor::KeepLine(Task<bool> voice, std::function<void()> putAway, CancellationToken token) {
    constexpr float SecondsToRead = 1.5f;
    ScopedHold kept = lines.Take();
    co_await Pass(SecondsToRead, token);
    co_await voice;
    putAway();
}

Task<> BattleConductor::UntilAnswered(CancellationToken token) {
    if (questions.AreAny()) co_await WaitWhile([this] { return questions.AreAny(); }, token);
}

Task<> BattleConductor::Pass(float seconds, CancellationToken token) {
    co_await WaitUntil(
        [this, seconds]() mutable {
            // With 1.5 seconds left, frames of 0.25 s at speed 2 take off 0.5 each, so the wait
            // lasts three frames. Speed is read on each check, so a change takes effect midway.
            seconds -= static_cast<float>(Clock::DeltaTime()) * Speed();
            return seconds <= 0;
        },
        token);
}

Task<> BattleConductor::Play(Ref<Animator> animator, std::string state, CancellationToken token) {
    animator->speed = Speed();
    animator->Play(state);
    co_await WaitUntil(
        [&] {
            animator->speed = Speed();
            return animator->CurrentState().normalizedTime >= 1;
        },
        token);
}

float BattleConductor::SpeedOfMatch() const {
    const BattleDataMediator& data = BattleDataMediator::Instance();
    // A PlaySpeed of 2 with the digest flag set gives 16; an ability scene ignores both and gives
    // 1.
    return pace == Pace::OfAbility ? 1 : data.PlaySpeed() * (data.isSpeedUpPlayerDigest ? 8 : 1);
}

void BattleConductor::TuneVoices() const {
    sounds::VoiceManager::Instance()->ChangeVoiceSpeed(SpeedOfMatch() > 1);
}

}  // namespace engine_core::pages
