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

// When a piece lets the hand be played.
enum class ExercisePieceTriggerType : int32_t { None, Stopped, Passed, StoppedOrPassed };

// What can lie on a piece. Of several cards he chooses one.
ENUM(TrainingBoardPieceContent, Event, Item, Card, CardChoice, Dice, Exercise)

// The same, as its window explains it.
struct TrainingBoardPieceEffect {
    TrainingBoardPieceContent content = {};
    std::string name;
    std::string effectDescription;
    std::string pieceDescription;
};

// A piece of the board. It never changes: marks that a turn gives it are kept by its id.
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
    // The same as the server sent them: hands are judged by these.
    List<networking::TrainingCard> boardCards = List<networking::TrainingCard>::Empty();
    // How the server counts them: it may offer others that the tables lack.
    List<int32_t> boardCardPlaces = List<int32_t>::Empty();
    Ref<TrainingDiceMasterWrapData> boardDiceData;
    List<networking::TrainingBoardFestivalPrize> boardFestivalPrizeList;
    int64_t mapTipVisualNumber = MapTipVisualNumberNone;
    ExercisePieceTriggerType exerciseTrigger = ExercisePieceTriggerType::None;
    bool isCardSelectChance = false;
    // Where the way goes on, as it is drawn.
    List<SugorokuBoardWay::Step> nextSteps;
    // How one gets there; none where no way leads.
    Optional<SugorokuBoardRouteDirection> arrival;

    bool IsRoute() const { return pieceType != SugorokuBoardPieceType::Background; }
    bool ExistsBoardEvent() const { return bool(boardEventData); }
    bool IsGuerrillaEvent() const;
    bool ExistsBoardItem() const { return bool(boardItemData); }
    bool ExistsAnyBoardCards() const { return !boardCardDataList.IsEmpty(); }
    bool ExistsMultipleBoardCards() const { return boardCardDataList.Count() > 1; }
    // One card, or a choice by chance, which shows a single one.
    bool LooksAsSingleBoardCard() const {
        return ExistsMultipleBoardCards() ? isCardSelectChance : ExistsAnyBoardCards();
    }
    bool ExistsBoardDice() const { return bool(boardDiceData); }
    bool ExistsBoardExercisePiece() const { return exerciseTrigger != ExercisePieceTriggerType::None; }
    bool ExistsCheckPoint() const { return exerciseTrigger == ExercisePieceTriggerType::Passed; }
    bool ExistsBonusRewardItem() const { return !boardFestivalPrizeList.IsEmpty(); }
    bool HasMapTipVisual() const { return mapTipVisualNumber != MapTipVisualNumberNone; }
    // Event, item, cards, dice, exercise.
    List<TrainingBoardPieceEffect> GetBoardPieceEffects() const;
};

// The board of a reply.
class SugorokuBoardMapData : public Object {
public:
    SugorokuBoardMapData(const networking::TrainingPending& pending, TrainingEventType eventType,
                         int64_t trainingCharacterCombatPower);

    using Piece = Ref<const SugorokuBoardPieceData>;

    // In the server's order.
    const List<Piece>& Pieces() const { return pieces; }
    // None for a piece that the board lacks.
    Piece FindPiece(int64_t pieceId) const;
    Piece FindPieceAt(Vector2Int position) const;
    // Where the player stands; between a roll and the choice of a card already where he goes. None if that isn't on the
    // board.
    const Piece& CurrentPieceData() const { return currentPieceData; }

    // As `SugorokuBoardWay` has them, with their pieces.
    List<Piece> GetForwardPieceDataList(const Piece& start, int64_t count) const;
    const SugorokuBoardWay& Way() const { return way; }

    // The hand as it would be with the cards that lie where he goes.
    const Optional<ExerciseActionHandSwapExpectedResultData>& CardSwapExpectedResultData() const {
        return cardSwapExpectedResultData;
    }

    // Whether something else lies on it than on the newer one. Where the player stands there, he may have taken it.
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

// Pieces that have changed with this reply.
struct SugorokuBoardMapChangeData {
    SugorokuBoardMapChangeEffectType effectType = SugorokuBoardMapChangeEffectType::None;
    List<Ref<const SugorokuBoardPieceData>> changedPieceDataList;
};

struct TrainingProgressSugorokuBoardData {
    Ref<const SugorokuBoardMapData> mapData;
    int64_t trainingSugorokuMId = 0;
    int64_t nextChangeRemainingTurnCount = 0;
    Optional<SugorokuBoardMapChangeData> triggeredMapChangeData;
    // None between two sections.
    Optional<int64_t> restTurnCountInCurrentSection;

    bool IsTriggeredMapChange() const { return triggeredMapChangeData.HasValue(); }
    // Within this section.
    bool ExistsNextMapChange() const;
};

// On a board of single steps: the first piece of the turn that comes next, 0 if there is none.
int64_t NextOneStepBoardPiece(const networking::TrainingPending& pending);

// The board, and what it has given.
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

    // Rewards of check-points that he has passed.
    List<TrainingBoardRewardData> CheckPointRewardDataList() const;
    // Rewards of the piece where he stands, of one kind.
    List<TrainingBoardRewardData> FindRewards(TrainingBoardRewardType type) const;
};

// How much better the hand would be with the card that a piece shows.
struct SugorokuBoardHandUpgradeData {
    OrderedMap<int64_t, SugorokuBoardHandUpgradeLevelType> levelByPieceId;

    static SugorokuBoardHandUpgradeData Of(const SugorokuBoardMapData& map, const List<networking::TrainingCard>& hand,
                                           int64_t scenarioMId);

    // None also for a piece that shows no single card.
    SugorokuBoardHandUpgradeLevelType LevelOf(int64_t pieceId) const {
        return levelByPieceId.ValueOr(pieceId, SugorokuBoardHandUpgradeLevelType::None);
    }
};

}  // namespace engine_core::common_data
