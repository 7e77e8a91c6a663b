#include "engine_core/pages/battle/guild/guild_battle_in_game_stats_list_modal.h"

#include "engine_core/common_data/characters/permanent_damage.h"
#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/pages/battle/match_segment.h"
#include "engine_core/pages/battle/results/in_game_stats_list_modal.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using in_games::BattleCharacterRef;

COMPONENT(GuildBattleInGameStatsListModal, columns)

namespace {

using Match = List<Ref<MatchSegment>>;

std::string OwnerOf(const Match& match, const in_games::BattleCharacterModel& character) {
    for (const auto& segment : match) {
        auto* owner = segment->battle->players.Find(&in_games::BattlePlayerModel::userId, character.userId);
        if (owner) return segment_display::ResolvePlayerDisplayName((*owner)->name, (*owner)->userType);
    }
    return "";
}

}  // namespace

InGameStatsOfCharacter StatsOfPlayer(const Match& match, const BattleCharacterRef& character) {
    InGameStatsOfCharacter player{.character = character,
                                  .ownerName = OwnerOf(match, *character),
                                  .hasBegunAsCaptain = match.First()->HasCaptain(character->uCharaId),
                                  .match = match};
    auto rules = common_data::PermanentDamage::OfColosseum(match.First()->battle->eventMasterId);
    if (!rules) return player;
    int64_t damage = character->permanentDamageAfter;
    auto trained = New<common_data::UserTrainedCharacterData>(*character->record, character->userId);
    player.health = rules->RemainingHealthPercentage(damage);
    // The record has the status that the damage from earlier matches had left him.
    auto status = rules->Undo(trained->Status(), character->permanentDamageBefore);
    player.combatPower = rules->CalcCombatPower(trained->CombatPower(), status, trained->BattleSkillDataList(), damage);
    return player;
}

namespace {

// The characters who were replaced, each with his substitute.
std::map<int64_t, int64_t> SubstitutesOf(const Match& match, bool isOfPlayer) {
    std::map<int64_t, int64_t> substitutes;
    // Substitutions before the first segment changed the team before the match, so they don't count.
    for (size_t i = 1; i < match.size(); ++i) {
        for (const auto& pair : match[i]->SubstitutionsOf(isOfPlayer)) {
            substitutes.emplace(pair.substitutionOut.chara.id, pair.substitutionIn.chara.id);
        }
    }
    return substitutes;
}

// The players with their statistics of all segments of the match, the most active first.
List<Ref<InGameStats>> StatsOf(const Match& match, bool isOfPlayer) {
    using Substitution = InGameStats::Substitution;
    auto list = List<Ref<InGameStats>>::Empty();
    auto add = [&](const BattleCharacterRef& character, Substitution substitution) {
        Ref<InGameStats> stats = New<InGameStats>();
        stats->player = StatsOfPlayer(match, character);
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
        // The entry is removed, so that a circle of substitutions can't go on forever.
        auto change = substitutes.extract(starter->uCharaId);
        add(starter, change.empty() ? Substitution::None : Substitution::Out);
        for (; !change.empty(); change = substitutes.extract(change.mapped())) {
            if (auto player = MatchSegment::FindPlayer(match, change.mapped())) add(player, Substitution::In);
        }
    }
    return list;
}

}  // namespace

Task<> GuildBattleInGameStatsListModal::OnPreOpen() {
    const Match& match = Arguments().match;
    columns->Show(*match.First()->battle, StatsOf(match, true), StatsOf(match, false),
                  [this](ReplayedScene scene) { CloseWith(std::move(scene)); });
    co_return;
}

}  // namespace engine_core::pages
