#include "sandbox/league/play.h"

#include "engine_core/common_data/characters/permanent_damage.h"
#include "engine_core/in_games/battle/battle_enums.h"
#include "engine_core/master_data/battles/reserve_formations.h"
#include "engine_core/master_data/characters/permanent_damage.h"
#include "sandbox/battle_input.h"
#include "sandbox/decks.h"
#include "sandbox/luck.h"
#include "sandbox/master_data.h"
#include "sandbox/membership.h"

namespace sandbox {

using namespace engine_core::master_data;
using engine_core::common_data::CharacterStatus;
using engine_core::common_data::PermanentDamage;
using networking::BattleV2Chara;
using networking::BattleV2Player;

namespace {

// How much one half tires a character.
int64_t CostOf(const LeagueMatch& match, int64_t characterId, int64_t half) {
    return Luck::Of({match.id, characterId, half}).Between(10, 20);
}

int64_t DamageBefore(const LeagueMatch& match, const TeamPlace& place, int64_t half, bool hasPlayed) {
    return place.permanentDamage + (half == Halves && hasPlayed ? CostOf(match, place.charaVariable.id, 1) : 0);
}

// The places of the team from which each position gets its player. At half time, tired players are replaced by fresh
// ones.
List<int32_t> LineupOf(const LeagueMatch& match, const CommonTeam& team, int64_t half) {
    constexpr int32_t MostChanges = 3;
    List<int32_t> lineup;
    for (int32_t i = 0; i < Starters; ++i) lineup.Add(i);
    if (half == 1) return lineup;
    int32_t changes = 0;
    for (const auto& rule : Table<BattleReserveFormationSubstitutionRuleMasterContainer>().Values()) {
        for (int32_t i = 0; i < Starters && changes < MostChanges; ++i) {
            const TeamPlace& out = team.slotList[i];
            if (lineup[i] != i || DamageBefore(match, out, half, true) < rule.damageThresholdOut) continue;
            int32_t best = -1;
            for (int32_t place = Starters; place < team.slotList.Count(); ++place) {
                const TeamPlace& in = team.slotList[place];
                bool canPlay = in.isFilled && !lineup.Contains(place) && in.permanentDamage <= rule.damageThresholdIn &&
                               IsKeeper(in.charaVariable.mCharaId) == IsKeeper(out.charaVariable.mCharaId);
                if (canPlay &&
                    (best < 0 || in.charaVariable.combatPower > team.slotList[best].charaVariable.combatPower))
                    best = place;
            }
            if (best < 0) continue;
            lineup[i] = best;
            ++changes;
        }
    }
    return lineup;
}

void Weaken(BattleV2Chara& member, int64_t damage) {
    static const auto rules =
        PermanentDamage::OfColosseum(LeagueEventMId, Table<CharaPermanentDamageRelationMasterContainer>(),
                                     Table<CharaPermanentDamageCorrectionMasterContainer>());
    if (!rules || rules->IsFresh(damage)) return;
    CharacterStatus status = rules->Apply(CharacterStatus::Of(member), damage);
    const auto& values = status.Values();
    member.atk = values[0];
    member.param1 = values[1];
    member.param2 = values[2];
    member.param3 = values[3];
    member.param4 = values[4];
    member.param5 = values[5];
    member.combatPower = CombatPowerOf(status.WithoutShooting(), member.abilityList);
}

BattleTeam SideOf(const Call& call, const LeagueMatch& match, int64_t clubId, const LeagueSides& sides, int64_t half) {
    const CommonTeam& team = clubId == match.home ? sides.home : sides.away;
    const Club* club = call.world.Get<Clubs>().Find(clubId);
    BattleTeam side{.raisesRanks = sides.raisesRanks};
    side.guild.groupId = clubId;
    if (club) side.guild.name = club->name, side.guild.mGuildEmblemId = club->mGuildEmblemId;
    List<int64_t> owners;
    for (int32_t place : LineupOf(match, team, half)) {
        const TeamPlace& slot = team.slotList[place];
        int32_t owner = owners.IndexOf(slot.uMasterId);
        if (owner < 0) {
            owner = owners.Count();
            owners.Add(slot.uMasterId);
            const Player* person = FindIfThere(call, slot.uMasterId);
            BattleV2Player player{.playerId = slot.uMasterId,
                                  .playerType = static_cast<int64_t>(engine_core::in_games::PlayerType::User),
                                  .mIconId = person ? person->Get<Profile>().user.mIconId : 0,
                                  .name = slot.userName,
                                  .optionValue = std::max<int64_t>(team.optionValue, 1),
                                  .optionId = std::max<int64_t>(team.optionId, 1),
                                  .mDeckSkinIdList = team.mDeckSkinIdList};
            if (owner == 0)
                side.player = std::move(player);
            else
                side.otherPlayers.Add(std::move(player));
        }
        BattleV2Chara member = slot.charaVariable;
        Recast(call, member, member.mCharaId);
        int64_t damage = DamageBefore(match, slot, half, place < Starters);
        Weaken(member, damage);
        member.permanentDamageBefore = damage;
        member.permanentDamageAfter = damage + CostOf(match, member.id, half);
        member.playerIndex = owner;
        side.members.Add(std::move(member));
    }
    // The strongest player is the captain.
    std::ranges::max_element(side.members, {}, &BattleV2Chara::combatPower)->dutyNumber =
        static_cast<int64_t>(engine_core::in_games::TeamRoleType::Captain);
    MakeReady(side, LeagueCalendar::FirstDayOf(LeagueMatch::SeasonOf(match.id)));
    return side;
}

bool IsComplete(const CommonTeam& team) {
    return std::all_of(team.slotList.begin(), team.slotList.begin() + Starters,
                       [](const auto& place) { return place.isFilled; });
}

networking::BattleReserveFormationSubstitution Describe(const TeamPlace& place) {
    const BattleV2Chara& member = place.charaVariable;
    return {.slotIndex = place.slotIndex + 1,
            .userType = static_cast<int64_t>(engine_core::in_games::PlayerType::User),
            .userName = place.userName,
            .chara = {.id = member.id,
                      .uMasterId = place.uMasterId,
                      .mCharaId = member.mCharaId,
                      .combatPower = member.combatPower,
                      .rank = member.rank}};
}

}  // namespace

List<networking::BattleReserveFormationSubstitutionPair> SubstitutionsOf(const LeagueMatch& match,
                                                                         const CommonTeam& team) {
    auto changes = List<networking::BattleReserveFormationSubstitutionPair>::Empty();
    auto lineup = LineupOf(match, team, Halves);
    for (int32_t i = 0; i < lineup.Count(); ++i) {
        if (lineup[i] == i) continue;
        changes.Add({.roundNumber = Halves,
                     .substitutionOut = Describe(team.slotList[i]),
                     .substitutionIn = Describe(team.slotList[lineup[i]])});
    }
    return changes;
}

networking::BattleV2ClientData HalfOf(const Call& call, const LeagueMatch& match, const LeagueSides& sides,
                                      int64_t half) {
    auto input = MakeBattleInput(SideOf(call, match, match.home, sides, half),
                                 SideOf(call, match, match.away, sides, half), match.id * 10 + half);
    if (half == Halves) {
        input.firstAttackIndex = 1;  // it is the guest's turn to kick off
        input.reserveFormationInfoGroupList = {{1, SubstitutionsOf(match, sides.home)},
                                               {2, SubstitutionsOf(match, sides.away)}};
    }
    return input;
}

LeagueScore Play(const Call& call, const LeagueMatch& match, const LeagueSides& sides) {
    constexpr int64_t GoalsForNothing = 3;
    bool isHomeThere = IsComplete(sides.home), isAwayThere = IsComplete(sides.away);
    LeagueScore score;
    if (!isHomeThere || !isAwayThere) {
        score.isWalkover = true;
        if (isHomeThere != isAwayThere) (isHomeThere ? score.home : score.away)[0] = GoalsForNothing;
        return score;
    }
    for (int64_t half = 1; half <= Halves; ++half) {
        auto [home, away] = PlayToTheEnd(HalfOf(call, match, sides, half));
        score.home[static_cast<size_t>(half - 1)] = home;
        score.away[static_cast<size_t>(half - 1)] = away;
    }
    return score;
}

void Tire(const LeagueMatch& match, CommonTeam& team) {
    for (int64_t half = 1; half <= Halves; ++half) {
        for (int32_t place : LineupOf(match, team, half)) {
            TeamPlace& slot = team.slotList[place];
            if (slot.isFilled) slot.permanentDamageAfter += CostOf(match, slot.charaVariable.id, half);
        }
    }
}

}  // namespace sandbox
