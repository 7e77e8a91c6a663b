#pragma once

#include "engine_core/common_data/training/exercise_action_hand_combo_data.h"
#include "engine_core/common_data/training/sugoroku_board_hand_upgrade.h"
#include "engine_core/common_data/training/sugoroku_board_way.h"
#include "engine_core/common_data/training/training_board_rewards.h"
#include "engine_core/common_data/training/training_types.h"

namespace engine_core::networking {
struct TrainingPending;
}

namespace engine_core::common_data {

class OwnedTrainingBoardItemData;

// When a space makes the player play his hand.
enum class ExercisePieceTriggerType : int32_t { None, Stopped, Passed, StoppedOrPassed };

// What can lie on a space of the board. `CardChoice` lets the player choose one of several cards.
ENUM(TrainingBoardPieceContent, Event, Item, Card, CardChoice, Dice, Exercise)

// The same, with the details that its window shows.
struct TrainingBoardPieceEffect {
    TrainingBoardPieceContent content = {};
    std::string name;
    std::string effectDescription;
    std::string pieceDescription;
};

// A space of the board. It never changes. The marks of a turn are stored elsewhere, by the space's id.
class SugorokuBoardPieceData : public Object {
public:
    static constexpr int64_t MapTipVisualNumberNone = -1;

    explicit SugorokuBoardPieceData(const networking::TrainingSugorokuPiece& piece);

    int64_t id = 0;
    Vector2Int position;
    SugorokuBoardPieceType pieceType = SugorokuBoardPieceType::Background;
    Ref<TrainingBoardEventMasterWrapData> boardEventData;
    Ref<TrainingBoardItemMasterWrapData> boardItemData;
    List<Ref<OwnedExerciseCardData>> boardCardDataList = List<Ref<OwnedExerciseCardData>>::Empty();
    // The same cards as the server has sent them. Hands are based on these.
    List<networking::TrainingCard> boardCards = List<networking::TrainingCard>::Empty();
    // The cards' places in the server's list. It can have more cards, if the tables lack some.
    List<int32_t> boardCardPlaces = List<int32_t>::Empty();
    Ref<TrainingDiceMasterWrapData> boardDiceData;
    List<networking::TrainingBoardFestivalPrize> boardFestivalPrizeList;
    int64_t mapTipVisualNumber = MapTipVisualNumberNone;
    ExercisePieceTriggerType exerciseTrigger = ExercisePieceTriggerType::None;
    bool isCardSelectChance = false;
    // The steps to the next spaces, with their directions for drawing.
    List<SugorokuBoardWay::Step> nextSteps;
    // The direction from which the way arrives; no value if none leads here.
    Optional<SugorokuBoardRouteDirection> arrival;

    bool IsRoute() const { return pieceType != SugorokuBoardPieceType::Background; }
    bool ExistsBoardEvent() const { return bool(boardEventData); }
    bool IsGuerrillaEvent() const;
    bool ExistsBoardItem() const { return bool(boardItemData); }
    bool ExistsAnyBoardCards() const { return !boardCardDataList.IsEmpty(); }
    bool ExistsMultipleBoardCards() const { return boardCardDataList.Count() > 1; }
    // Whether the space looks as if it had a single card. That is also so if chance chooses among several.
    bool LooksAsSingleBoardCard() const {
        return ExistsMultipleBoardCards() ? isCardSelectChance : ExistsAnyBoardCards();
    }
    bool ExistsBoardDice() const { return bool(boardDiceData); }
    bool ExistsBoardExercisePiece() const { return exerciseTrigger != ExercisePieceTriggerType::None; }
    bool ExistsCheckPoint() const { return exerciseTrigger == ExercisePieceTriggerType::Passed; }
    bool ExistsBonusRewardItem() const { return !boardFestivalPrizeList.IsEmpty(); }
    bool HasMapTipVisual() const { return mapTipVisualNumber != MapTipVisualNumberNone; }
    // All contents of the space: event, item, cards, dice and exercise.
    List<TrainingBoardPieceEffect> GetBoardPieceEffects() const;
};

// The board as one reply describes it.
class SugorokuBoardMapData : public Object {
public:
    SugorokuBoardMapData(const networking::TrainingPending& pending, TrainingEventType eventType,
                         int64_t trainingCharacterCombatPower);

    using Piece = Ref<const SugorokuBoardPieceData>;

    // All spaces in the server's order.
    const List<Piece>& Pieces() const { return pieces; }
    // Null if the board has no such space.
    Piece FindPiece(int64_t pieceId) const;
    Piece FindPieceAt(Vector2Int position) const;
    // The player's space. Between a roll and the choice of a card it is already the one to which he goes. Null if it
    // isn't on the board.
    const Piece& CurrentPieceData() const { return currentPieceData; }

    // The spaces that `SugorokuBoardWay` finds on the way.
    List<Piece> GetForwardPieceDataList(const Piece& start, int64_t count) const;
    const SugorokuBoardWay& Way() const { return way; }

    // The hand as it would be with the cards on the space to which the player goes.
    const Optional<ExerciseActionHandSwapExpectedResultData>& CardSwapExpectedResultData() const {
        return cardSwapExpectedResultData;
    }

    // Whether the space has other contents on the newer board. The player's own space doesn't count, since he may have
    // taken what was there.
    bool HasExchangeMapDifferenceFrom(const SugorokuBoardMapData& newer) const;

private:
    List<Piece> PiecesOf(const List<int64_t>& ids) const;

    SugorokuBoardWay way;
    List<Piece> pieces = List<Piece>::Empty();
    std::unordered_map<int64_t, Piece> pieceById;
    std::unordered_map<int64_t, Piece> pieceByPlace;
    Piece currentPieceData;
    Optional<ExerciseActionHandSwapExpectedResultData> cardSwapExpectedResultData;
};

// Spaces that have changed with this reply.
struct SugorokuBoardMapChangeData {
    SugorokuBoardMapChangeEffectType effectType = SugorokuBoardMapChangeEffectType::None;
    List<Ref<const SugorokuBoardPieceData>> changedPieceDataList;
};

struct TrainingProgressSugorokuBoardData {
    Ref<const SugorokuBoardMapData> mapData;
    int64_t trainingSugorokuMId = 0;
    int64_t nextChangeRemainingTurnCount = 0;
    Optional<SugorokuBoardMapChangeData> triggeredMapChangeData;
    // No value between two sections.
    Optional<int64_t> restTurnCountInCurrentSection;

    bool IsTriggeredMapChange() const { return triggeredMapChangeData.HasValue(); }
    // Whether the board changes again within this section.
    bool ExistsNextMapChange() const;
};

// For boards on which one step is taken in each turn: the first space of the next turn; 0 if there is none.
int64_t NextOneStepBoardPiece(const networking::TrainingPending& pending);

// The board, and what the player has got from it.
struct TrainingProgressBoardData {
    List<TrainingBoardRewardData> previousGotRewardDataList;
    TrainingProgressSugorokuBoardData sugorokuBoardData;
    List<Ref<OwnedTrainingBoardItemData>> currentBoardItemDataList;
    // Effects that work at the moment.
    List<Ref<TrainingBoardEventStatusMasterWrapData>> activeBoardEventStatusList;
    // Prizes that the last move has brought for festivals.
    List<networking::TrainingBoardFestivalPrize> festivalPrizeList;

    static TrainingProgressBoardData Of(const networking::TrainingPending& pending, TrainingEventType eventType,
                                        const networking::TrainingEventReward& reward,
                                        int64_t trainingCharacterCombatPower);

    // The rewards of all check-points that the player has passed in this move.
    List<TrainingBoardRewardData> CheckPointRewardDataList() const;
    // The rewards of one kind from the space where the player stands.
    List<TrainingBoardRewardData> FindRewards(TrainingBoardRewardType type) const;
};

// How much better the hand would become with the card on each space.
struct SugorokuBoardHandUpgradeData {
    OrderedMap<int64_t, SugorokuBoardHandUpgradeLevelType> levelByPieceId;

    static SugorokuBoardHandUpgradeData Of(const SugorokuBoardMapData& map, const List<networking::TrainingCard>& hand,
                                           int64_t scenarioMId);

    // `None` also for a space that doesn't show a single card.
    SugorokuBoardHandUpgradeLevelType LevelOf(int64_t pieceId) const {
        return levelByPieceId.ValueOr(pieceId, SugorokuBoardHandUpgradeLevelType::None);
    }
};

}  // namespace engine_core::common_data
