#pragma once

#include <gmock/gmock.h>

#include <thread>

#include "app/tour/tour.h"
#include "engine_core/adv/tessaro_adv_manager.h"
#include "engine_core/apps/app_environment.h"
#include "engine_core/apps/app_error_handler.h"
#include "engine_core/apps/app_manager.h"
#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/images/cancellable_image_base.h"
#include "engine_core/in_games/battle/battle_base.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/pages/training/training_section_goal_ui.h"
#include "engine_core/save_data/local_save_manager.h"
#include "framework/api/api_manager.h"
#include "framework/scene/orn_scene_manager.h"
#include "platform/device/device.h"
#include "platform/render/screen.h"
#include "platform/tasks/thread_pool.h"
#include "platform/text/string_tables.h"
#include "platform/ui/button.h"
#include "platform/ui/pointers.h"
#include "sandbox/server.h"
#include "sandbox/static_files.h"
#include "tests/support/own_folders.h"

namespace app {

using namespace engine_core;
using Save = save_data::LocalSaveManager;

// The whole game with a server on this machine, but without a window. Each frame takes a millisecond of real time, and
// much more of the game's time.
class PlayedGame : public testing::Test {
protected:
    explicit PlayedGame(const sandbox::ServerOptions& options = {}) : server(options) {
        Device::SetScreen({1080, 1920});
        // The machine may be busy with other work.
        tour->patience = 240;
        apps::AppEnvironment::UseServer(server.Address());
        // The first server of a build has to draw these files. With sanitizers, that takes longer than the game waits
        // for a download.
        sandbox::StaticFiles::AssetFolder();
    }
    ~PlayedGame() override { EndGame(); }

    // The server's time. The game itself only knows it after its first request.
    DateTime Now() const { return framework::ServerDate::Now() + server.TimeAhead(); }
    // Lets the server answer the next of these requests with other data, without carrying it out.
    void AnswerOnce(const std::string& path, const std::string& data) {
        server.Add(
            {.path = path,
             .body = R"({"code": 0, "dateTime": ")" + framework::ServerDate(Now()) + R"(", "data": )" + data + "}"});
    }
    void StartGame() {
        PlayRest();
        apps::AppManager::Launch();
        // Requests of the last game fail now, because its server has gone. They may create a manager without windows,
        // which would be used instead of this game's.
        auto hasWindows = [] {
            if (!apps::UIManager::ExistsInstance()) return false;
            Ref<apps::UIManager> ui = apps::UIManager::Instance();
            if (ui->frontModalManager) return true;
            DestroyNow(&ui->Owner());
            return false;
        };
        for (double end = Clock::RealTime() + 10; Clock::RealTime() < end && !hasWindows();) Frame();
    }
    void EndGame() {
        // If a scene is still loading, it would replace the next game's scene.
        auto isOnTheWay = [] {
            Ref<apps::AppManager> manager = apps::AppManager::Instance();
            return OrnSceneManager<>::IsAnyLoadingScene() || (manager && manager->IsProcessingReturnToTitle());
        };
        for (double end = Clock::RealTime() + 120; Clock::RealTime() < end && isOnTheWay();) Frame();
        apps::AppErrorHandler::Unhook();
        World::DestroyScene(true);
        // Requests that are still waiting would be sent to the next game's server.
        APIManager::Instance().CancelRequestAll();
        // This waits for the work of other threads, however busy they are.
        PlayRest();
        // If this has created a manager, the next game would use it.
        World::DestroyScene(true);
        APIManager::ReleaseInstance();
        in_games::BattleManager::ReleaseInstance();
        Save::ReleaseInstance();
        master_data::MasterManager::ReleaseInstance();
        common_data::UserDataManager::ReleaseInstance();
        StringTables::SelectLocale("ja");
    }
    void PlayRest() {
        for (int32_t i = 0; i < 30; ++i) {
            for (Task<> rest = RunOnPool([] {}); !rest.IsDone();) Frame();
            Frame();
        }
    }
    static void Frame() {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        FrameLoop::RunFrame(1.0 / 30);
    }
    // Plays until the task ends, but not forever: a request that has failed may have led the game elsewhere.
    template <class T>
    T ResultOf(const Task<T>& task) {
        for (Tour::Moment begin; !task.IsDone(); Frame()) {
            if (tour->IsStuckSince(begin)) throw tour->Missing("a task to end");
        }
        return task.Result();
    }
    void Run(const Task<>& task) { ResultOf(task); }
    void Tap(const std::string& name) { Run(tour->Tap(name)); }
    void Tap(const SceneObject& object) { Run(tour->Tap(Ref<SceneObject>(const_cast<SceneObject*>(&object)))); }
    // Touches the object if it can be touched now. False if there is none.
    bool TapIfThere(const std::string& name) {
        Ref<SceneObject> object = Pointers::Find(name, true);
        return object && TapIfThere(*object);
    }
    bool TapIfThere(const SceneObject& object) {
        if (!Pointers::Reaches(object)) return false;
        Run(TestPointer::Tap(TestPointer::MiddleOf(object)));
        return true;
    }
    // Presses the back key in each frame until the object appears.
    void PressBackUntil(const std::string& name) {
        Run(tour->Until(name, [&] {
            if (Pointers::Find(name)) return true;
            Device::BackKey().Send();
            return false;
        }));
    }
    // Drags one of several objects with this name to another one. Both are numbered among those that can be reached.
    void Drag(const std::string& name, int32_t from, int32_t to) { Run(tour->Drag(name, from, to)); }
    // Waits until nothing has been requested, loaded or moved for some frames. Objects that can be touched then stay.
    void Settle() {
        constexpr int32_t FramesToRest = 10;
        int32_t restingFrames = 0;
        List<Vector2> places;
        auto isResting = [&] {
            List<Vector2> now = List<Vector2>::Empty();
            for (const auto& button : World::FindAll<Button>(false)) now.Add(TestPointer::MiddleOf(button->Owner()));
            Ref<apps::UIManager> ui = apps::UIManager::Instance();
            bool isBusy = OrnSceneManager<>::IsAnyLoadingScene();
            // While the game waits for an answer, nothing can be touched except for a question above everything else. A
            // failed request counts as under way until its question is answered.
            bool isAsked = ui->frontModalManager->GetTopModalWindow() && !ui->frontModalManager->IsMoving();
            if (!isAsked) {
                isBusy |= APIManager::Instance().IsConnecting() || ui->IsActiveTouchGuard() ||
                          (ui->smallLoadingUI && !ui->smallLoadingUI->IsClosed());
            }
            restingFrames = isBusy || now != places ? 0 : restingFrames + 1;
            places = std::move(now);
            return restingFrames >= FramesToRest;
        };
        Run(tour->Until("the game to rest", isResting));
    }
    // Saves a picture once nothing moves and no more images arrive. Some images never do.
    void Picture(const std::string& name) {
        Settle();
        constexpr int32_t FramesOfALoad = 20;
        int64_t missing = 0;
        for (int32_t still = 0; still < FramesOfALoad; ++still) {
            auto images = World::FindAll<common_ui::CancellableImageBase>(false);
            int64_t now = std::ranges::count_if(images, [](const auto& image) { return !image->IsImageLoaded(); });
            if (now == 0) break;
            if (std::exchange(missing, now) != now) still = 0;
            Frame();
        }
        Screen::SavePicture(testing::TempDir() + name + ".png");
    }
    // If a story is playing, touches its goal or a choice, or skips its text.
    bool AnswerStory() {
        auto story = World::Find<adv::TessaroAdvManager>();
        if (!story || !story->IsPlaying()) return false;
        if (auto goal = World::Find<pages::TrainingSectionGoalUI>()) {
            TapIfThere(goal->nextButton->Owner());
        } else if (auto choice = World::Find<adv::TessaroAdvChoiceButton>()) {
            TapIfThere(choice->Owner());
        } else {
            Run(story->SkipAsync({}));
        }
        return true;
    }
    void Hold(const std::string& name) { Run(tour->Hold(name)); }
    Ref<SceneObject> See(const std::string& name) { return ResultOf(tour->See(name)); }
    void ComeHome() { Run(tour->ComeHome()); }
    // Prepares the saves of a player who has been here before.
    void BecomeKnown() {
        Save::Instance().SetSettingData(save_data::LocalSaveSetting());
        Save::SaveData().SelectLanguage = language;
        Save::SaveData().IsWatchSplashAndOP = true;
        Save::SaveData().TutorialSaveData.ViewedUnlockGuideContentTypeList = {common_data::LockTargetContentType::GvG};
        Save::Instance().Save();
    }
    void AnswerFirstQuestions() {
        // The frames are longer than the real time that passes, so a request would end too early.
        APIManager::Instance().Setting().timeoutSecond = 600;
        Run(tour->AnswerFirstQuestions());
    }
    // A known player logs in, and has closed all greetings.
    void BeginAtHome() {
        BecomeKnown();
        StartGame();
        Tap("LoginPage/LoginButton");
        AnswerFirstQuestions();
        ComeHome();
    }

    OwnFolders folders;
    sandbox::Server server;
    localizations::SupportedLanguage language = localizations::SupportedLanguage::ja;
    Ref<Tour> tour = New<Tour>(testing::TempDir(), 1);
};

}  // namespace app
