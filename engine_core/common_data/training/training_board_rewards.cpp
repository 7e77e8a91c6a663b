/*
 * Flattens the server's reply about a board space into a list of display rewards, and gives each
 * one its name, description, rarity and log line. ListOf looks up each id in the master tables and
 * passes the result to AddKnown, which drops and logs what isn't found. The text methods then go
 * by which members are set and not by the kind, so the order of their checks decides the outcome
 * when a board event also carries an effect or a card.
 */
#include "engine_core/common_data/training/training_board_rewards.h"

#include "engine_core/common_data/training/board_event_data.h"
#include "engine_core/common_data/training/board_item_data.h"
#include "engine_core/common_data/training/exercise_card_data.h"
#include "engine_core/common_data/training/training_dice_data.h"
#include "engine_core/extensions/string_extensions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/networking/records/training/rewards.h"
#include "platform/data/format.h"
#include "platform/log.h"

namespace engine_core::common_data {

using networking::TrainingBoardReward;
using networking::TrainingEventReward;
using networking::TrainingRewardDetail;
using enum TrainingBoardEventEffectType;

namespace {

// If the tables don't have a reward, only its own line is left out.
template <class T>
void AddKnown(List<TrainingBoardRewardData>& rewards, Ref<T> TrainingBoardRewardData::* member, Ref<T> thing,
              TrainingBoardRewardData reward, int64_t id) {
    // The member pointer tells which field receives the looked-up object; the caller has filled in
    // the rest of the reward. The reward is moved from in this branch alone, so the warning can
    // still read its type.
    if (thing) {
        reward.*member = std::move(thing);
        rewards.Add(std::move(reward));
    } else {
        Log::Warning(
            Format("The board has given {0} of kind {1}, which is unknown", id, static_cast<int32_t>(reward.type)));
    }
}

// Gives null for an id that can't be wrapped. A board event is then still listed, just without its
// card.
Ref<OwnedExerciseCardData> CardOf(int64_t exerciseCardMId, int64_t ownerMId) {
    return OwnedExerciseCardData::CanWrap(exerciseCardMId) ? New<OwnedExerciseCardData>(exerciseCardMId, ownerMId)
                                                           : Ref<OwnedExerciseCardData>();
}

// The event is null if the effect came as a reward of its own. The status bonus is then looked up
// under the category None.
std::string DescriptionOf(const TrainingBoardEventStatusMasterWrapData& status,
                          const Ref<TrainingBoardEventMasterWrapData>& event) {
    const auto& texts = Texts().Training();
    switch (status.EffectType()) {
        case ExerciseStatusEventEffectType::ExerciseRareCardChance:
            return texts.BoardEventRewardDescriptionExerciseRareCardChance();
        case ExerciseStatusEventEffectType::ExerciseAddStatusBonus: {
            auto category = event ? event->Category() : TrainingBoardEventCategoryId::None;
            return texts.GetExerciseAddStatusBonusEffectRewardDescription(category,
                                                                          status.StatusBonus(category).Values());
        }
        case ExerciseStatusEventEffectType::ExerciseAddExtraBonus:
            // The special text is used for exactly one extra bonus. With none or several, the
            // general description of the effect takes its place.
            if (status.ExtraBonuses().Count() != 1) return status.Description();
            return texts.GetExerciseAddExtraBonusEffectRewardDescription(status.ExtraBonuses());
        case ExerciseStatusEventEffectType::ExerciseMitigationCondition:
            return texts.GetExerciseMitigationConditionEffectRewardDescription(status.Row().conditionDiscountRate);
        case ExerciseStatusEventEffectType::ExerciseRestCondition: return status.Name();
        default: return status.Description();
    }
}

}  // namespace

List<TrainingBoardRewardData> TrainingBoardRewardData::ListOf(const TrainingEventReward& reward,
                                                              int64_t currentPieceId) {
    using enum TrainingBoardRewardType;
    using enum TrainingBoardRewardTriggerType;
    // The order of the blocks below is the order on the screen: the event, items, the card, dice,
    // and then the lines for check points.
    auto rewards = List<TrainingBoardRewardData>::Empty();
    const TrainingBoardReward& board = reward.sugorokuReward;
    // An id of 0 means that the space has no event. An unknown event is left out together with its
    // card and effect, while an unknown card or effect merely leaves its own member null.
    if (board.id != 0) {
        AddKnown(rewards, &TrainingBoardRewardData::boardEvent, TrainingBoardEventMasterWrapData::TryCreate(board.id),
                 {.type = BoardEvent,
                  .pieceId = currentPieceId,
                  .card = CardOf(board.mTrainingCardId, board.cardOwnerMCharaId),
                  .status = TrainingBoardEventStatusMasterWrapData::TryCreate(board.mTrainingBoardEventStatusId),
                  .diceFixCount = reward.diceFixCount},
                 board.id);
    }
    for (int64_t id : reward.boardItemIdList) {
        AddKnown(rewards, &TrainingBoardRewardData::item, TrainingBoardItemMasterWrapData::TryCreate(id),
                 {.type = Item, .pieceId = currentPieceId}, id);
    }
    if (int64_t id = board.trainingCard.mTrainingCardId; id != 0) {
        // Checked before the card is built from the server's record, so that an unknown id reaches
        // AddKnown as null and is logged there.
        bool isKnown = OwnedExerciseCardData::CanWrap(id);
        AddKnown(rewards, &TrainingBoardRewardData::card,
                 isKnown ? New<OwnedExerciseCardData>(board.trainingCard) : Ref<OwnedExerciseCardData>(),
                 {.type = Card, .pieceId = currentPieceId}, id);
    }
    for (int64_t id : board.mTrainingSugorokuDiceIdList) {
        AddKnown(rewards, &TrainingBoardRewardData::dice, TrainingDiceMasterWrapData::TryCreate(id),
                 {.type = Dice, .pieceId = currentPieceId}, id);
    }
    for (const TrainingRewardDetail& line : board.rewardList) {
        // The sign of the line's type carries the trigger: a negative one marks a check point of
        // the tutorial.
        auto trigger = line.type >= 0 ? PassedCheckPoint : PassedCheckPointAtTutorial;
        int64_t id = line.targetId;
        switch (line.RewardType()) {
            case Dice:
                AddKnown(rewards, &TrainingBoardRewardData::dice, TrainingDiceMasterWrapData::TryCreate(id),
                         {Dice, trigger, line.pieceId}, id);
                break;
            case BoardEventStatus:
                AddKnown(rewards, &TrainingBoardRewardData::status,
                         TrainingBoardEventStatusMasterWrapData::TryCreate(id),
                         {BoardEventStatus, trigger, line.pieceId}, id);
                break;
            case Item:
                AddKnown(rewards, &TrainingBoardRewardData::item, TrainingBoardItemMasterWrapData::TryCreate(id),
                         {Item, trigger, currentPieceId}, id);
                break;
            // Other parts of the screen show these rewards.
            case Event:
            // Skipped without a warning, unlike the kinds that reach the default case.
            case Coach: break;
            default: Log::Warning(Format("The board gives nothing of kind {0}", line.rewardType));
        }
    }
    return rewards;
}

bool TrainingBoardRewardData::IsGuerrillaEvent() const {
    return boardEvent && boardEvent->EffectType() == GuerrillaEvent;
}

bool TrainingBoardRewardData::HasStockEffect() const {
    return status && status->ChangesExercises();
}

std::string TrainingBoardRewardData::Name() const {
    // The event goes before its effect and its card, so an event that gives an effect bears the
    // event's own name.
    if (boardEvent) return boardEvent->Name();
    if (status) return status->Name();
    if (item) return item->Name();
    if (dice) return dice->Name();
    return card ? card->ExerciseName() : std::string();
}

std::string TrainingBoardRewardData::Description() const {
    // Unlike in Name, the effect goes before the event: an event that gives an effect shows the
    // event's name above the effect's description. The event is passed along because it supplies
    // the category of a status bonus.
    if (status) return DescriptionOf(*status, boardEvent);
    if (item) return item->Description();
    if (dice) return dice->EffectDescription();
    // From here on boardEvent is set, so the switch below can use it without a check.
    if (!boardEvent) return card ? card->MasterData().Description() : std::string();
    const auto& texts = Texts().Training();
    switch (boardEvent->EffectType()) {
        case GuerrillaEvent:
            return boardEvent->IsBattle() ? texts.BoardEventRewardDescriptionGuerrillaBattle()
                                          : texts.BoardEventRewardDescriptionGuerrillaTalk();
        case ExerciseAddSpecificCard: return texts.BoardEventRewardDescriptionExerciseAddSpecificCard();
        case ExerciseAddDiceRerollCharges:
            // A count of 0 means that no rerolls were added, and the text about the limit is shown
            // instead.
            return diceFixCount == 0 ? Texts().Adv().DiceAcquiredLimitMessage()
                                     : texts.BoardEventDescriptionExerciseAddDiceRerollCharges();
        default: return boardEvent->Description();
    }
}

int64_t TrainingBoardRewardData::Rarity() const {
    // An effect's rarity outranks that of the event that gave it. Dice have no case here, so a
    // reward of dice gives 0.
    if (status) return status->Rarity();
    if (boardEvent) return boardEvent->Rarity();
    if (item) return item->Rarity();
    return card ? card->MasterData().Rarity() : 0;
}

std::string TrainingBoardRewardData::AdvLogSpeaker() const {
    const auto& texts = Texts().Adv();
    // The effect decides first here and in AdvLogMessage. The two must keep the same order, or a
    // line could pair one reward's speaker with another's message.
    if (status) return texts.BoardEventSpeaker();
    bool isReroll = boardEvent && boardEvent->EffectType() == ExerciseAddDiceRerollCharges;
    return isReroll ? texts.BoardEventSpeakerExerciseAddDiceRerollCharge() : std::string();
}

std::string TrainingBoardRewardData::AdvLogMessage() const {
    if (status) return extensions::RemoveRichTextTagWithoutContent(Description());
    // Items, dice and cards on their own have no message and so no line in the log.
    if (!boardEvent) return {};
    const auto& texts = Texts().Adv();
    switch (boardEvent->EffectType()) {
        // A battle gives an empty message, which keeps it out of the log, while a talk gets its
        // line.
        case GuerrillaEvent: return boardEvent->IsBattle() ? std::string() : texts.BoardEventMessageGuerrillaTalk();
        case ExerciseAddSpecificCard: return texts.BoardEventMessageExerciseAddSpecificCard();
        case ExerciseAddDiceRerollCharges: return texts.GetBoardEventMessageExerciseAddDiceRerollCharges(diceFixCount);
        default: return {};
    }
}

}  // namespace engine_core::common_data
