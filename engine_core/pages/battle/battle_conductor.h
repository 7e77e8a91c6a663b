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

    // Until the hold is given back. Then all that the scene has begun is over, and nobody speaks any more.
    ScopedHold BeginScene(Pace pace, const CancellationToken& token);
    CancellationToken SceneToken() const { return scene.Token(); }
    // Its moves have ended: nobody begins to speak any more, and those who do may finish.
    Task<> FinishScene();

    // Pictures come before words. The scene stands still from now on until this one has been seen.
    Task<> Show(Act picture);
    // Of several that wait to speak only the last one does: it tells how it came out.
    void Say(Act words);
    // The scene stands still until it is said.
    void SayFirst(Act words);
    // A line ends its turn with its voice, or once it could be read if nothing is heard. Until then it stays in any
    // case; only then is it put away.
    Task<> Speak(Task<bool> voice, std::function<void()> putAway, CancellationToken token);
    // In a match that plays faster nobody speaks, and no faces flash by.
    bool CanBeFollowed() const { return SpeedOfMatch() <= 2; }

    // While the player is asked something, everything stands still.
    ScopedHold Pause() const { return questions.Take(); }
    Task<> UntilAnswered(CancellationToken token);
    // Of what is shown over a scene, and of the scene itself.
    float Speed() const { return questions.AreAny() ? 0 : SpeedOfMatch(); }
    float SpeedOfMoves() const { return pictures.AreAny() || announcements.AreAny() ? 0 : Speed(); }
    // At the match's speed: so many seconds, or a state to its end.
    Task<> Pass(float seconds, CancellationToken token);
    Task<> Play(Ref<Animator> animator, std::string state, CancellationToken token);
    // After that has changed.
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
    Holds announcements;  // that the scene waits for
    Holds lines;  // that can still be read
    Holds questions;
    Pace pace = Pace::OfMatch;
    RenewableSource scene;
    RenewableSource waitingWords;
};

}  // namespace engine_core::pages
