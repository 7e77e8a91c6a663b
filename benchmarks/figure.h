#pragma once

#include <benchmark/benchmark.h>

#include <string>

// A figure is a measured value with the limit it has to keep. `./bench` prints one line for each:
//
//     const benchmarks::Times readJson("json/records", 2.0, ReadIntoRecords, OnlyWalk);
//     const benchmarks::Milliseconds idleFrame("ui/idle_frame", 0.5, IdleFrame);
//
// Use `Times` if possible: it compares the code with the simplest code that could do the same work. So the result is
// the same on every machine.
namespace benchmarks {

using Body = void (*)(benchmark::State&);

/// How many times as long as `baseline` one iteration of `body` takes.
class Times {
public:
    Times(std::string name, double limit, Body body, Body baseline);
};

/// How long one iteration of `body` takes.
class Milliseconds {
public:
    Milliseconds(std::string name, double limit, Body body);
};

/// What `body` reports for each iteration with `SetIterationTime`: the longest of many frames, say.
class Reported {
public:
    Reported(std::string name, double limit, Body body);
};

/// What one call of `measure` returns, memory per byte of a file for example.
class Factor {
public:
    Factor(std::string name, double limit, double (*measure)());
};

}  // namespace benchmarks
