#pragma once

#include <functional>

#include "platform/animation/animator.h"
#include "platform/tasks/cancellation.h"
#include "platform/tasks/scoped_hold.h"
#include "platform/tasks/task.h"

namespace engine_core::pages {

// Controls the order in which a match is presented. While a scene is playing, faces and films can appear, players
// shout, and the commentator speaks. Each of them has to wait for its turn:
//
//     conductor.Say([commentary, comment](CancellationToken token) { return commentary->SayAsync(comment, token); });
//
// Everything that belongs to a scene gets the scene's token, and ends at once when the match is skipped or left.
class BattleConductor : public Object {
public:
    using Act = std::function<Task<>(CancellationToken)>;
    enum class Pace { OfMatch, OfAbility };  // abilities are shown at normal speed, however fast the match is

    // Begins a scene. When the result is released, everything that belongs to the scene ends.
    ScopedHold BeginScene(Pace pace, const CancellationToken& token);
    CancellationToken SceneToken() const { return scene.Token(); }
    // Call this when the movements of the scene have ended. Nobody begins to speak after that, but those who are
    // speaking may finish.
    Task<> FinishScene();

    // Shows a picture or film before any words. The scene stands still until it has been seen.
    Task<> Show(Act picture);
    // Lets somebody speak. If several are waiting, only the last one speaks, because his words tell how the scene has
    // ended.
    void Say(Act words);
    // The same, but the scene stands still until the words have been spoken.
    void SayFirst(Act words);
    // Waits until the voice has ended. If it can't be heard, waits until the player could have read the text. Then
    // calls `putAway`, which hides it.
    Task<> Speak(Task<bool> voice, std::function<void()> putAway, CancellationToken token);
    // Whether the match is slow enough for words and faces. At higher speeds they are left out.
    bool CanBeFollowed() const { return SpeedOfMatch() <= 2; }

    // Everything stands still as long as the result is held. Use it while the player is asked something.
    ScopedHold Pause() const { return questions.Take(); }
    Task<> UntilAnswered(CancellationToken token);
    // The speed of whatever is shown over a scene, and then that of the scene's own movements.
    float Speed() const { return questions.AreAny() ? 0 : SpeedOfMatch(); }
    float SpeedOfMoves() const { return pictures.AreAny() || announcements.AreAny() ? 0 : Speed(); }
    // These functions wait at the speed of the match: for some seconds, or until a state of an animator has ended.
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
    Holds pictures;  // those that are shown or waiting
    Holds announcements;  // words for which the scene waits
    Holds lines;  // lines that are still visible
    Holds questions;
    Pace pace = Pace::OfMatch;
    RenewableSource scene;
    RenewableSource waitingWords;
};

}  // namespace engine_core::pages
