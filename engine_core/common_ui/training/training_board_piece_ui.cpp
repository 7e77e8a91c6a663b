#include "engine_core/common_ui/training/training_board_piece_ui.h"

#include "engine_core/common_data/training/exercise_card_data.h"
#include "engine_core/common_data/training/sugoroku_board_data.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/training/training_board_icons.h"
#include "engine_core/common_ui/training/training_card_ui.h"
#include "engine_core/common_ui/training/training_windows.h"
#include "engine_core/localizations/localization_manager.h"

namespace engine_core::common_ui {

using common_data::SugorokuBoardPieceData;

COMPONENT(TrainingBoardPieceUI, titleText, nameText, descriptionText, cardUI, icon)

namespace {

std::string TitleOf(const SugorokuBoardPieceData& piece) {
    const auto& texts = Texts().Training();
    if (piece.ExistsBoardEvent()) return texts.TrainingBoardPieceEventTitle();
    if (piece.ExistsBoardItem()) return texts.TrainingBoardPieceItemTitle();
    if (piece.LooksAsSingleBoardCard()) return texts.TrainingBoardPieceCardTitle();
    if (piece.ExistsMultipleBoardCards()) return texts.TrainingBoardSelectCardTitle();
    return piece.ExistsBoardDice() ? texts.TrainingBoardPieceDiceTitle() : texts.TrainingBoardPieceExerciseTitle();
}

}  // namespace

Task<> TrainingBoardPieceUI::SetDataAsync(Ref<const SugorokuBoardPieceData> piece, CancellationToken token) {
    const auto& texts = Texts().Training();
    auto effects = piece->GetBoardPieceEffects();
    bool isCard = piece->ExistsAnyBoardCards() && !piece->ExistsBoardEvent() && !piece->ExistsBoardItem();
    bool isChoice = isCard && !piece->LooksAsSingleBoardCard();
    titleText->SetText(TitleOf(*piece));
    nameText->SetPlainText(isChoice ? texts.TrainingBoardSelectCardName() : effects.First().name);
    descriptionText->SetText(isChoice ? texts.TrainingBoardSelectCardDescription() : effects.First().effectDescription);
    cardUI->Owner().SetActive(isCard && !isChoice);
    icon->Owner().SetActive(!isCard || isChoice);
    if (isCard && !isChoice) co_return co_await cardUI->SetDataAsync(*piece->boardCardDataList.First());
    co_await icon->SetDataAsync(*piece, std::move(token));
}

class TrainingBoardPieceDetailModal : public ModalBase<TrainingBoardPieceDetailModal> {
protected:
    Task<> OnPreOpen() override {
        OnTap(closeButton, [this] { CloseModal(); });
        co_await pieceUI->SetDataAsync(Arguments().pieceData, DestroyToken());
    }

private:
    Link<TrainingBoardPieceUI> pieceUI;
    Link<CommonButton> closeButton;
};
COMPONENT(TrainingBoardPieceDetailModal, pieceUI, closeButton)

}  // namespace engine_core::common_ui
