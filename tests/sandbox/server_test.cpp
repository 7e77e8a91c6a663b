#include "sandbox/server.h"

#include <gmock/gmock.h>
#include <httplib.h>

#include "engine_core/networking/api_crypt_key.h"
#include "engine_core/networking/endpoints/home.h"
#include "engine_core/networking/endpoints/user.h"
#include "engine_core/secrets.h"
#include "framework/api/envelope.h"
#include "tests/support/own_folders.h"

using namespace sandbox;
using namespace platform;
using engine_core::networking::Endpoint;
using testing::HasSubstr;

namespace {

// A client as small as possible, that shares nothing with the game's but the form of the messages.
class Client {
public:
    explicit Client(const Server& server) : http(server.Address()) {
        const auto& secrets = engine_core::Secrets::Get().server;
        http.set_basic_auth(secrets.basicUser, secrets.basicPass);
    }

    // The data of the reply, or what went wrong: "status 404", "code 1001 {…}".
    std::string Call(const std::string& path, std::string param = "{}") {
        framework::PostEnvelope post;
        post.loginId = loginId;
        post.sessionId = sessionId;
        post.param.text = std::move(param);
        std::string body = WriteJson(post);
        if (isEncrypted) body = WriteJson(framework::EncryptJson(body, key));
        auto answer = http.Post("/native-api/" + path, body, "application/json");
        if (!answer) return "no answer";
        if (answer->status != 200) return "status " + std::to_string(answer->status);
        auto reply = ReadJson<framework::ResponseEnvelope>(answer->body);
        EXPECT_EQ(reply.isEncrypted, isEncrypted);
        EXPECT_TRUE(DateTime::ParseExact(reply.dateTime, "yyyy-MM-dd HH:mm:ss")) << reply.dateTime;
        std::string data = reply.data.text;
        if (reply.isEncrypted) data = framework::DecryptJson(ReadJson<framework::EncryptedJson>(data), key);
        return reply.code == 0 ? data : "code " + std::to_string(reply.code) + " " + data;
    }
    template <class Reply>
    Reply Ask(const std::string& path, std::string param = "{}") {
        Reply reply;
        ReadJson(Endpoint::Find(path)->response.info(), &reply, Call(path, std::move(param)), path);
        return reply;
    }

    httplib::Client http;
    bool isEncrypted = true;
    std::string loginId;
    std::string sessionId;

private:
    std::string key = engine_core::networking::APICryptKey().Key();
};

}  // namespace

TEST(SandboxServer, AnswersEveryEndpointWithAWholeRecord) {
    Server server;
    Client client(server);
    for (bool isEncrypted : {true, false}) {
        client.isEncrypted = isEncrypted;
        EXPECT_EQ(client.Call("shop/getBillingRewardBonusList"),
                  Endpoint::Find("shop/getBillingRewardBonusList")->response.complete("{}"));
    }
    EXPECT_EQ(client.Call("user/unheardOf"), "status 404");
    client.http.set_basic_auth("somebody", "else");
    EXPECT_EQ(client.Call("version/getAppVer"), "status 401");
}

TEST(SandboxServer, KnowsItsPlayersAfterARestart) {
    OwnFolders folders;
    ServerOptions options{.dataFolder = Files::PersistentFolder()};
    engine_core::networking::UserCreateAPIResponse created;
    {
        Server server(options);
        Client client(server);
        created = client.Ask<engine_core::networking::UserCreateAPIResponse>("user/create", R"({"name":"Hana"})");
        EXPECT_GT(created.uMasterId, 0);
        EXPECT_THAT(client.Call("user/getData"), HasSubstr("code 1005"));
    }
    Server server(options);
    Client client(server);
    auto login = client.Ask<engine_core::networking::UserLoginAPIResponse>(
        "user/login", R"({"appToken":")" + created.appToken + "\"}");
    EXPECT_EQ(login.uMasterId, created.uMasterId);
    EXPECT_NE(login.sessionId, created.sessionId);
    EXPECT_THAT(client.Call("user/login", R"({"appToken":"guessed"})"), HasSubstr("code 1006"));
    EXPECT_THAT(client.Call("user/login"), HasSubstr("code 1006"));
}

TEST(SandboxServer, FailsOnDemand) {
    Server server;
    Client client(server);
    const std::string good = client.Call("version/getAppVer");

    server.Add({.path = "version/getAppVer", .code = 1001, .data = R"({"errorMessage":"Back at noon"})"});
    server.Add({.path = "version/getAppVer", .httpStatus = 503});
    server.Add({.isCutOff = true});
    server.Add({.count = 2, .body = "rubbish"});
    EXPECT_EQ(client.Call("version/getAppVer"), R"(code 1001 {"errorMessage":"Back at noon"})");
    EXPECT_EQ(client.Call("version/getAppVer"), "status 503");
    EXPECT_EQ(client.Call("version/getAppVer"), "no answer");
    EXPECT_THROW(client.Call("version/getAppVer"), FormatError);
    EXPECT_THROW(client.Call("user/create"), FormatError);
    EXPECT_EQ(client.Call("version/getAppVer"), good);

    client.http.set_read_timeout(0, 50'000);
    server.Add({.count = 100, .delaySeconds = 60});
    EXPECT_EQ(client.Call("version/getAppVer"), "no answer");
    // The end of the server waits for no delay.
}
