#pragma once

#include <deque>

#include "platform/streams/stream.h"
#include "tools/qa_agent/local_socket.h"
#include "tools/qa_agent/messages.h"

namespace tools::qa_agent {

// Write a line to the log, with "[Ventik] " in front. Errors of a link are only warnings: the game itself is well.
void TellLog(const std::string& text);
void WarnLog(const std::string& text);

// One end of a link between a tool and the game. Each end calls the other's functions by their names. The link works
// once in each frame, so functions run on the main thread, and answer in the frame in which they are called.
class RpcLink : public Object {
public:
    explicit RpcLink(LocalSocket socket);
    ~RpcLink() override;

    // Registers a function. It replaces an earlier one with the same name. A function without a result sends no answer.
    // If a function fails or its result is absent, the call fails.
    template <class Result, class Arguments>
    void Register(Rpc name, std::function<Result(const Arguments&)> function);

    // Calls a function of the other end. One without a result is only queued until `Flush`. Calls with the same name
    // wait for each other.
    template <class Result, class Arguments>
    Task<Result> Call(Rpc name, Arguments arguments, CancellationToken token = {});
    // Sends everything that waits, as one block.
    void Flush();

    void Close();
    bool IsOpen() const { return !isEnded && !socket.IsClosed(); }
    // Whether the link has ended because the other end sent something invalid.
    bool IsNonsense() const { return isNonsense; }
    // Sent once, when the link ends.
    Stream<> OnEnded() { return ended; }

    // Allows large messages. Before that, the other end can only send what a greeting needs.
    void Trust() { mostBytes = 16 * 1024 * 1024; }

    // The ports of this end and of the other one.
    std::pair<int32_t, int32_t> Ports() const { return ports; }

    static void MoveAll();

private:
    using Function = std::function<Optional<Bytes>(std::span<const uint8_t>)>;
    struct Registered {
        Function call;
        bool answers = true;
    };
    struct Waiting {
        int64_t number;
        Bytes arguments;
        CompletionSource<Bytes> reply;
    };

    void Move();
    // Reads what has arrived. False if it is invalid, which ends the link.
    bool ReadFrames();
    void Take(const Packet& packet);
    void Answer(const RpcData& request);
    void TakeReply(const RpcData& reply, bool isError);
    void Queue(PacketType type, const std::string& name, Bytes arguments);
    Task<Bytes> Ask(std::string name, Bytes arguments, CancellationToken token);

    LocalSocket socket;
    std::pair<int32_t, int32_t> ports;
    std::map<std::string, Registered> functions;
    std::map<std::string, std::deque<Waiting>> calls;
    List<Packet> queue = List<Packet>::Empty();
    size_t queuedBytes = 0;
    size_t mostBytes = 16 * 1024;
    int64_t lastNumber = 0;
    bool isEnded = false;
    bool isNonsense = false;
    Subject<> ended;
};

namespace detail {

template <class Result>
Optional<Bytes> ReplyOf(const Result& result) {
    return ToWire(result);
}
template <class Result>
Optional<Bytes> ReplyOf(const Optional<Result>& result) {
    return result ? ToWire(*result) : Optional<Bytes>();
}

}  // namespace detail

template <class Result, class Arguments>
void RpcLink::Register(Rpc name, std::function<Result(const Arguments&)> function) {
    functions[NameOf(name)] = {[function](std::span<const uint8_t> bytes) -> Optional<Bytes> {
                                   if constexpr (std::is_void_v<Result>) {
                                       function(FromWire<Arguments>(bytes));
                                       return {};
                                   } else {
                                       return detail::ReplyOf(function(FromWire<Arguments>(bytes)));
                                   }
                               },
                               !std::is_void_v<Result>};
}

template <class Result, class Arguments>
Task<Result> RpcLink::Call(Rpc name, Arguments arguments, CancellationToken token) {
    if constexpr (std::is_void_v<Result>) {
        if (!IsOpen()) throw InvalidOperationError("The link has ended");
        Queue(PacketType::RpcRequest, NameOf(name), ToWire(arguments));
        co_return;
    } else {
        Bytes reply = co_await Ask(NameOf(name), ToWire(arguments), std::move(token));
        co_return FromWire<Result>(reply);
    }
}

}  // namespace tools::qa_agent
