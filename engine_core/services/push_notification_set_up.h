#pragma once

#include "engine_core/engine_core.h"
#include "platform/services/push_service.h"

namespace engine_core::services {

// Connects the game to the messages that its server pushes to this device. One that comes while the game runs is shown
// as a notification of the device.
class PushNotificationSetUp : public Object {
public:
    // The channel of all messages that the game shows on the device.
    static constexpr const char* ChannelId = "tzlo";

    // Call this before the login. It prepares the device for showing and receiving messages.
    static Task<> PreInitializeNotification(CancellationToken token = {});
    // Call this after the login. It asks for permission, once for each installation, and tells the server the device's
    // address.
    Task<> InitializePushStateAsync(CancellationToken token = {});
    // The server's messages no longer reach this device.
    void UnregisterFirebaseMessageCallback();

private:
    static Task<> RequestAuthorizationAsync(CancellationToken token);
    // The address is a secret: it goes to the server and into no log.
    static Task<> TryFetchTokenWithRetryAsync(CancellationToken token);
    static Task<> RegisterPushUserIdAsync(std::string pushUserId, CancellationToken token = {});
    static void OnMessageReceived(const PushMessage& message);

    SubscriptionBag subscriptions;
};

}  // namespace engine_core::services
