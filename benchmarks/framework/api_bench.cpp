#include "benchmarks/figure.h"
#include "framework/api/api_manager.h"
#include "framework/api/envelope.h"
#include "framework/api/json_api_request.h"
#include "platform/data/crypto.h"
#include "platform/loop/frame_loop.h"

namespace {

using namespace framework;

const std::string Key = "0123456789abcdef0123456789abcdef";

struct Character {
    int64_t id = 0;
    int64_t masterId = 0;
    int64_t level = 0;
    int64_t exp = 0;
    std::string createdAt;
    List<int64_t> skillIdList;
};
RECORD(Character, id, masterId, level, exp, createdAt, skillIdList)
struct Characters {
    List<Character> characterList;
};
RECORD(Characters, characterList)

struct Post {
    std::string appToken;
    int64_t pageNumber = 0;
};
RECORD(Post, appToken, pageNumber)

// Most requests are short and have a long reply, such as 50 KB of characters.
const Post AskForCharacters{"0123456789abcdef0123456789abcdef", 3};
const std::string& CharactersJson() {
    static const std::string json = [] {
        Characters characters;
        for (int64_t i = 0; i < 300; ++i) {
            characters.characterList.Add(
                {i, i % 100 + 10'001, i % 80, i * 7919, "2030-01-02 03:04:05", {i, i + 1, i + 2}});
        }
        return WriteJson(characters);
    }();
    return json;
}

class EncryptingSetting final : public DefaultAPISetting {
    bool IsEncrypt() const override { return true; }
    std::string EncryptKey() const override { return Key; }
};

// Creates the body of the request, and returns the reply at once.
class Connector final : public IAPIConnector {
public:
    Task<std::string> Connect(std::string, Ref<APIRequestBase> request, CancellationToken) override {
        benchmark::DoNotOptimize(request->CreateRawPostData());
        co_return reply;
    }

private:
    const std::string reply = [] {
        ResponseEnvelope envelope;
        envelope.isEncrypted = true;
        envelope.data.text = WriteJson(EncryptJson(CharactersJson(), Key));
        return WriteJson(envelope);
    }();
};

void SendRequest(benchmark::State& state) {
    APIManager& manager = APIManager::Instance();
    manager.SetSetting(New<EncryptingSetting>());
    manager.SetConnector(New<Connector>());
    for (auto _ : state) {
        auto request = New<JsonAPIRequest<Post, Characters>>("chara/getList");
        request->SetPostData(AskForCharacters);
        Task<> sent = manager.Connect(request);
        while (!sent.IsDone()) FrameLoop::RunFrame(1.0 / 60);
        benchmark::DoNotOptimize(request->GetResponseData());
    }
    APIManager::ReleaseInstance();
}

void EncryptDecryptAndParse(benchmark::State& state) {
    const std::string iv = Key.substr(16);
    const std::string post = WriteJson(AskForCharacters);
    const std::string reply = EncryptAes(CharactersJson(), Key, iv);
    for (auto _ : state) {
        benchmark::DoNotOptimize(EncryptAes(post, Key, iv));
        benchmark::DoNotOptimize(ReadJson<Characters>(DecryptAes(reply, Key, iv)));
    }
}

const benchmarks::Times request("api/request", 2, SendRequest, EncryptDecryptAndParse);

}  // namespace
