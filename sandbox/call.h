#pragma once

#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/error_codes.h"
#include "framework/api/envelope.h"
#include "platform/data/date_time.h"
#include "sandbox/local_text.h"
#include "sandbox/mails.h"
#include "sandbox/players.h"

// The answer of one endpoint. Endpoints without an answer of their own send their reply with its defaults.
//
//     ANSWER(UserUpdateName) {
//         call.player->Edit<Profile>().user.name = post.name;
//         reply.name = post.name;
//     }
//
// It needs a logged-in player; ANSWER_TO_ANYONE doesn't. One call at a time is answered, and whatever it has
// edited, of this player, of others and of the world, is stored after it. Each endpoint has one answer: the linker
// refuses a second one.
//
// Lists that are absent in the reply are left out, and so are optional records; List<...>::Empty() is sent as [].
#define ANSWER(Name) DEFINE_ANSWER(, Answer##Name, Name, true, "")
#define ANSWER_TO_ANYONE(Name) DEFINE_ANSWER(, Answer##Name, Name, false, "")

// Adds the data of one feature to the reply of another one's endpoint, as many do in "home/getData":
//
//     ADD_TO_ANSWER(HomeGetData) { reply.hasFreeGacha = HasFreeDraw(*call.player, call.now); }
//
// Additions follow the answer, in the order of the paths of their files. An addition that counts what others may still
// change, such as waiting gifts, comes last of all with ADD_LAST_TO_ANSWER.
#define ADD_TO_ANSWER(Name) DEFINE_ANSWER(static, AddTo##Name, Name, true, __FILE__)
#define ADD_LAST_TO_ANSWER(Name) DEFINE_ANSWER(static, AddLastTo##Name, Name, true, "~" __FILE__)

#define DEFINE_ANSWER(linkage, function, Name, needsPlayer, place)                                 \
    linkage void function(::sandbox::Call& call, const ::sandbox::networking::Name##APIPost& post, \
                          ::sandbox::networking::Name##APIResponse& reply);                        \
    static const ::sandbox::AnswerPart function##Part{                                             \
        ::sandbox::networking::Name##Endpoint::entry, needsPlayer, place,                          \
        [](::sandbox::Call& call, const void* post, void* reply) {                                 \
            function(call, *static_cast<const ::sandbox::networking::Name##APIPost*>(post),        \
                     *static_cast<::sandbox::networking::Name##APIResponse*>(reply));              \
        }};                                                                                        \
    linkage void function([[maybe_unused]] ::sandbox::Call& call,                                  \
                          [[maybe_unused]] const ::sandbox::networking::Name##APIPost& post,       \
                          [[maybe_unused]] ::sandbox::networking::Name##APIResponse& reply)

namespace sandbox {

using engine_core::networking::ErrorCode;

// One request, as its answer sees it.
struct Call {
    const framework::RootPostData& header;
    Players& players;
    const Mails& mails;
    const std::string& address;  // of this server, as the caller knows it
    platform::DateTime now;
    // The player who is logged in. An answer may set it.
    Player* player = nullptr;
    // The data that players share.
    World& world = players.TheWorld();

    // What the answer changes of the player's possessions, and the rewards it gives. Every reply has room for them.
    Optional<networking::NativeApiItemContainer> changes = {};
    List<networking::PrizeJsonWrap> prizes = {};

    networking::NativeApiItemContainer& Changes() { return changes ? *changes : changes.Emplace(); }
    const std::string& In(const LocalText& text) const { return text.In(header.lang); }
    // A date in the form that the server sends.
    static std::string Date(platform::DateTime date);
};

// Thrown to refuse a call. The player reads the message, in his language, and usually stays where he is:
//
//     throw Refusal{{"このクラブは満員です。", "This club is full."}};
//     throw Refusal{{"このイベントは終了しました。", "This event is over."}, ErrorCode::ToHome};
struct Refusal {
    LocalText message;
    int64_t code = ErrorCode::Refused;
};

// Everything that the server does for one endpoint: the steps that all endpoints have in common, and those that
// features add.
class Answer {
public:
    static const Answer& Of(const networking::Endpoint& endpoint);

    bool NeedsPlayer() const { return needsPlayer; }
    // The reply as JSON.
    std::string Give(Call& call, const networking::Endpoint& endpoint, std::string_view post) const;

private:
    friend class AnswerPart;
    using Function = void (*)(Call& call, const void* post, void* reply);

    // An endpoint for which nobody has written anything answers everybody, with its defaults.
    bool needsPlayer = false;
    // Sorted by place. The endpoint's own answer has an empty place, and so comes first.
    std::multimap<std::string_view, Function> parts;
};

class AnswerPart {
public:
    AnswerPart(const networking::Endpoint& endpoint, bool needsPlayer, std::string_view place,
               Answer::Function function);
};

}  // namespace sandbox
