#include <thread>

#include "benchmarks/engine_core/veteran.h"
#include "benchmarks/figure.h"

namespace {

using namespace engine_core;
using benchmarks::Veteran;

// The time from the tap on the title page until the home page can be touched, including all transitions.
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

// A frame of the home page, where the player, the field and the countdowns move.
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
