#pragma once

#include "engine_core/pages/guild_battle/league_parts.h"

namespace engine_core::pages {

// A card with one of today's matches: when it begins, or how it ended. A new result is hidden until `TurnOver`.
class LeagueMatchCardUI : public Component {
public:
    Link<common_ui::CommonButton> bestButton;

    // No value for a match that isn't played, since the playoff is decided already.
    struct Match {
        networking::GroupLeagueMatchTodayMatch today;
        common_data::LeagueSeason::Match details;  // null if it couldn't be loaded
    };
    void Show(int32_t number, Optional<Match> match, bool isNewResult);
    // Turns the card to show a new result, and does nothing without one. Cards turn one after the other, by their
    // number.
    void TurnOver();
    const common_data::LeagueSeason::Match& Details() const { return details; }

protected:
    void OnDisabled() override { turning.Cancel(); }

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
