#include "engine_core/common_ui/scene_cards/scene_card_modals.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/characters/user_card_piece_data.h"
#include "engine_core/common_data/skills/training_powers.h"
#include "engine_core/common_data/skills/training_skill_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/characters/character_windows.h"
#include "engine_core/common_ui/skills/skill_windows.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/navigation/go_to.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::TrainingSkillData;
using common_data::UserSceneCardData;

COMPONENT(UserSceneCardDetailModal, flipperUI, cardImage, iconUI, nameText, levelText, descriptionText,
          descriptionButton, trainingPowers, exerciseCards, closeButton, expansionButton, growthButton)
COMPONENT(SceneCardLevelUpConfirmationModal, iconUI, currentLevelText, afterLevelText, skills, prices, cancelButton,
          levelUpButton)
COMPONENT(SceneCardLiberationLevelUpConfirmationModal, iconUI, currentLevelText, afterLevelText, maxLevelText, prices,
          cancelButton, levelUpButton)

namespace {

const localizations::ParamUnitAndFormatTable& Formats() {
    return Texts().ParamUnitAndFormat();
}

}  // namespace

Task<> UserSceneCardDetailModal::OnPreOpen() {
    OnTap(closeButton, [this] { CloseModal(); });
    OnTap(descriptionButton, [this](CancellationToken token) {
        return Open<SpecialSkillDescriptionModal>({CurrentData()->SceneCardData()->Description()}, std::move(token));
    });
    auto enlarge = [this](CancellationToken token) {
        return Open<CharacterLibraryViewExpansionModal>({.cardMId = CurrentData()->CharacterMId()}, std::move(token));
    };
    OnTap(expansionButton, enlarge);
    // If the window has arrows to other cards, the card lies below them.
    if (flipperUI)
        flipperUI->OnTapContents().Subscribe(*this, [this, enlarge](Unit) { Detach(enlarge(DestroyToken())); });
    OnTap(growthButton, [this](CancellationToken) {
        SceneCardGrowthPageManagerArgs growth{.targetSceneCardMId = CurrentData()->CharacterMId()};
        for (const auto& own : User().SceneCardDataTable().DataList()) {
            growth.candidateSceneCardMIds.Add(own->CharacterMId());
        }
        return GoToSceneCardGrowth(growth);
    });
    return DetailModalBase::OnPreOpen();
}

Task<> UserSceneCardDetailModal::SetDataAsync(Ref<UserSceneCardData> data, CancellationToken token) {
    int64_t level = data->CurrentLevel().Value();
    growthButton->Owner().SetActive(Arguments().hasGrowthButton && !data->IsUnobtained());
    growthButton->SetInteractable(!data->IsFullyGrown());
    nameText->SetText(data->SceneCardData()->Name());
    levelText->SetPlainText(Formats().FormatGrowthLevel(level, data->GetCurrentMaxLevel()));
    const std::string description = data->SceneCardData()->Description();
    descriptionButton->Owner().SetActive(!description.empty());
    descriptionText->SetText(description);
    trainingPowers->SetGroups(common_data::TrainingPowersOf(data->CharacterMId(), level));
    exerciseCards->Show(data->CharacterMId(), level);
    Detach(iconUI->SetDataAsync(data->SceneCardData(), token));
    co_await cardImage->SetDataAsync(data->CharacterMId(), token);
}

Task<> SceneCardLevelUpConfirmationModal::OnPreOpen() {
    const auto& [card, after] = Arguments();
    Detach(iconUI->SetDataAsync(card, DestroyToken()));
    skills->SetItemDataList(common_data::NewTrainingPowers(card->CharacterMId(), card->CurrentLevel().Value(), after));
    OnTap(skills, ShowSkill);
    OnHold(skills, ShowSkill);
    Ask(GrowthWay::ByLevel(card), after);
    co_return;
}

Task<> SceneCardLiberationLevelUpConfirmationModal::OnPreOpen() {
    const auto& [card, after] = Arguments();
    Detach(iconUI->SetDataAsync(card, DestroyToken()));
    maxLevelText->SetPlainText(MaxLevels(*card, after));
    Ask(GrowthWay::ByLiberation(card), after);
    co_return;
}

}  // namespace engine_core::common_ui
