/*
 * Carries named values from the game to a tool over an RPC link, and runs commands that the tool
 * names. In the game, `Register` stores the link that every `Send` then uses, and answers
 * `InvokeCommand` from the shared map of commands. In the tool, `HearData` turns the values back
 * into lines. `DATA_SEND_KINDS` drives both sides, so a kind added there needs a matching argument
 * type, an `Rpc` name and a `TextOf` that accepts it.
 */
#include "tools/qa_agent/data_sender.h"

#include <fmt/format.h>

#include "platform/data/json.h"
#include "platform/loop/frame_loop.h"

namespace tools::qa_agent {
namespace {

struct State {
    Link<RpcLink> tool;
    std::map<std::string, std::function<void()>> commands;
};

State& TheState() {
    // The state is not destroyed at exit, so destructors of other static objects can still
    // unregister commands.
    static auto* state = new State();
    return *state;
}

template <class Arguments, class Value>
void SendAs(Rpc name, const std::string& key, const Value& value) {
    Ref<RpcLink> tool = TheState().tool.Get();
    if (!tool || !tool->IsOpen()) return;
    // The reply is not awaited, so `Send` returns at once. The frame number tells in which frame
    // the value was sent.
    Detach(tool->Call<void>(name, Arguments{key, static_cast<int32_t>(Clock::FrameCount()), value}));
    tool->Flush();
}

// For strings this overload wins over the template below, which would write them as JSON.
std::string TextOf(const std::string& value) {
    return value;
}
std::string TextOf(const Bytes& value) {
    return fmt::format("{} bytes", value.size());
}
template <class Value>
std::string TextOf(const Value& value) {
    if constexpr (std::is_arithmetic_v<Value>) {
        return fmt::format("{}", value);
    } else {
        return WriteJson(value);
    }
}

}  // namespace

#define KIND(Kind, Type)                                               \
    void DataSender::Send(const std::string& key, const Type& value) { \
        SendAs<DataSend##Kind##Args>(Rpc::DataSend##Kind, key, value); \
    }
DATA_SEND_KINDS(KIND)
#undef KIND

void DataSender::RegisterInputCommand(const std::string& name, std::function<void()> execute) {
    TheState().commands[name] = std::move(execute);
}

void DataSender::UnregisterInputCommand(const std::string& name) {
    TheState().commands.erase(name);
}

void DataSender::Register(RpcLink& link) {
    TheState().tool = &link;
    link.Register<bool, std::string>(Rpc::InvokeCommand, [](const std::string& name) {
        auto found = TheState().commands.find(name);
        if (found == TheState().commands.end()) return false;
        // The function is copied, because it may unregister itself.
        std::function<void()> execute = found->second;
        execute();
        return true;
    });
}

void HearData(RpcLink& link, std::function<void(const std::string&)> tell) {
#define KIND(Kind, Type)                                                                                      \
    link.Register<void, DataSend##Kind##Args>(Rpc::DataSend##Kind, [tell](const DataSend##Kind##Args& data) { \
        tell(data.Key + ": " + TextOf(data.Value));                                                           \
    });
    DATA_SEND_KINDS(KIND)
#undef KIND
}

}  // namespace tools::qa_agent
