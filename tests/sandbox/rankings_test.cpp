/*
 * Plays rankings through on a clock that the tests set by hand, from earning points to the prizes
 * among the gifts. Most tests call the server's functions directly with one shared Call: Turn sets
 * the time, training or counted points go to call.player, PayRankings settles what has ended, and
 * GiftsOf reads what arrived. So a test must set call.player and the time before each step. The
 * last test sends real requests to a Server instead and compares the answers that two clients get.
 */
#include <gmock/gmock.h>

#include "engine_core/networking/endpoints/festival.h"
#include "engine_core/networking/endpoints/guild.h"
#include "engine_core/networking/endpoints/ranking.h"
#include "sandbox/decks.h"
#include "sandbox/gifts.h"
#include "sandbox/master_data.h"
#include "sandbox/membership.h"
#include "sandbox/possessions.h"
#include "sandbox/ranking_lists.h"
#include "tests/sandbox/test_client.h"

namespace sandbox {
namespace {

using engine_core::master_data::RankingClientPreviewMasterContainer;
using platform::DateTime;
using testing::AllOf;
using testing::Contains;
using testing::Each;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::StartsWith;

constexpr int64_t Medals = 401, Team = 1, Strongest = 2, Fair = 8, Day = 11, ByRegion = 12, ByPerson = 13;

// Two real players among the people of the town. It is a Monday, on which the count of the clubs' medals starts again.
struct SandboxRankings : testing::Test {
    SandboxRankings() {
        // The tables are turned to the present first, because the time at which the tests begin is
        // itself read from a row.
        MasterData::TurnTo(call.now);
        Turn(RowOf(7).endAt.Or({}));
        for (Player** player : {&ann, &ben}) {
            *player = &players.Create();
            (*player)->Edit<Account>().hasIntroducedHimself = true;
        }
        call.player = ann;
    }

    // The row must exist in the tables of the current date, as the result isn't checked.
    static const RankingRow& RowOf(int64_t id) { return *Table<RankingClientPreviewMasterContainer>().FindData(id); }
    // Both clocks have to move together: rows come from the tables of MasterData, while rounds are
    // looked up with call.now.
    void Turn(DateTime time) {
        call.now = time;
        MasterData::TurnTo(time);
    }
    // Only for rankings that have a round at this time, since the result of RoundOf is used
    // unchecked.
    List<RankedPerson> People(int64_t id, int64_t only = Everywhere) const {
        return RankPeople(call, RowOf(id), *RoundOf(RowOf(id), call.now), call.now, only);
    }
    // Reports that the player has trained a character of this strength.
    int64_t Train(int64_t mCharaId, int64_t status) {
        // Every status gets the same value, and the strength is computed with the server's own
        // function. Tests compare with the returned number and needn't know the formula.
        networking::CharaVariableBase character;
        character.mCharaId = mCharaId;
        for (int64_t* each : StatusesOf(character)) *each = status;
        character.combatPower =
            CombatPowerOf(engine_core::common_data::CharacterStatus::Of(character), character.abilityList);
        RankTraining(call, character);
        return character.combatPower;
    }
    // Prizes that arrive together with one message count as one payment.
    std::vector<std::string> GiftsOf(const Player& player) {
        // Gifts are listed for the player who asks, so the given one takes that part for a moment.
        // The former player must be put back before returning, or later steps of the test would
        // act for the wrong one.
        Player* asking = std::exchange(call.player, players.Find(player.Id()));
        std::vector<std::string> messages;
        const List<networking::GiftUnreceived> gifts = WaitingGifts(call);
        const networking::GiftUnreceived* last = nullptr;
        // Only neighbors are compared. Three gifts with the messages A, A, B and equal expiry give
        // A and B, while two payments of a daily ranking share their message and are told apart by
        // expireAt.
        for (const auto& gift : gifts) {
            if (!last || last->message != gift.message || last->expireAt != gift.expireAt)
                messages.push_back(gift.message);
            last = &gift;
        }
        call.player = asking;
        return messages;
    }

    // Members are constructed in the order of their declaration, so everything that is passed to
    // call must stand above it.
    Players players{""};
    framework::RootPostData header{.lang = "en"};
    Mails mails{""};
    std::string address;
    Call call{header, players, mails, address, framework::ServerDate::Now()};
    Player *ann = nullptr, *ben = nullptr;
};

// Goes on hour by hour through four weeks, with a change of tables, festivals and all rounds. Points never fall, a club
// has the sum of its members, and each prize fits the last place that was shown, and is paid once.
TEST_F(SandboxRankings, FourWeeksAgree) {
    const DateTime start = call.now;
    const int64_t club = call.world.Get<Clubs>().clubs[5].id;
    Join(call, ann->Id(), club);
    // The key is a ranking with the start of its round, so each day of a daily ranking is followed
    // separately. The inner map holds the last value seen of each player, and a player seen for
    // the first time compares with 0.
    std::map<std::pair<int64_t, std::string>, std::map<int64_t, int64_t>> figures;
    std::map<std::pair<int64_t, std::string>, std::pair<int64_t, int64_t>> places;  // of Ann and of her club
    for (int32_t hour = 0; hour <= 28 * 24; ++hour) {
        Turn(start.AddHours(hour));
        // Payment comes first in each hour, so a round that has just ended is settled before
        // anything new is earned.
        PayRankings(call);
        if (hour % 24 == 20 && hour < 28 * 24) {
            AddPoints(call, Medals, 10);
            AddPoints(call, Medals, -10);  // spent points still count as earned
            for (int64_t festival : {601, 602, 603}) CountPoints(call, festival, 700);
            // Nine characters take turns while the strength rises. On day 10 the hour is 260,
            // which gives character 10013001 with a status of 760.
            Train(10012001 + hour / 24 % 9 * 1000, 500 + hour);
        }
        // Checking everything each hour would be slow. The hours 0 and 23 of each day lie around
        // its change, and every ninth hour adds samples at shifting times of day.
        if (hour % 24 != 0 && hour % 24 != 23 && hour % 9 != 0) continue;
        for (const auto& row : Table<RankingClientPreviewMasterContainer>().Values()) {
            auto round = RoundOf(row, call.now);
            // Some rows have no round now, or one that belongs to another ranking, which would be
            // checked twice.
            if (!round || !HasRounds(row) || round->rankingId != row.id) continue;
            const auto people = RankPeople(call, row, *round, call.now);
            const auto clubs = RankClubs(call, people);
            const std::pair key(row.id, std::string(round->startAt));
            auto& before = figures[key];
            std::map<int64_t, int64_t> sums;
            for (int32_t i = 0; i < people.Count(); ++i) {
                const int64_t id = people[i].person->Id();
                ASSERT_GE(people[i].value, before[id]) << row.id << " " << id << " at " << call.Date(call.now);
                before[id] = people[i].value;
                // Summed up here from the list of people, independently of RankClubs, whose values
                // are compared with it below.
                sums[ClubIdOf(call, id)] += people[i].value;
                if (i > 0) ASSERT_GE(people[i - 1].value, people[i].value);
            }
            for (const RankedClub& each : clubs) ASSERT_EQ(each.value, sums[each.club->id]);
            // Later samples overwrite earlier ones, so what remains when a round ends is the last
            // place that was shown in it.
            places[key] = {PlaceOf(people, ann->Id()), PlaceOf(clubs, club)};
        }
    }
    // The last rankings have just ended.
    std::vector<std::string> expected;
    for (const auto& [key, place] : places) {
        const RankingRow& row = RowOf(key.first);
        const std::string name = " in \"" + MasterData::Get().TextOf(row.name, "en") + "\".";
        // A round that starts at this very moment is still running and has paid nothing. Place 0
        // means that Ann wasn't in the ranking.
        if (key.second == std::string(framework::ServerDate(call.now)) || place.first == 0) continue;
        if (!PrizesOf(row).people.IsEmpty())
            expected.push_back("Your prize for finishing #" + std::to_string(place.first) + name);
        if (!PrizesOf(row).clubs.IsEmpty())
            expected.push_back("Your club's prize for finishing #" + std::to_string(place.second) + name);
    }
    // More than 37 prizes must be expected, so that the comparison below can't succeed with lists
    // that are nearly empty. That comparison ignores the order but not the number, so a prize that
    // is paid twice fails.
    EXPECT_GT(expected.size(), 28 + 1 + 2 * 4);
    EXPECT_THAT(GiftsOf(*ann), testing::UnorderedElementsAreArray(expected));
}

TEST_F(SandboxRankings, ADayIsPaidOnceEvenIfTheClockIsTurnedBack) {
    const DateTime evening = call.now.AddHours(20);
    Turn(evening);
    // The weaker second training of 10021001 must not replace the stronger one, so its list still
    // shows the value of the first.
    const int64_t most = Train(10020001, 9000), second = Train(10021001, 8000);
    Train(10021001, 7000);
    const RankedPerson best = People(Day)[0];
    EXPECT_EQ(best.person, ann);
    EXPECT_EQ(best.Character().combatPower, most);
    EXPECT_EQ(People(ByPerson, 10021001)[0].value, second);
    EXPECT_THAT(People(ByPerson, 123), IsEmpty());
    // The day isn't over at this hour, so nothing may be paid yet.
    PayRankings(call);
    EXPECT_THAT(GiftsOf(*ann), IsEmpty());

    // Another player causes the payment. She only returns after months.
    Turn(evening.AddHours(5));
    call.player = ben;
    PayRankings(call);
    EXPECT_THAT(GiftsOf(*ben), IsEmpty());
    EXPECT_EQ(PlaceOf(People(Day), ann->Id()), 0) << "A new day";
    call.player = ann;
    Turn(evening.AddDays(100));
    PayRankings(call);
    EXPECT_THAT(GiftsOf(*ann), ElementsAre(R"(Your prize for finishing #1 in "Training of the Day".)"));
    // The clock returns to 20 and 23 hours after the start, within the day that has been paid, and
    // Ann even improves her result. Once the day has passed again, there must still be one gift.
    for (double hours : {0.0, 3.0}) {
        Turn(evening.AddHours(hours));
        Train(10020001, 9500);
        PayRankings(call);
    }
    Turn(evening.AddDays(1.5));
    PayRankings(call);
    EXPECT_EQ(GiftsOf(*ann).size(), 1);
}

// The people of the town don't go on earning points once somebody has moved the end of a ranking.
TEST_F(SandboxRankings, MayEndEarly) {
    const RankingRow& row = RowOf(Fair);
    Turn(row.startAt.Or({}));
    // Ann's stored round ends 30 days later than the table now says, as if the ranking had been
    // shortened after she earned her points.
    RankingRound planned = *RoundOf(row, call.now);
    for (auto* date : {&planned.endAt, &planned.closedAt}) *date = Call::Date(date->Or({}).AddDays(30));
    ann->Edit<Rankings>().results = {{.round = planned, .points = 9'000}};
    // The place is taken an hour before the end in the table. If payment went by the stored end,
    // the town would have earned more by then and her place could differ.
    Turn(row.displayEndAt.Or({}).AddHours(-1));
    const int64_t place = PlaceOf(People(Fair), ann->Id());
    Turn(row.displayEndAt.Or({}));
    PayRankings(call);
    EXPECT_EQ(ann->Get<Rankings>().results.First().place, place);
}

TEST_F(SandboxRankings, PrizesMayBeMissingForAWhile) {
    // The result is already settled with place 1, so only the prize is still open. It stays unpaid
    // on days 0 and 29, and from day 30 it counts as paid even without a prize, which ends the
    // waiting.
    const RankingRound round{Strongest, framework::ServerDate(call.now), {}, framework::ServerDate(call.now)};
    ann->Edit<Rankings>().results = {{.round = round, .isSettled = true, .place = 1}};
    for (int32_t days : {0, 29, 30}) {
        Turn(round.closedAt.Or({}).AddDays(days));
        PayRankings(call);
        EXPECT_EQ(ann->Get<Rankings>().results.First().isPaid, days == 30) << "It may also never have any";
    }
}

// If a player changes his club, the points stay with the old club until the round is over. Its prize is for all
// members: Ben has come home during the round, and Cat was away since she was accepted.
TEST_F(SandboxRankings, PlacesAreThoseOfTheEnd) {
    const int64_t club = call.world.Get<Clubs>().clubs[3].id;
    Turn(RowOf(Fair).startAt.Or({}).AddHours(30));
    // Ben is put into the list of members directly, without Join. His payment further below is the
    // visit during the round, while Cat does nothing until it is over.
    call.world.Edit<Clubs>().clubs.Find(&Club::id, club)->members.Add({.playerId = ben->Id()});
    Join(call, ann->Id(), club);
    Player& cat = players.Create();
    Join(call, cat.Id(), club);
    CountPoints(call, 601, 5'000'000);
    call.player = ben;
    PayRankings(call);
    Turn(RowOf(Fair).displayEndAt.Or({}).AddDays(9));
    call.player = ben;
    // These would beat Ann's 5,000,000 if they counted, and she would lose first place.
    CountPoints(call, 601, 9'000'000);  // this ranking has ended, so these don't count any more
    // She leaves after the end but before she is paid, and still gets the prize of the club she
    // had during the round.
    Leave(call, ann->Id());
    call.player = ann;
    PayRankings(call);
    EXPECT_THAT(GiftsOf(*ann), AllOf(Contains(R"(Your prize for finishing #1 in "Harbor Fair".)"),
                                     Contains(R"(Your club's prize for finishing #1 in "Harbor Fair".)")));
    for (Player* fellow : {ben, &cat}) {
        // The two have earned no points in the round themselves, so each of their gifts must be
        // one of the club's.
        call.player = fellow;
        PayRankings(call);
        EXPECT_THAT(GiftsOf(*fellow), AllOf(Contains(R"(Your club's prize for finishing #1 in "Harbor Fair".)"),
                                            Each(StartsWith("Your club's prize"))));
    }
}

// `./run trainings` prints the points that a training brings.
TEST_F(SandboxRankings, PlacesFitTheEffort) {
    constexpr int64_t Run = 430;
    struct Effort {
        int64_t runsADay, percent, from, to;
    };
    const int64_t club = call.world.Get<Clubs>().clubs[12].id;
    Join(call, ann->Id(), club);
    for (int64_t festival : {1, 2, 3}) {
        const int64_t id = 7 + festival;
        // The first effort is one run a day at 100 percent, which should end between places 66 and
        // 125. The last is ten runs at 160 percent, for places 1 to 5.
        for (const Effort& effort : {Effort{1, 100, 66, 125}, {4, 100, 6, 33}, {10, 160, 1, 5}}) {
            // The row is read only after the jump of 28 days, from the tables of that date, and
            // the clock then goes to 12 days after the start it names. Reading it before the jump
            // would give the dates of the earlier tables.
            Turn(call.now.Date().AddDays(28));
            Turn(RowOf(id).startAt.Or({}).AddDays(12));
            const int64_t clubBefore = PlaceOf(RankClubs(call, People(id)), club);
            // Twelve days of effort at once. Four runs a day give 12 * 4 * 430 = 20,640 points,
            // and ten at 160 percent give 82,560. The division comes last so that nothing is
            // rounded away early.
            CountPoints(call, PointOf(RowOf(id)), 12 * effort.runsADay * Run * effort.percent / 100);
            const int64_t place = PlaceOf(People(id), ann->Id());
            EXPECT_GE(place, effort.from) << festival;
            EXPECT_LE(place, effort.to) << festival;
            EXPECT_LE(PlaceOf(RankClubs(call, People(id)), club), clubBefore);
        }
    }
}

TEST_F(SandboxRankings, ListsSayWhatProfilesSay) {
    Turn(call.now.AddHours(22));
    for (const RankedPerson& each : People(Team))
        EXPECT_EQ(std::to_string(each.value), each.person->Get<Profile>().user.maxCombatPower);
    // Place 0 would mean that she is missing. She has one although she hasn't trained anybody in
    // this test.
    EXPECT_GT(PlaceOf(People(Team), ann->Id()), 0);
    EXPECT_GT(PlaceOf(People(Strongest), ann->Id()), 0);
    for (const RankedClub& each : RankClubs(call, People(Team))) EXPECT_EQ(each.value, PowerOf(call, *each.club));

    // If a player hides his country, he isn't in the ranking of his country, and others don't learn where he lives.
    Train(10020001, 9000);
    // The last number decides who may see the value: with 1 it is open, with 2 it is hidden. Ann
    // herself reads "5" either way, while Ben gets an empty value once it is hidden.
    ann->Edit<Profile>().profileExtensions = {{1, "5", 1}};
    EXPECT_EQ(People(ByRegion, 1)[0].person, ann);
    EXPECT_THAT(People(ByRegion, 99), IsEmpty());
    ann->Edit<Profile>().profileExtensions = {{1, "5", 2}};
    EXPECT_EQ(PlaceOf(People(ByRegion, 1), ann->Id()), 0);
    EXPECT_EQ(ExtensionsOf(call, *ann)[0].value, "5");
    call.player = ben;
    EXPECT_EQ(ExtensionsOf(call, *ann)[0].value, "");
}

// Each request gets a list, and it is the same for two players of a server.
TEST(SandboxRankingAnswers, AgreeForEverybody) {
    Server server;
    Client ann{server}, ben{server};
    for (auto [client, name] : {std::pair(&ann, "Ann"), std::pair(&ben, "Ben")}) {
        client->LogIn();
        client->Call("user/initialize", R"({"mIconId":1,"gender":1,"name":")" + std::string(name) + "\"}");
    }
    // Further fields go in before the closing brace, so they have to begin with a comma.
    auto people = [](Client& client, int64_t id, const std::string& more = "") {
        return client
            .Ask<networking::RankingGetUserCommonRankListAPIResponse>(
                "ranking/getUserCommonRankList",
                R"({"mRankingClientPreviewId":)" + std::to_string(id) + R"(,"additionalParam":-1)" + more + "}")
            .ranking;
    };
    EXPECT_EQ(people(ann, Team).deckRankList.Count(), 100);
    EXPECT_EQ(people(ann, Strongest).charaRankList.Count(), 100);
    EXPECT_EQ(people(ann, Strongest).myChara.combatPower, people(ben, Strongest).myChara.combatPower);
    // Neither has done anything yet, so Ann stands directly before Ben.
    EXPECT_EQ(people(ann, Team).myRank + 1, people(ben, Team).myRank);
    EXPECT_NE(people(ann, Team).myValue, "0");
    // An unknown ranking is answered too, with place 0 instead of an error.
    EXPECT_EQ(people(ann, 999).myRank, 0);
    EXPECT_TRUE(people(ann, Day, R"(,"date":"2020-01-01")").charaRankList.IsEmpty());
    // The first ten characters of a server date are the day alone, such as "2020-01-01".
    const std::string yesterday = framework::ServerDate(framework::ServerDate::Now().AddDays(-1)).substr(0, 10);
    EXPECT_GT(people(ann, Day, R"(,"date":")" + yesterday + "\"").charaRankList.Count(), 50);

    const std::string point = R"({"mPointId":602})";
    auto fellows = [&](Client& client) {
        return client.Ask<networking::RankingGetGuildInternalAPIResponse>("ranking/getGuildInternal", point).ranking;
    };
    EXPECT_TRUE(fellows(ann).userRankList.IsEmpty());
    ann.Call("guild/join", R"({"targetGMasterId":1001})");
    const auto clubs = ann.Ask<networking::RankingGetGuildAPIResponse>("ranking/getGuild", point).ranking;
    EXPECT_GT(clubs.guildRankList.Count(), 20);
    // Places begin at 1 and the list at 0, so her club in place 3 is entry 2.
    EXPECT_EQ(clubs.guildRankList[static_cast<int32_t>(clubs.myRank - 1)].ValueAsLong(), clubs.myValue);
    int64_t sum = 0;
    for (const auto& fellow : fellows(ann).userRankList) sum += fellow.ValueAsLong();
    EXPECT_EQ(sum, clubs.myValue);
    EXPECT_EQ(fellows(ann).userRankList.Last().name, "Ann") << "Without a point she is there, too";
}

}  // namespace
}  // namespace sandbox
