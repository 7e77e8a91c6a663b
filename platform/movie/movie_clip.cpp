#include "platform/movie/movie_clip.h"

#include "platform/animation/timeline_director.h"
#include "platform/movie/movie_player.h"
#include "platform/objects/component_class.h"

namespace platform {

COMPONENT(MovieClip, movie)

namespace {

class MoviePlay final : public TimelineBehaviour {
public:
    explicit MoviePlay(Ref<MovieClip> clip) : clip(std::move(clip)) {}

private:
    void OnPlay() override {
        player = Target<MoviePlayer>();
        if (!player || std::exchange(isUnderWay, true)) return;
        player->SetMovie(clip->movie);
        player->Seek(0);
        player->Play();
    }
    // It keeps the time of the director, also when that is frozen or paused.
    void OnFrame() override {
        if (player) player->SetSpeed(std::max(0.0f, Director().Speed()) * static_cast<float>(Speed()));
    }
    void OnPause() override {
        if (!player) return;
        player->SetSpeed(0);
        if (Weight() > 0) return;
        isUnderWay = false;
        player->SetSpeed(1);
        player->Stop();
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
