#include "engine_core/pages/function_hub/friend_borrowing_page.h"

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/characters/character_windows.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_ui;
using common_data::UserPlainCharacterData;

COMPONENT(FriendBorrowingPage, background, characterPortrayalUI, namePlateUI, characters, applyButton)

Task<PageResult> FriendBorrowingPage::OnPreOpen() {
    deck = User().TrainingSupportFriendDeckData().SelectedDeck();
    Ref<UserPlainCharacterData> lent = deck->Saved().Characters().First();
    characters->SetUsageType(save_data::PlainCharacterSortFilterUsageType::PlainCharacterFriendBorrowingSelectionPage);
    if (lent) characters->SetExceptions({.alwaysShown = {lent->CharacterMId()}});
    characters->SetItemDataList(User().PlainCharacterDataTable().DataList(), lent);
    characters->ShowFocusedItem();
    characters->FocusedItemData().Subscribe(
        RxToken(), [this](const Ref<UserPlainCharacterData>& character) { ShowChosen(character); });
    shownAtFirst = deck->deck.Characters().First();
    OnHold(characters, [this](Ref<UserPlainCharacterData> character, CancellationToken token) {
        return OpenDetail(std::move(character), std::move(token));
    });
    OnTap(namePlateUI->detailButton,
          [this](CancellationToken token) { return OpenDetail(deck->deck.Characters().First(), std::move(token)); });
    OnTap(applyButton, [this](CancellationToken token) { return Apply(std::move(token)); });
    co_return PageResult::Success;
}

Task<PageResult> FriendBorrowingPage::OnPreClose() {
    if (deck) deck->RollBack();
    co_return PageResult::Success;
}

// If the filter excludes everybody, the last character stays visible.
void FriendBorrowingPage::ShowChosen(const Ref<UserPlainCharacterData>& character) {
    if (character) deck->deck.Place(0, character);
    const Ref<UserPlainCharacterData> chosen = deck->deck.Characters().First();
    namePlateUI->Owner().SetActive(bool(chosen));
    if (!chosen) return;
    namePlateUI->SetData(*chosen);
    background->SetColor(chosen->CharacterData()->GrowthType());
    Detach(characterPortrayalUI->SetDataAsync(chosen->CharacterData()->ImageId(), watch.Renew(RxToken())));
}

Task<> FriendBorrowingPage::OpenDetail(Ref<UserPlainCharacterData> character, CancellationToken token) {
    co_await Open<UserPlainCharacterDetailModal>({.pages = {character, *characters}, .hasLibraryButton = true}, token);
}

Task<> FriendBorrowingPage::Apply(CancellationToken token) {
    if (deck->IsChanged()) co_await common_data::SaveTrainingDeck(deck, true, token);
    shownAtFirst = deck->deck.Characters().First();
    co_await PrevPageAsync(token);
}

}  // namespace engine_core::pages
