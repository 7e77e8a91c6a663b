/*
 * Turns the server's record of a running training into the board and what the player has got from
 * it. Each space resolves its ids in the tables. The map then joins the spaces along the way,
 * indexes them by id and by position, and finds the player's space.
 * `TrainingProgressBoardData::Of` puts this map together with rewards, items and active effects.
 * The upgrades of the hand are calculated separately, from a finished map and the cards in hand.
 */
#include "engine_core/common_data/training/sugoroku_board_data.h"

#include <numeric>

#include "engine_core/apps/app_environment.h"
#include "engine_core/common_data/training/board_event_data.h"
#include "engine_core/common_data/training/board_item_data.h"
#include "engine_core/common_data/training/exercise_card_data.h"
#include "engine_core/common_data/training/training_dice_data.h"
#include "engine_core/common_data/training/training_turns.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/records/training/pending.h"
#include "engine_core/networking/records/training/rewards.h"
#include "platform/data/format.h"
#include "platform/data/text.h"
#include "platform/log.h"

namespace engine_core::common_data {

using networking::TrainingBoardTrainingCard;
using networking::TrainingCard;
using networking::TrainingEventReward;
using networking::TrainingPending;
using networking::TrainingSugorokuPiece;

namespace {

// Packs x into the upper 32 bits and y into the lower ones. The cast of y to an unsigned type
// matters for negative values: without it, the sign would fill the upper bits, and (0, -1) and (1,
// -1) would get the same key.
int64_t KeyOf(Vector2Int position) {
    return static_cast<int64_t>(position.x) << 32 | static_cast<uint32_t>(position.y);
}

// A training space works when the player stops on it, and as a check-point also when he passes. On
// any other space only a check-point has a trigger, and only for passing.
ExercisePieceTriggerType TriggerOf(const TrainingSugorokuPiece& piece) {
    using enum ExercisePieceTriggerType;
    bool isExercise = piece.PieceType() == SugorokuBoardPieceType::RouteTraining;
    if (isExercise) return piece.isCheckPoint ? StoppedOrPassed : Stopped;
    return piece.isCheckPoint ? Passed : None;
}

// The id of the thing; no value if there is none.
template <class T>
int64_t IdOf(const Ref<T>& thing) {
    // Two spaces that both lack the thing therefore compare as equal.
    return thing ? thing->MId() : 0;
}

// The cards on a piece, without regard to their order.
std::set<std::pair<int64_t, int64_t>> CardsOn(const SugorokuBoardPieceData& piece) {
    std::set<std::pair<int64_t, int64_t>> cards;
    for (const TrainingCard& card : piece.boardCards) cards.emplace(card.mTrainingCardId, card.mCharaId);
    return cards;
}

bool HasSameContent(const SugorokuBoardPieceData& a, const SugorokuBoardPieceData& b) {
    // The numbers of cards are compared besides the sets, since a set drops duplicates: two equal
    // cards and a single one of them would give the same set.
    return a.pieceType == b.pieceType && IdOf(a.boardItemData) == IdOf(b.boardItemData) &&
           IdOf(a.boardDiceData) == IdOf(b.boardDiceData) && a.boardCards.Count() == b.boardCards.Count() &&
           CardsOn(a) == CardsOn(b);
}

SugorokuBoardMapChangeData ChangeOf(const TrainingPending& pending) {
    SugorokuBoardMapChangeData change{pending.GetTriggeredSugorokuBoardMapChangeEffectType(),
                                      List<Ref<const SugorokuBoardPieceData>>::Empty()};
    // These spaces stand apart from the map. Their next steps and arrival stay unset, because only
    // the map's constructor fills them in.
    for (const TrainingSugorokuPiece& piece : pending.sugorokuChangeList)
        change.changedPieceDataList.Add(New<SugorokuBoardPieceData>(piece));
    return change;
}

}  // namespace

SugorokuBoardPieceData::SugorokuBoardPieceData(const TrainingSugorokuPiece& piece)
    : id(piece.id),
      position(piece.Position()),
      pieceType(piece.PieceType()),
      boardEventData(TrainingBoardEventMasterWrapData::TryCreate(piece.boardEventId)),
      boardItemData(TrainingBoardItemMasterWrapData::TryCreate(piece.boardItemId)),
      boardDiceData(TrainingDiceMasterWrapData::TryCreate(piece.diceId)),
      boardFestivalPrizeList(piece.festivalPrizeList),
      mapTipVisualNumber(piece.visualNumber),
      exerciseTrigger(TriggerOf(piece)),
      isCardSelectChance(piece.cardSelectChance) {
    int32_t place = -1;
    for (const TrainingBoardTrainingCard& card : piece.AllBoardTrainingCards()) {
        // Counted before the check below, so that skipped cards keep their number. If the second
        // of three cards is unknown, the places are 0 and 2.
        ++place;
        if (!OwnedExerciseCardData::CanWrap(card.mTrainingCardId)) continue;
        boardCardPlaces.Add(place);
        // The three lists grow together, so one index fits all of them. `LooksAsSingleBoardCard`
        // looks at one list, and its callers may then read another.
        const TrainingCard& known = boardCards.Add(
            {.mTrainingCardId = card.mTrainingCardId, .mCharaId = card.mCharaId, .practiceType = card.practiceType});
        boardCardDataList.Add(New<OwnedExerciseCardData>(known));
    }
}

bool SugorokuBoardPieceData::IsGuerrillaEvent() const {
    return boardEventData && boardEventData->EffectType() == TrainingBoardEventEffectType::GuerrillaEvent;
}

List<TrainingBoardPieceEffect> SugorokuBoardPieceData::GetBoardPieceEffects() const {
    using enum TrainingBoardPieceContent;
    const auto& texts = Texts().Training();
    auto effects = List<TrainingBoardPieceEffect>::Empty();
    if (boardEventData) {
        effects.Add({Event, boardEventData->Name(), boardEventData->Description(), boardEventData->PieceDescription()});
    }
    if (boardItemData) {
        effects.Add({Item, boardItemData->Name(), boardItemData->Description(), boardItemData->PieceDescription()});
    }
    // Each card gets an entry of its own. If chance chooses among several, they are all listed as
    // `Card`, not as `CardChoice`.
    for (const auto& card : boardCardDataList) {
        std::string description = card->MasterData().Description();
        effects.Add({LooksAsSingleBoardCard() ? Card : CardChoice, card->ExerciseName(), description,
                     texts.GetPieceEffectDescription(description)});
    }
    if (boardDiceData) {
        effects.Add(
            {Dice, boardDiceData->Name(), boardDiceData->EffectDescription(), boardDiceData->PieceDescription()});
    }
    // This includes check-points that are no training spaces, since they have a trigger too.
    if (ExistsBoardExercisePiece()) {
        std::string name = texts.TrainingBoardPieceExerciseName();
        effects.Add(
            {Exercise, name, texts.TrainingBoardPieceExerciseDescription(), texts.GetPieceEffectDescription(name)});
    }
    return effects;
}

SugorokuBoardMapData::SugorokuBoardMapData(const TrainingPending& pending, TrainingEventType eventType,
                                           int64_t trainingCharacterCombatPower)
    : way(pending.sugorokuList) {
    // Collected in a pass of its own, because the step to a space may start from one that comes
    // later in the list. If several ways lead to a space, the first one found sets its direction.
    std::unordered_map<int64_t, SugorokuBoardRouteDirection> arrivals;
    for (const TrainingSugorokuPiece& each : pending.sugorokuList) {
        for (const auto& step : way.NextSteps(each.id)) arrivals.try_emplace(step.pieceId, step.direction);
    }
    for (const TrainingSugorokuPiece& each : pending.sugorokuList) {
        int64_t place = KeyOf(each.Position());
        // The first space keeps its id and its position; a later one with either of them is left
        // out. The limit counts only the spaces that were kept.
        if (pieceById.contains(each.id) || pieceByPlace.contains(place) || pieces.Count() >= way.MaxPieces) {
            Log::Warning("The board has no room for piece " + std::to_string(each.id));
            continue;
        }
        // The reference isn't const yet, so that the steps and the arrival can be set. The lists
        // below hold the space as const.
        Ref<SugorokuBoardPieceData> piece = New<SugorokuBoardPieceData>(each);
        piece->nextSteps = way.NextSteps(each.id);
        if (auto arrival = arrivals.find(each.id); arrival != arrivals.end()) piece->arrival = arrival->second;
        pieceById[each.id] = pieceByPlace[place] = pieces.Add(piece);
    }
    int64_t currentId = pending.currentMTrainingSugorokuPieceId;
    // Here the dice have been rolled, but the record still names the space where the move starts.
    // Rolls of 2 and 5 are added up, and the way tells where 7 steps lead.
    if (eventType == TrainingEventType::ApplyMoveAndCardSwap) {
        const List<int64_t>& rolled = pending.selectCardDice.valueList;
        currentId = way.GetLandingPieceId(currentId, std::accumulate(rolled.begin(), rolled.end(), int64_t{}));
    }
    // This must come after the loop that fills the index. A space that was left out there gives
    // null.
    currentPieceData = FindPiece(currentId);
    if (!pending.boardTrainingCardList.IsAbsent())
        cardSwapExpectedResultData.Emplace(pending.boardTrainingCardList, trainingCharacterCombatPower);
}

SugorokuBoardMapData::Piece SugorokuBoardMapData::FindPiece(int64_t pieceId) const {
    auto piece = pieceById.find(pieceId);
    return piece == pieceById.end() ? Piece() : piece->second;
}

SugorokuBoardMapData::Piece SugorokuBoardMapData::FindPieceAt(Vector2Int position) const {
    auto piece = pieceByPlace.find(KeyOf(position));
    return piece == pieceByPlace.end() ? Piece() : piece->second;
}

List<SugorokuBoardMapData::Piece> SugorokuBoardMapData::PiecesOf(const List<int64_t>& ids) const {
    auto found = List<Piece>::Empty();
    for (int64_t id : ids) {
        // Ids without a space on this board are dropped, so the result can be shorter than the
        // list of ids.
        if (auto piece = FindPiece(id)) found.Add(std::move(piece));
    }
    return found;
}

List<SugorokuBoardMapData::Piece> SugorokuBoardMapData::GetForwardPieceDataList(const Piece& start,
                                                                                int64_t count) const {
    // The start must not be null, though `CurrentPieceData` can be.
    return PiecesOf(way.GetForwardPieceIds(start->id, count));
}

bool SugorokuBoardMapData::HasExchangeMapDifferenceFrom(const SugorokuBoardMapData& newer) const {
    return pieces.Any([&](const Piece& piece) {
        // Spaces are matched by position, so a new id at the same place is no difference in
        // itself. A place that the newer board lacks is one. Only places of this board are looked
        // at.
        Piece now = newer.FindPieceAt(piece->position);
        return !now || (now != newer.currentPieceData && !HasSameContent(*piece, *now));
    });
}

bool TrainingProgressSugorokuBoardData::ExistsNextMapChange() const {
    // The change must come before the section's last turn count runs out: with 5 turns left, a
    // change in 4 counts, but one in 5 doesn't. Without a rest count there is nothing to compare,
    // and the answer is no.
    return nextChangeRemainingTurnCount >= 1 && restTurnCountInCurrentSection &&
           nextChangeRemainingTurnCount < *restTurnCountInCurrentSection;
}

int64_t NextOneStepBoardPiece(const networking::TrainingPending& pending) {
    // If the player hasn't moved in this turn yet, the present turn's space is still ahead.
    bool isBeforeStep =
        pending.nextGoalIndex >= 0 && pending.timing <= static_cast<int64_t>(TrainingInTurnPhase::OneStepBoardAction);
    // In turn 7 this looks for turn 7 before the step and for turn 8 after it. A negative goal
    // index also leads to the next turn.
    int64_t next = pending.turn + (isBeforeStep ? 0 : 1);
    const auto* turn = pending.boardTurnList.Find(&networking::TrainingBoardTurn::turn, next);
    return turn && !turn->boardPieceList.IsEmpty() ? turn->boardPieceList.First().index : 0;
}

TrainingProgressBoardData TrainingProgressBoardData::Of(const TrainingPending& pending, TrainingEventType eventType,
                                                        const TrainingEventReward& reward,
                                                        int64_t trainingCharacterCombatPower) {
    // The rewards get the space's id from the record, while the map may already point to the space
    // where the roll leads.
    TrainingProgressBoardData board{
        .previousGotRewardDataList = TrainingBoardRewardData::ListOf(reward, pending.currentMTrainingSugorokuPieceId),
        .sugorokuBoardData = {.mapData = New<SugorokuBoardMapData>(pending, eventType, trainingCharacterCombatPower),
                              .trainingSugorokuMId = pending.mTrainingSugorokuId,
                              .nextChangeRemainingTurnCount = pending.sugorokuPieceChangeRemainTurn},
        .currentBoardItemDataList = List<Ref<OwnedTrainingBoardItemData>>::Empty(),
        .activeBoardEventStatusList = List<Ref<TrainingBoardEventStatusMasterWrapData>>::Empty(),
        .festivalPrizeList = reward.festivalPrizeList};
    if (pending.sugorokuChangeEffectType != 0) board.sugorokuBoardData.triggeredMapChangeData = ChangeOf(pending);
    // The index can lie outside the list. The rest count then has no value, as with a goal that is
    // an end, and `ExistsNextMapChange` returns false.
    if (pending.nextGoalIndex >= 0 && pending.nextGoalIndex < pending.goalList.Count()) {
        const auto& goal = pending.goalList[pending.nextGoalIndex];
        if (!goal.IsEnd()) board.sugorokuBoardData.restTurnCountInCurrentSection = goal.restTurnCount;
    }
    for (const auto& item : pending.boardItemList) {
        // Items that the tables lack are left out, and so are unknown effects below.
        if (OwnedTrainingBoardItemData::CanWrap(item.id))
            board.currentBoardItemDataList.Add(New<OwnedTrainingBoardItemData>(item));
    }
    for (const auto& active : pending.activeTrainingBoardEventStatusList) {
        if (auto status = TrainingBoardEventStatusMasterWrapData::TryCreate(active.mTrainingBoardEventStatusId))
            board.activeBoardEventStatusList.Add(std::move(status));
    }
    return board;
}

List<TrainingBoardRewardData> TrainingProgressBoardData::CheckPointRewardDataList() const {
    auto rewards = previousGotRewardDataList;
    rewards.RemoveAll([](const auto& reward) { return !reward.IsAtCheckPoint(); });
    return rewards;
}

List<TrainingBoardRewardData> TrainingProgressBoardData::FindRewards(TrainingBoardRewardType type) const {
    auto rewards = previousGotRewardDataList;
    // Rewards of check-points are excluded, so none is found both here and by
    // `CheckPointRewardDataList`.
    rewards.RemoveAll([&](const auto& reward) { return reward.IsAtCheckPoint() || reward.type != type; });
    return rewards;
}

SugorokuBoardHandUpgradeData SugorokuBoardHandUpgradeData::Of(const SugorokuBoardMapData& map,
                                                              const List<TrainingCard>& hand, int64_t scenarioMId) {
    SugorokuBoardHandUpgradeData data;
    // With no levels stored, `LevelOf` answers `None` for each space.
    if (hand.IsEmpty()) return data;
    auto metric = Tables().TrainingCardRoleComboMetricMaster().FindByScenarioMId(scenarioMId);
    // A scenario without a metric row uses the default settings.
    auto settings = metric ? SugorokuBoardHandUpgradeSettingData(*metric) : SugorokuBoardHandUpgradeSettingData();
    auto rules = Tables().TrainingCardRoleComboMaster().Hands();
    // The present hands are the same for all spaces, so they are worked out once and each card is
    // compared with them.
    CompletedHands currentHands = rules.EnumerateAllCompletedHandsByCards(hand);
    List<std::string> log = {settings.Describe(settings.ComputeScore(currentHands))};
    for (const auto& piece : map.Pieces()) {
        if (!piece->LooksAsSingleBoardCard()) continue;
        // The check above ensures that there is a first card. If chance chooses among several,
        // only the first one is evaluated.
        HandUpgrade upgrade = EvaluatePieceUpgrade(rules, hand, currentHands, piece->boardCards.First(), settings);
        data.levelByPieceId.Set(piece->id, upgrade.level);
        log.Add(Format("  pos=({0}, {1})  scoreDiff={2}  level={3}", piece->position.x, piece->position.y,
                       upgrade.scoreDiff, NameOf(upgrade.level)));
    }
    // This text is for developers, so players don't see it.
    if (apps::AppEnvironment::EnvironmentType() != apps::AppEnvironmentType::PRD) Log::Message(Join(log, "\n"));
    return data;
}

}  // namespace engine_core::common_data
