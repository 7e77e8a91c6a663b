/*
 * Runs the rules of the sandbox's trainings directly on a run made by BeginRun, with no reply sent
 * or received. The fixture holds one player, his call and one run; tests change the run in place,
 * let TakeStep or a single rule act on it, and compare the outcome with what PracticeRules works
 * out beforehand. FestivalRules adds a clock that can be moved through a festival and a way to
 * settle the same run again and again. Cards, coins and lanterns depend on luck, so those tests
 * check bounds over many draws. The last test reads the board plans and walks around them.
 */
#include <gmock/gmock.h>

#include <sstream>

#include "engine_core/common_data/training/sugoroku_board_way.h"
#include "engine_core/common_data/training/training_types.h"
#include "engine_core/master_data/events/festivals.h"
#include "engine_core/networking/endpoints/training.h"
#include "platform/data/number.h"
#include "platform/device/files.h"
#include "sandbox/community.h"
#include "sandbox/expiring_points.h"
#include "sandbox/master_data.h"
#include "sandbox/missions.h"
#include "sandbox/people.h"
#include "sandbox/solo_player.h"
#include "sandbox/training/beginning.h"
#include "sandbox/training/board_plan.h"
#include "sandbox/training/cards.h"
#include "sandbox/training/course.h"
#include "sandbox/training/effects.h"
#include "sandbox/training/festivals.h"
#include "sandbox/training/gains.h"
#include "sandbox/training/practice.h"

namespace sandbox {
namespace {

using engine_core::common_data::SugorokuBoardWay;
using platform::Files;
using testing::Gt;

// A training that has just begun, without a server.
struct TrainingRules : testing::Test {
    TrainingRules() {
        const auto& own = call.player->Get<Characters>().characters;
        // Takes characters by index, so the starter has to own at least ten.
        run = BeginRun(call, {{}, own[9].id, 3, 1000001, 1100001, 0, own[4].id});
    }

    // Works out the gain from the run as it is at this moment and plays no turn, so it can be
    // asked before and after a change.
    int64_t GainOfThisHand() const { return PracticeRules(run).Play(run.pending.handList).gain.CalcSimpleSum(); }
    // Lets the trainee practice on the next place, where these lie. Returns the change of his condition.
    int64_t PracticeWith(int64_t boardItemId, int64_t boardEventId) {
        auto& pending = run.pending;
        // The place that a roll of 1 leads to. The dice selected below show the same 1, so the
        // step goes where the item and the event have been laid.
        const int64_t landing =
            SugorokuBoardWay(pending.sugorokuList).GetLandingPieceId(pending.currentMTrainingSugorokuPieceId, 1);
        auto& place = *pending.sugorokuList.Find(&networking::TrainingSugorokuPiece::id, landing);
        place.type = static_cast<int64_t>(engine_core::common_data::SugorokuBoardPieceType::RouteTraining);
        place.boardItemId = boardItemId;
        place.boardEventId = boardEventId;
        pending.selectCardDice = {1, {1}};
        run.event.eventType = static_cast<int64_t>(engine_core::common_data::TrainingEventType::ApplyMoveAndCardSwap);
        // Has to be worked out before the step, which changes the run.
        const int64_t promised = GainOfThisHand();
        TrainingStep step(call, run);
        // Both card indexes are -1: no card is given away or taken, so the hand that is played is
        // the one the promise was made for.
        TakeStep(step, -1,
                 {.mTrainingSugorokuPieceId = landing, .delTrainingCardIndex = -1, .selectTrainingCardIndex = -1});
        // At least and not exactly, because what lies on the place may add to the gain.
        EXPECT_GE(CharacterStatus::Of(step.reward).CalcSimpleSum(), promised);
        return step.reward.condition;
    }

    // The order of these members matters: call refers into player, and the constructor needs both
    // to begin the run.
    SoloPlayer player{Beginner::Starter, platform::DateTime::LocalNow()};
    Call& call = player.call;
    TrainingRun run;
};

TEST_F(TrainingRules, WhatCardsPromiseComesTrue) {
    // With the smallest hands, the difference would be too small.
    for (auto& card : run.pending.handList) card = run.pending.handList[0];
    run.effects.Clear();
    // The gain with no effects at all, against which the rest of the test is measured.
    const int64_t plain = GainOfThisHand();
    using enum TrainingEffect;
    using Effects = std::vector<TrainingEffect>;
    // Not every hand trains all statuses.
    const Effects eachStatus{BodyBonus, StaminaBonus, TechniqueBonus, VisionBonus, QuicknessBonus, PowerBonus};
    for (const Effects& effects : {Effects{Practice}, Effects{Hands}, eachStatus}) {
        run.effects.Clear();
        // k tells which effect it is and v how strong; the strength is the same for each, so only
        // the kind differs.
        for (auto effect : effects) run.effects.Add({.v = 30000, .k = static_cast<int64_t>(effect)});
        EXPECT_GT(GainOfThisHand(), plain) << static_cast<int64_t>(effects[0]);
    }
    run.effects.Clear();
    // Cost gives the least and the most that a practice can take; this is the most. The rules are
    // made anew on each call, so they see items given in between.
    auto cost = [&] { return PracticeRules(run).Cost().second; };
    const int64_t usual = cost();
    TrainingStep step(call, run);
    GiveItem(step, 5);  // the lucky socks
    EXPECT_GT(GainOfThisHand(), plain);
    GiveItem(step, 2);  // the ice bag
    EXPECT_LT(cost(), usual);
    // Ends what both items have brought, so the gain has to be back at its plain value exactly.
    UseUpStatuses(run);
    EXPECT_EQ(GainOfThisHand(), plain);

    // Unknown items and effects change nothing.
    run.pending.boardItemList = {{.id = 999}};
    run.pending.activeTrainingBoardEventStatusList.Add({.mTrainingBoardEventStatusId = 999});
    EXPECT_EQ(GainOfThisHand(), plain);
    run.pending.condition = 19;
    // A condition of 19 halves the gain. A plain gain of 101 would give 50.5, and the margin of 3
    // leaves room for rounding.
    EXPECT_NEAR(static_cast<double>(GainOfThisHand()), static_cast<double>(plain) / 2, 3);
}

TEST_F(TrainingRules, WhatHelpsAPracticeCountsInTheOneWhereItLies) {
    constexpr int64_t HarborLemonade = 6, PatchOfShade = 2;
    // Taken before anything lies on the place, so it is the least that a practice costs without
    // help. The change has to be a smaller loss than this, which shows that the help already
    // counted in this practice. Nothing may be left over for the next one.
    const int64_t leastCost = PracticeRules(run).Cost().first;
    EXPECT_THAT(PracticeWith(HarborLemonade, PatchOfShade), testing::AllOf(testing::Lt(0), Gt(-leastCost)));
    EXPECT_THAT(ActiveStatuses(run), testing::IsEmpty());
}

// Before the practice, the rest would be lost on somebody who isn't tired.
TEST_F(TrainingRules, ARestComesAfterThePractice) {
    constexpr int64_t Bench = 6, LeastRest = 10;
    run.pending.condition = run.pending.maxCondition;
    const int64_t mostCost = PracticeRules(run).Cost().second;
    // He starts at the maximum. If practice costs at most 25, a rest of at least 10 afterwards
    // leaves him no worse than -15; resting first would be lost and leave -25. The bound is held
    // at 0, because a rest can't lift him above the maximum.
    EXPECT_GE(PracticeWith(0, Bench), std::min<int64_t>(LeastRest - mostCost, 0));
}

TEST_F(TrainingRules, PromisedSpecialCardsComeEvenToBeginners) {
    auto& deck = run.pending.supportDetailList;
    // Takes away what could bring special cards by itself: the equipment goes and the other
    // supports drop to level 1.
    deck.RemoveAll([](const auto& support) { return support.IsSupportAssistEquipment(); });
    for (auto& support : deck) support.level = 1;
    TrainingStep step(call, run);
    auto drawsSpecial = [&] {
        // The pool is built on each call, so the second one knows about the status given in
        // between. DrawSpecial has to find a special card even while ordinary draws give none.
        const CardPool cards(run);
        EXPECT_TRUE(cards.DrawSpecial(step.luck).IsSpecial());
        // One special card in 200 draws is enough for a yes; a no means that none came.
        for (int32_t i = 0; i < 200; ++i) {
            if (cards.Draw(step.luck).IsSpecial()) return true;
        }
        return false;
    };
    EXPECT_FALSE(drawsSpecial());
    constexpr int64_t FreshIdea = 1, NoticeBoard = 7;
    GiveStatus(step, FreshIdea, NoticeBoard);
    EXPECT_TRUE(drawsSpecial());
}

TEST_F(TrainingRules, SkillsGrowUpToTheirLimit) {
    networking::TrainingEventReward reward;
    // Levels add up to a limit of 5: 1, then 1 + 2 = 3, then 3 + 9 is cut to 5. The last 1 can't
    // raise it any more and leaves no entry, and neither does the unknown skill 999.
    for (int64_t level : {1, 2, 9, 1}) Learn(run, reward, 101, level);
    Learn(run, reward, 999, 1);
    List<int64_t> levels;
    for (const auto& each : reward.abilityFluctuationList) levels.Add(each.levelAfter);
    EXPECT_THAT(levels, testing::ElementsAre(1, 3, 5));
}

TEST_F(TrainingRules, OnlyKeepersLearnTheirSkills) {
    constexpr int64_t Keeper = 10011001, Forward = 10020001, CatReflexes = 302;
    for (int64_t trainee : {Forward, Keeper}) {
        networking::TrainingEventReward reward;
        run.character.mCharaId = trainee;
        Learn(run, reward, CatReflexes, 1);
        // The count is compared with a truth value: one entry for the keeper, none for the
        // forward.
        EXPECT_EQ(reward.abilityFluctuationList.Count(), trainee == Keeper);
    }
}

TEST_F(TrainingRules, WhatIsLearnedInATalkShowsOnTheCards) {
    TrainingStep step(call, run);
    // Gives each talk twice, so that each place of the hand has gone up a level by the end.
    for (int64_t talk = 21; talk <= 25; ++talk) {
        GiveEventReward(step, talk, 1);
        GiveEventReward(step, talk, 1);
    }
    const PracticeRules rules(run);
    for (int32_t place = 0; place < run.pending.handList.Count(); ++place) {
        EXPECT_TRUE(run.pending.practiceProgressList[place].IsLevelUpPreviousStep());
        // The run stores the gains that the cards show. They have to be worked out again after the
        // talks, or the cards would still show the numbers of the old levels.
        EXPECT_EQ(CharacterStatus::Of(run.pending.handRewardList[place]), rules.Of(run.pending.handList[place]));
    }
}

// This festival is always running, so it can be tested in each week.
struct FestivalRules : TrainingRules {
    FestivalRules() {
        // The clock has to be set first, because the run takes its time of creation from it and
        // then enters the festival at that time.
        GoTo(1);
        run.pending.createdAt = call.Date(call.now);
        run.pending.mTrainingScenarioId = 4;
        // Two amounts for the same festival, 100 points together.
        run.pending.prizePending.additionalFestivalPointList = {{2, 60}, {2, 40}};
        EnterFestival(call, run);
    }
    // Counts days from the start of the timetable and takes fractions of a day too.
    void GoTo(double day) {
        auto timetable = Table<engine_core::master_data::FestivalTimetableMasterContainer>().FindData(2);
        call.now = timetable->startAt.Or({}).AddDays(day);
    }
    // The points of the training for its festival. Empty if the festival has ended.
    List<networking::FestivalPointProgress> End() {
        networking::TrainingProgressAPIResponse reply;
        // Settles the run but doesn't end it, so a test can call End again as if another run had
        // finished. The points add up in the player's standing meanwhile.
        litIn = EarnFestivalPoints(call, run, reply);
        prizes = reply.festivalPrizeContentList.Count();
        return reply.festivalPointProgressList;
    }

    // Both are set by End and describe its last call. litIn stays 0 if that run lit no lantern.
    int64_t litIn = 0;
    int32_t prizes = 0;
};

TEST_F(FestivalRules, TheyPayWhatTheyShow) {
    const auto first = End()[0];
    EXPECT_EQ(litIn, 0) << "Nobody's first run lights a lantern";
    AddPoints(call, 611, 1);  // the player already has two of them
    const auto bonus = UseLantern(call, 2);
    // He had two, got one and has one left, so a lantern costs two.
    EXPECT_EQ(BalanceOf(call, 611), 1);
    EXPECT_THROW(UseLantern(call, 2), Refusal);
    EXPECT_EQ(End()[0].effectStatusBonusRate, 0) << "It didn't burn yet when this run began";
    // The bonus is settled when a run enters the festival, so entering again picks up the lantern
    // that burns now. Two hours later the run still has it.
    EnterFestival(call, run);
    call.now = call.now.AddHours(2);
    const auto last = End()[0];
    EXPECT_EQ(last.effectStatusBonusRate, bonus.value) << "It may have burned down since then";
    for (const auto& progress : {first, last}) {
        // Rates count in ten-thousandths and are added together before they are applied: with
        // bonuses of 5000 in all, 260 points become 260 * 15000 / 10000 = 390. Fractions are cut
        // off.
        int64_t points = 0, rate = 10000 + progress.effectStatusBonusRate;
        for (const auto& each : progress.valueDeltaOriginalPointList) points += each.value;
        for (const auto& each : progress.specificCharaBonusRateList) rate += each.bonusRate;
        EXPECT_EQ(points, 260);
        EXPECT_EQ(progress.valueDelta, points * rate / 10000);
        EXPECT_EQ(progress.afterValue, progress.beforeValue + progress.valueDelta);
    }
    EXPECT_EQ(StandingIn(call, 2).pointValue, last.afterValue);
}

TEST_F(FestivalRules, RunsLightLanternsSeldomAndNeverTwo) {
    int32_t lit = 0;
    for (int32_t i = 0; i < 400; ++i) {
        // Has to be asked before End, which may light a lantern itself.
        const bool isBurning = !FestivalBonuses(call).IsEmpty();
        End();
        if (litIn == 0) continue;
        ++lit;
        EXPECT_FALSE(isBurning);
        EXPECT_TRUE(FestivalBonuses(call, litIn)[0].isCausedNow);
        // Nothing else in this loop moves the clock. Without this hour the lantern would go on
        // burning and keep the later runs from lighting another.
        call.now = call.now.AddHours(1);
    }
    // Lighting is a matter of luck, so the bounds are wide: 16 to 79 of the 400 runs, about 4 to
    // 20 per cent.
    EXPECT_THAT(lit, testing::AllOf(Gt(15), testing::Lt(80)));
}

TEST_F(FestivalRules, WhoComesLateKeepsHisPrizesAndBoosts) {
    run.pending.prizePending.festivalPrizeContentPendingList = {{.mFestivalPrizeContentId = 8, .value = 1}};
    // From day 13 on no lantern can be used, even with enough to pay for it, but a run that began
    // earlier still gets its points and the boosts of its characters.
    GoTo(13);
    const auto points = End();
    ASSERT_EQ(points.Count(), 1) << "It began in time";
    EXPECT_FALSE(points[0].specificCharaBonusRateList.IsEmpty());
    AddPoints(call, 611, 2);
    EXPECT_THROW(UseLantern(call, 2), Refusal);
    // After the end there are no points any more, but the prize found during the run is still
    // handed out.
    GoTo(14);
    EXPECT_EQ(End().Count(), 0);
    EXPECT_EQ(prizes, 1);
}

TEST_F(FestivalRules, TheNextRewardIsToldUntilTheLastIsCollected) {
    auto next = [&] { return StandingIn(call, 2).prizeMissionStatus; };
    EXPECT_EQ(next().nextPointValue, 300);
    CountDeed(call, Deed::FestivalPoints, 2, 500);
    // 500 points have passed the step at 300, so the next one is 700, and the reward that waits is
    // announced.
    EXPECT_EQ(next().nextPointValue, 700);
    EXPECT_TRUE(next().hasNotification);
    CountDeed(call, Deed::FestivalPoints, 2, 40000);
    // All steps are passed by now. The last one, 30000, goes on being shown because its reward
    // hasn't been collected.
    EXPECT_EQ(next().nextPointValue, 30000);
    // Marks the missions as collected, after which there is nothing left to show or announce.
    for (auto& mission : call.player->Edit<Missions>().missions) mission.progressStatus = Ended;
    EXPECT_TRUE(next().nextPrizeList.IsEmpty());
    EXPECT_FALSE(next().hasNotification);
}

TEST_F(FestivalRules, TheyGiveNoMorePrizesThanThereAre) {
    run.pending.sugorokuList.Clear();
    std::map<int64_t, int64_t> found;
    // Enough coins to use up the limited prizes. The step is new each time, but the run stays and
    // remembers what has been found.
    for (int32_t i = 0; i < 1000; ++i) {
        TrainingStep step(call, run);
        networking::TrainingSugorokuPiece piece{.festivalPrizeList = DrawCoin(step)};
        TakeCoins(step, piece);
        // A coin has to hold a prize even when the limited ones are gone, since the first entry is
        // read without a check.
        ++found[piece.festivalPrizeList.First().mFestivalPrizeContentId];
    }
    EXPECT_EQ(run.pending.prizePending.additionalFestivalPointList.Count(), 2) << "What was there, and one sum";
    networking::TrainingProgressAPIResponse reply;
    EarnFestivalPoints(call, run, reply);
    const auto left = PrizesOf(call, run.festivalId).First().festivalPrizeContentList;
    for (const auto& prize : left) {
        // Fewer than the limit would mean that a prize can't be found often enough, more that the
        // limit doesn't hold.
        if (!prize.isUnlimited) EXPECT_EQ(found[prize.mFestivalPrizeContentId], prize.maxObtainCount);
        EXPECT_EQ(prize.restCount, 0);
    }
}

TEST(TrainingBoards, AreRingsThatFitTheTown) {
    const std::string folder = "sandbox/training/boards";
    for (const std::string& file : Files::FileNames(folder)) {
        SCOPED_TRACE(file);
        const BoardPlan plan = BoardPlan::Read(Files::ReadText(Files::Join(folder, file)));
        List<networking::TrainingSugorokuPiece> pieces;
        for (const auto& place : plan.places) {
            pieces.Add(place.piece);
            EXPECT_LT(std::max(place.piece.posX, place.piece.posY), 16);
        }
        // The walk below finds piece n at index n - 1, so a plan has to number its places from 1
        // in the order in which it lists them.
        SugorokuBoardWay way(pieces);
        // Follows the whole road, once with each side road.
        for (size_t branch : {0, 1}) {
            int32_t length = 0, sinceCheckPoint = 0;
            int64_t at = 1;
            // The walk starts and ends at piece 1, so the end can be tested only after a step. The
            // limit of 100 stops it on a road that doesn't lead back.
            do {
                sinceCheckPoint = pieces[at - 1].isCheckPoint ? 0 : sinceCheckPoint + 1;
                // A check point sets the count to 0, so at most eight places without one may
                // follow each other.
                EXPECT_LE(sinceCheckPoint, 8);
                const auto& steps = way.NextSteps(at);
                // Takes the first or the second way where the road forks; where there is only one,
                // both walks take it.
                at = steps[std::min<int64_t>(branch, steps.Count() - 1)].pieceId;
            } while (++length < 100 && at != 1);
            EXPECT_THAT(length, testing::AllOf(testing::Ge(24), testing::Le(40)));
        }
    }
    // Such a plan has to be refused as a whole, with the error that names a wrong format, instead
    // of giving a board that can't be walked around.
    for (const char* broken : {"", "ooo", "@oo\n", "@o+\n..o\n", "@oo\no.o\noooo", "@@o\nooo", "@oo\no.o>\nooo"})
        EXPECT_THROW(BoardPlan::Read(broken), platform::FormatError) << broken;
}

}  // namespace
}  // namespace sandbox
