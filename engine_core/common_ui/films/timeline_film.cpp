/*
 * Plays a timeline that can stop at marks and wait for a touch. LoadMovieAsync puts a movie into a
 * track before the start, and PlayAsync waits for the end. GoOn leaves a mark, jumps to the next
 * one, or cuts the film short if none is left.
 */
#include "engine_core/common_ui/films/timeline_film.h"

#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "engine_core/sounds/sound_managers.h"
#include "platform/movie/movie_clip.h"
#include "platform/movie/movie_player.h"
#include "platform/objects/component_class.h"
#include "platform/objects/methods.h"
#include "platform/objects/shown_while_held.h"
#include "platform/tasks/scoped_hold.h"
#include "platform/tasks/waits.h"

namespace engine_core::common_ui {

COMPONENT(TimelineFilm, root, director)
METHODS(TimelineFilm, StopAtMark)

Task<> TimelineFilm::IntroduceAsync(CancellationToken) {
    co_return;
}

Task<> TimelineFilm::LoadMovieAsync(std::string track, std::string address, CancellationToken token) {
    Ref<TimelineTrack> found = director->GetTimeline() ? director->GetTimeline()->FindTrack(track) : nullptr;
    // A film without this track, or with an empty one, is left as it is, and nothing is loaded.
    if (!found || found->Clips().IsEmpty()) co_return;
    Ref<MovieClip> clip = As<MovieClip>(found->Clips().First());
    if (!clip) co_return;
    Ref<MoviePlayer> player;
    for (const TimelineDirector::Output& output : director->Outputs()) {
        if (output.track != found) continue;
        if (Ref<SceneObject> screen = As<SceneObject>(output.target.Get())) player = screen->Get<MoviePlayer>();
    }
    auto& assets = addressables::TessaroAddressableManager::Instance();
    Ref<Movie> movie = co_await assets.LoadAssetAsync<Movie>(std::move(address), token);
    // If loading yields nothing, the clip gets an empty movie and doesn't keep the one it had.
    clip->movie = movie ? movie : Movie::Empty();
    // The player has the film's first picture when the clip begins, so that nothing shows through before it.
    if (player) co_await player->PrepareAsync(clip->movie, token);
}

Task<> TimelineFilm::PlayAsync(CancellationToken token) {
    AtEnd hidden = [this] {
        if (root) root->SetActive(false);
    };
    root->SetActive(true);
    isCutShort = false;
    leftMark = {};
    director->Play();
    // A film standing at a mark isn't over, even if its time has reached the duration: the touch
    // has to come first.
    co_await WaitUntil([this] { return !isAtMark && (isCutShort || director->Time() >= director->Duration()); },
                       std::move(token));
}

void TimelineFilm::SetAtMark(bool value) {
    if (std::exchange(isAtMark, value) == value) return;
    // A request to cut the film short doesn't outlast a mark, so the part after it still plays.
    isCutShort = false;
    director->SetSpeed(value ? 0 : 1);
}

void TimelineFilm::GoOn() {
    if (isAtMark) {
        leftMark = director->Time();
        return SetAtMark(false);
    }
    sounds::SfxManager::Instance()->StopAll();
    Ref<TimelineTrack> marks =
        director->GetTimeline() ? director->GetTimeline()->FindTrack("PauseSignalTrack") : nullptr;
    if (marks) {
        for (const Ref<TimelineMarker>& mark : marks->Markers()) {
            // With marks at 2 and 5, a touch at 3 jumps to 5. Right after leaving the mark at 2
            // the time is still 2, so only leftMark keeps the film from jumping back to it.
            if (mark->time < director->Time() || leftMark == mark->time) continue;
            return director->SetTime(mark->time);
        }
    }
    isCutShort = true;
}

}  // namespace engine_core::common_ui
