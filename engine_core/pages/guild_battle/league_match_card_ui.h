#pragma once

#include "engine_core/pages/guild_battle/league_parts.h"

namespace engine_core::pages {

// One of today's matches: when it begins, or how it went. A new result lies on the other side until `TurnOver`.
class LeagueMatchCardUI : public Component {
public:
    Link<common_ui::CommonButton> bestButton;

    // None for one that nobody needs any more.
    struct Match {
        networking::GroupLeagueMatchTodayMatch today;
        common_data::LeagueSeason::Match details;  // none if they can't be had
    };
    void Show(int32_t number, Optional<Match> match, bool isNewResult);
    // Nothing without a new result; several follow each other.
    void TurnOver();
    const common_data::LeagueSeason::Match& Details() const { return details; }

private:
    void ShowResult(bool isKnown);
    Task<> TurnOverAsync(CancellationToken token);

    Link<OrnTextUI> nameText;
    Link<SceneObject> content;
    Link<SceneObject> skippedSign;
    Link<common_ui::GuildEmblemImageUI> emblem;
    Link<OrnTextUI> guildNameText;
    Link<SceneObject> beforeMatch;
    Link<OrnTextUI> startText;
    Link<SceneObject> afterMatch;
    Link<MatchResultUI> result;
    Link<OrnTextUI> scoreText;
    Link<OrnTextUI> firstHalfText;
    Link<OrnTextUI> secondHalfText;

    common_data::LeagueSeason::Match details;
    int32_t number = 0;
    bool hasNewResult = false;
    RenewableSource turning;
};

}  // namespace engine_core::pages
