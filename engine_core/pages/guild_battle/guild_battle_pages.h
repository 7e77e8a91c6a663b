#pragma once

#include "engine_core/common_data/guilds/league_season.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/pages/child_page_manager_base.h"
#include "engine_core/pages/main/main_root_page_manager.h"
#include "engine_core/pages/page_base.h"

namespace engine_core::pages {

// The section of the guilds' league. Whichever page opens first, the way back leads to the board.
class GuildBattlePageManager
    : public ChildPageManagerBase<MainRootPageManager, GuildBattlePageManagerArgs, GuildBattlePageType> {
public:
    // The season that all pages and windows of the league show. It is refreshed when the section opens.
    const Ref<common_data::LeagueSeason>& Season() const { return season; }
    // Call this from `KeepCurrent`. If the player has lost his guild meanwhile, he is told so.
    Task<DateTime> KeepUpAsync(CancellationToken token);

protected:
    GuildBattlePageType FirstPageType() const override { return GuildBattlePageType::GuildBattleRankingBoard; }
    Destination<GuildBattlePageType> FirstPage() const override { return Arguments().page; }
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnBeforeFadeIn() override;
    Task<PageResult> OnAfterFadeIn() override;

private:
    static Task<> TellOfNewSeason(DateTime startAt, CancellationToken token);

    Ref<common_data::LeagueSeason> season;
    int64_t guildOfSeason = 0;
    int64_t watchedMatchId = 0;
};

}  // namespace engine_core::pages
