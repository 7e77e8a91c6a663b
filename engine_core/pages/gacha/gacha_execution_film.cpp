#include "engine_core/pages/gacha/gacha_execution_film.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "platform/objects/component_class.h"
#include "platform/objects/methods.h"

namespace engine_core::pages {

COMPONENT(GachaExecutionFilm, runner)
METHODS(GachaExecutionFilm, Act)

Task<> GachaExecutionFilm::LoadAsync(common_data::GachaMovie movie, CancellationToken token) {
    auto addressOf = [&](int64_t cut) {
        return addressables::AddressableAddressGetter::GetGachaExecutionMovieAddress(cut, movie.cuts[cut]);
    };
    Task<> first = LoadMovieAsync("track0", addressOf(0), token);
    co_await LoadMovieAsync("track1", addressOf(1), token);
    co_await first;
}

void GachaExecutionFilm::Act(std::string animation, bool isLoop) {
    if (SkeletonTracks* tracks = runner->Tracks()) tracks->Set(0, animation, isLoop);
}

}  // namespace engine_core::pages
