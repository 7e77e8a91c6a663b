#include "sandbox/training/matches.h"

#include "engine_core/common_data/skills/position_raises.h"
#include "engine_core/in_games/battle/battle_enums.h"
#include "engine_core/master_data/battles/formations.h"
#include "engine_core/master_data/characters/battle_traits.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/training/battles.h"
#include "sandbox/account.h"
#include "sandbox/battle_input.h"
#include "sandbox/decks.h"
#include "sandbox/master_data.h"

namespace sandbox {

using namespace engine_core::master_data;
using networking::BattleV2Chara;

namespace {

constexpr int64_t Captain = 1;

// The players of the trainee's team: himself, his supporters, and others who fill it up. Nobody is there in two
// versions.
List<BattleV2Chara> PlayersOf(const Call& call, const TrainingRun& run) {
    List<BattleV2Chara> players{MemberOf(call, AsTrained(run.character))};
    std::set<int64_t> parents{ParentOf(run.character.mCharaId)};
    const auto& standIns = Table<TrainingBattleAllyNpcMasterContainer>();
    auto add = [&](const TrainingBattleAllyNpcMasterValueObject& standIn) {
        auto npc = Table<CharaNpcMasterContainer>().FindData(standIn.mCharaNpcId);
        if (!npc || !parents.insert(ParentOf(npc->mCharaId)).second) return;
        BattleV2Chara& player = players.Add(MemberOf(call, *npc));
        // A character's forms share his strength.
        Recast(call, player, standIn.mCharaId);
        // The same character may play for the other side, so this one gets another id.
        player.id += FirstIdOf(call.player->Id());
    };
    for (const auto& support : run.pending.supportDetailList) {
        auto own = standIns.RowsBy(&TrainingBattleAllyNpcMasterValueObject::mCharaId, support.mCharaId).First();
        if (own) add(*own);
    }
    for (const auto& standIn : standIns.Values()) add(standIn);
    return players;
}

// Builds the trainee's team. In this order, everybody gets the position where he is best; the last ones get what is
// left.
BattleTeam OwnTeam(const Call& call, const TrainingRun& run) {
    const auto& deck = SelectedTeam(*call.player);
    const auto& user = call.player->Get<Profile>().user;
    BattleTeam team{.player = {.playerId = user.uMasterId,
                               .playerType = static_cast<int64_t>(engine_core::in_games::PlayerType::User),
                               .mIconId = user.mIconId,
                               .name = user.name,
                               .optionValue = deck.optionValue,
                               .optionId = std::max<int64_t>(deck.optionId, 1),
                               .mDeckSkinIdList = deck.mDeckSkinIdList}};
    auto free = Table<BattleFbDeckFormationSlotMasterContainer>().FindSlots(team.player.optionId);
    const auto positions = Positions();
    for (BattleV2Chara& player : PlayersOf(call, run)) {
        if (free.IsEmpty()) break;
        auto best = std::ranges::max_element(free, {}, [&](const auto& slot) {
            return positions.ranks.CalcPowerAtPosition(
                1000, positions.FindRankId(player.mCharaId, player.abilityList, slot->mBattleFbPositionId));
        });
        Place(player, **best);
        free.erase(best);
        team.members.Add(std::move(player));
    }
    team.members.First().dutyNumber = Captain;
    return team;
}

}  // namespace

networking::BattleV2ClientData PrepareMatch(const Call& call, const TrainingRun& run, int64_t mTrainingBattleId,
                                            int64_t seed) {
    auto match = Table<TrainingBattleMasterContainer>().FindData(mTrainingBattleId);
    BattleTeam rivals = TeamOf(call, {.id = match->id,
                                      .name = match->name,
                                      .mCharaNpcIdList = match->mCharaNpcIdListEnemy,
                                      .dutyNumberList = match->dutyNumberList,
                                      .mBattleFbDeckFormationId = match->mBattleFbDeckFormationId});
    return MakeBattleInput(OwnTeam(call, run), std::move(rivals), seed);
}

}  // namespace sandbox
