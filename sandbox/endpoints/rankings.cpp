#include "engine_core/master_data/economy/points.h"
#include "engine_core/networking/endpoints/home.h"
#include "engine_core/networking/endpoints/ranking.h"
#include "platform/data/number.h"
#include "sandbox/master_data.h"
#include "sandbox/membership.h"
#include "sandbox/people.h"
#include "sandbox/ranking_lists.h"

namespace sandbox {

using namespace engine_core::master_data;
using platform::DateTime;

namespace {

constexpr int32_t LongestList = 100;

struct Asked {
    platform::Ref<const RankingClientPreviewMasterObject> row;
    RankingRound round;
    DateTime time;
};

// The ranking that a request asks for. No value if it isn't shown, or for other days than today and yesterday.
Optional<Asked> Find(const Call& call, int64_t rankingId, const std::string& date = {}) {
    auto row = Table<RankingClientPreviewMasterContainer>().FindData(rankingId);
    if (!row) return {};
    const bool isToday = date.empty() || call.Date(call.now).starts_with(date);
    if (!isToday && !call.Date(call.now.AddDays(-1)).starts_with(date)) return {};
    auto round = RoundOf(*row, isToday ? call.now : call.now.AddDays(-1));
    if (!round) return {};
    return Asked{row, *round, isToday ? call.now : round->closedAt.Or(call.now)};
}

template <class Entry>
Entry EntryOf(const Call& call, const RankedPerson& ranked, int64_t place) {
    const auto& profile = ranked.person->Get<Profile>();
    Entry entry;
    entry.id = ranked.person->Id();
    entry.rank = place;
    entry.name = profile.user.name;
    entry.mIconId = profile.user.mIconId;
    entry.value = std::to_string(ranked.value);
    entry.profileExtensionList = ExtensionsOf(call, *ranked.person);
    return entry;
}

template <class Entry>
Entry CharacterOf(const RankedPerson& ranked, Entry entry = {}) {
    entry.charaVariableSimple = ranked.Character();
    entry.mCharaId = entry.charaVariableSimple.mCharaId;
    entry.combatPower = entry.charaVariableSimple.combatPower;
    entry.charaRank = entry.charaVariableSimple.rank;
    entry.mTrainingScenarioId = entry.charaVariableSimple.mTrainingScenarioId;
    return entry;
}

networking::RankUser PointsOf(const Call& call, const RankedPerson& ranked, int64_t place) {
    auto entry = EntryOf<networking::RankUser>(call, ranked, place);
    entry.mTitleId = ranked.person->Get<Profile>().titleId;
    return entry;
}

List<networking::RankGuild> ListOf(const Call& call, const List<RankedClub>& clubs) {
    auto entries = List<networking::RankGuild>::Empty();
    for (const RankedClub& each : clubs) {
        if (entries.Count() == LongestList) break;
        entries.Add({.mGuildEmblemId = each.club->mGuildEmblemId,
                     .mGuildRankId = RankOf(call, *each.club),
                     .id = each.club->id,
                     .rank = entries.Count() + 1,
                     .name = each.club->name,
                     .value = std::to_string(each.value)});
    }
    return entries;
}

int64_t ValueOf(const List<RankedClub>& clubs, int64_t clubId) {
    int64_t place = PlaceOf(clubs, clubId);
    return place == 0 ? 0 : clubs[place - 1].value;
}

// The ranking that counts this point.
Optional<Asked> FindByPoint(const Call& call, int64_t pointId) {
    auto row = Table<RankingClientPreviewMasterContainer>().FindFirst(
        [&](const auto& each) { return pointId != 0 && PointOf(each) == pointId; });
    return row ? Find(call, row->id) : Optional<Asked>();
}

}  // namespace

ANSWER(RankingGetUserCommonRankList) {
    auto& ranking = reply.ranking;
    auto asked = Find(call, post.mRankingClientPreviewId, post.date);
    if (!asked) return;
    const RankingRow& row = *asked->row;
    const auto people = RankPeople(call, row, asked->round, asked->time, post.additionalParam);
    const auto* setting = SettingOf(row);
    const bool isByTeam = setting && setting->triggerType == UserRankingSettingMasterValueObject::TotalPower;
    auto& teams = ranking.deckRankList = List<networking::RankUserDeck>::Empty();
    auto& characters = ranking.charaRankList = List<networking::RankCharaVariable>::Empty();
    auto& points = ranking.pointRankList = List<networking::RankUser>::Empty();
    for (int32_t i = 0; i < std::min(people.Count(), LongestList); ++i) {
        const RankedPerson& each = people[i];
        if (!setting) {
            points.Add(PointsOf(call, each, i + 1));
        } else if (isByTeam) {
            auto& team = teams.Add(EntryOf<networking::RankUserDeck>(call, each, i + 1));
            team.combatPower = team.value;
            team.deckRank = each.person->Get<Profile>().user.maxDeckRank;
        } else {
            characters.Add(CharacterOf(each, EntryOf<networking::RankCharaVariable>(call, each, i + 1)));
        }
    }
    ranking.myRank = PlaceOf(people, call.player->Id());
    ranking.myValue = "0";
    if (ranking.myRank > 0) {
        const RankedPerson& own = people[ranking.myRank - 1];
        ranking.myValue = std::to_string(own.value);
        if (own.character) ranking.myChara = CharacterOf<networking::RankDeckChara>(own);
    }
    ranking.rankingPrizeList = PrizesOf(row).people;
}

ANSWER(RankingGetGuildCommonRankList) {
    auto& ranking = reply.ranking;
    auto asked = Find(call, post.mRankingClientPreviewId);
    if (!asked) return;
    const auto clubs = RankClubs(call, RankPeople(call, *asked->row, asked->round, asked->time));
    ranking.guildRankList = ListOf(call, clubs);
    ranking.rankingPrizeList = PrizesOf(*asked->row).clubs;
    ranking.myValue = "0";
    if (const Club* own = ClubOf(call, call.player->Id())) {
        ranking.myRank = PlaceOf(clubs, own->id);
        ranking.myValue = std::to_string(ValueOf(clubs, own->id));
        ranking.guildName = own->name;
        ranking.mGuildEmblemId = own->mGuildEmblemId;
        ranking.mGuildRankId = RankOf(call, *own);
    }
}

ANSWER(RankingGetGuild) {
    auto& ranking = reply.ranking;
    ranking.mPointId = post.mPointId;
    ranking.guildRankList = List<networking::RankGuild>::Empty();
    auto asked = FindByPoint(call, post.mPointId);
    if (!asked) return;
    const auto clubs = RankClubs(call, RankPeople(call, *asked->row, asked->round, asked->time));
    ranking.guildRankList = ListOf(call, clubs);
    ranking.rankingPrizeList = PrizesOf(*asked->row).clubs;
    if (const Club* own = ClubOf(call, call.player->Id())) {
        ranking.myRank = PlaceOf(clubs, own->id);
        ranking.myValue = ValueOf(clubs, own->id);
        ranking.guildName = own->name;
        ranking.mGuildEmblemId = own->mGuildEmblemId;
    }
}

// The ranking within the club. Members who haven't earned anything come last, and have no place.
ANSWER(RankingGetGuildInternal) {
    auto& ranking = reply.ranking;
    ranking.mPointId = post.mPointId;
    ranking.userRankList = List<networking::RankUser>::Empty();
    auto asked = FindByPoint(call, post.mPointId);
    const Club* club = ClubOf(call, call.player->Id());
    if (!asked || !club) return;
    auto& fellows = ranking.userRankList;
    for (const RankedPerson& each : RankPeople(call, *asked->row, asked->round, asked->time)) {
        if (!club->Find(each.person->Id())) continue;
        fellows.Add(PointsOf(call, each, fellows.Count() + 1));
        if (each.person != call.player) continue;
        ranking.myRank = fellows.Count();
        ranking.myValue = each.value;
    }
    for (const ClubMember& member : club->members) {
        const Player* person = FindIfThere(call, member.playerId);
        bool isListed = fellows.Any(&networking::RankUser::id, member.playerId);
        if (person && !isListed) fellows.Add(PointsOf(call, {.person = person}, 0));
    }
}

ADD_TO_ANSWER(HomeGetData) {
    PayRankings(call);
}

}  // namespace sandbox
