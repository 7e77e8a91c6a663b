#pragma once

#include "tools/qa_agent/rpc_link.h"

namespace tools::qa_agent {

// What the game tells the tool that drives it, and what the tool can start by its name. Without a tool nothing happens.
//
//     DataSender::Send("goals", 3);
//     DataSender::RegisterInputCommand("rain", [] { BeginRain(); });
class DataSender {
public:
#define KIND(Kind, Type) static void Send(const std::string& key, const Type& value);
    DATA_SEND_KINDS(KIND)
#undef KIND
    static void Send(const std::string& key, const char* text = "") { Send(key, std::string(text)); }

    // The later command of a name takes the place of the earlier.
    static void RegisterInputCommand(const std::string& name, std::function<void()> execute);
    static void UnregisterInputCommand(const std::string& name);

    // For the game's end of a link: from now on it is the one that is told.
    static void Register(RpcLink& link);
};

// For the tool's end: each value as a line, "goals: 3".
void HearData(RpcLink& link, std::function<void(const std::string&)> tell);

}  // namespace tools::qa_agent
