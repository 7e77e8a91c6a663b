/*
 * Fills a window with the details of one character and connects its buttons to further windows and
 * pages. OnPreOpen binds the taps, and SetDataAsync fills the window for a character. The tap
 * handlers ask for CurrentData() at the moment of the tap, so they act on the character then
 * shown. Which buttons appear depends on the window's arguments, on whether the player has the
 * character, and on whose it is.
 */
#include "engine_core/common_ui/characters/user_plain_character_detail_modal.h"

#include "engine_core/common_data/skills/training_powers.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_ui/characters/trained_character_windows.h"
#include "engine_core/common_ui/skills/skill_windows.h"
#include "engine_core/navigation/go_to.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::UserPlainCharacterData;

COMPONENT(UserPlainCharacterDetailModal, flipperUI, characterPortrayalUI, namePlateUI, statusUI, descriptionText,
          descriptionButton, trainingPowers, exerciseCards, liberatePrice, closeButton, aptitudeButton, libraryButton,
          growthButton, liberateButton)

Task<> UserPlainCharacterDetailModal::OnPreOpen() {
    OnTap(closeButton, [this] { CloseModal(); });
    OnTap(descriptionButton, [this](CancellationToken token) {
        return Open<SpecialSkillDescriptionModal>({CurrentData()->CharacterData()->Description()}, std::move(token));
    });
    OnTap(aptitudeButton, [this](CancellationToken token) {
        return Open<StageAptitudeListModal>({CurrentData()->CharacterData()}, std::move(token));
    });
    OnTap(libraryButton,
          [this](CancellationToken) { return GoToLibrary(CurrentData()->CharacterData()->ParentMId()); });
    OnTap(growthButton, [this](CancellationToken) { return OpenGrowth(); });
    OnTap(liberateButton, [this](CancellationToken token) { return Obtain(std::move(token)); });
    return DetailModalBase::OnPreOpen();
}

Task<> UserPlainCharacterDetailModal::SetDataAsync(Ref<UserPlainCharacterData> data, CancellationToken token) {
    const common_data::PlainCharacterMasterWrapData& character = *data->CharacterData();
    // The price and the button for obtaining need both an argument that asks for them and a
    // character whom the player lacks.
    bool canBeObtained = Arguments().hasLiberationButton && data->IsUnobtained();
    // Characters lent by other users don't lead to further pages.
    int64_t owner = data->OwnerUserId();
    // An owner id of 0 counts as the player himself. A character not yet obtained is never his
    // own, so the library and growth buttons stay hidden for it.
    bool isOwn = !data->IsUnobtained() && (owner == 0 || owner == User().ProfileData().UMasterId());
    // The friend's character leads no further even if its owner id would pass as the player's own.
    bool isFriend = data == Arguments().friendCharacter;
    bool leadsOn = isOwn && !isFriend;
    // Aptitudes don't need ownership, so this button can also show for a character not yet
    // obtained.
    aptitudeButton->Owner().SetActive(Arguments().hasAptitudeButton && !isFriend);
    libraryButton->Owner().SetActive(Arguments().hasLibraryButton && leadsOn);
    growthButton->Owner().SetActive(Arguments().hasGrowthButton && leadsOn);
    // A fully grown character keeps a visible growth button, but it doesn't react.
    growthButton->SetInteractable(!data->IsFullyGrown());
    liberateButton->Owner().SetActive(canBeObtained);
    // Visibility and reaction are separate: the button shows for a character still to be obtained,
    // but reacts only if CanBeObtained agrees.
    liberateButton->SetInteractable(data->CanBeObtained());
    liberatePrice->Owner().SetActive(canBeObtained);
    if (canBeObtained) {
        liberatePrice->SetItemDataList({GrowthPrice::OfPieces(character.MId(), character.RequiredPieceValue())});
    }
    namePlateUI->SetData(*data);
    statusUI->SetData(data->CurrentStatus() + character.ShootingStatus(), character.IsTrainingPlayerPositionGK());
    statusUI->ShowRates(data->GetGrowthRates());
    const std::string description = character.Description();
    // Without a description the button would open an empty window.
    descriptionButton->Owner().SetActive(!description.empty());
    descriptionText->SetText(description);
    int64_t level = data->CurrentLevel().Value();
    trainingPowers->SetGroups(common_data::TrainingPowersOf(data->CharacterMId(), level));
    exerciseCards->Show(data->CharacterMId(), level);
    // The portrayal is awaited last, so texts and buttons are already right while the picture
    // loads.
    co_await characterPortrayalUI->SetDataAsync(character.ImageId(), token);
}

Task<> UserPlainCharacterDetailModal::Obtain(CancellationToken token) {
    // Kept before the wait, so that the id handed back is that of the confirmed character,
    // whatever the window shows by then.
    Ref<UserPlainCharacterData> character = CurrentData();
    if (co_await Open<UserPlainCharacterLiberationConfirmationModal>({character}, token))
        CloseWith(character->CharacterMId());
}

Task<> UserPlainCharacterDetailModal::OpenGrowth() {
    PlainCharacterGrowthPageManagerArgs growth{.targetPlainCharacterMId = CurrentData()->CharacterMId()};
    // Candidates given by the caller take precedence, even if their list is empty.
    if (Arguments().growthCandidateMIds) {
        growth.candidatePlainCharacterMIds = *Arguments().growthCandidateMIds;
    } else {
        // Otherwise each character in the player's table becomes a candidate, in the table's
        // order.
        for (const auto& own : User().PlainCharacterDataTable().DataList()) {
            growth.candidatePlainCharacterMIds.Add(own->CharacterMId());
        }
    }
    return GoToCharacterGrowth(growth);
}

}  // namespace engine_core::common_ui
