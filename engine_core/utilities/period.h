#pragma once

#include "engine_core/engine_core.h"
#include "framework/core/server_date.h"

namespace engine_core {

// A period of the server's time. If the end is missing or can't be read, the period is over.
//
//     if (Period{row.startAt, row.endAt}.IsOpen()) ...
//
// The functions treat the ends of the period differently, and also a missing start.
struct Period {
    DateTime startAt;
    DateTime endAt;

    constexpr Period() = default;
    constexpr Period(DateTime startAt, DateTime endAt) : startAt(startAt), endAt(endAt) {}
    Period(const ServerDate& startAt, const ServerDate& endAt)
        : startAt(startAt.Or(DateTime::Min())), endAt(endAt.Or(DateTime::Min())) {}

    // Whether the time lies within the period. The start and the end belong to it. Without a start the period has
    // always been open.
    constexpr bool Contains(DateTime time) const { return startAt <= time && time <= endAt; }
    bool IsOpen() const;
    // Whether the period was open at the time of the server's last reply. Use it if nothing should end while a screen
    // is visible.
    bool WasOpenAtLastReply() const;

    // Whether the time lies between the start and the end, which don't belong to the period. Without a start the period
    // never opens.
    constexpr bool Encloses(DateTime time) const { return DateTime() < startAt && startAt < time && time < endAt; }
    bool IsOpenBetween() const;
};

// Events and rankings come again under their old ids. A save that remembers one by this number, which is made of its id
// and the day of its start, knows it from the next one.
int64_t NumberOfRound(int64_t id, const ServerDate& startAt);

}  // namespace engine_core
