/*
 * Prepares the device for notifications, obtains its push address and registers that with the
 * server. PreInitializeNotification creates the channel on which OnMessageReceived later shows
 * messages, so it has to run first. InitializePushStateAsync asks for permission, subscribes to
 * new addresses and messages, and fetches the current address in the background. Addresses from
 * the subscription and from the fetch both go through RegisterPushUserIdAsync.
 */
#include "engine_core/services/push_notification_set_up.h"

#include "engine_core/networking/endpoints/user.h"
#include "engine_core/save_data/local_save_manager.h"
#include "platform/services/notification_service.h"

namespace engine_core::services {
namespace {

constexpr int32_t HighImportance = 4;
constexpr int64_t PushType = 4;  // the server's number for this kind of address
constexpr int32_t RetryMaxCount = 5;
constexpr int64_t RetryDelayMilliseconds = 500;  // between the first two attempts; doubled each time

}  // namespace

Task<> PushNotificationSetUp::PreInitializeNotification(CancellationToken token) {
    NotificationService::Instance().RegisterChannel({ChannelId, ChannelId, ChannelId, HighImportance});
    co_await PushService::Instance().CheckDependencies(token);
}

Task<> PushNotificationSetUp::InitializePushStateAsync(CancellationToken token) {
    if (!save_data::LocalSaveManager::SaveData().PushNotificationSaveData.IsRequestedPermission) {
        co_await RequestAuthorizationAsync(token);
        // Reached after an answer or a logged error. A cancelled request throws before this line,
        // so the player is asked again next time.
        save_data::LocalSaveManager::Edit().PushNotificationSaveData.IsRequestedPermission = true;
    }

    // Drops the subscriptions of an earlier call; otherwise each message would be shown twice.
    subscriptions.End();
    PushService& service = PushService::Instance();
    service.TokenReceived().Subscribe(
        subscriptions, [](const std::string& pushUserId) { Detach(RegisterPushUserIdAsync(pushUserId)); });
    service.MessageReceived().Subscribe(subscriptions, OnMessageReceived);
    // Runs detached, so the caller doesn't wait for the retries. An address that arrives later
    // still gets through by the subscription above.
    Detach(TryFetchTokenWithRetryAsync(token));
}

void PushNotificationSetUp::UnregisterFirebaseMessageCallback() {
    Detach(PushService::Instance().DeleteToken());
    subscriptions.End();
}

Task<> PushNotificationSetUp::RequestAuthorizationAsync(CancellationToken token) {
    try {
        co_await NotificationService::Instance().RequestPermission(token);
    } catch (const CancelledError&) {
        throw;
    } catch (const std::exception& error) {
        // An error counts as an answer, so that the player isn't asked again.
        Log::Warning(std::string("No answer about notifications: ") + error.what());
    }
}

// Makes up to six attempts. The second follows the first at once; the pauses before the others are
// 500, 1000, 2000 and 4000 milliseconds. After the last failure it ends without an error.
Task<> PushNotificationSetUp::TryFetchTokenWithRetryAsync(CancellationToken token) {
    int64_t delay = RetryDelayMilliseconds;
    for (int32_t retry = 0; retry <= RetryMaxCount; ++retry) {
        if (retry > 1) {
            co_await Delay(delay, token);
            delay *= 2;
        }
        try {
            std::string pushUserId = co_await PushService::Instance().GetToken(token);
            Detach(RegisterPushUserIdAsync(std::move(pushUserId), token));
            co_return;
        } catch (const CancelledError&) {
            co_return;
        } catch (const std::exception&) {
        }
    }
}

Task<> PushNotificationSetUp::RegisterPushUserIdAsync(std::string pushUserId, CancellationToken token) {
    // An empty address would give the server nothing to send to, so no request is made.
    if (pushUserId.empty()) co_return;
    co_await networking::UserRegisterPushUserIdAPI::ConnectAsync(
        {.pushUserId = std::move(pushUserId), .pushType = PushType}, token);
}

void PushNotificationSetUp::OnMessageReceived(const PushMessage& message) {
    // Messages that carry no notification part have nothing to display and are ignored.
    if (!message.notification) return;
    LocalNotification notification{.title = message.notification->title,
                                   .text = message.notification->body,
                                   .smallIcon = "notification_icon",
                                   .largeIcon = "app_icon"};
    try {
        NotificationService::Instance().Schedule(std::move(notification), ChannelId);
    } catch (const Error& error) {
        Log::Warning("A pushed message can't be shown: " + error.Text());
    }
}

}  // namespace engine_core::services
