/*
 * Models two kinds of training board as data. In the first, conditions contain turns, turns
 * contain pieces, and each piece carries its event and festival prizes, so it is read from the
 * outside in. In the second, the spaces form a graph: each TrainingSugorokuPiece has a position
 * and names its successors by id. Both kinds share the festival prize record. The only logic sits
 * on the graph's spaces, which convert their raw coordinates and type and merge their cards into
 * one list.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/prizes.h"
#include "engine_core/networking/records/training/cards.h"
#include "platform/math/vector2_int.h"
#include "platform/record.h"

namespace engine_core::common_data {
// Declaring the enum with its underlying type is enough to cast to it and return it. Code that
// names an enumerator needs the full definition as well.
enum class SugorokuBoardPieceType : int32_t;
}

namespace engine_core::networking {

struct TrainingActiveTrainingBoardEventStatus {
    int64_t mTrainingBoardEventStatusId = 0;
    // A number in spite of its name, so it cannot be shown as text directly.
    int64_t mTrainingBoardEventStatusName = 0;
    int64_t sourceType = 0;
    int64_t mTrainingBoardEventId = 0;
    int64_t boardEventSourceType = 0;
    int64_t boardEventSourceMCharaId = 0;
    int64_t imageId = 0;
    int64_t rarity = 0;
    int64_t mTrainingCardId = 0;
    int64_t cardOwnerMCharaId = 0;
    int64_t mTrainingEventId = 0;
    int64_t restTurnCount = 0;
    int64_t delayTurnCount = 0;
    int64_t invokeRemainCount = 0;
    int64_t lastAddedTurnCount = 0;
    int64_t effectNumber = 0;
};
RECORD(TrainingActiveTrainingBoardEventStatus, mTrainingBoardEventStatusId, mTrainingBoardEventStatusName, sourceType,
       mTrainingBoardEventId, boardEventSourceType, boardEventSourceMCharaId, imageId, rarity, mTrainingCardId,
       cardOwnerMCharaId, mTrainingEventId, restTurnCount, delayTurnCount, invokeRemainCount, lastAddedTurnCount,
       effectNumber)

struct TrainingBoardEvent {
    int64_t id = 0;
    int64_t imageId = 0;
    int64_t effectNumber = 0;
    int64_t rarity = 0;
    int64_t effectType = 0;
    int64_t sourceType = 0;
    int64_t sourceMCharaId = 0;
};
RECORD(TrainingBoardEvent, id, imageId, effectNumber, rarity, effectType, sourceType, sourceMCharaId)

struct TrainingBoardFestivalPrize {
    int64_t mFestivalId = 0;
    int64_t mFestivalPrizeContentId = 0;
    int64_t festivalPoint = 0;
    bool isFeatured = false;
    // Holds a list although the name is singular; one prize entry can therefore grant several
    // things, or nothing when the list is empty.
    List<PrizeJsonWrap> prizeJson;
    int64_t value = 0;
};
RECORD(TrainingBoardFestivalPrize, mFestivalId, mFestivalPrizeContentId, festivalPoint, isFeatured, prizeJson, value)

struct TrainingBoardPiece {
    int64_t index = 0;
    // Held by value, so a piece has an event object even if none was filled in; such an event
    // shows only its defaults, with id 0.
    TrainingBoardEvent boardEvent;
    bool isSudden = false;
    bool isAdded = false;
    int64_t checkPointType = 0;
    int64_t checkPointIndex = 0;
    List<TrainingBoardFestivalPrize> boardFestivalPrizeList;
};
RECORD(TrainingBoardPiece, index, boardEvent, isSudden, isAdded, checkPointType, checkPointIndex,
       boardFestivalPrizeList)

struct TrainingBoardTurn {
    int64_t turn = 0;
    int64_t forkCount = 0;
    bool isAdded = false;
    // The alternatives of one turn lie side by side here, while selectedIndex records a single
    // number for the whole turn. That number is 0 by default, so 0 alone does not prove that a
    // choice was made.
    List<TrainingBoardPiece> boardPieceList;
    int64_t selectedIndex = 0;
};
RECORD(TrainingBoardTurn, turn, forkCount, isAdded, boardPieceList, selectedIndex)

struct TrainingBoardCondition {
    int64_t conditionTier = 0;
    int64_t minCondition = 0;
    // The same turn type is also used directly by TrainingPending::boardTurnList, so a change to
    // TrainingBoardTurn affects both places.
    List<TrainingBoardTurn> boardTurnList;
};
RECORD(TrainingBoardCondition, conditionTier, minCondition, boardTurnList)

struct TrainingBoardItem {
    int64_t id = 0;
    int64_t mCharaId = 0;
};
RECORD(TrainingBoardItem, id, mCharaId)

struct TrainingBoardTurnConditionTier {
    int64_t turn = 0;
    int64_t conditionTier = 0;
};
RECORD(TrainingBoardTurnConditionTier, turn, conditionTier)

struct TrainingSugorokuPiece {
    int64_t id = 0;
    int64_t posX = 0;  // column
    int64_t posY = 0;  // row
    int64_t type = 0;  // a SugorokuBoardPieceType
    // Several ids make a fork: a space with the ids 5 and 6 leads to either of them. An empty list
    // means that no space follows.
    List<int64_t> nextIdList;  // spaces that can be reached from this one
    int64_t boardEventId = 0;
    int64_t boardItemId = 0;
    int64_t diceId = 0;
    int64_t visualNumber = 0;
    List<TrainingBoardFestivalPrize> festivalPrizeList;
    // This object exists for every space. AllBoardTrainingCards() takes an mTrainingCardId of 0 to
    // mean that the space has no card of its own.
    TrainingBoardTrainingCard boardTrainingCard;
    bool isCheckPoint = false;
    List<TrainingBoardTrainingCard> availableTrainingCardList;
    bool cardSelectChance = false;

    // Column comes first and row second, so posX 3 and posY 1 give (3, 1). The casts are explicit
    // because brace initialisation does not accept an implicit narrowing from int64_t; the
    // coordinates have to fit into 32 bits to survive it.
    Vector2Int Position() const { return {static_cast<int32_t>(posX), static_cast<int32_t>(posY)}; }
    // An unknown number passes through as an unnamed enum value, so a switch over the result has
    // to cope with that.
    common_data::SugorokuBoardPieceType PieceType() const {
        return static_cast<common_data::SugorokuBoardPieceType>(type);
    }
    // The cards from which the player can choose, followed by the space's own card if it has one.
    List<TrainingBoardTrainingCard> AllBoardTrainingCards() const;
};
RECORD(TrainingSugorokuPiece, id, posX, posY, type, nextIdList, boardEventId, boardItemId, diceId, visualNumber,
       festivalPrizeList, boardTrainingCard, isCheckPoint, availableTrainingCardList, cardSelectChance)

struct TrainingCardDice {
    int64_t mTrainingSugorokuDiceId = 0;
    List<int64_t> valueList;
};
RECORD(TrainingCardDice, mTrainingSugorokuDiceId, valueList)

}  // namespace engine_core::networking
