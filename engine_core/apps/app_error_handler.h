#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::apps {

// The last resort: a failure that nobody else has handled ends up in the log, and from there in one window that leads
// back to the title.
class AppErrorHandler {
public:
    // Begins to listen to the log. Called when the title first opens.
    static void Hook();
    static void Unhook();

private:
    static void OnLogLine(const LogLine& line);
    static Task<> ShowErrorAsync();

    static inline Optional<int> listener;
    static inline bool isErrorModalOpen = false;
};

}  // namespace engine_core::apps
