/*
 * Fills the rows about hands of cards and slides the list of them in and out. Each opening builds
 * the rows anew from the characters set last, with the combo hands first and the generic ones
 * after them, so characters set while the list is open only count at the next opening. The
 * bookmark button closes an open list and opens a closed one. A tap on a row passes its hand to
 * ShowHand.
 */
#include "engine_core/common_ui/training/training_card_hands_list_ui.h"

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "engine_core/common_ui/training/training_hand_views.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/master_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(TrainingCardHandsScrollItem, cards, silhouettes, handsNameText, conditionText, effectText, namesCards)
COMPONENT(TrainingCardHandsScroll)
COMPONENT(TrainingCardHandsListUI, bookmarkButton, panel, hands)

namespace {

using Combo = master_data::TrainingCardRoleComboMasterValueObject;

// A hand that anybody can complete has a text of the game's own.
std::string ConditionOf(const Combo& combo) {
    // The type is padded to two digits, so type 3 looks for training_card_hands_condition_03. An
    // empty result makes the description from the tables the text.
    std::string text = Texts().Training().TextOrEmpty(Format("training_card_hands_condition_{0:00}", combo.type));
    return text.empty() ? common_data::ServerText(combo.description) : text;
}

}  // namespace

void TrainingCardHandsScrollItem::SetDataProtected(const TrainingHandRow& row, CancellationToken) {
    Ref<const Combo> combo = Tables().TrainingCardRoleComboMaster().FindData(row.comboMId);
    handsNameText->SetText(HandText(combo->EstablishedAnimationType(), common_data::ServerText(combo->name)));
    conditionText->SetPlainText(ConditionOf(*combo));
    effectText->SetPlainText(HandEffect(*combo));
    // A row has a fixed set of card views. With five views and a hand of three cards, the first
    // three are filled and the other two hidden.
    for (int32_t i = 0; i < cards.Count(); ++i) {
        cards[i]->Owner().SetActive(i < row.cards.Count());
        if (i < row.cards.Count()) ShowCard(row.cards[i], *cards[i]);
    }
}

void TrainingCardHandsScrollItem::ShowCard(const TrainingHandCard& card, TrainingCardUI& ui) const {
    // A negative person means no silhouette. Otherwise it is an index into silhouettes, so cards
    // with the same number show the same figure.
    ui.ChangeSilhouetteImage(card.person < 0 ? Ref<Sprite>() : silhouettes[card.person]);
    ui.SetData(card.card, !namesCards);
    // This has to follow SetData, which turns the name on or off itself and would bring back a
    // name hidden earlier.
    ui.SetCardObjectShowHide(!card.isAnyExercise);
}

void TrainingCardHandsListUI::OnCreated() {
    OnTap(bookmarkButton, [this](CancellationToken token) {
        return IsOpen() ? CloseAsync(std::move(token)) : OpenAsync(std::move(token));
    });
    OnTap(hands, ShowHand);
}

bool TrainingCardHandsListUI::IsOpen() const {
    return panel->IsOpenOrIdleState();
}

Task<> TrainingCardHandsListUI::OpenAsync(CancellationToken token) {
    List<TrainingHandRow> rows = ComboHandRows(characters);
    rows.AddRange(GenericHandRows());
    hands->UpdateItemDataList(std::move(rows));
    return panel->OpenAsync(std::move(token));
}

Task<> TrainingCardHandsListUI::CloseAsync(CancellationToken token) {
    if (IsOpen()) co_await panel->CloseAsync(std::move(token));
}

}  // namespace engine_core::common_ui
