#pragma once

#include "platform/loop/frame_loop.h"
#include "platform/movie/movie.h"
#include "platform/objects/component.h"
#include "platform/render/texture.h"

namespace platform {

// In the order in which a movie passes through them.
ENUM(MovieStatus, Stopped, Preparing, Ready, ReadyToShow, Playing, Ended, Stopping)

// Plays a movie, in real time and also while its object is inactive. What is asked for happens in the update step of
// the next frame.
//
// A missing movie is logged as an error and then behaves like one with a single transparent frame.
class MoviePlayer final : public Component {
public:
    MovieStatus Status() const { return status; }

    // Takes the place of an earlier one with the next `Prepare` or `Play`.
    void SetMovie(Ref<Movie> value) { movie = std::move(value); }
    const Ref<Movie>& GetMovie() const { return movie; }

    // To ready; with `withPicture` to ready to show, with the first frame visible.
    void Prepare(bool withPicture = false);
    // Prepares first if that hasn't been done.
    void Play();
    // With the last frame that was shown gone.
    void Stop();
    // Where it goes on from, or begins.
    void Seek(int32_t frame);

    void SetLoop(bool value) { loop = value; }
    void SetSpeed(float value);
    // How many frames it may leave out at a time to keep its time; it falls behind where that isn't enough. None: any.
    void SetDroppableFrames(Optional<int32_t> count) { droppableFrames = count; }

    int32_t FrameNumber() const { return frame; }
    int32_t FrameCount() const { return shown.get() ? shown->FrameCount() : 0; }
    float FrameRate() const { return shown.get() ? shown->FrameRate() : 0; }
    // In this frame.
    bool HasDrawnNewFrame() const { return drawnIn == Clock::FrameCount(); }

    // What is visible now, painted for an area of this shape; none while nothing is.
    Ref<Texture> Picture(Vector2 area);
    const std::string& Caption() const;

protected:
    void OnFirstFrame() override;
    void OnDestroyed() override { steps.Stop(); }

private:
    struct Steps final : PollNode {
        explicit Steps(MoviePlayer& player) : player(player) {}
        void Poll() override { player.Step(); }
        MoviePlayer& player;
    };
    void Step();
    void Load();
    void Advance(double seconds);
    void ShowFrame(int32_t number);
    void Ask(MovieStatus goal);

    Ref<Movie> movie;
    bool loop = false;
    bool playsAtStart = false;
    float speed = 1;
    Optional<int32_t> droppableFrames;

    MovieStatus status = MovieStatus::Stopped;
    MovieStatus wanted = MovieStatus::Stopped;
    Ref<Movie> shown;  // the one that was prepared
    int32_t startFrame = 0;
    int32_t frame = 0;
    double timeInFrame = 0;
    bool isVisible = false;
    int64_t drawnIn = -1;
    Ref<Texture> picture;
    int32_t paintedFrame = -1;
    Steps steps{*this};
};

}  // namespace platform
