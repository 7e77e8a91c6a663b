#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <httplib.h>

#include "engine_core/networking/api_crypt_key.h"
#include "engine_core/networking/endpoints/user.h"
#include "engine_core/secrets.h"
#include "framework/api/envelope.h"
#include "platform/data/date_time.h"
#include "sandbox/server.h"

namespace sandbox {

namespace networking = engine_core::networking;

// Matches the answer if the server refuses a call with these words.
inline auto Refused(const std::string& words) {
    return testing::AllOf(testing::StartsWith("code "), testing::HasSubstr(words));
}

// A very simple client. It only shares the format of the messages with the game.
class Client {
public:
    explicit Client(const Server& server) : Client(server.Address()) {}
    explicit Client(const std::string& address) : http(address) {
        const auto& secrets = engine_core::Secrets::Get().server;
        http.set_basic_auth(secrets.basicUser, secrets.basicPass);
        // The first request for an asset has to wait until all assets have been created.
        http.set_read_timeout(300);
    }

    // The data of the reply. If there is an error, its description: "status 404" or "code 1001 {…}".
    std::string Call(const std::string& path, std::string param = "{}") {
        framework::PostEnvelope post;
        post.loginId = loginId;
        post.sessionId = sessionId;
        post.lang = language;
        post.isRetry = isRetry && saysRetry;
        if (const networking::Endpoint* endpoint = networking::Endpoint::Find(path);
            endpoint && endpoint->isOnce && (!isRetry || oneTimeToken.empty())) {
            oneTimeToken.clear();
            std::string token = Call("user/generateOneTimeToken");
            if (!token.starts_with('{')) return token;
            oneTimeToken = platform::ReadJson<networking::UserGenerateOneTimeTokenAPIResponse>(token).oneTimeToken;
        }
        post.oneTimeToken = oneTimeToken;
        post.param.text = std::move(param);
        sentBody = platform::WriteJson(post);
        if (isEncrypted) sentBody = platform::WriteJson(framework::EncryptJson(sentBody, key));
        sentPath = path;
        return SendAgain();
    }
    // Sends the last call once more without any change, as HTTP libraries do by themselves.
    std::string SendAgain() {
        auto answer = http.Post("/native-api/" + sentPath, sentBody, "application/json");
        if (!answer) return "no answer";
        if (answer->status != 200) return "status " + std::to_string(answer->status);
        auto reply = platform::ReadJson<framework::ResponseEnvelope>(answer->body);
        EXPECT_EQ(reply.isEncrypted, isEncrypted);
        EXPECT_TRUE(platform::DateTime::ParseExact(reply.dateTime, "yyyy-MM-dd HH:mm:ss")) << reply.dateTime;
        std::string data = reply.data.text;
        if (reply.isEncrypted) data = framework::DecryptJson(platform::ReadJson<framework::EncryptedJson>(data), key);
        return reply.code == 0 ? data : "code " + std::to_string(reply.code) + " " + data;
    }
    template <class Reply>
    Reply Ask(const std::string& path, std::string param = "{}") {
        Reply reply;
        platform::ReadJson(networking::Endpoint::Find(path)->response.info(), &reply, Call(path, std::move(param)),
                           path);
        return reply;
    }

    void LogIn() {
        auto created = Ask<networking::UserCreateAPIResponse>("user/create");
        loginId = created.loginId;
        sessionId = created.sessionId;
    }

    httplib::Client http;
    bool isEncrypted = true;
    bool isRetry = false;
    bool saysRetry = true;  // off to repeat a call without saying so
    std::string loginId;
    std::string sessionId;
    std::string language = "en";
    std::string oneTimeToken;

private:
    std::string key = engine_core::networking::APICryptKey().Key();
    std::string sentPath, sentBody;
};

}  // namespace sandbox
