#include "engine_core/common_ui/characters/user_plain_character_detail_modal.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/skills/training_skill_data.h"
#include "engine_core/common_ui/skills/skill_windows.h"
#include "engine_core/pages/main/page_links.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::UserPlainCharacterData;

COMPONENT(UserPlainCharacterDetailModal, flipperUI, characterPortrayalUI, namePlateUI, statusTab, skillTab, statusRoot,
          statusUI, trainingSkills, descriptionText, liberatePrice, closeButton, libraryButton, growthButton,
          liberateButton)

Task<> UserPlainCharacterDetailModal::OnPreOpen() {
    OnTap(closeButton, [this] { CloseModal(); });
    OnChange(skillTab, [this](bool isOn) {
        statusRoot->SetActive(!isOn);
        trainingSkills->Owner().SetActive(isOn);
    });
    OnTap(trainingSkills, ShowSkill);
    OnTap(libraryButton,
          [this](CancellationToken) { return pages::GoToLibrary(CurrentData()->CharacterData()->ParentMId()); });
    OnTap(growthButton, [this](CancellationToken) { return OpenGrowth(); });
    OnTap(liberateButton, [this](CancellationToken token) { return Obtain(std::move(token)); });
    return DetailModalBase::OnPreOpen();
}

Task<> UserPlainCharacterDetailModal::SetDataAsync(Ref<UserPlainCharacterData> data, CancellationToken token) {
    const common_data::PlainCharacterMasterWrapData& character = *data->CharacterData();
    bool canBeObtained = Arguments().hasLiberationButton && data->IsUnobtained();
    libraryButton->Owner().SetActive(Arguments().hasLibraryButton && !data->IsUnobtained());
    growthButton->Owner().SetActive(Arguments().hasGrowthButton && !data->IsUnobtained());
    liberateButton->Owner().SetActive(canBeObtained);
    liberateButton->SetInteractable(data->CanBeObtained());
    liberatePrice->Owner().SetActive(canBeObtained);
    if (canBeObtained) {
        liberatePrice->SetItemDataList(
            {{.pictureAddress =
                  addressables::AddressableAddressGetter::GetCharacterPieceMainSpriteAddress(character.ImageId()),
              .possession = data->GetPieceCount(),
              .required = character.RequiredPieceValue()}});
    }
    namePlateUI->SetData(*data);
    statusUI->SetData(data->CurrentStatus() + character.ShootingStatus(), character.IsTrainingPlayerPositionGK());
    descriptionText->SetText(character.Description());
    auto skills = List<common_data::SkillData>::Empty();
    for (const common_data::TrainingSkillData& skill :
         common_data::GetTrainingSkillDataList(data->CharacterMId(), data->CurrentLevel().Value())) {
        skills.Add(skill.Display());
    }
    trainingSkills->SetItemDataList(skills);
    co_await characterPortrayalUI->SetDataAsync(character.ImageId(), token);
}

Task<> UserPlainCharacterDetailModal::Obtain(CancellationToken token) {
    Ref<UserPlainCharacterData> character = CurrentData();
    if (co_await Open<UserPlainCharacterLiberationConfirmationModal>({character}, token))
        CloseWith(character->CharacterMId());
}

Task<> UserPlainCharacterDetailModal::OpenGrowth() {
    int64_t id = CurrentData()->CharacterMId();
    return pages::GoToCharacterGrowth({.targetPlainCharacterMId = id, .candidatePlainCharacterMIds = {id}});
}

}  // namespace engine_core::common_ui
