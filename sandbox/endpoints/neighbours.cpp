#include "sandbox/neighbours.h"

#include "engine_core/master_data/characters/parents.h"
#include "engine_core/master_data/economy/points.h"
#include "engine_core/networking/endpoints/news.h"
#include "platform/data/format.h"
#include "sandbox/battle_input.h"
#include "sandbox/community.h"
#include "sandbox/days_past.h"
#include "sandbox/decks.h"
#include "sandbox/gifts.h"
#include "sandbox/luck.h"
#include "sandbox/master_data.h"
#include "sandbox/people.h"
#include "sandbox/world_file.h"

namespace sandbox {

using namespace engine_core::master_data;
using platform::DateTime;
using platform::Format;

namespace {

// The texts of the town: what neighbors say, and what the newspaper writes.
struct Story {
    LocalText title;
    LocalText body;
};
RECORD(Story, title, body)

struct Texts {
    // Texts about matches. Their arguments are the guest's name, the goals of the player's team, and those of the
    // guest's.
    List<LocalText> won;
    List<LocalText> drawn;
    List<LocalText> lost;
    List<LocalText> souvenirs;
    List<Story> stories;
};
RECORD(Texts, won, drawn, lost, souvenirs, stories)

const WorldFile<Texts> file("neighbours.json", {"won", "drawn", "lost", "souvenirs", "stories"});

const Texts& AllTexts() {
    return file.Get();
}

struct Visit {
    framework::ServerDate at;
    int64_t guest = 0;
    int64_t goals = 0;
    int64_t goalsOfGuest = 0;
};
RECORD(Visit, at, guest, goals, goalsOfGuest)

struct Neighbours {
    DaysPast visitTimes;
    List<Visit> visits;  // newest last
};
RECORD(Neighbours, visitTimes, visits)
PLAYER_PART(Neighbours, "neighbours")

int64_t PowerOf(const Player& player) {
    return platform::ParseInteger(player.Get<Profile>().user.maxCombatPower).ValueOr(0);
}

// Draws the person who comes by. People whom the player follows come more often.
const Player& Somebody(const Call& call, Luck& luck) {
    const auto& friends = call.player->Get<Community>().followed;
    if (!friends.IsEmpty() && luck.Below(2) == 0) {
        auto person = People::All().find(luck.OneOf(friends));
        if (person != People::All().end()) return person->second;
    }
    return std::next(People::All().begin(), luck.Below(std::ssize(People::All())))->second;
}

networking::PrizeJsonWrap Points(int64_t pointId, int64_t value) {
    networking::PrizeJsonWrap prize{.type = "point"};
    prize.args.mPointId = pointId;
    prize.args.value = value;
    return prize;
}

// Writes to the player, unless this person is still waiting for an answer.
void Write(Call& call, const Player& person, DateTime time, Luck& luck) {
    const networking::ModelsUChat* last = nullptr;
    for (const auto& line : call.player->Get<Community>().chatLines) {
        if (line.fromUMasterId == person.Id() || line.uMasterId == person.Id()) last = &line;
    }
    if (!last || last->fromUMasterId != person.Id())
        ReceiveLine(call, person.Id(), People::Greeting(call, luck.Below(1000)), time);
}

// Brings a present for one of the player's characters, or something to drink.
void BringSouvenir(Call& call, const Player& person, Luck& luck) {
    constexpr int64_t drink = 201;
    List<int64_t> presents;
    for (const auto& likes : Table<CharaLikeabilityRewardMasterContainer>().Values()) {
        for (int64_t category : likes.mPointCategoryIdList) {
            for (const auto& point :
                 Table<PointMasterContainer>().RowsBy(&PointMasterValueObject::mPointCategoryId, category)) {
                if (!presents.Contains(point.id)) presents.Add(point.id);
            }
        }
    }
    SendGift(call, {luck.OneOf(AllTexts().souvenirs), {person.Get<Profile>().user.name}},
             {Points(presents.IsEmpty() ? drink : luck.OneOf(presents), 1)});
}

// Plays a real match between the two teams. Guests are about as strong as the player.
void PlayMatch(Call& call, const Player* guest, DateTime time, Luck& luck) {
    constexpr int32_t MostVisits = 20;
    constexpr int64_t coin = 2;
    const auto& deck = SelectedTeam(*call.player);
    if (!CanPlay(deck)) return;
    auto distance = [&](const Player& person) { return std::abs(PowerOf(person) - PowerOf(*call.player)); };
    for (int32_t i = 0; i < 5; ++i) {
        const Player& other = Somebody(call, luck);
        if (distance(other) < distance(*guest)) guest = &other;
    }

    auto [goals, goalsOfGuest] = PlayToTheEnd(MakeBattleInput(
        TeamOf(call, *call.player, deck), TeamOf(call, *guest, SelectedTeam(*guest)), luck.Below(1 << 30)));
    const Texts& texts = AllTexts();
    const auto& report = goals > goalsOfGuest ? texts.won : goals == goalsOfGuest ? texts.drawn : texts.lost;
    SendGift(
        call,
        {luck.OneOf(report), {guest->Get<Profile>().user.name, std::to_string(goals), std::to_string(goalsOfGuest)}},
        {Points(coin, goals > goalsOfGuest ? 500 : 200)});
    auto& visits = call.player->Edit<Neighbours>().visits;
    visits.Add({call.Date(time), guest->Id(), goals, goalsOfGuest});
    if (visits.Count() > MostVisits) visits.RemoveAt(0);
}

// The town's newspaper of a day, with the results at the player's pitch.
networking::NewsArticle PaperOf(const Call& call, DateTime day) {
    const auto& stories = AllTexts().stories;
    const int64_t number = day.Ticks() / platform::TimeSpan::perDay % stories.Count();
    const Story& story = stories[number];
    const std::string picture = Format("news/banner_{0}_gazette.png", number);
    std::string results;
    for (const Visit& visit : call.player->Get<Neighbours>().visits) {
        if (visit.at.Or(day.AddDays(-1)).Date() != day) continue;
        results += Format("{0} {1}–{2} {3}\n", call.player->Get<Profile>().user.name, visit.goals, visit.goalsOfGuest,
                          FindAnybody(call, visit.guest).Get<Profile>().user.name);
    }
    if (!results.empty())
        results = "\n<qnd5-h>" + call.In({"練習試合の結果", "Practice match results"}) + "</qnd5-h>" + results;
    return {.url = "paper" + call.Date(day).substr(0, 10),
            .category = "1004",
            .title = call.In(story.title),
            .body = "<qnd5-img=" + picture + ">" + call.In(story.body) + results,
            .imagePath = picture,
            .startAt = call.Date(day)};
}

}  // namespace

void LetOthersAct(Call& call) {
    constexpr int64_t HoursBetween = 4;
    constexpr double LongestAbsence = 7 * 24;

    const DateTime arrival = call.player->Get<Account>().createdAt.Or(call.now);
    DateTime next = std::max(arrival, call.now.AddHours(-LongestAbsence)).AddHours(HoursBetween);
    for (; next <= call.now; next = next.AddHours(HoursBetween)) {
        if (call.player->Get<Neighbours>().visitTimes.Has(next, HoursBetween)) continue;
        call.player->Edit<Neighbours>().visitTimes.Add(next, HoursBetween);
        // The same hour always brings the same visit, however often the player asks.
        Luck luck = Luck::Of({call.player->Id(), next.Ticks() / platform::TimeSpan::perHour});
        const Player& person = Somebody(call, luck);
        if (call.player->Get<Community>().blocked.Contains(person.Id())) continue;
        switch (luck.Below(6)) {
            case 0: Write(call, person, next, luck); break;
            case 1: BringSouvenir(call, person, luck); break;
            case 2: PlayMatch(call, &person, next, luck); break;
            default: ReceiveCheer(call, *call.player, person.Id(), next);
        }
    }
}

// A player who comes back after some days finds the papers of the last three among the news.
ADD_TO_ANSWER(NewsGetArticleList) {
    for (int32_t daysAgo = 0; daysAgo < 3; ++daysAgo) {
        reply.articleList.Add(PaperOf(call, call.now.Date().AddDays(-daysAgo)));
    }
    reply.articleList.Sort([](const auto& a, const auto& b) { return a.startAt > b.startAt; });
}

}  // namespace sandbox
