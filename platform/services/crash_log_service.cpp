#include "platform/services/crash_log_service.h"

namespace platform {
namespace {

template <class Call>
void Guarded(const char* failure, Call call) {
    try {
        call();
    } catch (const std::exception& error) {
        Log::Error(std::string(failure) + error.what());
    }
}

}  // namespace

Ref<CrashLogService> CrashLogService::MakeStandIn() {
    return New<LocalCrashLog>();
}

Task<bool> CrashLogService::Start(CancellationToken token) {
    try {
        hasStarted = co_await OnStart(token);
    } catch (const CancelledError&) {
        throw;
    } catch (const std::exception& error) {
        Log::Error(std::string("The crash log didn't start: ") + error.what());
    }
    co_return hasStarted;
}

void CrashLogService::SetUser(const std::string& id) {
    if (hasStarted) Guarded("The crash log took no user id: ", [&] { OnUser(id); });
}

void CrashLogService::AddBreadcrumb(const std::string& text) {
    if (hasStarted) Guarded("The crash log took no breadcrumb: ", [&] { OnBreadcrumb(text); });
}

void CrashLogService::SendEvent(const std::string& name) {
    if (hasStarted) Guarded("Failed to send log to Analytics: ", [&] { OnEvent(name); });
}

Task<bool> LocalCrashLog::OnStart(CancellationToken token) {
    co_await Delay(answerDelay, token);
    co_return isAvailable;
}

void LocalCrashLog::OnEvent(const std::string& name) {
    constexpr int32_t Kept = 100;
    if (events.Count() == Kept) events.RemoveAt(0);
    events.Add(name);
}

}  // namespace platform
