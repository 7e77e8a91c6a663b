#include "engine_core/common_ui/characters/character_growth_modals.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/skills/training_skill_data.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/networking/endpoints/chara.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::UserPlainCharacterData;

COMPONENT(PlainCharacterLevelUpConfirmationModal, iconUI, currentLevelText, afterLevelText, statusUI, skillText, prices,
          cancelButton, levelUpButton)
COMPONENT(PlainCharacterLiberationLevelUpConfirmationModal, iconUI, rarityUI, currentLevelText, afterLevelText,
          maxLevelText, statusUI, prices, cancelButton, levelUpButton)
COMPONENT(UserPlainCharacterLiberationConfirmationModal, iconUI, nameText, prices, cancelButton, liberateButton)

namespace {

std::string LevelText(int64_t level) {
    return localizations::LocalizationManager::Instance().ParamUnitAndFormat().FormatLevel(level);
}

List<GrowthPrice> PiecesOf(const UserPlainCharacterData& character, int64_t required) {
    return {{.pictureAddress = addressables::AddressableAddressGetter::GetCharacterPieceMainSpriteAddress(
                 character.CharacterData()->ImageId()),
             .possession = character.GetPieceCount(),
             .required = required}};
}

// Empty if there are none.
std::string NewSkills(const UserPlainCharacterData& character, int64_t afterLevel) {
    std::string names;
    for (const common_data::TrainingSkillData& skill : common_data::GetAcquirableTrainingSkillDataList(
             character.CharacterMId(), character.CurrentLevel().Value(), afterLevel)) {
        names += (names.empty() ? "" : " / ") + skill.name;
    }
    if (names.empty()) return {};
    return localizations::LocalizationManager::Instance().Button().PlainAcquirableSkill() + "  <color=#0C9C58>" +
           names + "</color>";
}

void Compare(CharacterStatusUI& statusUI, const UserPlainCharacterData& before, const UserPlainCharacterData& after) {
    common_data::CharacterStatus shooting = before.CharacterData()->ShootingStatus();
    statusUI.SetData(before.CurrentStatus() + shooting, after.CurrentStatus() + shooting,
                     before.CharacterData()->IsTrainingPlayerPositionGK());
}

}  // namespace

Task<> PlainCharacterLevelUpConfirmationModal::OnPreOpen() {
    Ref<UserPlainCharacterData> character = Arguments().targetData;
    int64_t after = Arguments().afterLevel;
    Detach(iconUI->SetDataAsync(character, DestroyToken()));
    currentLevelText->SetPlainText(LevelText(character->CurrentLevel().Value()));
    afterLevelText->SetPlainText(LevelText(after));
    Compare(*statusUI, *character, *character->CreateChangeLevelData(after));
    skillText->SetText(NewSkills(*character, after));
    prices->SetItemDataList(GrowthPrice::ListOf(character->GetRequiredPoints(after)));
    OnTap(cancelButton, [this] { CloseModal(); });
    OnTapAlone(levelUpButton, [this](CancellationToken token) { return LevelUp(std::move(token)); });
    co_return;
}

Task<> PlainCharacterLevelUpConfirmationModal::LevelUp(CancellationToken token) {
    co_await networking::CharaGrowthAPI::ConnectAsync(
        {.uCharaId = Arguments().targetData->CharacterUId(), .level = Arguments().afterLevel}, token);
    CloseWith(true);
}

Task<> PlainCharacterLiberationLevelUpConfirmationModal::OnPreOpen() {
    Ref<UserPlainCharacterData> character = Arguments().targetData;
    int64_t before = character->CurrentLiberationLevel().Value(), after = Arguments().afterLevel;
    Detach(iconUI->SetDataAsync(character, DestroyToken()));
    rarityUI->SetValueAndFlash(character->CharacterData()->Rarity(), character->GetRarityIncludeLiberation(),
                               character->GetRarityAt(after));
    currentLevelText->SetPlainText(LevelText(before));
    afterLevelText->SetPlainText(LevelText(after));
    const std::string highest =
        localizations::LocalizationManager::Instance().ParamUnitAndFormat().CharacterMaxLevelFormat();
    maxLevelText->SetPlainText(Format(highest, character->GetMaxLevel(before)) + " ▶ " +
                               Format(highest, character->GetMaxLevel(after)));
    Compare(*statusUI, *character, *character->CreateLiberatedData(after));
    prices->SetItemDataList(PiecesOf(*character, character->GetRequiredPieces(after).ValueOr(0)));
    OnTap(cancelButton, [this] { CloseModal(); });
    OnTapAlone(levelUpButton, [this](CancellationToken token) { return LevelUp(std::move(token)); });
    co_return;
}

Task<> PlainCharacterLiberationLevelUpConfirmationModal::LevelUp(CancellationToken token) {
    co_await networking::CharaLiberationAPI::ConnectAsync(
        {.uCharaId = Arguments().targetData->CharacterUId(), .level = Arguments().afterLevel}, token);
    CloseWith(true);
}

Task<> UserPlainCharacterLiberationConfirmationModal::OnPreOpen() {
    Ref<UserPlainCharacterData> character = Arguments().targetData;
    Detach(iconUI->SetDataAsync(character->CharacterData(), DestroyToken()));
    nameText->SetText(character->Name());
    prices->SetItemDataList(PiecesOf(*character, character->CharacterData()->RequiredPieceValue()));
    OnTap(cancelButton, [this] { CloseModal(); });
    OnTap(liberateButton, [this] { CloseWith(true); });
    co_return;
}

}  // namespace engine_core::common_ui
