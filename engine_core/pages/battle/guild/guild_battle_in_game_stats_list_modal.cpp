#include "engine_core/pages/battle/guild/guild_battle_in_game_stats_list_modal.h"

#include "engine_core/common_data/characters/permanent_damage.h"
#include "engine_core/pages/battle/match_segment.h"
#include "engine_core/pages/battle/results/in_game_stats_list_modal.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using in_games::BattleCharacterRef;

COMPONENT(GuildBattleInGameStatsScrollItem, iconUI, nameText, ownerText, deedsText, activityPointText, outMark, inMark,
          replayMark)
COMPONENT(GuildBattleInGameStatsScroll)
COMPONENT(GuildBattleInGameStatsListModal, playerNameText, enemyNameText, playerStats, enemyStats)

namespace {

using Substitution = GuildBattleStats::Substitution;

std::string OwnerOf(const List<Ref<MatchSegment>>& match, const in_games::BattleCharacterModel& character) {
    for (const auto& segment : match) {
        auto* owner = segment->battle->players.Find([&](const auto& each) { return each->userId == character.userId; });
        if (owner) return segment_display::ResolvePlayerDisplayName((*owner)->name, (*owner)->userType);
    }
    return "";
}

// Who went, and who came for him.
std::map<int64_t, int64_t> SubstitutesOf(const List<Ref<MatchSegment>>& match, bool isOfPlayer) {
    std::map<int64_t, int64_t> substitutes;
    // Those of the first segment changed the team before the match.
    for (size_t i = 1; i < match.size(); ++i) {
        for (const auto& pair : match[i]->SubstitutionsOf(isOfPlayer)) {
            substitutes.emplace(pair.substitutionOut.chara.id, pair.substitutionIn.chara.id);
        }
    }
    return substitutes;
}

}  // namespace

List<Ref<GuildBattleStats>> GuildBattleStats::ListOf(const List<Ref<MatchSegment>>& match, bool isOfPlayer) {
    auto rules = common_data::PermanentDamage::OfColosseum(match.First()->battle->eventMasterId);
    auto list = List<Ref<GuildBattleStats>>::Empty();
    auto add = [&](const BattleCharacterRef& character, Substitution substitution) {
        Ref<GuildBattleStats> stats = New<GuildBattleStats>();
        stats->player = {.character = character, .ownerName = OwnerOf(match, *character)};
        if (rules) stats->player.health = rules->RemainingHealthPercentage(character->permanentDamageAfter);
        stats->substitution = substitution;
        list.Add(stats);
    };

    in_games::BattleCharacters starters;
    for (const auto& character : match.First()->TeamOf(isOfPlayer)) {
        starters.Add(MatchSegment::FindPlayer(match, character->uCharaId));
    }
    std::ranges::stable_sort(starters, std::greater(), [](const auto& each) { return each->stats.ActivityPoint; });
    auto substitutes = SubstitutesOf(match, isOfPlayer);
    for (const auto& starter : starters) {
        // Taken out, so that nobody is followed in a circle.
        auto change = substitutes.extract(starter->uCharaId);
        add(starter, change.empty() ? Substitution::None : Substitution::Out);
        for (; !change.empty(); change = substitutes.extract(change.mapped())) {
            if (auto player = MatchSegment::FindPlayer(match, change.mapped())) add(player, Substitution::In);
        }
    }
    return list;
}

void GuildBattleInGameStatsScrollItem::SetDataProtected(const Ref<GuildBattleStats>& stats, CancellationToken rxToken) {
    const in_games::BattleCharacterModel& character = *stats->player.character;
    nameText->SetPlainText(character.GetShortName());
    ownerText->SetPlainText(stats->player.ownerName);
    deedsText->SetPlainText(DeedsOf(character));
    activityPointText->SetNumber(character.stats.ActivityPoint);
    outMark->SetActive(stats->substitution == Substitution::Out);
    inMark->SetActive(stats->substitution == Substitution::In);
    replayMark->SetActive(HasReplays(character));
    if (auto data = common_data::PlainCharacterMasterWrapData::TryCreate(character.mCharaId)) {
        Detach(iconUI->SetDataAsync(data, stats->player.health.ValueOr(100), rxToken));
    }
}

Task<> GuildBattleInGameStatsListModal::OnPreOpen() {
    const auto& match = Arguments().match;
    const in_games::BattleDataMediator& battle = *match.First()->battle;
    playerNameText->SetPlainText(battle.GetBattleTeamDisplayName(battle.playerSide));
    enemyNameText->SetPlainText(battle.GetBattleTeamDisplayName(battle.enemySide));
    playerStats->SetItemDataList(GuildBattleStats::ListOf(match, true));
    enemyStats->SetItemDataList(GuildBattleStats::ListOf(match, false));
    for (const auto& stats : {playerStats, enemyStats}) {
        OnTap(stats, [this](Ref<GuildBattleStats> chosen, CancellationToken token) {
            return ShowDetail(chosen->player, token);
        });
    }
    co_return;
}

Task<> GuildBattleInGameStatsListModal::ShowDetail(InGameStatsOfCharacter player, CancellationToken token) {
    ReplayChoice choice = co_await common_ui::Open<InGameStatsDetailModal>(player, token);
    if (choice) CloseWith(choice);
}

}  // namespace engine_core::pages
