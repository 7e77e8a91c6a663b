#pragma once

#include <filesystem>
#include <thread>

#include "app/tour/tour.h"
#include "engine_core/apps/app_environment.h"
#include "engine_core/apps/app_manager.h"
#include "engine_core/save_data/local_save_manager.h"
#include "framework/api/api_manager.h"
#include "platform/device/device.h"
#include "platform/device/files.h"
#include "platform/loop/frame_loop.h"
#include "platform/render/screen.h"
#include "sandbox/server.h"

namespace benchmarks {

using namespace engine_core;
using Save = save_data::LocalSaveManager;

// The game of a player who owns everything and has already been here today. He is on the home page.
class Veteran {
public:
    explicit Veteran(int64_t hoursLater = 0)
        : server({.beginner = sandbox::Beginner::Veteran, .hoursLater = hoursLater}) {
        std::filesystem::remove_all(folder);
        Files::SetFolders(Files::Join(folder, "saved"), Files::Join(folder, "temporary"));
        Device::SetScreen({1080, 1920});
        apps::AppEnvironment::UseServer(server.Address());
        Save::Instance().SetSettingData(save_data::LocalSaveSetting());
        Save::SaveData().SelectLanguage = localizations::SupportedLanguage::en;
        Save::SaveData().IsWatchSplashAndOP = true;
        Save::Instance().Save();
        apps::AppManager::Launch();
        Run(tour->See("LoginPage/LoginButton"));
        // The frames are longer than the real time that passes, so a request would end too early.
        APIManager::Instance().Setting().timeoutSecond = 600;
        Run(tour->Tap("LoginPage/LoginButton"));
        Run(tour->AnswerFirstQuestions());
        Run(tour->ComeHome());
        Save::SaveData().NewsSaveData.DoNotShowNewsToday = true;
    }
    ~Veteran() {
        World::DestroyScene(true);
        PlayFrame();
    }

    static void PlayFrame() {
        FrameLoop::RunFrame(1.0 / 60);
        Screen::Draw();
    }
    template <class T>
    static void Run(const Task<T>& task) {
        for (; !task.IsDone(); PlayFrame()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        task.Result();
    }

private:
    static inline const std::string folder = "/tmp/soccer_online_bench";
    sandbox::Server server;

public:
    const Ref<app::Tour> tour = New<app::Tour>(folder, 1);
};

}  // namespace benchmarks
