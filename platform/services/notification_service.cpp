#include "platform/services/notification_service.h"

namespace platform {

Ref<NotificationService> NotificationService::MakeStandIn() {
    return New<LocalNotifications>();
}

Task<NotificationPermission> LocalNotifications::RequestPermission(CancellationToken token) {
    co_await Delay(answerDelay, token);
    if (permission == NotificationPermission::NotRequested) permission = answer;
    co_return permission;
}

void LocalNotifications::RegisterChannel(NotificationChannel channel) {
    channels[channel.id] = std::move(channel);
}

Optional<NotificationChannel> LocalNotifications::FindChannel(const std::string& id) const {
    auto found = channels.find(id);
    return found == channels.end() ? Optional<NotificationChannel>() : Optional<NotificationChannel>(found->second);
}

void LocalNotifications::Schedule(LocalNotification notification, const std::string& channelId) {
    if (!channels.contains(channelId)) throw KeyNotFoundError("No notification channel " + channelId);
    DateTime time = DateTime::Now() + notification.delay;
    auto place = std::upper_bound(times.begin(), times.end(), time) - times.begin();
    times.Insert(static_cast<size_t>(place), time);
    scheduled.Insert(static_cast<size_t>(place), std::move(notification));
    if (!watch.IsRunning()) Detach(ShowWhenDue(watch.Renew()));
}

Task<> LocalNotifications::ShowWhenDue(CancellationToken token) {
    while (!scheduled.IsEmpty()) {
        co_await WaitUntil([this] { return times.First() <= DateTime::Now(); }, token);
        shown.Add(scheduled.First());
        scheduled.RemoveAt(0);
        times.RemoveAt(0);
        if (permission != NotificationPermission::Denied) Log::Message("Notification: " + shown.Last().title);
    }
    watch.End(token);
}

void LocalNotifications::CancelAll() {
    watch.Cancel();
    scheduled.Clear();
    times.Clear();
    shown.Clear();
}

}  // namespace platform
