#include "sandbox/call.h"

#include "framework/core/server_date.h"

namespace sandbox {

namespace {

std::map<const networking::Endpoint*, const Answer*>& Answers() {
    static std::map<const networking::Endpoint*, const Answer*> answers;
    return answers;
}

auto& Additions() {
    static std::map<const networking::Endpoint*, std::map<std::string_view, Addition::Function>> additions;
    return additions;
}

}  // namespace

Addition::Addition(const networking::Endpoint& endpoint, std::string_view file, Function function) {
    Additions()[&endpoint].emplace(file, function);
}

void Addition::AddAll(const networking::Endpoint& endpoint, Call& call, void* reply) {
    auto found = Additions().find(&endpoint);
    if (found == Additions().end()) return;
    for (const auto& [file, function] : found->second) function(call, reply);
}

Answer::Answer(const networking::Endpoint& endpoint, bool needsPlayer, Function function)
    : needsPlayer(needsPlayer), function(function) {
    Answers()[&endpoint] = this;
}

const Answer* Answer::Find(const networking::Endpoint& endpoint) {
    auto found = Answers().find(&endpoint);
    return found == Answers().end() ? nullptr : found->second;
}

std::string Call::Date(platform::DateTime date) {
    return framework::ServerDate(date);
}

}  // namespace sandbox
