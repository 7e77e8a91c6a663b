#pragma once

#include "engine_core/common_data/training/sugoroku_board_data.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

class TrainingBoardIconUI;
class TrainingCardUI;

// Explains the contents of a space on the board, and their effect on a player who stops there.
class TrainingBoardPieceUI : public Component {
public:
    Link<OrnTextUI> titleText;
    Link<OrnTextUI> nameText;
    // Tells whose card it is.
    Maybe<OrnTextUI> ownerText;
    Link<OrnTextUI> descriptionText;
    // The view for a card. All other contents are shown as an icon.
    Link<TrainingCardUI> cardUI;
    Link<TrainingBoardIconUI> icon;
    // If the space has several contents, the first one in this order is explained.
    List<common_data::TrainingBoardPieceContent> order = {
        common_data::TrainingBoardPieceContent::Event, common_data::TrainingBoardPieceContent::Item,
        common_data::TrainingBoardPieceContent::Card,  common_data::TrainingBoardPieceContent::CardChoice,
        common_data::TrainingBoardPieceContent::Dice,  common_data::TrainingBoardPieceContent::Exercise};

    // Returns when the pictures have been loaded.
    Task<> SetDataAsync(Ref<const common_data::SugorokuBoardPieceData> piece, CancellationToken token);
};

// Lists the contents of several spaces, with a line for each, as long as there is room.
class SugorokuBoardPieceEffectListUI : public Component {
public:
    List<Link<OrnTextUI>> effectTexts;

    void SetData(const List<Ref<const common_data::SugorokuBoardPieceData>>& pieces);
};

}  // namespace engine_core::common_ui
