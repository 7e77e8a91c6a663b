#include "engine_core/common_data/decks/deck_types.h"
#include "engine_core/networking/endpoints/battle_reserve_formation.h"
#include "platform/data/crypto.h"
#include "platform/data/gzip.h"
#include "platform/data/json.h"
#include "sandbox/battle_input.h"
#include "sandbox/decks.h"
#include "sandbox/people.h"

namespace sandbox {

namespace {

using networking::BattleV2Chara;

constexpr int64_t EventMId = 1;
constexpr int64_t Rounds = 2;
// In the second one the other half is still to come.
constexpr int64_t UnfinishedMatch = 2;

// Some of its members, who bring their characters together.
using Guild = List<const Player*>;

constexpr int32_t MostPlayers = 4;

Guild GuildAt(const Call& call, int64_t number) {
    Guild guild;
    const auto& clubs = call.world.Get<Clubs>().clubs;
    for (int32_t i = 0; i < clubs.Count() && guild.IsEmpty(); ++i) {
        for (const ClubMember& each : clubs[static_cast<int32_t>((number + i) % clubs.Count())].members) {
            const Player* member = FindIfThere(call, each.playerId);
            if (member && guild.Count() < MostPlayers) guild.Add(member);
        }
    }
    return guild;
}

// Who has none plays for one of the town.
Guild OwnGuild(const Call& call) {
    const Club* club = ClubOf(call, call.player->Id());
    if (!club) {
        Guild guild = GuildAt(call, 0);
        guild.First() = call.player;
        return guild;
    }
    Guild guild = {call.player};
    for (const ClubMember& each : club->members) {
        const Player* member = FindIfThere(call, each.playerId);
        if (member && member != call.player && guild.Count() < MostPlayers) guild.Add(member);
    }
    return guild;
}

networking::GuildGuildSummary SummaryOf(const Call& call, const Guild& guild) {
    return People::GuildOf(call, *guild.Last());
}

// Each place belongs to another member.
BattleTeam LineupOf(const Call& call, const Guild& guild, bool isSecondEleven) {
    constexpr auto useType = static_cast<int64_t>(engine_core::common_data::DeckType::VersusEnemy);
    List<BattleTeam> teams;
    for (const Player* member : guild) teams.Add(TeamOf(call, *member, SelectedDeck(*member, useType)));
    BattleTeam lineup = teams.First();
    auto summary = SummaryOf(call, guild);
    lineup.guild = {.groupId = summary.gMasterId, .name = summary.name, .mGuildEmblemId = summary.mGuildEmblemId};
    for (int32_t i = 1; i < teams.Count(); ++i) lineup.otherPlayers.Add(teams[i].player);
    for (int32_t i = 0; i < lineup.members.Count(); ++i) {
        int32_t owner = i % teams.Count();
        BattleV2Chara member = teams[owner].members[i];
        member.id += guild[owner]->Id() * 1000;
        member.playerIndex = owner;
        member.fbPosition = lineup.members[i].fbPosition;
        member.dutyNumber = lineup.members[i].dutyNumber;
        if (isSecondEleven) Recast(call, member, CounterpartOf(member.mCharaId));
        lineup.members[i] = std::move(member);
    }
    return lineup;
}

networking::BattleReserveFormationSubstitution Describe(const BattleTeam& team, int32_t place) {
    const BattleV2Chara& member = team.members[place];
    const auto& owner = member.playerIndex == 0 ? team.player : team.otherPlayers[member.playerIndex - 1];
    return {.slotIndex = place + 1,
            .userType = owner.playerType,
            .userName = owner.name,
            .chara = {
                .id = member.id, .mCharaId = member.mCharaId, .combatPower = member.combatPower, .rank = member.rank}};
}

// Tired players stay in the dressing room.
networking::BattleV2ReserveFormationInfoGroup Substitute(const Call& call, BattleTeam& team, int64_t group,
                                                         const List<int32_t>& places) {
    networking::BattleV2ReserveFormationInfoGroup changes{.groupIndex = group};
    for (int32_t place : places) {
        networking::BattleReserveFormationSubstitutionPair pair{.roundNumber = Rounds,
                                                                .substitutionOut = Describe(team, place)};
        BattleV2Chara& member = team.members[place];
        member.id += 500;
        member.playerIndex = (member.playerIndex + 1) % (team.otherPlayers.Count() + 1);
        Recast(call, member, CounterpartOf(member.mCharaId));
        pair.substitutionIn = Describe(team, place);
        changes.substitutionPairList.Add(std::move(pair));
    }
    return changes;
}

// A half costs everybody some of his strength.
void Tire(networking::BattleV2ClientData& match, int64_t round) {
    for (BattleV2Chara& member : match.charaList) {
        int64_t cost = 18 + member.charaIndex * 7 % 23;
        bool hasRested = member.id % 1000 > 500;
        member.permanentDamageBefore = hasRested ? 0 : cost * (round - 1);
        member.permanentDamageAfter = member.permanentDamageBefore + cost;
    }
}

networking::BattleV2ClientData RoundOf(const Call& call, int64_t match, int64_t round) {
    BattleTeam own = LineupOf(call, OwnGuild(call), false), enemy = LineupOf(call, GuildAt(call, match), true);
    List<networking::BattleV2ReserveFormationInfoGroup> changes;
    if (round == Rounds) {
        changes = {Substitute(call, own, 1, {4, 7, 10}), Substitute(call, enemy, 2, {5, 9})};
    }
    auto input = MakeBattleInput(std::move(own), std::move(enemy), match * 100 + round);
    input.reserveFormationInfoGroupList = std::move(changes);
    Tire(input, round);
    return input;
}

networking::BattleReserveFormationGroupInfo InfoOf(const Call& call, const Guild& guild) {
    auto summary = SummaryOf(call, guild);
    return {.id = summary.gMasterId,
            .groupId = summary.gMasterId,
            .mGuildEmblemId = summary.mGuildEmblemId,
            .name = summary.name};
}

}  // namespace

// Any number is a match that has been played, against another guild each time.
ANSWER(BattleReserveFormationGetMatchInfo) {
    int64_t match = std::max<int64_t>(post.id, 1);
    reply.matchInfo.matchHeader = {.id = match, .eventMasterId = EventMId};
    reply.matchInfo.groupInfo = InfoOf(call, OwnGuild(call));
    reply.matchInfo.groupInfoOpponent = InfoOf(call, GuildAt(call, match));
    reply.matchInfo.isLeft = true;
    for (int64_t round = 1; round <= Rounds; ++round) {
        bool isRecorded = round == 1 || match != UnfinishedMatch;
        reply.matchInfo.matchLineupList.Add({.roundNumber = round, .previewId = isRecorded ? match * 10 + round : 0});
    }
}

ANSWER(BattleReserveFormationGetBattlePreviewDataFromLog) {
    int64_t match = post.id / 10, round = post.id % 10;
    if (match < 1 || round < 1 || round > Rounds) {
        throw Refusal{2014, call.In({"この試合の記録はありません。", "There is no recording of this match."})};
    }
    auto pack = [](const std::string& text) { return platform::ToBase64(platform::CompressGzip(text)); };
    networking::BattleV2ClientData input = RoundOf(call, match, round);
    reply.srcData = pack(platform::WriteJson(input));
    reply.destData = pack(platform::WriteJson(Record(input)));
}

}  // namespace sandbox
