#pragma once

#include "engine_core/common_data/guilds/league_season.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/pages/child_page_manager_base.h"
#include "engine_core/pages/main/main_root_page_manager.h"
#include "engine_core/pages/page_base.h"

namespace engine_core::pages {

// The guilds' league. Wherever it begins, the way back leads to its board.
class GuildBattlePageManager
    : public ChildPageManagerBase<MainRootPageManager, GuildBattlePageManagerArgs, GuildBattlePageType> {
public:
    // What all its pages and windows show, up to date when one of them opens.
    const Ref<common_data::LeagueSeason>& Season() const { return season; }
    // For `KeepCurrent`. Who has lost his guild meanwhile hears of it.
    Task<DateTime> KeepUpAsync(CancellationToken token);

protected:
    GuildBattlePageType FirstPageType() const override { return GuildBattlePageType::GuildBattleRankingBoard; }
    Destination<GuildBattlePageType> FirstPage() const override { return Arguments().page; }
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnAfterFadeIn() override;

private:
    static Task<> TellOfNewSeason(DateTime startAt, CancellationToken token);

    Ref<common_data::LeagueSeason> season;
    int64_t guildOfSeason = 0;
    int64_t watchedMatchId = 0;
};

}  // namespace engine_core::pages
