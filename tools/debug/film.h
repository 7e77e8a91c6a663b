#pragma once

#include "platform/movie/movie_player.h"

namespace tools::debug {

using namespace platform;

// A film within a window of the menu, with what one needs to look at it closely.
class Film : public Object {
public:
    Film();
    ~Film() override;

    // All of the catalogs, by their addresses.
    static List<std::string> Names();

    // Shows that frame, or plays from the beginning. The film before goes at once; one that can't be had is an error.
    // A shorter one shows its last frame.
    Task<> Load(std::string name, CancellationToken token, Optional<int32_t> still = {});
    void Clear();
    // The controls, and the picture in what is left of the window.
    void Draw();

    bool IsLoaded() const { return bool(player->GetMovie()); }

private:
    void ShowStill(int32_t frame);

    Ref<MoviePlayer> player;
    bool isLooping = true;
    bool isPaused = false;
};

}  // namespace tools::debug
