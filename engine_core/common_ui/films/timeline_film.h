#pragma once

#include "engine_core/engine_core.h"
#include "platform/animation/timeline_director.h"
#include "platform/tasks/task.h"

namespace engine_core::common_ui {

// A film with whatever the game lays over it, as a template: a timeline that stops at each of its marks until the
// player touches the screen. The marks stand on its track "PauseSignalTrack" and call `StopAtMark`. The tracks "track0"
// and "track1" get their movies when the film is prepared.
class TimelineFilm : public Component {
public:
    // Contains everything that the film shows. It is active only while the film plays.
    Link<SceneObject> root;
    Link<TimelineDirector> director;

    // Plays what comes before the film. Touches don't count yet.
    virtual Task<> IntroduceAsync(CancellationToken token);
    // Ends when the film does, or when a touch has ended it.
    Task<> PlayAsync(CancellationToken token);
    // Called for a touch. From a mark the film goes on; otherwise it jumps to the next mark, and after the last one it
    // ends.
    virtual void GoOn();

protected:
    void OnCreated() override { root->SetActive(false); }
    // If the movie is missing, its part of the film stays dark.
    Task<> LoadMovieAsync(std::string track, std::string address, CancellationToken token);
    bool WaitsForTouch() const { return isAtMark || director->Time() >= director->Duration(); }

private:
    void StopAtMark() { SetAtMark(true); }
    void SetAtMark(bool value);

    bool isAtMark = false;
    bool isCutShort = false;
    Optional<double> leftMark;  // the time of the last mark that a touch has left: a second touch doesn't return to it
};

}  // namespace engine_core::common_ui
