/*
 * Carries blocks of packets over a local socket and turns them into function calls and replies.
 * Once a frame, each link pumps its socket, decodes the blocks that are complete, and pumps again.
 * Requests run a registered function at once; replies wake the caller that waits in `Ask`.
 * Outgoing packets gather in a queue until `Flush` makes one block of them. Replies carry just a
 * name, so of the calls with one name only the first in line has been sent.
 */
#include "tools/qa_agent/rpc_link.h"

#include "platform/loop/frame_loop.h"

namespace tools::qa_agent {
namespace {

// Once this many bytes wait, they are sent without a call of `Flush`.
constexpr size_t SendsItself = 1024 * 1024;

std::vector<RpcLink*>& Links() {
    // Never deleted, so a link that dies while the program ends can still take itself off the
    // list.
    static auto* links = new std::vector<RpcLink*>();
    return *links;
}

[[maybe_unused]] const int moves = FrameLoop::AddHook(FrameStep::Arrivals, 200, RpcLink::MoveAll);

}  // namespace

void TellLog(const std::string& text) {
    Log::Message("[Ventik] " + text);
}

void WarnLog(const std::string& text) {
    Log::Warning("[Ventik] " + text);
}

// `ports` reads the member `socket`, as `from` has been moved from, so `socket` must stay declared
// before it.
RpcLink::RpcLink(LocalSocket from) : socket(std::move(from)), ports(socket.Port(), socket.PeerPort()) {
    Links().push_back(this);
}

RpcLink::~RpcLink() {
    std::erase(Links(), this);
}

void RpcLink::MoveAll() {
    if (Links().empty()) return;
    // Functions may create or destroy links and so change the list. The copy keeps these links
    // alive until all have moved.
    std::vector<Ref<RpcLink>> links(Links().begin(), Links().end());
    for (const Ref<RpcLink>& link : links) link->Move();
}

void RpcLink::Move() {
    if (isEnded) return;
    bool goesOn = socket.Move();
    // Messages that came right before the other end closed are still read.
    isNonsense = !ReadFrames();
    goesOn = goesOn && !isNonsense;
    // Sends what `ReadFrames` has just queued, still in this frame.
    if (goesOn && !isEnded) goesOn = socket.Move();
    if (!goesOn) Close();
}

bool RpcLink::ReadFrames() {
    std::string& received = socket.Received();
    size_t at = 0;
    while (!isEnded && received.size() - at >= sizeof(int32_t)) {
        int32_t size;
        std::memcpy(&size, received.data() + at, sizeof(size));
        if (size < 0 || static_cast<size_t>(size) > mostBytes) {
            WarnLog("The other end sends what no tool would, and is left alone");
            return false;
        }
        // The block's end is yet to come: with 12 bytes here and a size of 10, only 8 of the 10
        // are there. Everything stays until a later frame.
        if (received.size() - at - sizeof(size) < static_cast<size_t>(size)) break;
        auto* body = reinterpret_cast<const uint8_t*>(received.data() + at + sizeof(size));
        at += sizeof(size) + static_cast<size_t>(size);
        try {
            for (const Packet& packet : FromWire<List<Packet>>({body, static_cast<size_t>(size)})) {
                if (!isEnded) Take(packet);
            }
        } catch (const FormatError& error) {
            WarnLog("The other end can't be understood, and is left alone: " + error.Text());
            return false;
        }
    }
    received.erase(0, at);
    return true;
}

void RpcLink::Take(const Packet& packet) {
    if (packet.Type == PacketType::RpcRequest) {
        Answer(FromWire<RpcData>(packet.Data));
    } else if (packet.Type == PacketType::RpcResponse || packet.Type == PacketType::RpcError) {
        TakeReply(FromWire<RpcData>(packet.Data), packet.Type == PacketType::RpcError);
    }
}

void RpcLink::Answer(const RpcData& request) {
    auto found = functions.find(request.Name);
    if (found == functions.end()) return WarnLog("Method " + request.Name + " not found");
    // A copy, since the function may close the link, which clears `functions` while it runs.
    Registered function = found->second;
    Optional<Bytes> reply;
    try {
        reply = function.call(request.Args);
    } catch (const std::exception& error) {
        WarnLog("Method " + request.Name + " failed: " + error.what());
    }
    if (!function.answers || isEnded) return;
    Queue(reply ? PacketType::RpcResponse : PacketType::RpcError, request.Name, reply.ValueOr(Bytes::Empty()));
    Flush();
}

void RpcLink::TakeReply(const RpcData& reply, bool isError) {
    // Replies that nobody has asked for are ignored: their sender may not have proven anything.
    auto found = calls.find(reply.Name);
    if (found == calls.end() || found->second.empty()) return;
    std::deque<Waiting>& line = found->second;
    // Taken off the line before its reply is set, as a caller that goes on may call again or close
    // the link.
    Waiting call = std::move(line.front());
    line.pop_front();
    if (!line.empty()) {
        Queue(PacketType::RpcRequest, reply.Name, line.front().arguments);
        Flush();
    }
    if (isError) {
        call.reply.SetFailure(std::make_exception_ptr(InvalidOperationError("RPC " + reply.Name + " error")));
    } else {
        call.reply.SetResult(reply.Args);
    }
}

Task<Bytes> RpcLink::Ask(std::string name, Bytes arguments, CancellationToken token) {
    if (!IsOpen()) throw InvalidOperationError("The link has ended");
    int64_t number = ++lastNumber;
    CompletionSource<Bytes> reply;
    // The arguments stay with the call, because `TakeReply` sends it later if others are in front.
    calls[name].push_back({number, arguments, reply});
    if (calls[name].size() == 1) {
        Queue(PacketType::RpcRequest, name, std::move(arguments));
        Flush();
    }
    try {
        co_return co_await reply.Wait(std::move(token));
    } catch (const CancelledError&) {
        // A canceled call keeps its place until the reply comes, or the next call would take that for its own.
        std::deque<Waiting>& line = calls[name];
        auto own = std::ranges::find(line, number, &Waiting::number);
        // With A sent and B waiting, a canceled B is dropped and never sent, while a canceled A is
        // left for its reply to remove.
        if (own != line.end() && own != line.begin()) line.erase(own);
        throw;
    }
}

void RpcLink::Queue(PacketType type, const std::string& name, Bytes arguments) {
    Packet packet = {.Type = type, .Data = ToWire(RpcData{name, std::move(arguments)})};
    packet.Size = packet.Data.Count() + 5;
    queuedBytes += static_cast<size_t>(packet.Size);
    queue.Add(std::move(packet));
    if (queuedBytes > SendsItself) Flush();
}

void RpcLink::Flush() {
    if (queue.IsEmpty()) return;
    Bytes body = ToWire(std::exchange(queue, List<Packet>::Empty()));
    queuedBytes = 0;
    // `ReadFrames` at the other end compares this size with its limit, so the limit holds for the
    // whole block, not for one packet.
    int32_t size = body.Count();
    socket.Send({reinterpret_cast<const char*>(&size), sizeof(size)});
    socket.Send({reinterpret_cast<const char*>(body.data()), body.size()});
}

void RpcLink::Close() {
    // Set first, so that a caller woken below can neither close again nor start a call.
    if (std::exchange(isEnded, true)) return;
    // Failing calls and releasing functions may drop the last reference to this link.
    Ref<RpcLink> keep = this;
    socket.Close();
    for (auto& [name, line] : std::exchange(calls, {})) {
        for (Waiting& call : line) {
            call.reply.SetFailure(std::make_exception_ptr(InvalidOperationError("The link has ended")));
        }
    }
    // Functions are released, since they may keep the link's owner alive.
    functions.clear();
    ended.Send();
}

}  // namespace tools::qa_agent
