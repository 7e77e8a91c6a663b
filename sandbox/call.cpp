#include "sandbox/call.h"

#include "framework/core/server_date.h"

namespace sandbox {

namespace {

// Known before main, while the endpoints themselves may still have to be made: only their addresses count.
std::map<const networking::Endpoint*, Answer>& Answers() {
    static std::map<const networking::Endpoint*, Answer> answers;
    return answers;
}

}  // namespace

const Answer* Answer::Find(const networking::Endpoint& endpoint) {
    auto found = Answers().find(&endpoint);
    return found == Answers().end() ? nullptr : &found->second;
}

std::string Answer::Give(Call& call, const networking::Endpoint& endpoint, std::string_view json) const {
    auto post = endpoint.post.Read(json, endpoint.path);
    auto reply = endpoint.response.make();
    for (const auto& [place, function] : parts) function(call, post.get(), reply.get());
    // Every reply begins with the common part.
    auto& common = *static_cast<networking::AppAPIResponseBase*>(reply.get());
    common.itemContainer = std::move(call.changes);
    common.prizeJsonList = std::move(call.prizes);
    return endpoint.response.Write(reply.get());
}

AnswerPart::AnswerPart(const networking::Endpoint& endpoint, bool needsPlayer, std::string_view place,
                       Answer::Function function) {
    Answer& answer = Answers()[&endpoint];
    answer.needsPlayer &= needsPlayer;
    answer.parts.emplace(place, function);
}

std::string Call::Date(platform::DateTime date) {
    return framework::ServerDate(date);
}

}  // namespace sandbox
