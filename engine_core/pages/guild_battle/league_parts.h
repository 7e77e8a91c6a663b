#pragma once

#include "engine_core/common_data/guilds/league_season.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/time_left_ui.h"
#include "engine_core/common_ui/formations/team_power_ui.h"
#include "engine_core/common_ui/images/guild_emblem_image_ui.h"
#include "engine_core/common_ui/images/league_grade_image_ui.h"
#include "platform/ui/image.h"

// Parts that several screens of the league share.
namespace engine_core::pages {

// The result of a match in one word.
class MatchResultUI : public Component {
public:
    // Hidden while the match is undecided.
    void Show(Optional<in_games::BattleResultType> result);
    // Lets the word come down like a stamp.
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

// The guild's place, wins, draws and losses. Before its first match there are dashes.
class LeagueRecordUI : public Component {
public:
    // Without an outcome, this shows the time until the season ends.
    void Show(const common_data::LeagueSeason& season, Optional<common_data::PlayoffOutcome> outcome);

private:
    Link<common_ui::GuildEmblemImageUI> emblem;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> placeText;
    Link<OrnTextUI> winCountText;
    Link<OrnTextUI> drawCountText;
    Link<OrnTextUI> loseCountText;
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
        Optional<int64_t> power = {};  // no value while it is a secret
        bool kicksOff = false;
        bool hasTeam = false;  // whether the player can look at its team
    };
    void Show(const Club& club);

private:
    Link<common_ui::GuildEmblemImageUI> emblem;
    Link<OrnTextUI> nameText;
    Link<common_ui::TeamPowerUI> power;
    Maybe<SceneObject> kickOffSign;
};

// The strength of a team, which the server sends as text. No value if that isn't a number.
Optional<int64_t> PowerOf(const networking::BattleReserveFormationMemberDeckInfo& team);
// The team that began the match; null while it is unknown.
const networking::BattleReserveFormationMemberDeckInfo* TeamOf(const networking::BattleReserveFormationMatchInfo& match,
                                                               bool isOurs);
Task<> ShowTeam(common_data::LeagueSeason::Match match, bool isOurs, CancellationToken token);

}  // namespace engine_core::pages
