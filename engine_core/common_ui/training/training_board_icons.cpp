#include "engine_core/common_ui/training/training_board_icons.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/training/board_event_data.h"
#include "engine_core/common_data/training/board_item_data.h"
#include "engine_core/common_data/training/exercise_card_data.h"
#include "engine_core/common_data/training/sugoroku_board_data.h"
#include "engine_core/common_data/training/training_board_rewards.h"
#include "engine_core/common_data/training/training_dice_data.h"

namespace engine_core::common_ui {

using addressables::AddressableAddressGetter;
using addressables::BoardEventPicture;
using common_data::TrainingBoardEventCategoryId;
using common_data::TrainingBoardEventEffectType;
using common_data::TrainingBoardEventStatusMasterWrapData;

COMPONENT(TrainingBoardIconUI, isBoardImage)

namespace {

BoardEventPicture PictureOf(const TrainingBoardEventStatusMasterWrapData& status,
                            TrainingBoardEventCategoryId category) {
    BoardEventPicture picture = {.effectType = TrainingBoardEventEffectType::ExerciseStatus,
                                 .statusEffectType = status.EffectType(),
                                 .imageId = status.ImageId(),
                                 .rarity = status.Rarity()};
    if (ContainsStatusType(category)) picture.statusBonus = status.StatusBonus(category).Values();
    return picture;
}

}  // namespace

Task<bool> TrainingBoardIconUI::SetDataAsync(const common_data::TrainingBoardItemMasterWrapData& item,
                                             CancellationToken token) {
    return LoadAddressableAssetAndSetAsync(
        isBoardImage ? AddressableAddressGetter::GetTrainingBoardPieceItemIconSpriteAddress(item.Rarity())
                     : AddressableAddressGetter::GetTrainingBoardItemIconSpriteAddress(item.ImageId()),
        std::move(token));
}

Task<bool> TrainingBoardIconUI::SetDataAsync(const common_data::TrainingDiceMasterWrapData& dice,
                                             CancellationToken token) {
    return LoadAddressableAssetAndSetAsync(
        isBoardImage ? AddressableAddressGetter::GetTrainingBoardDiceIconSpriteAddress(dice.DiceType())
                     : AddressableAddressGetter::GetTrainingDiceIconSpriteAddress(
                           dice.DiceType(), dice.FixedRollNumber(), dice.DiceCount()),
        std::move(token));
}

Task<bool> TrainingBoardIconUI::SetDataAsync(const common_data::TrainingBoardEventMasterWrapData& event,
                                             CancellationToken token) {
    Ref<TrainingBoardEventStatusMasterWrapData> status = event.Status();
    return LoadAddressableAssetAndSetAsync(
        AddressableAddressGetter::GetTrainingBoardEventIconSpriteAddress(
            status ? PictureOf(*status, event.Category())
                   : BoardEventPicture{.effectType = TrainingBoardEventEffectType::GuerrillaEvent,
                                       .imageId = event.ImageId(),
                                       .rarity = event.Rarity()}),
        std::move(token));
}

Task<bool> TrainingBoardIconUI::SetDataAsync(const TrainingBoardEventStatusMasterWrapData& status,
                                             CancellationToken token) {
    return LoadAddressableAssetAndSetAsync(AddressableAddressGetter::GetTrainingBoardEventIconSpriteAddress(
                                               PictureOf(status, TrainingBoardEventCategoryId::None)),
                                           std::move(token));
}

Task<bool> TrainingBoardIconUI::SetDataAsync(const common_data::TrainingBoardRewardData& reward,
                                             CancellationToken token) {
    if (reward.status) {
        auto category = reward.boardEvent ? reward.boardEvent->Category() : TrainingBoardEventCategoryId::None;
        return LoadAddressableAssetAndSetAsync(
            AddressableAddressGetter::GetTrainingBoardEventIconSpriteAddress(PictureOf(*reward.status, category)),
            std::move(token));
    }
    if (reward.card) {
        return LoadAddressableAssetAndSetAsync(
            AddressableAddressGetter::GetExerciseCardImageSpriteAddress(reward.card->MasterData().ImageId()),
            std::move(token));
    }
    if (reward.boardEvent) return SetDataAsync(*reward.boardEvent, std::move(token));
    if (reward.dice) return SetDataAsync(*reward.dice, std::move(token));
    return SetDataAsync(*reward.item, std::move(token));
}

Task<bool> TrainingBoardIconUI::SetDataAsync(const common_data::SugorokuBoardPieceData& piece,
                                             common_data::TrainingBoardPieceContent content, CancellationToken token) {
    switch (content) {
        using enum common_data::TrainingBoardPieceContent;
        case Event: return SetDataAsync(*piece.boardEventData, std::move(token));
        case Item: return SetDataAsync(*piece.boardItemData, std::move(token));
        case Dice: return SetDataAsync(*piece.boardDiceData, std::move(token));
        case Exercise:
            return LoadAddressableAssetAndSetAsync(AddressableAddressGetter::GetBoardPracticeSpriteAddress(),
                                                   std::move(token));
        default:
            return LoadAddressableAssetAndSetAsync(AddressableAddressGetter::GetSelectCardBoardEventSpriteAddress(),
                                                   std::move(token));
    }
}

Task<bool> TrainingBoardIconUI::SetFloorAsync(const common_data::SugorokuBoardPieceData& piece,
                                              CancellationToken token) {
    return LoadAddressableAssetAndSetAsync(
        AddressableAddressGetter::GetTrainingSugorokuFloorMiniMapSpriteAddress(piece.pieceType), std::move(token));
}

}  // namespace engine_core::common_ui
