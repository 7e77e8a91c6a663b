#include "platform/movie/movie_clip.h"

#include "platform/animation/timeline_director.h"
#include "platform/movie/movie_player.h"
#include "platform/objects/component_class.h"

namespace platform {

COMPONENT(MovieClip, movie, freezes)

namespace {

class MoviePlay final : public TimelineBehaviour {
public:
    explicit MoviePlay(Ref<MovieClip> clip) : clip(std::move(clip)) {}

private:
    void OnPlay() override {
        player = Target<MoviePlayer>();
        if (!player || std::exchange(isUnderWay, true)) return;
        player->SetMovie(clip->movie);
        player->Seek(Frame());
        player->Play();
    }
    // The movie follows the director's time, also when the director jumps, freezes or pauses.
    void OnFrame() override {
        if (!player) return;
        if (Director().IsAfterJump()) {
            player->Seek(Frame());
            player->Play();
        }
        float pace = clip->freezes ? std::max(0.0f, Director().Speed()) : 1;
        player->SetSpeed(pace * static_cast<float>(Speed()));
    }
    void OnPause() override {
        if (!player) return;
        player->SetSpeed(0);
        if (Weight() > 0) return;
        isUnderWay = false;
        player->SetSpeed(1);
        player->Stop();
    }

    int32_t Frame() const {
        return clip->movie ? static_cast<int32_t>(Time() * Speed() * clip->movie->FrameRate()) : 0;
    }

    Ref<MovieClip> clip;
    Link<MoviePlayer> player;
    bool isUnderWay = false;
};

}  // namespace

Ref<TimelineBehaviour> MovieClip::CreateBehaviour() {
    return New<MoviePlay>(this);
}

}  // namespace platform
