#include "engine_core/pages/guild_battle/best_of_match.h"

#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_ui/characters/trained_character_windows.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/in_games/battle/log/battle_log_mediator.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/pages/battle/guild/guild_battle_in_game_stats_list_modal.h"
#include "engine_core/pages/battle/guild/guild_battle_recording.h"
#include "engine_core/pages/battle/match_segment.h"
#include "engine_core/pages/battle/results/in_game_character_card_ui.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"
#include "platform/tasks/scoped_hold.h"

namespace engine_core::pages {

using in_games::BattleCharacterRef;
using in_games::BattleCharacterStatModel;
using in_games::BattleDataMediator;
using in_games::BattleLogMediator;

struct BestAtSomething {
    std::string category;
    int32_t value = 0;  // 0 if nobody has done it
    Optional<InGameStatsOfCharacter> player = {};
};
class GuildBattleMVPScrollItem : public common_ui::ScrollItemBase<BestAtSomething> {
protected:
    void SetDataProtected(const BestAtSomething& best, CancellationToken rxToken) override {
        categoryText->SetPlainText(best.category);
        valueText->SetPlainText(best.player ? Format("{0:N0}", best.value) : "-");
        card->Owner().SetActive(best.player.HasValue());
        if (best.player) card->Show(*best.player, std::move(rxToken));
    }

private:
    Link<OrnTextUI> categoryText;
    Link<OrnTextUI> valueText;
    Link<InGameCharacterCardUI> card;
};
COMPONENT(GuildBattleMVPScrollItem, categoryText, valueText, card)
class GuildBattleMVPScroll : public common_ui::SelectablePoolScrollGridBase<GuildBattleMVPScrollItem, BestAtSomething> {
};
COMPONENT(GuildBattleMVPScroll)

class GuildBattleMVPModal : public common_ui::ModalBase<GuildBattleMVPModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<GuildBattleMVPScroll> players;
};
COMPONENT(GuildBattleMVPModal, players)

namespace {

using Figure = int32_t (*)(const BattleCharacterStatModel& stats);

List<std::pair<std::string, Figure>> Categories() {
    using Stats = const BattleCharacterStatModel&;
    const auto& texts = Texts().CommonNoun();
    return {
        {texts.ActivityLevel(), [](Stats stats) { return stats.ActivityPoint; }},
        {texts.Goal(), [](Stats stats) { return stats.GoalCount; }},
        {texts.Assist(), [](Stats stats) { return stats.GoalAssistCount; }},
        {texts.StatsShoot(), [](Stats stats) { return stats.ShootSucceedCount + stats.ShootFailedCount; }},
        {texts.StatsBlock(), [](Stats stats) { return stats.ShootBlockSucceedCount; }},
        {texts.StatsBreakthrough(), [](Stats stats) { return stats.ThroughSucceedCount; }},
        {texts.StatsBlockBreakthrough(), [](Stats stats) { return stats.ThroughBlockSucceedCount; }},
        {texts.StatsPass(), [](Stats stats) { return stats.PassSucceedCount; }},
        {texts.StatsPassCut(), [](Stats stats) { return stats.PassCutSucceedCount; }},
        {texts.StatsCross(), [](Stats stats) { return stats.CrossSucceedCount; }},
        {texts.StatsSecondball(), [](Stats stats) { return stats.SecondBallSucceedCount; }},
        {texts.StatsSave(), [](Stats stats) { return stats.GoalSaveSuccessCount; }},
    };
}

// Everybody who has played, including those who were taken off. Their figures are those of the whole match.
List<BattleCharacterRef> PlayersOf(const List<Ref<MatchSegment>>& match) {
    auto players = List<BattleCharacterRef>::Empty();
    std::set<int64_t> known;
    for (const auto& segment : match) {
        for (const auto& deck : segment->battle->decks) {
            for (const auto& each : deck) {
                if (known.insert(each->uCharaId).second) players.Add(MatchSegment::FindPlayer(match, each->uCharaId));
            }
        }
    }
    return players;
}

// Among equals the strongest player wins, and among equally strong ones chance decides.
BattleCharacterRef BestOf(List<BattleCharacterRef> players, Figure figure) {
    players.RemoveAll([&](const auto& each) { return figure(each->stats) <= 0; });
    if (players.IsEmpty()) return {};
    auto keepBest = [&](auto value) {
        auto best = value(players.First());
        for (const auto& each : players) best = std::max(best, value(each));
        players.RemoveAll([&](const auto& each) { return value(each) < best; });
    };
    keepBest([&](const BattleCharacterRef& each) { return figure(each->stats); });
    keepBest([](const BattleCharacterRef& each) { return each->record->combatPower; });
    return players[Random::Range(0, players.Count())];
}

}  // namespace

Task<> GuildBattleMVPModal::OnPreOpen() {
    const auto& match = Arguments().match;
    auto everybody = PlayersOf(match);
    auto best = List<BestAtSomething>::Empty();
    for (const auto& [category, figure] : Categories()) {
        BattleCharacterRef player = BestOf(everybody, figure);
        best.Add(player ? BestAtSomething{category, figure(player->stats), StatsOfPlayer(match, player)}
                        : BestAtSomething{category});
    }
    players->SetItemDataList(std::move(best));
    OnTap(players, [](BestAtSomething touched, CancellationToken token) static -> Task<> {
        if (!touched.player) co_return;
        const auto& character = *touched.player->character;
        auto trained = New<common_data::UserTrainedCharacterData>(*character.record, character.userId);
        co_await common_ui::Open<common_ui::UserTrainedCharacterDetailModal>({.pages = trained}, token);
    });
    co_return;
}

Task<> ShowBestOfMatch(common_data::LeagueSeason::Match match, CancellationToken token) {
    if (!match) co_return;
    MatchRecording recording = co_await FetchRecording(match, token);
    if (recording.halves.IsEmpty()) co_return co_await TellOfBrokenRecording(token);
    // Other code asks these two for the running battle. So they exist while the window is open.
    AtEnd ended = [] {
        BattleLogMediator::ReleaseInstance();
        BattleDataMediator::ReleaseInstance();
    };
    New<BattleLogMediator>();
    auto segments = MatchSegment::ListOf(recording.halves, match->matchHeader.eventMasterId);
    co_await common_ui::Open<GuildBattleMVPModal>({segments}, token);
}

}  // namespace engine_core::pages
