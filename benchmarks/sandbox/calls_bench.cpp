#include <httplib.h>

#include "benchmarks/figure.h"
#include "engine_core/networking/endpoints/user.h"
#include "engine_core/secrets.h"
#include "framework/api/envelope.h"
#include "platform/device/files.h"
#include "sandbox/server.h"

namespace {

using namespace platform;
using namespace engine_core::networking;

// A player on a server of his own, who restores his energy again and again. What he has is stored after each call.
class Player {
public:
    explicit Player(bool isVeteran) {
        const std::string folder = Files::Join(Files::TemporaryFolder(), isVeteran ? "veteran" : "beginner");
        Files::DeleteFolder(folder);
        const sandbox::ServerOptions options{.dataFolder = folder, .beginsWithVeterans = isVeteran};
        server = std::make_unique<sandbox::Server>(options);
        auto created = Ask<UserCreateAPIResponse>("user/create", "{}");
        post.loginId = created.loginId;
        post.sessionId = created.sessionId;
        server.reset();

        // A beginner's drinks would soon be gone.
        std::string file = folder + "/players/" + std::to_string(created.uMasterId) + "/possessions.json";
        std::string text = Files::ReadText(file);
        const std::string drinks = R"("mPointId":201,"value":)";
        text.insert(text.find(drinks) + drinks.size(), "9999999");
        Files::Write(file, text);
        server = std::make_unique<sandbox::Server>(options);
    }

    void Cure() {
        post.oneTimeToken = Ask<UserGenerateOneTimeTokenAPIResponse>("user/generateOneTimeToken", "{}").oneTimeToken;
        if (!Ask<AppAPIResponseBase>("stamina/cure", R"({"mStaminaCureId":1,"value":1})").itemContainer)
            throw InvalidOperationError("No energy came back");
    }

private:
    template <class Reply>
    Reply Ask(const std::string& path, std::string param) {
        httplib::Client http(server->Address());
        const auto& secrets = engine_core::Secrets::Get().server;
        http.set_basic_auth(secrets.basicUser, secrets.basicPass);
        post.param.text = std::move(param);
        auto answer = http.Post("/native-api/" + path, WriteJson(post), "application/json");
        return ReadJson<Reply>(ReadJson<framework::ResponseEnvelope>(answer->body).data.text);
    }

    std::unique_ptr<sandbox::Server> server;
    framework::PostEnvelope post;
};

template <bool isVeteran>
void Cure(benchmark::State& state) {
    static Player player(isVeteran);
    for (auto _ : state) player.Cure();
}

const benchmarks::Times veteran("sandbox/call_of_a_veteran", 1.5, Cure<true>, Cure<false>);

}  // namespace
