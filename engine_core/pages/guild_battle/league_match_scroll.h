#pragma once

#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/pages/guild_battle/league_parts.h"
#include "engine_core/pages/guild_battle/league_texts.h"

namespace engine_core::pages {

// A match that the guild has played. Its row also shows the guild's wins, losses and draws until then.
struct PlayedMatch {
    NumberedMatch match;
    std::string name;
};
class LeagueMatchScrollItem : public common_ui::ScrollItemBase<PlayedMatch> {
protected:
    void SetDataProtected(const PlayedMatch& played, CancellationToken rxToken) override;

private:
    Link<MatchResultUI> result;
    Link<OrnTextUI> nameText;
    Link<common_ui::GuildEmblemImageUI> emblem;
    Link<OrnTextUI> guildNameText;
    Link<OrnTextUI> scoreText;
    Link<OrnTextUI> recordText;
};
class LeagueMatchScroll : public common_ui::SelectablePoolScrollGridBase<LeagueMatchScrollItem, PlayedMatch> {};

// Opens the window about the club against which this match was played.
Task<> ShowOpponent(PlayedMatch played, CancellationToken token);

}  // namespace engine_core::pages
