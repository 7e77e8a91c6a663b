#include "sandbox/training/events.h"

#include "engine_core/common_data/training/training_types.h"
#include "engine_core/in_games/battle/battle_enums.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/training/battles.h"
#include "engine_core/master_data/training/events.h"
#include "sandbox/master_data.h"
#include "sandbox/training/gains.h"
#include "sandbox/training/matches.h"

namespace sandbox {

using namespace engine_core::master_data;
using engine_core::common_data::TrainingBattleType;
using engine_core::common_data::TrainingEventType;
using engine_core::common_data::TrainingInTurnPhase;
using networking::TrainingSupport;
using Row = TrainingEventMasterObject;

namespace {

constexpr int64_t TiredBelow = 35, ChanceToRest = 7000;
constexpr int64_t ChanceToTalk = 3500;
constexpr int64_t Rune = 10022001;  // never says more than one word

bool IsOf(const Row& row, TrainingEventType type) {
    return row.eventType == static_cast<int64_t>(type) && !row.isUsedAsGoal;
}

List<int64_t> EventsOfScenario(int64_t scenarioId, TrainingEventType type) {
    auto events = List<int64_t>::Empty();
    for (const Row& row : Table<TrainingEventMasterContainer>().RowsBy(
             &TrainingEventMasterValueObject::mTrainingScenarioId, scenarioId)) {
        // Rests without a story are left out: they belong to the wheel.
        if (IsOf(row, type) && (type != TrainingEventType::Rest || !row.scenarioNumber.empty())) events.Add(row.id);
    }
    return events;
}

// A rest that the wheel decides, with equal chances for each of its rows. In scenarios with a wheel, half of the rests
// come from it.
Optional<int64_t> RestOfWheel(const TrainingRun& run) {
    constexpr int64_t RestWheel = 1, Share = 5000;
    auto rests = List<int64_t>::Empty();
    for (const auto& row : Table<TrainingRouletteDisplayMasterContainer>().RowsBy(
             &TrainingRouletteDisplayMasterValueObject::mTrainingScenarioId, run.pending.mTrainingScenarioId)) {
        if (row.type == RestWheel) rests.Add(row.targetValue);
    }
    Luck fate = Luck::Of({run.luck, run.pending.turn});
    if (rests.IsEmpty() || !fate.Has(Share)) return {};
    return fate.OneOf(rests);
}

// The turn of one of several events, which are spread evenly over the turns. The last one comes at the very end or
// before it.
int64_t TurnOf(int32_t place, int32_t count, int64_t turns, bool endsWithLast) {
    return turns * (place + 1) / (count + (endsWithLast ? 0 : 1));
}

// The supporter to whom an event belongs, if he takes part in this run and has the level that it asks for.
const TrainingSupport* OwnerOf(const Row& row, const TrainingRun& run) {
    return run.pending.supportDetailList.Find([&](const TrainingSupport& support) {
        int64_t wanted = support.IsTrainingCharacter() ? row.trainingMCharaId : row.supportMCharaId;
        return wanted != 0 && wanted == support.mCharaId && row.minLevel <= support.level;
    });
}

// Whether the player knows an event's story, from any training. Several events tell the same story.
bool IsTold(const Call& call, int64_t eventId) {
    const auto& events = Table<TrainingEventMasterContainer>();
    auto row = events.FindData(eventId);
    return row && call.player->Get<ReadEvents>().readEvents.Any([&](int64_t id) {
        auto read = events.FindData(id);
        return read && read->scenarioNumber == row->scenarioNumber;
    });
}

// Plans a story of somebody in the deck. False if there is none, or no new one where it has to be new.
bool PlanOwnStory(TrainingStep& step, bool hasToBeNew) {
    auto stories = List<int64_t>::Empty();
    for (const Row& row : Table<TrainingEventMasterContainer>().Values()) {
        bool isHere = row.mTrainingScenarioId == 0 || row.mTrainingScenarioId == step.run.pending.mTrainingScenarioId;
        if (Period{row.startAt, row.endAt}.Contains(step.call.now) && isHere && IsOf(row, TrainingEventType::Talk) &&
            OwnerOf(row, step.run) && !step.run.pastEvents.Contains(row.id))
            stories.Add(row.id);
    }
    stories = UntoldFirst(step.call, stories);
    if (stories.IsEmpty() || (hasToBeNew && IsTold(step.call, stories.First()))) return false;
    step.run.comingEvents.Add(stories[step.luck.Below(stories.Count())]);
    return true;
}

// Lets one of the supporters say a line of this kind, with this part of his voice. The lines are numbered from 1 on.
networking::TrainingAdviceChara Say(TrainingStep& step, const std::string& kind, int64_t count, const char* voice) {
    auto speakers = List<int64_t>::Empty();
    for (const TrainingSupport& support : step.run.pending.supportDetailList) {
        if (support.IsSupportCharacter() && support.mCharaId != Rune) speakers.Add(support.mCharaId);
    }
    if (speakers.IsEmpty()) return {};
    const int64_t speaker = speakers[step.luck.Below(speakers.Count())];
    const int64_t person = Table<CharaMasterContainer>().FindData(speaker)->parentMCharaId;
    return {speaker, kind + std::to_string(step.run.pending.uTrainingPendingId % count + 1),
            "sys" + std::to_string(person) + voice};
}

// Marks a story as read, in all events that tell it: the library knows it by the event of a character's first form.
// This happens at its end, so that a story that was cut off stays new.
void MarkAsRead(TrainingStep& step, int64_t eventId) {
    auto& read = step.call.player->Edit<ReadEvents>().readEvents;
    auto add = [&](int64_t id) {
        if (!read.Contains(id)) read.Add(id);
    };
    add(eventId);
    const auto& events = Table<TrainingEventMasterContainer>();
    auto told = events.FindData(eventId);
    if (!told || told->scenarioNumber.empty()) return;
    for (const Row& row : events.Values()) {
        if (row.scenarioNumber == told->scenarioNumber) add(row.id);
    }
}

void WaitAt(TrainingStep& step, const Row& row) {
    TrainingRun& run = step.run;
    const bool isMatch = IsOf(row, TrainingEventType::Battle), isRest = IsOf(row, TrainingEventType::Rest);
    run.event = {.mTrainingEventId = row.id,
                 .name = row.name,
                 .eventType = row.eventType,
                 .scenarioNumber = row.scenarioNumber,
                 .choiceList = List<int64_t>::Empty(),
                 .choicePrizeList = List<networking::WrapperIntList>::Empty()};
    run.pending.timing =
        static_cast<int64_t>(isMatch || isRest ? TrainingInTurnPhase::RestOrBattle : TrainingInTurnPhase::EventAdv);
    if (isMatch) {
        run.event.mTrainingBattleId = row.mTrainingBattleId;
        run.event.battleType = static_cast<int64_t>(row.mTrainingScenarioId == 0 ? TrainingBattleType::Guerrilla
                                                                                 : TrainingBattleType::Scenario);
        run.match = {.state = 1, .mTrainingBattleId = row.mTrainingBattleId};
        run.match.clientData = PrepareMatch(step.call, run, row.mTrainingBattleId, step.luck.Below(1LL << 31));
        return;
    }
    for (const auto& choice : row.choicePrizeJson) {
        if (choice.l.Count() < 2) continue;
        run.event.choiceList.Add(choice.l[0]);
        run.event.choicePrizeList.Add(choice);
    }
}

}  // namespace

List<int64_t> UntoldFirst(const Call& call, const List<int64_t>& events) {
    auto untold = events;
    untold.RemoveAll([&](int64_t id) { return IsTold(call, id); });
    return untold.IsEmpty() ? events : untold;
}

void PlanEvents(TrainingStep& step) {
    using enum TrainingEventType;
    TrainingRun& run = step.run;
    const int64_t scenarioId = run.pending.mTrainingScenarioId, turns = run.pending.goalList.Last().goalTurnCount;
    const int32_t before = run.comingEvents.Count();
    for (TrainingEventType type : {Talk, Battle}) {
        const List<int64_t> events = EventsOfScenario(scenarioId, type);
        for (int32_t i = 0; i < events.Count(); ++i) {
            if (TurnOf(i, events.Count(), turns, type == Battle) != run.pending.turn) continue;
            // If the player knows this part of the scenario already, he gets a new story in its place.
            bool isReplaced = type == Talk && IsTold(step.call, events[i]) && PlanOwnStory(step, true);
            if (!isReplaced) run.comingEvents.Add(events[i]);
        }
    }
    if (run.comingEvents.Count() > before) return;
    const List<int64_t> rests = UntoldFirst(step.call, EventsOfScenario(scenarioId, Rest));
    if (run.pending.condition < TiredBelow && !rests.IsEmpty() && step.luck.Has(ChanceToRest))
        run.comingEvents.Add(RestOfWheel(run).ValueOr(rests[step.luck.Below(rests.Count())]));
    else if (step.luck.Has(ChanceToTalk))
        PlanOwnStory(step, false);
}

bool BeginNextEvent(TrainingStep& step) {
    TrainingRun& run = step.run;
    while (!run.comingEvents.IsEmpty()) {
        auto row = Table<TrainingEventMasterContainer>().FindData(run.comingEvents.First());
        run.comingEvents.RemoveAt(0);
        if (!row || (IsOf(*row, TrainingEventType::Battle) &&
                     !Table<TrainingBattleMasterContainer>().Contains(row->mTrainingBattleId)))
            continue;
        WaitAt(step, *row);
        run.pastEvents.Add(row->id);
        return true;
    }
    return false;
}

void EndEvent(TrainingStep& step, int64_t choice) {
    const auto event = std::exchange(step.run.event, {});
    if (choice == -1 && !event.choiceList.IsEmpty()) choice = event.choiceList.First();
    auto row = Table<TrainingEventMasterContainer>().FindData(event.mTrainingEventId);
    step.reward.mTrainingEventId = event.mTrainingEventId;
    MarkAsRead(step, event.mTrainingEventId);
    const TrainingSupport* owner = row ? OwnerOf(*row, step.run) : nullptr;
    for (const auto& prize : event.choicePrizeList) {
        if (prize.l[0] != choice) continue;
        GiveEventReward(step, prize.l[1], owner ? owner->level : step.run.pending.supportDetailList.First().level);
    }
}

void EndMatch(TrainingStep& step, int64_t result, int64_t activityRank) {
    constexpr int64_t WorthOfTheBest = 15000, WorthOfAGoodOne = 12000;
    auto row = Table<TrainingEventMasterContainer>().FindData(std::exchange(step.run.event, {}).mTrainingEventId);
    step.run.match = {};
    if (result == static_cast<int64_t>(engine_core::in_games::BattleResultType::Win)) ++step.run.victories;
    if (!row) return;
    step.reward.mTrainingEventId = row->id;
    MarkAsRead(step, row->id);
    const int64_t worth = activityRank == 1                        ? WorthOfTheBest
                          : activityRank == 2 || activityRank == 3 ? WorthOfAGoodOne
                                                                   : 10000;
    for (const auto& prize : row->choicePrizeJson) {
        if (prize.l.Count() >= 2 && prize.l[0] == result)
            GiveEventReward(step, prize.l[1], step.run.pending.supportDetailList.First().level, worth);
    }
}

void GiveFirstPrize(TrainingStep& step, int64_t mTrainingEventId) {
    auto row = Table<TrainingEventMasterContainer>().FindData(mTrainingEventId);
    if (!row || row->choicePrizeJson.IsEmpty() || row->choicePrizeJson.First().l.Count() < 2) return;
    GiveEventReward(step, row->choicePrizeJson.First().l[1], step.run.pending.supportDetailList.First().level);
}

networking::TrainingAdviceChara AdviceAtFirst(TrainingStep& step) {
    return Say(step, "training_advice_", 8, "_0025_01");
}

networking::TrainingAdviceChara WordsAtTheEnd(TrainingStep& step) {
    const auto& goals = step.run.pending.goalList;
    auto reached = std::ranges::count_if(goals, &networking::TrainingGoal::IsEndSuccess);
    const char* kind = reached == std::ssize(goals) ? "great" : reached > 0 ? "good" : "poor";
    return Say(step, std::string("training_end_") + kind + "_", 3, "_0051_01");
}

}  // namespace sandbox
