#pragma once

#include "engine_core/common_data/guilds/league_season.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/time_left_ui.h"
#include "engine_core/common_ui/formations/team_power_ui.h"
#include "engine_core/common_ui/images/guild_emblem_image_ui.h"
#include "engine_core/common_ui/images/league_grade_image_ui.h"
#include "platform/ui/image.h"

// What several screens of the league are made of.
namespace engine_core::pages {

// How a match went, in one word.
class MatchResultUI : public Component {
public:
    // Out of sight while it is undecided.
    void Show(Optional<in_games::BattleResultType> result);
    // It comes down on what lies below it.
    Task<> StrikeAsync(CancellationToken token);

private:
    Link<Image> plate;
    Link<OrnTextUI> wordText;
};

// The guild's grade, and how long the season lasts.
class LeagueSeasonUI : public Component {
public:
    void Show(const common_data::LeagueSeason& season);

private:
    Link<common_ui::LeagueGradeImageUI> grade;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> periodText;
};

// How the guild stands: before its first match by dashes.
class LeagueRecordUI : public Component {
public:
    void Show(const common_data::LeagueSeason& season);

private:
    Link<common_ui::GuildEmblemImageUI> emblem;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> placeText;
    Link<OrnTextUI> winCountText;
    Link<OrnTextUI> drawCountText;
    Link<OrnTextUI> loseCountText;
    // Until the season ends, or what it has brought.
    Link<common_ui::TimeLeftUI> timeLeft;
    Link<OrnTextUI> outcomeText;
};

// A guild on the card of a match.
class LeagueClubUI : public Component {
public:
    Maybe<common_ui::CommonButton> teamButton;

    struct Club {
        std::string name;
        int64_t emblemMId = 0;
        Optional<int64_t> power = {};  // none while nobody may know it
        bool kicksOff = false;
        bool hasTeam = false;  // to be looked at
    };
    void Show(const Club& club);

private:
    Link<common_ui::GuildEmblemImageUI> emblem;
    Link<OrnTextUI> nameText;
    Link<common_ui::TeamPowerUI> power;
    Maybe<SceneObject> kickOffSign;
};

// None if it is no number.
Optional<int64_t> PowerOf(const networking::BattleReserveFormationMemberDeckInfo& team);
// Of the first half; none while it is unknown.
const networking::BattleReserveFormationMemberDeckInfo* TeamOf(const networking::BattleReserveFormationMatchInfo& match,
                                                               bool isOurs);
Task<> ShowTeam(common_data::LeagueSeason::Match match, bool isOurs, CancellationToken token);

}  // namespace engine_core::pages
