#pragma once

#include "engine_core/common_data/guilds/league_season.h"
#include "engine_core/common_ui/controls/timely_ui.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::pages {

// One line about the league that changes with the time. This component belongs on the object of the text that it fills.
class LeagueNoticeUI : public common_ui::TimelyUI {
public:
    using Wording = std::function<std::string(const common_data::LeagueSeason&)>;
    void Show(Ref<common_data::LeagueSeason> newSeason, Wording newWording) {
        season = std::move(newSeason);
        wording = std::move(newWording);
        Refresh();
    }

protected:
    void ShowNow() override;

private:
    Ref<common_data::LeagueSeason> season;
    Wording wording;
};

}  // namespace engine_core::pages
