#pragma once

#include "engine_core/engine_core.h"
#include "platform/services/push_service.h"

namespace engine_core::services {

// Receives messages that the server pushes to this device. If the game is running, a message is shown as a notification
// of the device.
class PushNotificationSetUp : public Object {
public:
    // The channel of all messages that the game shows on the device.
    static constexpr const char* ChannelId = "tzlo";

    // Call this before the login. It prepares the device for showing and receiving messages.
    static Task<> PreInitializeNotification(CancellationToken token = {});
    // Call this after the login. It asks for permission, once for each installation, and tells the server the device's
    // address.
    Task<> InitializePushStateAsync(CancellationToken token = {});
    // Stops receiving messages on this device.
    void UnregisterFirebaseMessageCallback();

private:
    static Task<> RequestAuthorizationAsync(CancellationToken token);
    // Requests the device's address and sends it to the server. It is a secret and must not be logged.
    static Task<> TryFetchTokenWithRetryAsync(CancellationToken token);
    static Task<> RegisterPushUserIdAsync(std::string pushUserId, CancellationToken token = {});
    static void OnMessageReceived(const PushMessage& message);

    SubscriptionBag subscriptions;
};

}  // namespace engine_core::services
