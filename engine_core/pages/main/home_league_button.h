#pragma once

#include "engine_core/common_data/guilds/versus_guild_match_info_data.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/timely_ui.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::pages {

// What home tells of the guilds' league at this moment.
struct LeagueNews {
    LeagueNews();

    common_data::VersusGuildMatchState state = {};
    std::string phase;
    // The running season, or the next one.
    std::string season;
    // What goes on, and below it how long until that changes.
    std::string status;
};

// The way to the league, with its news of every second.
class HomeLeagueButton : public common_ui::TimelyUI {
protected:
    void OnCreated() override;
    void ShowNow() override;

private:
    static Task<> Enter(CancellationToken token);

    Link<common_ui::CommonButton> button;
    Link<OrnTextUI> phaseText;
    Link<OrnTextUI> seasonText;
    Link<OrnTextUI> statusText;
};

}  // namespace engine_core::pages
