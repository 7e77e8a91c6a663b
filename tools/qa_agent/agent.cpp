#include "tools/qa_agent/agent.h"

#include "platform/loop/frame_loop.h"
#include "platform/render/screen.h"
#include "platform/render/shape.h"
#include "platform/ui/input.h"
#include "tools/debug/battle_replays.h"
#include "tools/debug/debug_menu.h"
#include "tools/debug/sign.h"
#include "tools/qa_agent/data_sender.h"
#include "tools/qa_agent/fingers.h"
#include "tools/qa_agent/queries.h"
#include "tools/qa_agent/recording.h"

namespace tools::qa_agent {
namespace {

// The tool that steers the game, and the means to throw it out.
struct Drive {
    Link<RpcLink> link;
    std::function<void()> end;
};

Drive& TheDrive() {
    static auto* drive = new Drive();
    return *drive;
}

bool IsDriven() {
    return TheDrive().link && TheDrive().link->IsOpen();
}

void DrawDriver(DrawList& list) {
    if (!IsDriven()) return;
    DrawSign(list, "A program plays. F1 throws it out.", {0.5f, 1}, {1, 0.85f, 0.3f, 1});
    constexpr double Shown = 0.5;
    double age = Clock::RealTime() - Fingers::LastTouch().time;
    if (age > Shown) return;
    auto share = static_cast<float>(age / Shown);
    Mesh ring;
    float size = Screen::Size().x / 20;
    AddArc(ring, Fingers::LastTouch().place, size * (1 + share), size / 5, 0, 360, {1, 0.85f, 0.3f, 1 - share});
    list.Draw(ring, Matrix());
}

[[maybe_unused]] const int isSeen = Screen::AddOverlay(1100, DrawDriver);
// This comes before the menu, which also uses F1.
[[maybe_unused]] const int isThrownOut = Input::AddInterceptor(-10, [](const WindowEvent& event) {
    if (event.kind != WindowEvent::Kind::KeyDown || event.key != "F1" || !IsDriven()) return false;
    TellLog("The player has thrown out who drove");
    std::exchange(TheDrive().end, {})();
    return true;
});

void RegisterAll(RpcLink& link) {
    RegisterQueries(link);
    RegisterInput(link);
    RegisterRecording(link);
    DataSender::Register(link);
}

}  // namespace

Agent::Agent(const std::string& folder, int32_t port) : secret(folder) {
    TheDrive().end = [source = life] { source.Cancel(); };
    for (const std::string& window : debug::DebugMenu::Titles()) {
        DataSender::RegisterInputCommand(window, [window] { debug::DebugMenu::Open(window); });
    }
    DataSender::RegisterInputCommand("hide menu", [] { debug::DebugMenu::SetOpen(false); });
    debug::BattleReplays::OnRecordingCompleted().Subscribe(
        life.Token(), [](const debug::BattleReplays::Recorded& match) { DataSender::Send("match", match.result); });
    Detach(Run(New<AgentResolver>(folder, secret.Secret(), port), secret.Secret(), life.Token()));
}

Agent::~Agent() {
    life.Cancel();
    TheDrive() = {};
}

Task<> Agent::Run(Ref<AgentResolver> resolver, std::string secret, CancellationToken token) {
    while (true) {
        int32_t port = co_await resolver->Next(token);
        Ref<RpcLink> link = co_await ConnectToTool(port, secret, RegisterAll, token);
        if (!link) {
            co_await RealDelay(0.5, token);
            continue;
        }
        TellLog("A tool drives the game");
        resolver->Remember(port);
        TheDrive().link = link;
        CancellationRegistration atEnd = token.Register([link] { link->Close(); });
        co_await WaitWhile([link] { return link->IsOpen(); }, token);
        TellLog("The tool has gone");
    }
}

}  // namespace tools::qa_agent
