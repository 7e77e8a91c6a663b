#pragma once

#include "engine_core/engine_core.h"
#include "framework/core/server_date.h"

namespace engine_core {

// A period of the server's clock. An end that is missing or can't be read has passed.
//
//     if (Period{row.startAt, row.endAt}.IsOpen()) ...
//
// Rules differ in their ends, and in whether something without a start has begun: the names tell which one holds.
struct Period {
    DateTime startAt;
    DateTime endAt;

    constexpr Period() = default;
    constexpr Period(DateTime startAt, DateTime endAt) : startAt(startAt), endAt(endAt) {}
    Period(const ServerDate& startAt, const ServerDate& endAt)
        : startAt(startAt.Or(DateTime::Min())), endAt(endAt.Or(DateTime::Min())) {}

    // Start and end belong to the period. Without a start it has always been open.
    constexpr bool Contains(DateTime time) const { return startAt <= time && time <= endAt; }
    bool IsOpen() const;
    // Whether it was open when the server last replied. So nothing ends while a screen shows it.
    bool WasOpenAtLastReply() const;

    // The ends don't belong to it, and without a start it never opens.
    constexpr bool Encloses(DateTime time) const { return DateTime() < startAt && startAt < time && time < endAt; }
    bool IsOpenBetween() const;
};

}  // namespace engine_core
