#include "engine_core/pages/battle/stage/in_game_cut_scene_movie_controller.h"

#include "platform/objects/component_class.h"
#include "platform/tasks/waits.h"

namespace engine_core::pages {

COMPONENT(InGameCutSceneMovieController, playableDirector, moviePlayer, movieAsset)

void InGameCutSceneMovieController::SetLoadCallbacks(std::function<void()> preLoad, std::function<void()> loaded,
                                                     float speed) {
    onPreLoad = std::move(preLoad);
    onLoaded = std::move(loaded);
    playSpeed = speed;
}

Task<> InGameCutSceneMovieController::PlayAsync(CancellationToken token) {
    constexpr int32_t droppableFrames = 10;
    co_await WaitUntil([this] { return onPreLoad && onLoaded; }, token);
    onPreLoad();
    playableDirector->SetSpeed(0);
    moviePlayer->SetSpeed(playSpeed);
    moviePlayer->SetLoop(false);
    moviePlayer->SetDroppableFrames(droppableFrames);
    moviePlayer->SetMovie(movieAsset);
    moviePlayer->Prepare();
    co_await WaitUntil([this] { return moviePlayer->Status() == MovieStatus::Ready; }, token);
    moviePlayer->Play();
    co_await WaitUntil(
        [this] { return moviePlayer->Status() == MovieStatus::Playing && moviePlayer->HasDrawnNewFrame(); }, token);
    onLoaded();
}

}  // namespace engine_core::pages
