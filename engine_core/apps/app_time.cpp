#include "engine_core/apps/app_time.h"

#include "engine_core/extensions/string_extensions.h"
#include "platform/loop/frame_loop.h"
#include "platform/scenes/scenes.h"

namespace engine_core::apps {
namespace {

[[maybe_unused]] const int startsAnew = Scenes::BeforeFirstScene(AppTime::InitializeStaticFields);

DateTime Parse(std::string_view text) {
    if (auto time = DateTime::ParseExact(text, ServerDate::Format)) return *time;
    throw FormatError("No server time: " + std::string(text));
}

}  // namespace

DateTime AppTime::serverTime = DateTime::LocalNow();
double AppTime::elapsedTime = 0;

DateTime AppTime::Now() {
    return serverTime.AddSeconds(Clock::RealTime() - elapsedTime);
}

void AppTime::SyncTime(std::string_view serverTimeText) {
    serverTime = Parse(serverTimeText);
    elapsedTime = Clock::RealTime();
}

void AppTime::SetLoginDateCheck(std::string_view serverTimeText) {
    lastDateCheckTime = Parse(serverTimeText);
}

void AppTime::InitializeStaticFields() {
    serverTime = DateTime::LocalNow();
    elapsedTime = 0;
}

}  // namespace engine_core::apps
