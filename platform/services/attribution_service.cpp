#include "platform/services/attribution_service.h"

namespace platform {

constexpr int32_t KeptEvents = 100;

Ref<AttributionService> AttributionService::MakeStandIn() {
    return New<LocalAttribution>();
}

void AttributionService::Start(const std::string& appToken, Environment environment) {
    try {
        OnStart(appToken, environment);
        hasStarted = true;
    } catch (const std::exception& error) {
        Log::Error(std::string("The attribution service didn't start: ") + error.what());
    }
}

void AttributionService::Track(const AttributionEvent& event) {
    if (!hasStarted) return;
    try {
        OnTrack(event);
    } catch (const std::exception& error) {
        Log::Error(std::string("An attribution event was lost: ") + error.what());
    }
}

void LocalAttribution::OnTrack(const AttributionEvent& event) {
    if (events.Count() == KeptEvents) events.RemoveAt(0);
    events.Add(event);
}

}  // namespace platform
