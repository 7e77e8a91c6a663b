#include "engine_core/common_data/training/exercise_action_hand_data.h"

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/decks/training_support_deck.h"
#include "engine_core/common_data/equipment/user_assist_equipment_data.h"
#include "engine_core/common_data/scene_cards/user_scene_card_data.h"
#include "engine_core/common_data/training/exercise_card_data.h"
#include "engine_core/common_data/training/training_scenario_data.h"
#include "engine_core/master_data/characters/training_statuses.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/records/training/pending.h"
#include "platform/log.h"

namespace engine_core::common_data {

using networking::TrainingActiveTrainingStatusType;
using networking::TrainingCard;
using networking::TrainingCardRoleCombo;
using networking::TrainingPending;
using networking::TrainingPracticeProgress;

namespace {

// The entry for a card's place in one of the server's lists. If the list is too short, it is the default.
template <class T>
const T& EntryOf(const List<T>& list, int32_t index) {
    static const T nothing;
    return index < list.Count() ? list[index] : nothing;
}

template <class T>
List<Ref<T>> WithoutGaps(List<Ref<T>> places) {
    places.RemoveAll([](const auto& place) { return !place; });
    return places;
}

// The characters and skills that take part in the training.
class Helpers {
public:
    explicit Helpers(const TrainingDeckData& deck)
        : trainee(deck.trainee),
          characters(deck.AllCharacters()),
          sceneCards(WithoutGaps(deck.mainDeck.SceneCards())),
          equipment(WithoutGaps(deck.boosterDeck.Equipment())) {}

    // Skills with this effect that belong to the owner and work at the moment.
    List<TrainingSkillData> FindSkills(const TrainingActiveTrainingStatusType& active) {
        List<TrainingSkillData> found = SkillsOf(active);
        found.RemoveAll([&](const auto& skill) { return skill.IsLocking() || !skill.types.Contains(active.type); });
        return found;
    }

    void Join(const List<int64_t>& cardMIds, ExerciseActionHandCardData& card) const {
        for (int64_t id : cardMIds) {
            if (auto* character = Find(characters, id)) {
                if (*character == trainee) {
                    card.joinTrainingCharacterData = *character;
                } else {
                    card.joinSupportCharacterDataList.Add(*character);
                }
            } else if (auto* sceneCard = Find(sceneCards, id)) {
                card.joinSupportSceneCardDataList.Add(*sceneCard);
            }
        }
    }

    TrainingCardHands::Additions HandBonuses() const {
        TrainingCardHands::Additions sum;
        auto add = [&](const master_data::CardRoleComboRates& rates) {
            for (const auto& entry : rates) sum.GetOrAdd(entry.id) += entry.rate;
        };
        auto addOf = [&](const auto& cards) {
            for (const auto& card : cards) {
                add(Tables().CharaTrainingStatusMaster().GetAdditionCardRoleComboRateMapEntries(
                    card->CharacterMId(), card->CurrentLevel().Value()));
            }
        };
        addOf(characters);
        addOf(sceneCards);
        for (const auto& piece : equipment) add(piece->GetAdditionCardRoleComboRateMapEntries());
        return sum;
    }

private:
    template <class T>
    static const Ref<T>* Find(const List<Ref<T>>& cards, int64_t cardMId) {
        return cards.Find(&T::CharacterMId, cardMId);
    }

    const List<TrainingSkillData>& SkillsOf(const TrainingActiveTrainingStatusType& active) {
        if (auto* known = skills.Find(active.mCharaId)) return *known;
        auto& found = skills.Set(active.mCharaId, List<TrainingSkillData>::Empty());
        if (active.IsAssistEquipmentOwner()) {
            for (const auto& piece : equipment) found.AddRange(piece->GetAllSkillDataList());
        } else if (auto* character = Find(characters, active.mCharaId)) {
            found = GetTrainingSkillDataList(active.mCharaId, (*character)->CurrentLevel().Value());
        } else if (auto* sceneCard = Find(sceneCards, active.mCharaId)) {
            found = GetTrainingSkillDataList(active.mCharaId, (*sceneCard)->CurrentLevel().Value());
        }
        return found;
    }

    Ref<UserPlainCharacterData> trainee;
    List<Ref<UserPlainCharacterData>> characters;
    List<Ref<UserSceneCardData>> sceneCards;
    List<Ref<UserAssistEquipmentData>> equipment;
    OrderedMap<int64_t, List<TrainingSkillData>> skills;  // by the owner
};

}  // namespace

ExerciseActionExpectedResultData ExerciseActionExpectedResultData::Of(const networking::TrainingCardReward& reward) {
    int32_t coaches = reward.coachRankIdList.Count();
    return {CharacterStatus::Of(reward), coaches == 1, coaches == 2, reward.sugorokuDiceCount};
}

ExerciseActionHandData ExerciseActionHandData::Of(const TrainingPending& pending, const TrainingDeckData& deck) {
    Helpers helpers(deck);
    auto scenario = TrainingScenarioMasterWrapData::TryCreate(pending.mTrainingScenarioId);
    ExerciseActionHandData hand{.handCardDataList = List<ExerciseActionHandCardData>::Empty(),
                                .cards = pending.handList,
                                .alwaysActiveSkillDataList = List<TrainingSkillData>::Empty(),
                                .completedHands = List<ExerciseActionHandComboData>::Empty(),
                                .additionCardRoleComboRateMap = helpers.HandBonuses()};
    for (int32_t i = 0; i < pending.handList.Count(); ++i) {
        const TrainingCard& card = pending.handList[i];
        const TrainingPracticeProgress& exercise = EntryOf(pending.practiceProgressList, i);
        bool isKnown = OwnedExerciseCardData::CanWrap(card.mTrainingCardId);
        if (!isKnown) Log::Warning("The hand has an unknown card: " + std::to_string(card.mTrainingCardId));
        auto& shown = hand.handCardDataList.Add(
            {.index = i,
             .cardData = isKnown ? New<OwnedExerciseCardData>(card) : Ref<OwnedExerciseCardData>(),
             .currentExerciseLevel = exercise.level,
             .isMaxExerciseLevel = scenario && scenario->IsMaxExerciseLevel(exercise.level),
             .isExerciseLevelUpPreviousStep = exercise.IsLevelUpPreviousStep(),
             .expectedResultData = ExerciseActionExpectedResultData::Of(EntryOf(pending.handRewardList, i)),
             .isSpecialCard = card.IsSpecial()});
        helpers.Join(EntryOf(pending.handSupportMCharaIdList, i).l, shown);
    }
    for (const TrainingActiveTrainingStatusType& active : pending.activeTrainingStatusTypeList) {
        constexpr int64_t AllCards = -1;
        if (active.cardIndex == AllCards) {
            hand.alwaysActiveSkillDataList.AddRange(helpers.FindSkills(active));
        } else if (active.cardIndex >= 0 && active.cardIndex < hand.handCardDataList.Count()) {
            hand.handCardDataList[active.cardIndex].activeSkillDataList.AddRange(helpers.FindSkills(active));
        }
    }
    if (hand.cards.IsEmpty()) return hand;
    auto rules = Tables().TrainingCardRoleComboMaster().Hands();
    CompletedHands completed = rules.EnumerateAllCompletedHandsByCards(hand.cards);
    for (const CompletedHand& each : completed) hand.completedHands.Add({each, hand.cards});
    hand.cardRoleComboRate = TrainingCardHands::CalcCardRoleComboRate(completed, hand.additionCardRoleComboRateMap);
    return hand;
}

List<ExerciseActionHandComboResultData> ExerciseActionHandComboResultData::ListOf(
    const List<TrainingCardRoleCombo>& combos, const List<ExerciseActionHandCardData>& playedHand) {
    auto results = List<ExerciseActionHandComboResultData>::Empty();
    for (const TrainingCardRoleCombo& combo : combos) {
        if (!ExerciseActionHandComboData::CanWrap(combo.mTrainingCardRoleComboId) || combo.cardIndexList.IsEmpty()) {
            Log::Warning("An unknown hand was played: " + std::to_string(combo.mTrainingCardRoleComboId));
            continue;
        }
        List<ExerciseActionHandCardData> cards = playedHand;
        cards.RemoveAll([&](const auto& card) { return !combo.cardIndexList.Contains(card.index); });
        results.Add({std::move(cards), ExerciseActionHandComboData(combo.mTrainingCardRoleComboId), combo.addRate});
    }
    return results;
}

ExerciseLastSpurtBonusData FindLastSpurtBonus(int64_t trainingSugorokuMId) {
    auto board = master_data::TrainingSugorokuMasterObject::FindRow(trainingSugorokuMId);
    if (!board) return {};
    return {board->lastTrainingComboBonusRate, board->lastTrainingComboBonusRateType};
}

ExerciseTrainingDiceHandData ExerciseTrainingDiceHandData::Of(const TrainingPending& pending) {
    ExerciseTrainingDiceHandData hand{
        .handDiceDataList = List<UserTrainingDiceData>::Empty(),
        .previousSelectedDiceData = UserTrainingDiceData::TryCreate(pending.selectCardDice)};
    for (const auto& dice : pending.cardDiceList) {
        auto data = UserTrainingDiceData::TryCreate(dice);
        if (!data) continue;
        // The server names dice by their kinds only. If several rolled dice have the same kind, the first one is used.
        const UserTrainingDiceData* first = hand.handDiceDataList.Find(
            [&](const UserTrainingDiceData& each) { return each.masterData->MId() == data->masterData->MId(); });
        if (first) data->rolledNumbers = first->rolledNumbers;
        hand.handDiceDataList.Add(*data);
    }
    return hand;
}

}  // namespace engine_core::common_data
