#include <thread>

#include "benchmarks/engine_core/veteran.h"
#include "benchmarks/figure.h"

namespace {

using namespace engine_core;
using benchmarks::Veteran;

// From the tap at the title until home takes touches, with all transitions as long as players see them.
double SecondsFromTitle() {
    Veteran veteran;
    apps::AppManager::ReturnToTitle();
    Veteran::Run(veteran.tour->Tap("LoginPage/LoginButton"));
    double start = Clock::RealTime();
    Task<> touch = veteran.tour->Tap("HomePage/Club/Next");
    while (!touch.IsDone()) {
        std::this_thread::sleep_for(std::chrono::milliseconds(16));
        FrameLoop::RunFrame();
    }
    touch.Result();
    return Clock::RealTime() - start;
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
