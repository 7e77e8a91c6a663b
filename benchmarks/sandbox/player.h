#pragma once

#include <httplib.h>

#include "engine_core/networking/endpoints/user.h"
#include "engine_core/secrets.h"
#include "framework/api/envelope.h"

namespace benchmarks {

// A new player of a server. Like the game, he uses a new connection for each call.
class Player {
public:
    explicit Player(const std::string& address) : address(address) {
        auto created = Ask<engine_core::networking::UserCreateAPIResponse>("user/create", "{}");
        id = created.uMasterId;
        post.loginId = created.loginId;
        post.sessionId = created.sessionId;
    }

    template <class Reply>
    Reply Ask(const std::string& path, std::string param) {
        httplib::Client http(address);
        const auto& secrets = engine_core::Secrets::Get().server;
        http.set_basic_auth(secrets.basicUser, secrets.basicPass);
        post.param.text = std::move(param);
        auto answer = http.Post("/native-api/" + path, platform::WriteJson(post), "application/json");
        if (!answer) throw platform::InvalidOperationError("No answer");
        return platform::ReadJson<Reply>(platform::ReadJson<framework::ResponseEnvelope>(answer->body).data.text);
    }
    // Calls that may only take effect once need a token first.
    template <class Reply>
    Reply AskOnce(const std::string& path, std::string param) {
        using Token = engine_core::networking::UserGenerateOneTimeTokenAPIResponse;
        post.oneTimeToken = Ask<Token>("user/generateOneTimeToken", "{}").oneTimeToken;
        return Ask<Reply>(path, std::move(param));
    }

    std::string address;
    int64_t id = 0;

private:
    framework::PostEnvelope post;
};

}  // namespace benchmarks
