#include "sandbox/call.h"

#include "framework/core/server_date.h"

namespace sandbox {

namespace {

// Known before main, while the endpoints themselves may still have to be made: only their addresses count.
std::map<const networking::Endpoint*, Answer>& Answers() {
    static std::map<const networking::Endpoint*, Answer> answers;
    return answers;
}

// Any post can name steps of the tutorial that it ends.
List<int64_t> FinishTutorials(Call& call, const List<int64_t>& steps) {
    auto& finished = call.player->Edit<Profile>().user.finishedTutorialNumberList;
    constexpr int32_t MostSteps = 1000;
    if (steps.Count() > MostSteps) throw Refusal{2002, call.In({"設定できませんでした。", "That can't be set."})};
    for (int64_t step : steps) {
        if (!finished.Contains(step) && finished.Count() < MostSteps) finished.Add(step);
    }
    return steps;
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
    // Every reply begins with the common part.
    auto& common = *static_cast<networking::AppAPIResponseBase*>(reply.get());
    common.itemContainer = std::move(call.changes);
    common.prizeJsonList = std::move(call.prizes);
    const auto& steps = static_cast<const networking::AppAPIPostBase*>(post.get())->tutorialNumberList;
    if (call.player && !steps.IsEmpty()) common.finishedTutorialNumberList = FinishTutorials(call, steps);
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
