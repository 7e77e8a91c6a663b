#include "sandbox/call.h"

#include "framework/core/server_date.h"
#include "sandbox/tutorial.h"

namespace sandbox {

namespace {

// Answers are registered before main, when the endpoints themselves may not exist yet: only their addresses are used.
std::map<const networking::Endpoint*, Answer>& Answers() {
    static std::map<const networking::Endpoint*, Answer> answers;
    return answers;
}

}  // namespace

const Answer& Answer::Of(const networking::Endpoint& endpoint) {
    static const Answer defaults;
    auto found = Answers().find(&endpoint);
    return found == Answers().end() ? defaults : found->second;
}

std::string Answer::Give(Call& call, const networking::Endpoint& endpoint, std::string_view json) const {
    auto post = endpoint.post.Read(json, endpoint.path);
    auto reply = endpoint.response.make();
    for (const auto& [place, function] : parts) function(call, post.get(), reply.get());
    // Every reply begins with a common part, and any post can name steps of the tutorial that the player has finished.
    auto& common = *static_cast<networking::AppAPIResponseBase*>(reply.get());
    const auto& steps = static_cast<const networking::AppAPIPostBase*>(post.get())->tutorialNumberList;
    if (call.player && !steps.IsEmpty()) common.finishedTutorialNumberList = FinishTutorials(call, steps);
    common.itemContainer = std::exchange(call.changes, {});
    common.prizeJsonList = std::exchange(call.prizes, {});
    return platform::WriteJson(endpoint.response.info(), reply.get(), platform::AbsentMembers::LeftOut);
}

AnswerPart::AnswerPart(const networking::Endpoint& endpoint, bool needsPlayer, std::string_view place,
                       Answer::Function function) {
    auto [entry, isFirst] = Answers().try_emplace(&endpoint);
    Answer& answer = entry->second;
    answer.needsPlayer = (isFirst || answer.needsPlayer) && needsPlayer;
    answer.parts.emplace(place, function);
}

std::string Call::Date(platform::DateTime date) {
    return framework::ServerDate(date);
}

}  // namespace sandbox
