#pragma once

#include "engine_core/pages/guild_battle/league_parts.h"

namespace engine_core::pages {

// One of the two clubs in the playoff.
class LeaguePlayoffTeamUI : public Component {
public:
    void Show(const networking::GroupLeagueMatchGroupStatusDetail& guild, int64_t emblemMId);

private:
    Link<common_ui::GuildEmblemImageUI> emblem;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> placeText;
    Link<OrnTextUI> recordText;
    Link<OrnTextUI> differenceText;
};

class LeaguePlayoffUI : public common_ui::TimelyUI {
public:
    void Show(Ref<common_data::LeagueSeason> newSeason);

protected:
    void ShowNow() override;

private:
    Link<LeaguePlayoffTeamUI> own;
    Link<LeaguePlayoffTeamUI> opponent;
    // The time until the last match of the playoff begins.
    Link<OrnTextUI> titleText;
    Link<OrnTextUI> timeText;
    Link<OrnTextUI> dateText;

    Ref<common_data::LeagueSeason> season;
};

// What the season's end means for the guild: a sentence, its grade, and the next one if it differs.
class LeagueOutcomeUI : public Component {
public:
    void Show(const common_data::LeagueSeason& season);

private:
    Link<OrnTextUI> messageText;
    Link<SceneObject> grades;
    Link<common_ui::LeagueGradeImageUI> before;
    Link<common_ui::LeagueGradeImageUI> after;
    Link<SceneObject> arrow;
};

}  // namespace engine_core::pages
