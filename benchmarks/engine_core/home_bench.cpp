#include <filesystem>
#include <thread>

#include "app/tour.h"
#include "benchmarks/figure.h"
#include "engine_core/apps/app_environment.h"
#include "engine_core/apps/app_manager.h"
#include "engine_core/save_data/local_save_manager.h"
#include "platform/device/device.h"
#include "platform/device/files.h"
#include "platform/loop/frame_loop.h"
#include "platform/render/screen.h"
#include "sandbox/server.h"

namespace {

using namespace engine_core;
using Save = save_data::LocalSaveManager;

// The game of somebody who owns plenty and was here today, at home.
class Veteran {
public:
    Veteran() {
        std::filesystem::remove_all(folder);
        Files::SetFolders(Files::Join(folder, "saved"), Files::Join(folder, "temporary"));
        Device::SetScreen({1080, 1920});
        apps::AppEnvironment::UseServer(server.Address());
        Save::Instance().SetSettingData(save_data::LocalSaveSetting());
        Save::SaveData().SelectLanguage = localizations::SupportedLanguage::en;
        Save::SaveData().IsWatchSplashAndOP = true;
        Save::Instance().Save();
        apps::AppManager::Launch();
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
    static void Run(const Task<>& task) {
        // Sixteen times as fast as life: any faster, and the server's answers would come too late.
        for (; !task.IsDone(); PlayFrame()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        task.Result();
    }
    // From the tap at the title until home takes touches, with all transitions as long as players see them.
    double SecondsToHome() {
        apps::AppManager::ReturnToTitle();
        Run(tour->Tap("LoginPage/LoginButton"));
        double start = Clock::RealTime();
        Task<> touch = tour->Tap("HomePage/Club/Next");
        while (!touch.IsDone()) {
            std::this_thread::sleep_for(std::chrono::milliseconds(16));
            FrameLoop::RunFrame();
        }
        touch.Result();
        return Clock::RealTime() - start;
    }

private:
    static inline const std::string folder = "/tmp/soccer_online_bench";
    sandbox::Server server{{.beginsWithVeterans = true}};
    Ref<app::Tour> tour = New<app::Tour>(folder, 1);
};

double SecondsFromTitle() {
    return Veteran().SecondsToHome();
}

// With all that moves there: the player, the field, the countdowns.
double MillisecondsOfIdleFrame() {
    constexpr int32_t Frames = 300;
    Veteran veteran;
    for (int32_t i = 0; i < 60; ++i) Veteran::PlayFrame();
    double start = Clock::RealTime();
    for (int32_t i = 0; i < Frames; ++i) Veteran::PlayFrame();
    return (Clock::RealTime() - start) * 1000 / Frames;
}

const benchmarks::Factor fromTitle("home/seconds_from_title", 1.5, SecondsFromTitle);
const benchmarks::Factor idleFrame("home/milliseconds_of_idle_frame", 1.5, MillisecondsOfIdleFrame);

}  // namespace
