#pragma once

#include "engine_core/common_data/decks/user_training_deck_data.h"
#include "engine_core/common_ui/characters/character_name_plates.h"
#include "engine_core/common_ui/characters/character_portrayal_ui.h"
#include "engine_core/common_ui/characters/user_plain_character_scroll.h"
#include "engine_core/pages/function_hub/function_hub_pages.h"

namespace engine_core::pages {

// The player chooses the character whom others can borrow for their trainings.
class FriendBorrowingPage : public PageBase<FunctionHubPageManager> {
protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnPreClose() override;
    bool HasChanges() const override { return deck && deck->deck.Characters().First() != shownAtFirst; }

private:
    void ShowChosen(const Ref<common_data::UserPlainCharacterData>& character);
    Task<> OpenDetail(Ref<common_data::UserPlainCharacterData> character, CancellationToken token);
    Task<> Apply(CancellationToken token);

    Link<common_ui::CharacterBackgroundColorSetter> background;
    Link<common_ui::CharacterPortrayalUI> characterPortrayalUI;
    Link<common_ui::UserPlainCharacterNamePlateUI> namePlateUI;
    Link<common_ui::UserPlainCharacterScroll> characters;
    Link<common_ui::CommonButton> applyButton;

    Ref<common_data::UserTrainingDeckData> deck;
    // The character who can be borrowed at the moment. If there is none, the page suggests one.
    Ref<common_data::UserPlainCharacterData> shownAtFirst;
    RenewableSource watch;
};

}  // namespace engine_core::pages
