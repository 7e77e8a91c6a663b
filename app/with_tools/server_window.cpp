#include "app/with_tools/server_window.h"

#include <fmt/format.h>

#include "engine_core/apps/app_time.h"
#include "platform/data/format.h"
#include "sandbox/server.h"
#include "tools/debug/debug_menu.h"
#include "tools/debug/widgets.h"

namespace app::with_tools {
namespace {

using namespace platform;
using namespace tools::debug;

sandbox::Server* server = nullptr;

class ServerWindow : public DebugWindow {
    void Draw() override {
        if (!server) return Text("No server of its own", Tone::Quiet);
        // The game learns the time with the next answer.
        Text("Its clock: " + FormatDate(engine_core::apps::AppTime::Now(), "yyyy-MM-dd HH:mm"));
        int64_t ahead = server->TimeAhead().Ticks() / TimeSpan::perHour;
        Text(fmt::format("{} days and {} hours ahead", ahead / 24, ahead % 24),
             ahead == 0 ? Tone::Quiet : Tone::Warning);
        for (auto [name, hours] : {std::pair("An hour passes", 1), {"A day", 24}, {"A week", 7 * 24}}) {
            if (Button(name)) server->AddTime(TimeSpan::FromHours(hours));
            Beside();
        }
        Text("");
        Line();
        auto nameOf = [](int32_t i) { return "The server " + std::string(sandbox::UsualFaults()[i].first); };
        list.Draw("faults", static_cast<int32_t>(sandbox::UsualFaults().size()), nameOf, Letters(0, 9));
        Number("times", count, 1, 100);
        TextField("path, empty for all", path);
        if (Button("From now on", list.Chosen().HasValue())) {
            sandbox::Fault fault = sandbox::UsualFaults()[static_cast<size_t>(*list.Chosen())].second;
            fault.count = static_cast<int32_t>(count);
            fault.path = path;
            server->Add(fault);
        }
        Beside();
        if (Button("All is well again")) server->ClearFaults();
    }

    SearchList list;
    int64_t count = 1;
    std::string path;
};
DEBUG_WINDOW(ServerWindow, "Server")

}  // namespace

void ShowServer(sandbox::Server& shown) {
    server = &shown;
}

}  // namespace app::with_tools
