/*
 * Checks which card of a hand the service advises to give up for a new one. Each place is tried in
 * turn, and the hand that would result is scored by its combos, or by the combat power that the
 * server has previewed. The fixture supplies a pair, three of a kind and one group of friends as
 * possible hands, and the tests also check how such hands are wrapped for display.
 */
#include "engine_core/common_data/training/training_card_swap_recommend_service.h"

#include <gmock/gmock.h>

#include "engine_core/common_data/training/exercise_action_hand_combo_data.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/master_data/training/cards.h"

namespace engine_core::common_data {

using namespace master_data;
using networking::TrainingCard;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class TrainingCardSwapRecommendServiceTest : public testing::Test {
protected:
    TrainingCardSwapRecommendServiceTest() {
        auto addHand = [&](TrainingCardRoleComboMasterValueObject row) {
            Tables().TrainingCardRoleComboMaster().UpdateLocalData(New<TrainingCardRoleComboMasterObject>(row));
        };
        // The pair adds 5 percent and three of a kind 20. The friends, characters 11 and 12 with
        // any exercise, multiply by 1.3. The rarities fix the order in which completed hands are
        // listed.
        addHand({.id = 1, .type = 2, .calculationType = 1, .bonusValue = 500, .rarity = 1});
        addHand({.id = 2, .type = 5, .calculationType = 1, .bonusValue = 2000, .rarity = 3});
        addHand({.id = 3, .name = "Old Friends", .type = 1, .calculationType = 2, .bonusValue = 3000, .rarity = 5});
        Tables().TrainingCardRoleComboConditionMaster().UpdateLocalData(New<TrainingCardRoleComboConditionMasterObject>(
            TrainingCardRoleComboConditionMasterValueObject{1, 3, {}, {11, 12}, true}));
        for (int64_t id = 1; id <= 9; ++id) {
            Tables().TrainingCardMaster().UpdateLocalData(
                New<TrainingCardMasterObject>(TrainingCardMasterValueObject{.id = id, .grade = id, .rarity = id % 3}));
            Tables().CharaMaster().UpdateLocalData(
                New<CharaMasterObject>(CharaMasterValueObject{.id = 10 + id, .cardType = "1"}));
        }
    }
    // The tables live in a shared instance. Without the release, rows of one test would still be
    // there in the next.
    ~TrainingCardSwapRecommendServiceTest() override { MasterManager::ReleaseInstance(); }

    static TrainingCard Card(int64_t id, int64_t owner, int64_t exercise) {
        return {.mTrainingCardId = id, .mCharaId = owner, .practiceType = exercise};
    }
    // Without previews and combat power, the combos alone decide.
    static TrainingCardSwapRecommendResult Evaluate(const List<TrainingCard>& hand, const TrainingCard& card,
                                                    const TrainingCardSwapRecommendService::Previews& previews = {},
                                                    int64_t combatPower = 0) {
        return TrainingCardSwapRecommendService::Evaluate(hand, card, previews, combatPower, {});
    }
};

}  // namespace

TEST_F(TrainingCardSwapRecommendServiceTest, GivesTheCardThatIsMissedLeast) {
    List<TrainingCard> hand = {Card(1, 11, 0), Card(2, 13, 1), Card(3, 14, 2), Card(4, 0, 3), Card(5, 15, 1)};
    // The new card completes a group of friends. The pair stays, and one of the two other cards is replaced: the one
    // without an owner.
    auto friends = Evaluate(hand, Card(6, 12, 4));
    EXPECT_TRUE(friends.shouldAutoSwap);
    // Place 0 holds the other friend, and places 1 and 4 hold the pair of exercise 1. That leaves
    // 2 and 3, and the card at 3 has owner 0.
    EXPECT_EQ(friends.autoSwapDiscardIndex, 3);
    EXPECT_THAT(friends.recommendedDiscardIndices, ElementsAre(3));
    EXPECT_EQ(friends.slotDataList.First().establishedList.Last().combo->id, 3);
    // The pair gives 10000 + 500 = 10500, and the friends make it 10500 * 1.3 = 13650. The best
    // place comes first in the list, whatever its index.
    EXPECT_EQ(friends.slotDataList.First().score.totalMultiplierScore, 13650);

    // The new card brings nothing, so there is no advice. Each place still has its score.
    List<TrainingCard> best = {Card(1, 11, 0), Card(2, 12, 0), Card(3, 14, 0)};
    auto none = Evaluate(best, Card(6, 16, 4));
    EXPECT_FALSE(none.shouldAutoSwap);
    EXPECT_EQ(none.autoSwapDiscardIndex, -1);
    EXPECT_THAT(none.recommendedDiscardIndices, IsEmpty());
    EXPECT_EQ(none.slotDataList.Count(), 3);
    EXPECT_EQ(none.slotDataList.First().score.handPreservation, 0);
    EXPECT_THROW(Evaluate({}, Card(6, 16, 4)), ArgumentError);
}

TEST_F(TrainingCardSwapRecommendServiceTest, HandsAreShownWithTheirCards) {
    List<TrainingCard> hand = {Card(1, 14, 0), Card(2, 12, 0), Card(3, 11, 2)};
    auto completed = Tables().TrainingCardRoleComboMaster().Hands().EnumerateAllCompletedHandsByCards(hand);
    // The pair comes first because its rarity is 1, against 5 for the friends.
    ExerciseActionHandComboData pair(completed[0], hand), friends(completed[1], hand);
    EXPECT_EQ(pair.Cards()[1].mTrainingCardId, 2);
    EXPECT_EQ(friends.HandName(), "Old Friends");
    EXPECT_EQ(friends.EffectDescription(), "");
    // The friends are shown in the order of the condition, 11 before 12, though they lie the other
    // way round in the hand. They stand for characters, so their card id is 0, while the pair
    // shows the real cards.
    EXPECT_EQ(friends.Cards()[0].mCharaId, 11);
    EXPECT_EQ(friends.Cards()[0].mTrainingCardId, 0);
    // There is no combo 99. Callers can ask CanWrap first, since the constructor throws.
    EXPECT_FALSE(ExerciseActionHandComboData::CanWrap(99));
    EXPECT_THROW(ExerciseActionHandComboData(99), ArgumentOutOfRangeError);
}

TEST_F(TrainingCardSwapRecommendServiceTest, TheServersPreviewDecidesFirst) {
    List<TrainingCard> hand = {Card(1, 11, 0), Card(2, 12, 1), Card(3, 14, 2)};
    ExerciseActionHandSwapExpectedResultData expected(
        {{.combatPower = 1100, .cardPreviewList = {{0, 0, 5900}, {1, 0, 6200}, {2, 0, 6000}}}}, 5000);
    EXPECT_EQ(expected.currentHandCombatPower, 1100);
    // The 5000 passed in is taken off each previewed value: 6200 - 5000 = 1200. The places thus
    // have 900, 1200 and 1000 against the current 1100, and only place 1 is a gain.
    EXPECT_EQ(expected.cardPreviews[0][1], 1200);
    // The group of friends is lost, but the hand gets stronger.
    auto stronger = Evaluate(hand, Card(6, 16, 4), expected.cardPreviews[0], 1100);
    EXPECT_THAT(stronger.recommendedDiscardIndices, ElementsAre(1));
    // There are more combos, but less power.
    auto weaker = Evaluate(hand, Card(6, 16, 1), {{0, 900}, {1, 800}, {2, 1000}}, 1100);
    EXPECT_FALSE(weaker.shouldAutoSwap);
}

}  // namespace engine_core::common_data
