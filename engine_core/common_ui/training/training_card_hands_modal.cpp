/*
 * Two windows about hands of cards. Depending on the type in its arguments, the first shows tabs
 * with generic and combo hands, or a single list with either the combos of some characters or what
 * a given hand completes. Its order button reverses the lists, and a tap on a row opens the second
 * window, which shows that hand alone. ShowHand opens the second window for the list on the board
 * as well.
 */
#include <algorithm>

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/training/training_card_hands_list_ui.h"
#include "engine_core/common_ui/training/training_windows.h"
#include "engine_core/localizations/localization_manager.h"

namespace engine_core::common_ui {

struct TrainingCardHandsDetailModalArgs {
    TrainingHandRow hand;
};
WINDOW(TrainingCardHandsDetail, TrainingCardHandsDetailModalArgs)

class TrainingCardHandsModal : public ModalBase<TrainingCardHandsModal> {
protected:
    Task<> OnPreOpen() override {
        using enum TrainingCardHandsModalArgs::OpenType;
        const auto& texts = Texts().Training();
        // Either the tabs or the single list is active, and the switch below fills only the lists
        // of the active side.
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
        // The handler goes to all three lists, so it needn't know which of them the type has made
        // visible.
        for (const auto& hands : {genericHands, comboHands, onlyHands}) {
            OnTap(hands, ShowHand);
        }
        ShowOrder();
        OnTap(orderButton, [this] { TurnOver(); });
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    void ShowOrder() {
        const auto& texts = Texts().Button();
        // The label names the order that is shown now, not the one that a tap would bring.
        orderText->SetText(isAscending ? texts.AscendingOrder() : texts.DescendingOrder());
    }
    void TurnOver() {
        isAscending = !isAscending;
        ShowOrder();
        // The rows are only reversed, not sorted: A B C becomes C B A, and a second tap brings A B
        // C back.
        for (const auto& hands : {genericHands, comboHands, onlyHands}) {
            List<TrainingHandRow> rows = hands->DataList();
            std::ranges::reverse(rows);
            hands->SetItemDataList(std::move(rows));
        }
    }

    // The order in which the rows are built counts as descending. The flag only chooses the label,
    // so it must change together with each reversal.
    bool isAscending = false;
    Link<CommonButton> orderButton;
    Link<OrnTextUI> orderText;
    Link<OrnTextUI> titleText;
    Link<SceneObject> sheets;
    Link<TrainingCardHandsScroll> genericHands;
    Link<TrainingCardHandsScroll> comboHands;
    // The list for windows without tabs.
    Link<TrainingCardHandsScroll> onlyHands;
    Link<CommonButton> closeButton;
};
COMPONENT(TrainingCardHandsModal, orderButton, orderText, titleText, sheets, genericHands, comboHands, onlyHands,
          closeButton)

class TrainingCardHandsDetailModal : public ModalBase<TrainingCardHandsDetailModal> {
protected:
    Task<> OnPreOpen() override {
        // The row component of the lists is reused here on its own, outside a scroll list.
        handUI->SetData(Arguments().hand);
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    Link<TrainingCardHandsScrollItem> handUI;
    Link<CommonButton> closeButton;
};
COMPONENT(TrainingCardHandsDetailModal, handUI, closeButton)

Task<> ShowHand(TrainingHandRow hand, CancellationToken token) {
    return Open<TrainingCardHandsDetailModal>({std::move(hand)}, std::move(token));
}

}  // namespace engine_core::common_ui
