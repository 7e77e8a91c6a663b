/*
 * Reads made-up server replies into TrainingProgressData and checks the parts that the screens
 * show: turn, hand, board, rewards and stories. A test takes a reply from made_up_training,
 * changes the fields it is about, and passes it to Read, which builds the whole progress at once.
 * Ids and indexes that the tables or lists don't know must cost only the entry they stand in. The
 * tests that write rows do so before Read, since the reply carries only ids and names that are
 * looked up while reading.
 */
#include "engine_core/common_data/training/training_progress_data.h"

#include <gmock/gmock.h>

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/training/board_event_data.h"
#include "engine_core/common_data/training/board_item_data.h"
#include "engine_core/common_data/training/exercise_card_data.h"
#include "engine_core/common_data/training/training_action_log_data.h"
#include "engine_core/common_data/training/training_scenario_data.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/master_data/training/events.h"
#include "tests/sandbox/training_tables.h"
#include "tests/support/made_up_training.h"

namespace engine_core::common_data {
namespace {

using namespace networking;
using made_up_training::AtExchange;
using made_up_training::AtRoll;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

struct TrainingProgress : TrainingTables {
    // A template, so that each kind of made-up reply can be passed as it is, provided
    // TrainingProgressData has a constructor for it.
    template <class TReply>
    static Ref<TrainingProgressData> Read(const TReply& reply) {
        return New<TrainingProgressData>(reply);
    }
    // The ids of the completed combos. The rarest is the last one.
    static std::vector<int64_t> HandsOf(const TrainingProgressData& progress) {
        std::vector<int64_t> ids;
        for (const auto& hand : progress.exerciseData.actionHandData.completedHands)
            ids.push_back(hand.MasterObject().id);
        return ids;
    }
};

constexpr int64_t TwoPair = 3, FullHouse = 6;

}  // namespace

TEST_F(TrainingProgress, IsEverythingThatATurnShows) {
    auto progress = Read(AtRoll());
    EXPECT_EQ(progress->scenarioData->MId(), 3);
    EXPECT_EQ(progress->trainingDeckData.trainee->CharacterMId(), 10020001);
    EXPECT_EQ(progress->supportFriendData.userStatus.name, "Mio");
    EXPECT_EQ(progress->currentConditionData.thresholdData.visualNumber, 4);
    EXPECT_EQ(progress->turnData.currentSectionData->GetDisplayRemainingTurnCount(), 2);
    EXPECT_EQ(progress->turnData.turnCountInScenario, 8);
    EXPECT_FALSE(progress->turnData.IsStartSectionJustNow());
    EXPECT_THAT(HandsOf(*progress), testing::Contains(TwoPair));
    EXPECT_GT(progress->exerciseData.actionHandData.cardRoleComboRate, 100);
    EXPECT_THAT(progress->exerciseData.diceHandData.handDiceDataList, SizeIs(4));
    const auto& map = *progress->boardData.sugorokuBoardData.mapData;
    EXPECT_EQ(map.CurrentPieceData()->id, 1);
    EXPECT_EQ(map.FindPieceAt({7, 0})->id, 8);
    // No match is going on in this reply, so this part stays empty and has to be tested before
    // use.
    EXPECT_FALSE(progress->battleData);

    // Only the card at place 3 completes a Full House.
    using enum SugorokuBoardHandUpgradeLevelType;
    // LevelOf takes the id of a place. Place 3 is worth an upgrade, place 11 isn't.
    EXPECT_EQ(progress->handUpgradeData.LevelOf(3), Medium);
    EXPECT_EQ(progress->handUpgradeData.LevelOf(11), None);
    auto cards = progress->exerciseData.actionHandData.cards;
    // Checks the upgrade against the combo table itself: with the first card of place 3 as the
    // fifth card of the hand, a Full House has to be among the completed hands.
    cards[4] = map.FindPiece(3)->boardCards.First();
    EXPECT_TRUE(Tables().TrainingCardRoleComboMaster().Hands().EnumerateAllCompletedHandsByCards(cards).Any(
        [](const CompletedHand& hand) { return hand.combo->id == FullHouse; }));
}

TEST_F(TrainingProgress, StandsWhereTheRollLeads) {
    auto progress = Read(AtExchange());
    const auto& map = *progress->boardData.sugorokuBoardData.mapData;
    // The roll is already made in this reply, so the current piece is the one where he lands, 5,
    // and not the 1 from before the roll.
    EXPECT_EQ(map.CurrentPieceData()->id, 5);
    const auto& expected = *map.CardSwapExpectedResultData();
    EXPECT_EQ(expected.currentHandCombatPower, 45);
    // Has to hold before the previews are read by index.
    ASSERT_THAT(expected.cardPreviews, SizeIs(2));
    EXPECT_EQ(expected.cardPreviews[0][0], 52);

    // The hand that he plays contains the card that he has taken.
    const auto& offered = map.CurrentPieceData()->boardCardDataList;
    // Puts the second offered card into hand place 2. The hand keeps its five cards: place 2 now
    // holds 402, while place 1 still holds 101.
    auto log = New<TrainingActionLogData>(progress, offered[1], 2);
    const auto& played = log->SwappedExerciseActionHandCardDataList();
    ASSERT_THAT(played, SizeIs(5));
    EXPECT_EQ(played[2].cardData->MasterData().MId(), 402);
    EXPECT_EQ(played[1].cardData->MasterData().MId(), 101);
    // Each result names a combo, the hand places that complete it and a rate. The unknown combo
    // 99999 is dropped, and so is the Full House that names no places. Two Pair remains with
    // places 0 and 2, and its second card is 402, which shows that places are looked up in the
    // hand after the swap.
    auto hands = ExerciseActionHandComboResultData::ListOf(
        {{TwoPair, {0, 2}, 600}, {99999, {1}, 100}, {FullHouse, {}, 100}}, played);
    ASSERT_THAT(hands, SizeIs(1));
    EXPECT_EQ(hands[0].cardsOfCompletedHand[1].cardData->MasterData().MId(), 402);
}

TEST_F(TrainingProgress, BoardsDifferByWhatLiesOnThem) {
    auto mapOf = [](const TrainingProgressAPIResponse& reply) {
        return Read(reply)->boardData.sugorokuBoardData.mapData;
    };
    auto map = mapOf(AtRoll());
    // Two maps read from equal replies are different objects, so the comparison has to go by what
    // lies on the places.
    EXPECT_FALSE(mapOf(AtRoll())->HasExchangeMapDifferenceFrom(*map));
    EXPECT_TRUE(mapOf(made_up_training::WithOtherContents())->HasExchangeMapDifferenceFrom(*map));
    auto onlyAnEvent = AtRoll();
    // Only the event of one place changes, and this doesn't count as a difference.
    onlyAnEvent.pending.sugorokuList[9].boardEventId = 2;
    EXPECT_FALSE(mapOf(onlyAnEvent)->HasExchangeMapDifferenceFrom(*map));

    // Only the place where he has stopped has no cards any more.
    auto atTheCards = mapOf(AtExchange());
    // The reply for the turn after the exchange. He stands on piece 5, which is index 4 of the
    // list, and its cards are gone.
    auto next = AtRoll();
    next.pending.currentMTrainingSugorokuPieceId = 5;
    next.pending.sugorokuList[4].availableTrainingCardList.Clear();
    // Standing on another place is no difference either, as long as the cards lie where they lay.
    EXPECT_FALSE(map->HasExchangeMapDifferenceFrom(*atTheCards));
    EXPECT_FALSE(atTheCards->HasExchangeMapDifferenceFrom(*mapOf(next)));
    // Index 7 isn't the place where he stopped, so cards that disappear there do make a
    // difference.
    next.pending.sugorokuList[7].availableTrainingCardList.Clear();
    EXPECT_TRUE(atTheCards->HasExchangeMapDifferenceFrom(*mapOf(next)));
}

TEST_F(TrainingProgress, SectionsEndAndBegin) {
    auto reply = AtRoll();
    // Goal 0 has just been reached and goal 1 follows. The result therefore belongs to the first
    // section while the current section is already the last one.
    reply.pending.goalList[0].state = 1;
    reply.pending.nextGoalIndex = 1;
    reply.eventReward.hasAchievedGoal = 1;
    auto turns = Read(reply)->turnData;
    EXPECT_TRUE(turns.sectionResultData->isSuccess);
    EXPECT_TRUE(turns.sectionResultData->sectionData.IsFirstSection());
    EXPECT_TRUE(turns.IsStartSectionJustNow());
    EXPECT_TRUE(turns.currentSectionData->isLastSection);

    // Now the last goal ends without success. The index -1 says that no section follows, so none
    // begins, and the result has to come from goal 1 although goal 0 still carries its success.
    reply.pending.goalList[1].state = 3;
    reply.pending.nextGoalIndex = -1;
    reply.eventReward.hasAchievedGoal = 2;
    reply.code = 99;
    turns = Read(reply)->turnData;
    EXPECT_FALSE(turns.sectionResultData->isSuccess);
    EXPECT_TRUE(turns.sectionResultData->sectionData.isLastSection);
    EXPECT_FALSE(turns.IsStartSectionJustNow());
    EXPECT_TRUE(turns.isEndTraining);
}

TEST_F(TrainingProgress, RewardsShowWhatTheTablesKnow) {
    using enum TrainingBoardRewardType;
    auto reply = AtRoll();
    // A reference into the reply, so filling it here and emptying it further down both change what
    // Read gets.
    auto& reward = reply.eventReward;
    reward.atk = 10;
    reward.hp = 2;
    // The rate comes in hundredths of a per cent: 15050 is shown as 150, with the half cut off. It
    // also lies above the base rate of 12000 set on the next line.
    reward.conditionEffectRate = 15050;
    reward.baseConditionEffectRate = 12000;
    // The last two numbers are the level before and after. Skill 101 goes from 0 to 2 and then
    // from 2 to 3, which is shown as one new skill at level 3. Skill 102, with 0 in its second
    // field, and the unknown 99999 aren't shown as new.
    reward.abilityFluctuationList = {{101, 1, 0, 2}, {101, 1, 2, 3}, {102, 0, 0, 1}, {99999, 1, 0, 1}};
    reward.boardItemIdList = {1, 99999};
    reward.sugorokuReward.mTrainingSugorokuDiceIdList = {2};
    reward.sugorokuReward.trainingCard = made_up_training::Card(203, 10012001);
    // One entry of a known kind with a place, a card besides the one in trainingCard, an entry of
    // an unknown kind, and an effect with a place.
    reward.sugorokuReward.rewardList = {{.type = 0, .rewardType = int64_t(Dice), .targetId = 4, .pieceId = 7},
                                        {.rewardType = int64_t(Card), .targetId = 1},
                                        {.rewardType = 77},
                                        {.rewardType = int64_t(BoardEventStatus), .targetId = 1, .pieceId = 7}};
    reply.coachReward.coachEffectNumber = 1;
    reply.coachReward.atk = 5;
    // Skill 301 rises from 1 to 2, so it isn't unlocked by this reward.
    reply.coachReward.abilityFluctuationList = {{101, 1, 0, 1}, {301, 1, 1, 2}};
    auto progress = Read(reply);

    const auto& event = progress->eventData.previousEventRewardData;
    EXPECT_EQ(event.commonRewardData.exerciseRatePerFinal, 150);
    EXPECT_TRUE(event.commonRewardData.IsTriggeredExtraBonus());
    EXPECT_TRUE(event.coachRewardData.isCoach);
    EXPECT_FALSE(event.coachRewardData.isAnyUniqueSkillUnlocked) << "he already had it";
    ASSERT_THAT(event.commonRewardData.newSkills, SizeIs(1));
    EXPECT_EQ(event.commonRewardData.newSkills[0].Level(), 3);
    EXPECT_EQ(progress->PreviousTurnTrainingCharacterStatus()[CharacterStatusType::Body], 105);

    std::vector<TrainingBoardRewardType> got;
    for (const auto& each : progress->boardData.previousGotRewardDataList) {
        got.push_back(each.type);
        // Items and effects of the board may come without a name; a reward of another type needs
        // one.
        EXPECT_FALSE(each.Name().empty() && each.type != Item && each.type != BoardEventStatus);
    }
    // What is left, in this order: item 1, the card, dice 2 from the id list, dice 4 from the
    // reward list, and the effect. The unknown item and the type 77 are gone, and the Card entry
    // of the reward list adds no second card.
    EXPECT_THAT(got, ElementsAre(Item, Card, Dice, Dice, BoardEventStatus));
    // These are the two entries that name piece 7. One of the two dice is among them, which is why
    // the search for dice on the next line finds just one.
    EXPECT_THAT(progress->boardData.CheckPointRewardDataList(), SizeIs(2));
    EXPECT_THAT(progress->boardData.FindRewards(Dice), SizeIs(1));

    // An event of the board, with the effect that the server has chosen for it.
    reward = {};
    reward.sugorokuReward.id = 1;
    reward.sugorokuReward.mTrainingBoardEventStatusId = 2;
    auto rewards = Read(reply)->boardData.FindRewards(BoardEvent);
    ASSERT_THAT(rewards, SizeIs(1));
    EXPECT_TRUE(rewards[0].HasStockEffect());
    EXPECT_FALSE(rewards[0].AdvLogMessage().empty());
}

TEST_F(TrainingProgress, TipsAloneAreAReward) {
    auto reply = AtRoll();
    EXPECT_FALSE(Read(reply)->eventData.previousEventRewardData.AnyReward());
    // A single point of hp is enough, so this field has to be looked at even when the reply gives
    // nothing else.
    reply.eventReward.hp = 1;
    EXPECT_TRUE(Read(reply)->eventData.previousEventRewardData.AnyReward());
}

TEST_F(TrainingProgress, StoriesHaveFormsForSomeCharacters) {
    using master_data::TrainingEventMasterObject;
    auto add = [](int64_t id, const char* story, int64_t type = 1) {
        Tables().TrainingEventMaster().UpdateLocalData(New<TrainingEventMasterObject>(
            master_data::TrainingEventMasterValueObject{.id = id, .eventType = type, .scenarioNumber = story}));
    };
    // Reads a fresh but equal reply each time, so a different answer can come only from rows added
    // in between.
    auto storyOf = [](const char* name, int64_t eventType = 1) {
        auto reply = AtRoll();
        reply.charaVariable.mCharaId = 10020002;  // another version of 10020001
        reply.trainingEvent = {.mTrainingEventId = 9001, .eventType = eventType, .scenarioNumber = name};
        reply.trainingEvent.choiceList = {1, 2};
        reply.trainingEvent.choicePrizeList = {{{1, 5}}, {{2, 6}}};
        return Read(reply)->eventData.currentEventAdvData;
    };
    add(9001, "evening_");
    EXPECT_EQ(storyOf("evening_")->advDataFileName, "evening_");
    // The prizes are pairs of a choice and its reward, turned into a table by choice: choice 2
    // leads to 6.
    EXPECT_EQ(storyOf("evening_")->advChoiceRewardIdTable[2], 6);
    EXPECT_FALSE(storyOf(""));
    EXPECT_TRUE(storyOf("", 3)) << "a rest without a story tells that it is missing";
    // He is 10020002, but a story written for 10020001 serves him too, because both are versions
    // of one character. The id is appended to the name that the server sent.
    add(9003, "evening_10020001");
    EXPECT_EQ(storyOf("evening_")->advDataFileName, "evening_10020001");
    EXPECT_TRUE(storyOf("evening_")->isCinematicAdv);
    // His own form is looked up before that of the other version and ends the search, even though
    // its type 3 rules it out. The answer falls back to the plain name, not to evening_10020001.
    add(9002, "evening_10020002", 3);
    EXPECT_EQ(storyOf("evening_")->advDataFileName, "evening_") << "his own form is no talk";
}

TEST_F(TrainingProgress, UnknownThingsCostNoReply) {
    auto reply = AtRoll();
    TrainingPending& pending = reply.pending;
    // An unknown card leaves its place in the hand empty instead of closing the gap, so the
    // indexes of the cards behind it stay right.
    pending.handList[1].mTrainingCardId = 99999;
    // From here on the lists that run beside the hand are shorter than the hand or empty, so
    // reading may not count on equal lengths.
    pending.handRewardList.RemoveAt(4);
    pending.handSupportMCharaIdList.Clear();
    pending.practiceProgressList.Clear();
    // Neither the unknown dice nor the dice without values may be added: the four that were there
    // before stay four.
    pending.cardDiceList.Add({99999, {1}});
    pending.cardDiceList.Add({1, List<int64_t>::Empty()});
    pending.boardItemList = {{1, 0}, {99999, 0}};
    pending.activeTrainingBoardEventStatusList = {{.mTrainingBoardEventStatusId = 1}, {}};
    // Both indexes lie outside the hand, one above and one below.
    pending.activeTrainingStatusTypeList = {{.cardIndex = 77}, {.cardIndex = -1, .mCharaId = 10012001, .type = 1}};
    pending.sugorokuList[1].boardItemId = pending.sugorokuList[2].boardEventId = pending.sugorokuList[3].diceId = 99999;
    pending.sugorokuList[4].availableTrainingCardList[0].mTrainingCardId = 99999;
    // A second piece with an id that the board already has.
    pending.sugorokuList.Add(pending.sugorokuList[0]);
    // Far past the end of the goals, so there is no current section.
    pending.nextGoalIndex = 77;
    reply.friend_ = {};
    auto progress = Read(reply);
    EXPECT_FALSE(progress->supportFriendData.Exists());
    EXPECT_FALSE(progress->exerciseData.actionHandData.handCardDataList[1].cardData);
    EXPECT_THAT(progress->exerciseData.diceHandData.handDiceDataList, SizeIs(4));
    EXPECT_THAT(progress->boardData.currentBoardItemDataList, SizeIs(1));
    EXPECT_THAT(progress->boardData.activeBoardEventStatusList, SizeIs(1));
    EXPECT_FALSE(progress->turnData.currentSectionData);
    // The first card of piece 5 is unknown and left out, but the second keeps its index 1, so that
    // the index still fits the list in the reply.
    EXPECT_THAT(progress->boardData.sugorokuBoardData.mapData->FindPiece(5)->boardCardPlaces, testing::ElementsAre(1));

    // An empty hand completes nothing, and a board without pieces still gives a map, only without
    // a current piece. pending refers into the reply, so the second Read sees both changes.
    pending.handList.Clear();
    pending.sugorokuList.Clear();
    progress = Read(reply);
    EXPECT_THAT(HandsOf(*progress), IsEmpty());
    EXPECT_FALSE(progress->boardData.sugorokuBoardData.mapData->CurrentPieceData());
}

TEST_F(TrainingProgress, NumbersHaveTheirPicturesAndVoices) {
    const auto& config = ClientSystemConfigManager::Instance().ConfigData()->trainingData;
    // Values below the lowest border still get a picture: -5 and 19 both give 1. The border itself
    // belongs to the next picture, so 20 gives 2.
    for (auto [condition, picture] : {std::pair(-5, 1), {19, 1}, {20, 2}, {59, 3}, {100, 5}})
        EXPECT_EQ(config.GetConditionStateThresholdData(condition).visualNumber, picture) << condition;
    for (auto [rate, picture] : {std::pair(100, 1), {130, 2}, {249, 3}, {999, 4}})
        EXPECT_EQ(config.GetExerciseRateThresholdData(rate).visualNumber, picture) << rate;
    // This lookup may find nothing, as for 179, so its result has to be tested before use.
    EXPECT_FALSE(config.GetConcentrationLineThresholdData(179));
    EXPECT_EQ(config.GetConcentrationLineThresholdData(249)->visualNumber, 3);
    EXPECT_EQ(config.GetFinalResultRankThresholdData(4).voiceTypeOnChange, sounds::SystemVoiceType::TrainingResultHigh);
}

TEST_F(TrainingProgress, TheLastReplyHasEverythingForTheResult) {
    auto progress = Read(made_up_training::AtTheEnd());
    EXPECT_TRUE(progress->turnData.isEndTraining);
    // Each list carries a single entry here; a size of 0 would mean that reading passed the list
    // over.
    EXPECT_THAT(progress->pointProgressList, SizeIs(1));
    EXPECT_THAT(progress->contentPendingList, SizeIs(1));
    EXPECT_THAT(progress->effectStatusList, SizeIs(1));
    EXPECT_THAT(progress->updatedMissionList, SizeIs(1));
    EXPECT_EQ(progress->eventData.currentAdviceCharacterData->advDataFileName, "training_end_great_1");
}

}  // namespace engine_core::common_data
