#pragma once

#include "engine_core/networking/endpoint.h"
#include "framework/api/envelope.h"
#include "platform/data/date_time.h"
#include "sandbox/local_text.h"
#include "sandbox/players.h"

// What the server does for one endpoint; those without an answer of their own send their reply with its defaults.
//
//     ANSWER(UserUpdateName) {
//         call.player->user.name = post.name;
//         reply.name = post.name;
//     }
//
// It needs a logged-in player; ANSWER_TO_ANYONE doesn't. One call at a time is answered, and the player is saved
// after it.
#define ANSWER(Name) DEFINE_ANSWER(Name, true)
#define ANSWER_TO_ANYONE(Name) DEFINE_ANSWER(Name, false)

// Each endpoint has one answer: the linker refuses a second one.
#define DEFINE_ANSWER(Name, needsPlayer)                                                  \
    namespace answers {                                                                   \
    void Name(::sandbox::Call& call, const ::sandbox::networking::Name##APIPost& post,    \
              ::sandbox::networking::Name##APIResponse& reply);                           \
    }                                                                                     \
    static const ::sandbox::Answer Name##Entry{                                           \
        ::sandbox::networking::Name##Endpoint::entry, needsPlayer,                        \
        ::sandbox::AnswerWith<::sandbox::networking::Name##Endpoint, answers::Name>};     \
    void answers::Name([[maybe_unused]] ::sandbox::Call& call,                            \
                       [[maybe_unused]] const ::sandbox::networking::Name##APIPost& post, \
                       [[maybe_unused]] ::sandbox::networking::Name##APIResponse& reply)

// What a feature has to say in the reply of another one's endpoint, as many do in "home/getData":
//
//     ADD_TO_ANSWER(HomeGetData) { reply.hasFreeGacha = HasFreeDraw(*call.player, call.now); }
//
// They follow the answer, in the order of the paths of their files.
#define ADD_TO_ANSWER(Name)                                                                              \
    static void AddTo##Name(::sandbox::Call& call, ::sandbox::networking::Name##APIResponse& reply);     \
    static const ::sandbox::Addition Name##Addition{                                                     \
        ::sandbox::networking::Name##Endpoint::entry, __FILE__, [](::sandbox::Call& call, void* reply) { \
            AddTo##Name(call, *static_cast<::sandbox::networking::Name##APIResponse*>(reply));           \
        }};                                                                                              \
    static void AddTo##Name([[maybe_unused]] ::sandbox::Call& call,                                      \
                            [[maybe_unused]] ::sandbox::networking::Name##APIResponse& reply)

namespace sandbox {

// One request, as its answer sees it.
struct Call {
    const framework::RootPostData& header;
    Players& players;
    const std::string& address;  // of this server
    platform::DateTime now;
    // Who is logged in. An answer may set it.
    Player* player = nullptr;

    // What the answer changes of the player's possessions, and the rewards it gives. Every reply has room for them.
    Optional<networking::NativeApiItemContainer> changes = {};
    List<networking::PrizeJsonWrap> prizes = {};

    networking::NativeApiItemContainer& Changes() { return changes ? *changes : changes.Emplace(); }
    const std::string& In(const LocalText& text) const { return text.In(header.lang); }
    // As the server writes it.
    static std::string Date(platform::DateTime date);
};

// The server refuses. The thousands of the code decide what the client does: 1 leads to the title, 2 shows the message,
// 3 leads home.
struct Refusal {
    int64_t code;
    std::string message;
};

class Answer {
public:
    using Function = std::string (*)(Call& call, const networking::Endpoint& endpoint, std::string_view post);

    Answer(const networking::Endpoint& endpoint, bool needsPlayer, Function function);

    // None for an endpoint that answers with its defaults.
    static const Answer* Find(const networking::Endpoint& endpoint);

    const bool needsPlayer;
    const Function function;
};

class Addition {
public:
    using Function = void (*)(Call& call, void* reply);
    Addition(const networking::Endpoint& endpoint, std::string_view file, Function function);
    static void AddAll(const networking::Endpoint& endpoint, Call& call, void* reply);
};

template <class Endpoint, auto answer>
std::string AnswerWith(Call& call, const networking::Endpoint& endpoint, std::string_view json) {
    typename Endpoint::Post post;
    typename Endpoint::Response reply;
    platform::ReadJson(endpoint.post.info(), &post, json, endpoint.path);
    answer(call, post, reply);
    Addition::AddAll(endpoint, call, &reply);
    reply.itemContainer = std::move(call.changes);
    reply.prizeJsonList = std::move(call.prizes);
    return platform::WriteJson(endpoint.response.info(), &reply);
}

}  // namespace sandbox
