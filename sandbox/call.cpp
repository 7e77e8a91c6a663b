#include "sandbox/call.h"

#include "engine_core/extensions/date_time_extensions.h"

namespace sandbox {

namespace {

std::map<const networking::Endpoint*, const Answer*>& Answers() {
    static std::map<const networking::Endpoint*, const Answer*> answers;
    return answers;
}

}  // namespace

Answer::Answer(const networking::Endpoint& endpoint, bool needsPlayer, Function function)
    : needsPlayer(needsPlayer), function(function) {
    Answers()[&endpoint] = this;
}

const Answer* Answer::Find(const networking::Endpoint& endpoint) {
    auto found = Answers().find(&endpoint);
    return found == Answers().end() ? nullptr : found->second;
}

std::string Call::Date(platform::DateTime date) {
    return engine_core::extensions::ToApiDateTimeString(date);
}

}  // namespace sandbox
