#pragma once

#include <chrono>
#include <thread>

#include "platform/loop/frame_loop.h"

// Runs frames until a task or a load has ended, and returns it. Use it if other threads or a server take part. Each
// frame takes a millisecond. By default, the game's time isn't faster than that, so that a busy machine causes no
// time-outs.
template <class Work>
Work Finished(Work work, double frame = 0.001) {
    for (double end = platform::Clock::RealTime() + 60; !work.IsDone(); platform::FrameLoop::RunFrame(frame)) {
        if (platform::Clock::RealTime() > end) throw platform::InvalidOperationError("It takes too long");
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return work;
}

// Runs frames until the task has ended, and returns its result or raises its failure.
template <class T>
T Finish(platform::Task<T> task, double frame = 0.001) {
    return Finished(std::move(task), frame).Result();
}
