#pragma once

#include "engine_core/common_data/guilds/versus_guild_match_info_data.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/timely_ui.h"
#include "engine_core/navigation/page_types.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/ui/image.h"

namespace engine_core::pages {

// The news about the guilds' league for the home page, at this moment.
struct LeagueNews {
    LeagueNews();

    // Whether the player can do or see something in the league now.
    bool CanTakePart() const;
    // Whether the match is a playoff for another grade.
    bool IsDecidingMatch() const;

    common_data::VersusGuildMatchState state = {};
    std::string phase;
    // The running season, or the next one.
    std::string season;
    // The state of the league, and below it the time until it changes.
    std::string status;
    // The color of the bar, which tells the state of the league or a result.
    std::string colorKey;
};

// A button that leads to the league, and shows its news. It is updated every second.
class HomeLeagueButton : public common_ui::TimelyUI {
public:
    // Opens one of the league's pages, or tells what the player needs for that.
    static Task<> Enter(GuildBattlePageType page, CancellationToken token);

protected:
    void OnCreated() override;
    void ShowNow() override;

private:
    static Task<> BeginSeason(CancellationToken token);

    Link<common_ui::CommonButton> button;
    Link<OrnTextUI> phaseText;
    Link<SceneObject> decidingMatchLabel;
    Link<OrnTextUI> seasonText;
    Link<Image> statusBar;
    Link<OrnTextUI> statusText;
    // Shown in place of the bar for players who can't take part.
    Link<SceneObject> balloon;
    Link<OrnTextUI> balloonText;
};

}  // namespace engine_core::pages
