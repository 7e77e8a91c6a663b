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

    // Plays from the beginning. The film before goes at once; one that can't be had is an error.
    Task<> Load(std::string name, CancellationToken token);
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
