#pragma once

#include "platform/services/service.h"
#include "platform/streams/stream.h"

namespace platform {

struct PushMessage {
    struct Notification {
        std::string title;
        std::string body;
    };
    Optional<Notification> notification;  // no value if the message only carries data
    std::map<std::string, std::string> data;
};

// Messages that a server sends to this device.
class PushService : public Service<PushService> {
public:
    // Whether the device has everything that the service needs. Call this first.
    virtual Task<bool> CheckDependencies(CancellationToken token = {}) = 0;
    // The address by which the server reaches this device. It is a secret. If there is none, this raises an error or
    // ends as canceled.
    virtual Task<std::string> GetToken(CancellationToken token = {}) = 0;
    virtual Task<> DeleteToken(CancellationToken token = {}) = 0;

    // The events of the service. Others can subscribe, but only the service sends.
    const Subject<std::string>& TokenReceived() const { return tokenReceived; }
    const Subject<PushMessage>& MessageReceived() const { return messageReceived; }

    static Ref<PushService> MakeStandIn();

private:
    Subject<std::string> tokenReceived;
    Subject<PushMessage> messageReceived;
};

// Has a token, and receives the messages that tests send.
class LocalPush final : public PushService {
public:
    int64_t answerDelay = 0;  // in milliseconds
    int32_t failures = 0;  // how many requests for the token fail

    Task<bool> CheckDependencies(CancellationToken token = {}) override;
    Task<std::string> GetToken(CancellationToken token = {}) override;
    Task<> DeleteToken(CancellationToken token = {}) override;

private:
    bool isReady = false;
    int32_t tokenNumber = 1;
};

}  // namespace platform
