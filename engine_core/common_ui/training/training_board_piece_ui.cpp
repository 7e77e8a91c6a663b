#include "engine_core/common_ui/training/training_board_piece_ui.h"

#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_data/training/exercise_card_data.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/training/training_board_icons.h"
#include "engine_core/common_ui/training/training_card_ui.h"
#include "engine_core/common_ui/training/training_windows.h"
#include "engine_core/localizations/localization_manager.h"

namespace engine_core::common_ui {

using common_data::SugorokuBoardPieceData;
using enum common_data::TrainingBoardPieceContent;

COMPONENT(TrainingBoardPieceUI, titleText, nameText, ownerText, descriptionText, cardUI, icon, order)
COMPONENT(SugorokuBoardPieceEffectListUI, effectTexts)

namespace {

std::string TitleOf(common_data::TrainingBoardPieceContent content) {
    const auto& texts = Texts().Training();
    switch (content) {
        case Event: return texts.TrainingBoardPieceEventTitle();
        case Item: return texts.TrainingBoardPieceItemTitle();
        case Card: return texts.TrainingBoardPieceCardTitle();
        case CardChoice: return texts.TrainingBoardSelectCardTitle();
        case Dice: return texts.TrainingBoardPieceDiceTitle();
        default: return texts.TrainingBoardPieceExerciseTitle();
    }
}

std::string OwnerOf(const common_data::OwnedExerciseCardData& card) {
    auto character = common_data::PlainCharacterMasterWrapData::TryCreate(card.OwnerMId());
    return character ? character->Name() : Texts().Training().TrainingBoardPieceCardNoChara();
}

}  // namespace

Task<> TrainingBoardPieceUI::SetDataAsync(Ref<const SugorokuBoardPieceData> piece, CancellationToken token) {
    const auto& texts = Texts().Training();
    auto effects = piece->GetBoardPieceEffects();
    auto shown =
        std::ranges::min_element(effects, {}, [this](const auto& effect) { return order.IndexOf(effect.content); });
    auto [content, name, description, _] = *shown;
    titleText->SetText(TitleOf(content));
    nameText->SetPlainText(content == CardChoice ? texts.TrainingBoardSelectCardName() : name);
    descriptionText->SetText(content == CardChoice ? texts.TrainingBoardSelectCardDescription() : description);
    if (ownerText) {
        ownerText->Owner().SetActive(content == Card);
        if (content == Card) ownerText->SetText(OwnerOf(*piece->boardCardDataList.First()));
    }
    cardUI->Owner().SetActive(content == Card);
    icon->Owner().SetActive(content != Card);
    if (content == Card) co_return co_await cardUI->SetDataAsync(*piece->boardCardDataList.First());
    co_await icon->SetDataAsync(*piece, content, std::move(token));
}

void SugorokuBoardPieceEffectListUI::SetData(const List<Ref<const SugorokuBoardPieceData>>& pieces) {
    auto effects = List<common_data::TrainingBoardPieceEffect>::Empty();
    for (const auto& piece : pieces) effects.AddRange(piece->GetBoardPieceEffects());
    for (int32_t row = 0; row < effectTexts.Count(); ++row) {
        effectTexts[row]->Owner().SetActive(row < effects.Count());
        if (row < effects.Count()) effectTexts[row]->SetText(effects[row].pieceDescription);
    }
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
