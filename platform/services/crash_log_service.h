#pragma once

#include "platform/list.h"
#include "platform/services/service.h"
#include "platform/tasks/task.h"

namespace platform {

// Records the events before a crash, and the screens that players open. Events before the start are ignored. Failures
// are only logged.
class CrashLogService : public Service<CrashLogService> {
public:
    // False if the device lacks something that the service needs. All further calls then do nothing.
    Task<bool> Start(CancellationToken token = {});
    void SetUser(const std::string& id);
    void AddBreadcrumb(const std::string& text);
    void SendEvent(const std::string& name);

    static Ref<CrashLogService> MakeStandIn();

protected:
    virtual Task<bool> OnStart(CancellationToken token) = 0;
    virtual void OnUser(const std::string& id) = 0;
    virtual void OnBreadcrumb(const std::string& text) = 0;
    virtual void OnEvent(const std::string& name) = 0;

private:
    bool hasStarted = false;
};

// Keeps the latest events, so that tests and developers can see them.
class LocalCrashLog final : public CrashLogService {
public:
    int64_t answerDelay = 0;  // in milliseconds
    bool isAvailable = true;

    const std::string& User() const { return user; }
    const List<std::string>& Events() const { return events; }

protected:
    Task<bool> OnStart(CancellationToken token = {}) override;
    void OnUser(const std::string& id) override { user = id; }
    void OnBreadcrumb(const std::string&) override {}
    void OnEvent(const std::string& name) override;

private:
    std::string user;
    List<std::string> events;
};

}  // namespace platform
