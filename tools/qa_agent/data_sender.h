#pragma once

#include "tools/qa_agent/rpc_link.h"

namespace tools::qa_agent {

// Sends values to the tool that steers the game, and lets it start commands by their names. Without a tool nothing
// happens.
//
//     DataSender::Send("goals", 3);
//     DataSender::RegisterInputCommand("rain", [] { BeginRain(); });
class DataSender {
public:
#define KIND(Kind, Type) static void Send(const std::string& key, const Type& value);
    DATA_SEND_KINDS(KIND)
#undef KIND
    static void Send(const std::string& key, const char* text = "") { Send(key, std::string(text)); }

    // Registers a command. It replaces an earlier one with the same name.
    static void RegisterInputCommand(const std::string& name, std::function<void()> execute);
    static void UnregisterInputCommand(const std::string& name);

    // For the game: values go to this link from now on.
    static void Register(RpcLink& link);
};

// For tools: passes each value on as a line, "goals: 3".
void HearData(RpcLink& link, std::function<void(const std::string&)> tell);

}  // namespace tools::qa_agent
