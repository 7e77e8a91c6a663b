#pragma once

#include "engine_core/common_ui/images/cancellable_image_base.h"

namespace engine_core::common_data {
class SugorokuBoardPieceData;
class TrainingBoardEventMasterWrapData;
class TrainingBoardEventStatusMasterWrapData;
class TrainingBoardItemMasterWrapData;
class TrainingDiceMasterWrapData;
enum class TrainingBoardPieceContent : int32_t;
struct TrainingBoardRewardData;
}  // namespace engine_core::common_data

namespace engine_core::common_ui {

// The picture of what a training's board holds, and of what it gives.
class TrainingBoardIconUI : public CancellableImageBase {
public:
    // As it lies on the board: then only its rarity, or its kind, can be seen.
    bool isBoardImage = false;

    Task<bool> SetDataAsync(const common_data::TrainingBoardItemMasterWrapData& item, CancellationToken token);
    Task<bool> SetDataAsync(const common_data::TrainingDiceMasterWrapData& dice, CancellationToken token);
    Task<bool> SetDataAsync(const common_data::TrainingBoardEventMasterWrapData& event, CancellationToken token);
    // An event's effect, or one of a check-point.
    Task<bool> SetDataAsync(const common_data::TrainingBoardEventStatusMasterWrapData& status, CancellationToken token);
    Task<bool> SetDataAsync(const common_data::TrainingBoardRewardData& reward, CancellationToken token);
    // One of the things that lie on a piece of the board. Of cards it says only that one can be chosen.
    Task<bool> SetDataAsync(const common_data::SugorokuBoardPieceData& piece,
                            common_data::TrainingBoardPieceContent content, CancellationToken token);
    // The ground that a map shows below that.
    Task<bool> SetFloorAsync(const common_data::SugorokuBoardPieceData& piece, CancellationToken token);
};

}  // namespace engine_core::common_ui
