#include "app/with_tools/server_window.h"

#include <fmt/format.h>

#include "app/stand_in_adverts.h"
#include "engine_core/apps/app_manager.h"
#include "engine_core/apps/app_time.h"
#include "engine_core/services/ad_reward_manager.h"
#include "platform/data/format.h"
#include "platform/loop/frame_loop.h"
#include "platform/services/consent_service.h"
#include "sandbox/server.h"
#include "tools/debug/debug_menu.h"
#include "tools/debug/debug_save_data.h"
#include "tools/debug/widgets.h"

namespace app::with_tools {
namespace {

using namespace platform;
using namespace tools::debug;

sandbox::Server* server = nullptr;

class ServerWindow : public DebugWindow {
    void Draw() override {
        if (!server) return Text("No server of its own", Tone::Quiet);
        // The game's clock follows with the next answer.
        Text("Its clock: " + FormatDate(engine_core::apps::AppTime::Now(), "yyyy-MM-dd HH:mm"));
        int64_t ahead = server->TimeAhead().Ticks() / TimeSpan::perHour;
        Text(fmt::format("{} days and {} hours ahead", ahead / 24, ahead % 24),
             ahead == 0 ? Tone::Quiet : Tone::Warning);
        for (auto [name, hours] : {std::pair("An hour passes", 1), {"A day", 24}, {"A week", 7 * 24}}) {
            if (Button(name)) server->AddTime(TimeSpan::FromHours(hours));
            Beside();
        }
        Text("");
        bool hasNoAdverts = bool(dynamic_cast<LocalAds*>(&AdService::Instance()));
        if (Switch("There are no adverts", hasNoAdverts)) UseAdverts(!hasNoAdverts);
        if (auto* consent = dynamic_cast<LocalConsent*>(&ConsentService::Instance())) {
            Switch("The law wants consent to them", consent->requiresConsent);
        }
        if (Switch("Each start is a day later", DebugSave().ForceDateCrossCheck)) SaveDebugSave();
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

    static void UseAdverts(bool areThere) {
        auto none = New<LocalAds>();
        none->hasVideos = false;
        AdService::Use(areThere ? Ref<AdService>(New<StandInAdverts>()) : Ref<AdService>(none));
        // The manager still listens to the old service, so a new one is made.
        using engine_core::services::AdRewardManager;
        AdRewardManager::ReleaseInstance();
        AdRewardManager::Instance().Initialize();
    }

    SearchList list;
    int64_t count = 1;
    std::string path;
};
DEBUG_WINDOW(ServerWindow, "Server")

// Moves a new server on by a day if the settings say so. This needs the saves, and comes before anybody logs in.
[[maybe_unused]] const int startsLater = FrameLoop::AddHook(FrameStep::Arrivals, 130, [] {
    static sandbox::Server* looked = nullptr;
    using engine_core::apps::AppManager;
    if (looked == server || !AppManager::ExistsInstance() || !AppManager::Instance()->IsInitialized()) return;
    looked = server;
    if (server && DebugSave().ForceDateCrossCheck) server->AddTime(TimeSpan::FromHours(24));
});

}  // namespace

void ShowServer(sandbox::Server& shown) {
    server = &shown;
}

}  // namespace app::with_tools
