#include "engine_core/pages/title/op_movie_ui.h"

#include "platform/objects/component_class.h"
#include "platform/objects/scene_object.h"

namespace engine_core::pages {

COMPONENT(OpMovieUI, opMovieController, skipButton)

Task<> WaitForEnd(Link<MoviePlayer> player, std::function<bool()> isWanted, CancellationToken token) {
    // The movie only starts in the next frame.
    co_await WaitUntil([&] { return !player || !isWanted() || player->Status() >= MovieStatus::Playing; }, token);
    co_await WaitWhile([&] { return player && isWanted() && player->Status() == MovieStatus::Playing; }, token);
}

void OpMovieUI::OnCreated() {
    skipButton->OnClick().Subscribe(*this, [this](Unit) { Skip(); });
}

Task<bool> OpMovieUI::PrepareAsync(CancellationToken token) {
    return opMovieController->PrepareAsync(opMovieController->GetMovie(), std::move(token), true);
}

Task<> OpMovieUI::PlayAsync(CancellationToken token) {
    isPlayingMovie = opMovieController->Status() == MovieStatus::ReadyToShow || co_await PrepareAsync(token);
    if (isPlayingMovie) {
        opMovieController->Play();
        co_await WaitForEnd(opMovieController, [this] { return isPlayingMovie; }, token);
    }
    Close();
}

void OpMovieUI::Skip() {
    if (std::exchange(isPlayingMovie, false) && opMovieController) opMovieController->Stop();
}

void OpMovieUI::Close() {
    Skip();
    Owner().SetActive(false);
}

}  // namespace engine_core::pages
