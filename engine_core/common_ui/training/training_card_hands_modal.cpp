#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/training/training_hand_rows.h"
#include "engine_core/common_ui/training/training_hand_views.h"
#include "engine_core/common_ui/training/training_windows.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/master_manager.h"

namespace engine_core::common_ui {

namespace {

using Combo = master_data::TrainingCardRoleComboMasterValueObject;
using master_data::TrainingCardHandCalculationType;

// A hand that anybody can complete has a text of the game's own.
std::string ConditionOf(const Combo& combo) {
    std::string text = Texts().Training().TextOrEmpty(Format("training_card_hands_condition_{0:00}", combo.type));
    return text.empty() ? common_data::ServerText(combo.description) : text;
}

}  // namespace

// One of them, with its cards large.
struct TrainingCardHandsDetailModalArgs {
    TrainingHandRow hand;
};
WINDOW(TrainingCardHandsDetail, TrainingCardHandsDetailModalArgs)

// A hand: its cards, when it is complete, and what it is good for.
class TrainingCardHandsScrollItem : public ScrollItemBase<TrainingHandRow> {
protected:
    void SetDataProtected(const TrainingHandRow& row, CancellationToken) override {
        Ref<const Combo> combo = Tables().TrainingCardRoleComboMaster().FindData(row.comboMId);
        handsNameText->SetText(HandText(combo->EstablishedAnimationType(), common_data::ServerText(combo->name)));
        conditionText->SetPlainText(ConditionOf(*combo));
        effectText->SetPlainText(HandEffect(*combo));
        for (int32_t i = 0; i < cards.Count(); ++i) {
            cards[i]->Owner().SetActive(i < row.cards.Count());
            if (i < row.cards.Count()) Show(row.cards[i], *cards[i]);
        }
    }

private:
    void Show(const TrainingHandCard& card, TrainingCardUI& ui) {
        ui.ChangeSilhouetteImage(card.person < 0 ? Ref<Sprite>() : silhouettes[card.person]);
        ui.SetCardObjectShowHide(!card.isAnyExercise);
        ui.SetData(card.card);
    }

    List<Link<TrainingCardUI>> cards;
    // Somebody, and others who aren't the same.
    List<Ref<Sprite>> silhouettes;
    Link<OrnTextUI> handsNameText;
    Link<OrnTextUI> conditionText;
    Link<OrnTextUI> effectText;
};
COMPONENT(TrainingCardHandsScrollItem, cards, silhouettes, handsNameText, conditionText, effectText)

class TrainingCardHandsScroll : public SelectablePoolScrollGridBase<TrainingCardHandsScrollItem, TrainingHandRow> {};
COMPONENT(TrainingCardHandsScroll)

class TrainingCardHandsModal : public ModalBase<TrainingCardHandsModal> {
protected:
    Task<> OnPreOpen() override {
        using enum TrainingCardHandsModalArgs::OpenType;
        const auto& texts = Texts().Training();
        bool hasSheets = Arguments().type == TabSheets;
        sheets->SetActive(hasSheets);
        onlyHands->Owner().SetActive(!hasSheets);
        switch (Arguments().type) {
            case TabSheets:
                titleText->SetText(texts.TrainingCardHandsList());
                genericHands->SetItemDataList(GenericHandRows());
                comboHands->SetItemDataList(ComboHandRows(Arguments().characters));
                break;
            case ComboAble:
                titleText->SetText(texts.TrainingCardHandsListDetail());
                onlyHands->SetItemDataList(ComboHandRows(Arguments().characters));
                break;
            case Established:
                titleText->SetText(texts.TrainingCardHandsListEstablished());
                onlyHands->SetItemDataList(CompletedHandRows(Arguments().hand));
                break;
        }
        for (const auto& hands : {genericHands, comboHands, onlyHands}) {
            OnTap(hands, [](const TrainingHandRow& hand, CancellationToken token) {
                return Open<TrainingCardHandsDetailModal>({hand}, token);
            });
        }
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    Link<OrnTextUI> titleText;
    Link<SceneObject> sheets;
    Link<TrainingCardHandsScroll> genericHands;
    Link<TrainingCardHandsScroll> comboHands;
    // Where there is nothing to choose.
    Link<TrainingCardHandsScroll> onlyHands;
    Link<CommonButton> closeButton;
};
COMPONENT(TrainingCardHandsModal, titleText, sheets, genericHands, comboHands, onlyHands, closeButton)

class TrainingCardHandsDetailModal : public ModalBase<TrainingCardHandsDetailModal> {
protected:
    Task<> OnPreOpen() override {
        handUI->SetData(Arguments().hand);
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    Link<TrainingCardHandsScrollItem> handUI;
    Link<CommonButton> closeButton;
};
COMPONENT(TrainingCardHandsDetailModal, handUI, closeButton)

}  // namespace engine_core::common_ui
