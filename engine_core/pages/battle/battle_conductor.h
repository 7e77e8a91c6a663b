#pragma once

#include <functional>

#include "platform/animation/animator.h"
#include "platform/tasks/cancellation.h"
#include "platform/tasks/scoped_hold.h"
#include "platform/tasks/task.h"

namespace engine_core::pages {

// Lets a match tell its story in the right order. Over the moves of a scene it wants to show faces and films, its
// players shout, and the commentator has a word for everything: here each waits for its turn.
//
//     conductor.Say([commentary, comment](CancellationToken token) { return commentary->SayAsync(comment, token); });
//
// Whatever a scene begins gets the scene's token, and ends at once when the match is skipped or left.
class BattleConductor : public Object {
public:
    using Act = std::function<Task<>(CancellationToken)>;
    enum class Pace { OfMatch, OfAbility };  // abilities take their time, however fast the match is

    // Begins a scene. When the hold is given back, everything that the scene has begun ends, and nobody speaks any
    // more.
    ScopedHold BeginScene(Pace pace, const CancellationToken& token);
    CancellationToken SceneToken() const { return scene.Token(); }
    // Call this when the scene's movements have ended: nobody begins to speak any more, and those who are speaking may
    // finish.
    Task<> FinishScene();

    // Pictures come before words. The scene stands still from now on until this one has been seen.
    Task<> Show(Act picture);
    // If several wait to speak, only the last one does: it tells how the scene ended.
    void Say(Act words);
    // The scene stands still until it is said.
    void SayFirst(Act words);
    // A line ends its turn with its voice, or once it could be read if nothing is heard. Until then it stays in any
    // case; only then is it put away.
    Task<> Speak(Task<bool> voice, std::function<void()> putAway, CancellationToken token);
    // Above this speed nobody speaks, and no faces are shown.
    bool CanBeFollowed() const { return SpeedOfMatch() <= 2; }

    // Hold this while the player is asked something: everything stands still.
    ScopedHold Pause() const { return questions.Take(); }
    Task<> UntilAnswered(CancellationToken token);
    // The speed of what is shown over a scene, and below that of the scene's own movements.
    float Speed() const { return questions.AreAny() ? 0 : SpeedOfMatch(); }
    float SpeedOfMoves() const { return pictures.AreAny() || announcements.AreAny() ? 0 : Speed(); }
    // Wait at the match's speed: for some seconds, or until a state of an animator has ended.
    Task<> Pass(float seconds, CancellationToken token);
    Task<> Play(Ref<Animator> animator, std::string state, CancellationToken token);
    // Call this when the match's speed has changed.
    void TuneVoices() const;

private:
    float SpeedOfMatch() const;
    void Silence();
    Task<> SayInTurn(Act words, ScopedHold announcement);
    Task<> KeepLine(Task<bool> voice, std::function<void()> putAway, CancellationToken token);

    Holds scenes{[this](bool isPlaying) {
        if (!isPlaying) Silence();
    }};
    Holds turn;
    Holds pictures;  // seen or waiting
    Holds announcements;  // words for which the scene waits
    Holds lines;  // lines that can still be read
    Holds questions;
    Pace pace = Pace::OfMatch;
    RenewableSource scene;
    RenewableSource waitingWords;
};

}  // namespace engine_core::pages
