#pragma once

#include "platform/record.h"
#include "platform/services/service.h"
#include "platform/tasks/task.h"

namespace platform {

ENUM(SignInStatus, Unavailable, NotConfigured, NetworkError, InvalidAccount, InternalError)

class SignInError : public Error {
public:
    SignInError(SignInStatus status, std::string text) : Error(std::move(text)), status(status) {}
    SignInStatus Status() const { return status; }

private:
    SignInStatus status;
};

// Proves the player's identity with an account of another company.
class SignInService : public Service<SignInService> {
public:
    struct Configuration {
        std::string webClientId;  // a setting of the game server's project
        bool useGamesSignIn = false;
        bool requestIdToken = true;
    };
    const Optional<Configuration>& CurrentConfiguration() const { return configuration; }
    void Configure(Configuration with) { configuration = std::move(with); }

    // The identity token, which is a secret. Raises a `SignInError` if it fails. If the player closes the window, this
    // ends as canceled.
    virtual Task<std::string> SignIn(CancellationToken token = {}) = 0;

    static Ref<SignInService> MakeStandIn();

private:
    Optional<Configuration> configuration;
};

// Signs everybody in as the same account, so that a game can be moved between two folders of one machine.
class LocalSignIn final : public SignInService {
public:
    int64_t answerDelay = 0;  // in milliseconds
    std::string account = "local-account";
    Optional<SignInStatus> failure;
    bool isCancelled = false;

    Task<std::string> SignIn(CancellationToken token = {}) override;
};

}  // namespace platform
