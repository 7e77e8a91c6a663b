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

// The icon of something on a training's board, or of a reward from it.
class TrainingBoardIconUI : public CancellableImageBase {
public:
    // Whether items and dice have their picture for the board, which only tells their rarity or kind.
    bool isBoardImage = false;

    Task<bool> SetDataAsync(const common_data::TrainingBoardItemMasterWrapData& item, CancellationToken token);
    Task<bool> SetDataAsync(const common_data::TrainingDiceMasterWrapData& dice, CancellationToken token);
    Task<bool> SetDataAsync(const common_data::TrainingBoardEventMasterWrapData& event, CancellationToken token);
    // Shows the effect of an event or a check-point.
    Task<bool> SetDataAsync(const common_data::TrainingBoardEventStatusMasterWrapData& status, CancellationToken token);
    Task<bool> SetDataAsync(const common_data::TrainingBoardRewardData& reward, CancellationToken token);
    // Shows a thing that lies on a space of the board. For cards it only shows that one can be chosen.
    Task<bool> SetDataAsync(const common_data::SugorokuBoardPieceData& piece,
                            common_data::TrainingBoardPieceContent content, CancellationToken token);
    // Shows the floor of a space on a map.
    Task<bool> SetFloorAsync(const common_data::SugorokuBoardPieceData& piece, CancellationToken token);
};

}  // namespace engine_core::common_ui
