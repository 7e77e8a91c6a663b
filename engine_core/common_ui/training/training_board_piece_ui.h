#pragma once

#include "engine_core/common_data/training/sugoroku_board_data.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

class TrainingBoardIconUI;
class TrainingCardUI;

// Explains what lies on a space of the board, and what it does for somebody who stops there.
class TrainingBoardPieceUI : public Component {
public:
    Link<OrnTextUI> titleText;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> descriptionText;
    // A card shows as one, anything else as an icon.
    Link<TrainingCardUI> cardUI;
    Link<TrainingBoardIconUI> icon;
    // If several things lie there, it explains the first one in this order.
    List<common_data::TrainingBoardPieceContent> order = {
        common_data::TrainingBoardPieceContent::Event, common_data::TrainingBoardPieceContent::Item,
        common_data::TrainingBoardPieceContent::Card,  common_data::TrainingBoardPieceContent::CardChoice,
        common_data::TrainingBoardPieceContent::Dice,  common_data::TrainingBoardPieceContent::Exercise};

    // Returns when the pictures are there.
    Task<> SetDataAsync(Ref<const common_data::SugorokuBoardPieceData> piece, CancellationToken token);
};

// Lists what lies on several spaces, a line for each thing, as long as there is room.
class SugorokuBoardPieceEffectListUI : public Component {
public:
    List<Link<OrnTextUI>> effectTexts;

    void SetData(const List<Ref<const common_data::SugorokuBoardPieceData>>& pieces);
};

}  // namespace engine_core::common_ui
