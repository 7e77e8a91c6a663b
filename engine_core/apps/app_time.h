#pragma once

#include "engine_core/engine_core.h"
#include "framework/core/server_date.h"
#include "platform/data/date_time.h"

namespace engine_core::apps {

// The server's time. Every reply sets this clock. Between replies it runs on by itself, so a player can't move it with
// the device's clock. Before the first reply it shows the device's local time.
class AppTime {
public:
    static DateTime Now();
    // The server's time in its last reply.
    static DateTime ServerTime() { return serverTime; }

    // Sets the clock to "yyyy-MM-dd HH:mm:ss". Any other text is a format error and changes nothing.
    static void SyncTime(std::string_view serverTimeText);

    // The time of the last check for a new day.
    static DateTime LastDateCheckTime() { return lastDateCheckTime; }
    static void SetLastDateCheck(DateTime time) { lastDateCheckTime = time; }
    static void SetLoginDateCheck(std::string_view serverTimeText);

    // Resets the clock to its state before the first reply.
    static void InitializeStaticFields();

private:
    static DateTime serverTime;
    static double elapsedTime;
    static inline DateTime lastDateCheckTime;
};

}  // namespace engine_core::apps
