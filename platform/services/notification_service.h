#pragma once

#include "platform/data/date_time.h"
#include "platform/list.h"
#include "platform/services/service.h"
#include "platform/tasks/task.h"

namespace platform {

enum class NotificationPermission { NotRequested, Allowed, Denied };

struct NotificationChannel {
    std::string id;
    std::string name;
    std::string description;
    int32_t importance = 3;  // 4 is high
};

struct LocalNotification {
    std::string title;
    std::string text;
    std::string smallIcon;
    std::string largeIcon;
    int32_t badge = 0;
    TimeSpan delay;  // from now
};

// Notifications that the device shows at a set time.
class NotificationService : public Service<NotificationService> {
public:
    // Asks the player for permission, and returns his answer. The system asks only once.
    virtual Task<NotificationPermission> RequestPermission(CancellationToken token = {}) = 0;
    virtual NotificationPermission Permission() const = 0;

    virtual void RegisterChannel(NotificationChannel channel) = 0;
    virtual Optional<NotificationChannel> FindChannel(const std::string& id) const = 0;
    // Plans a notification. Raises a key-not-found error if the channel was never registered.
    virtual void Schedule(LocalNotification notification, const std::string& channelId) = 0;
    // Removes all notifications, both planned and visible ones.
    virtual void CancelAll() = 0;

    static Ref<NotificationService> MakeStandIn();
};

// Keeps the notifications of this run, and shows them as lines in the log.
class LocalNotifications final : public NotificationService {
public:
    int64_t answerDelay = 0;  // in milliseconds
    NotificationPermission answer = NotificationPermission::Allowed;

    const List<LocalNotification>& Scheduled() const { return scheduled; }
    const List<LocalNotification>& Shown() const { return shown; }

    Task<NotificationPermission> RequestPermission(CancellationToken token = {}) override;
    NotificationPermission Permission() const override { return permission; }
    void RegisterChannel(NotificationChannel channel) override;
    Optional<NotificationChannel> FindChannel(const std::string& id) const override;
    void Schedule(LocalNotification notification, const std::string& channelId) override;
    void CancelAll() override;

private:
    Task<> ShowWhenDue(CancellationToken token);

    NotificationPermission permission = NotificationPermission::NotRequested;
    std::map<std::string, NotificationChannel> channels;
    List<LocalNotification> scheduled;  // the next one first
    List<DateTime> times;  // the times of these notifications
    List<LocalNotification> shown;
    RenewableSource watch;
};

}  // namespace platform
