#pragma once

#include "platform/list.h"
#include "platform/services/service.h"

namespace platform {

struct AttributionEvent {
    std::string token;
    std::map<std::string, std::string> parameters;
    double revenue = 0;
    std::string currency;  // empty if the event has no revenue
};

// Reports events to advertising campaigns, so that they know which players they have brought. Events before the start
// are ignored. Failures are only logged.
class AttributionService : public Service<AttributionService> {
public:
    enum class Environment { Sandbox, Production };

    void Start(const std::string& appToken, Environment environment);
    void Track(const AttributionEvent& event);

    static Ref<AttributionService> MakeStandIn();

protected:
    virtual void OnStart(const std::string& appToken, Environment environment) = 0;
    virtual void OnTrack(const AttributionEvent& event) = 0;

private:
    bool hasStarted = false;
};

// Keeps the latest events, so that tests and developers can see them.
class LocalAttribution final : public AttributionService {
public:
    const List<AttributionEvent>& Events() const { return events; }

protected:
    void OnStart(const std::string&, Environment) override {}
    void OnTrack(const AttributionEvent& event) override;

private:
    List<AttributionEvent> events;
};

}  // namespace platform
