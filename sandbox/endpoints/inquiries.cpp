#include "engine_core/networking/endpoints/inquiry.h"
#include "platform/data/format.h"
#include "sandbox/call.h"

namespace sandbox {

namespace {

template <class Post>
void Keep(const Call& call, const Player* sender, const Post& post) {
    call.mails.Receive(platform::Format("Player: {0}\nFrom: {1}\nDevice: {2}, {3}\nSubject: {4}\n\n{5}\n",
                                        sender ? std::to_string(sender->Id()) : "unknown", post.mailFrom,
                                        post.deviceInfo.deviceModel, post.deviceInfo.deviceOs, post.subject,
                                        post.body));
}

}  // namespace

ANSWER(InquirySendDuringLogin) {
    Keep(call, call.player, post);
}

ANSWER_TO_ANYONE(InquirySend) {
    Keep(call, call.players.FindByAppToken(post.appToken), post);
}

}  // namespace sandbox
