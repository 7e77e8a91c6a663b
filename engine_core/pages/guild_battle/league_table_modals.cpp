#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/rankings/ranking_prizes.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/guilds/colosseum_events.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/pages/guild_battle/guild_battle_windows.h"
#include "engine_core/pages/guild_battle/league_parts.h"
#include "engine_core/pages/guild_battle/league_table_ui.h"
#include "engine_core/pages/guild_battle/league_texts.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using namespace pages;
using common_data::ColosseumRankingPrizeCauseType;
using common_data::LeagueSeason;
using networking::RankingPrize;

// The league's table as a window, with a line about what it means for the guild.
class GuildBattleRankingModal : public ModalBase<GuildBattleRankingModal> {
protected:
    Task<> OnPreOpen() override {
        season->Show(*Arguments().season);
        table->Show(*Arguments().season);
        emptyText->SetActive(Arguments().season->board.groupStatusDetailList.IsEmpty());
        noticeText->SetPlainText(TableNotice(*Arguments().season));
        co_return;
    }
    void OnOpened() override { table->MoveLines(); }

private:
    Link<LeagueSeasonUI> season;
    Link<LeagueTableUI> table;
    Link<OrnTextUI> noticeText;
    Link<SceneObject> emptyText;
};
COMPONENT(GuildBattleRankingModal, season, table, noticeText, emptyText)

// The prizes for the places in the guild's grade, which are given when the season ends.
class GuildBattleRewardListModal : public ModalBase<GuildBattleRewardListModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<RankingImageUI> place;
    Link<GuildEmblemImageUI> emblem;
    Link<OrnTextUI> nameText;
    Link<RankingBandScroll> prizes;
};
COMPONENT(GuildBattleRewardListModal, place, emblem, nameText, prizes)

namespace {

// Prizes for each member, and for the guild as a whole: a row for each range of places.
List<RankingPrize> PrizesOf(const LeagueSeason& season) {
    auto prizes = List<RankingPrize>::Empty();
    const auto& event = season.calendar.Event();
    if (!event) return prizes;
    for (auto cause :
         {ColosseumRankingPrizeCauseType::PersonalGuildRanking, ColosseumRankingPrizeCauseType::GuildRanking}) {
        for (const auto& row : Tables().ColosseumRankingPrizeMaster().FindPrizes(
                 event->mColosseumRankingPrizeGroupId, static_cast<int64_t>(cause), season.OwnGrade())) {
            RankingPrize* known = prizes.Find([&](const RankingPrize& each) {
                return each.upperRanking == row->rankTop && each.lowerRanking == row->rankBottom;
            });
            if (!known) known = &prizes.Add({row->rankTop, row->rankBottom, List<networking::PrizeJsonWrap>::Empty()});
            known->prizeList.AddRange(row->prizeJson);
        }
    }
    std::ranges::stable_sort(prizes, {}, &RankingPrize::upperRanking);
    return prizes;
}

}  // namespace

Task<> GuildBattleRewardListModal::OnPreOpen() {
    const auto& own = Arguments().season->board.groupStatusDetailSelf;
    int64_t ranking = common_data::HasPlayed(own) ? own.ranking : 0;
    place->SetRanking(ranking);
    emblem->Show(own.mGuildEmblemId);
    nameText->SetPlainText(own.name);
    prizes->SetEmptyText(Texts().ModalTitleAndMessage().VersusGuildRewardEmptyMessage());
    prizes->SetItemDataList(RankingBand::ListOf(PrizesOf(*Arguments().season), ranking));
    co_return;
}

}  // namespace engine_core::common_ui
