#include "engine_core/pages/characters/plain_character_growth_pages.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/characters/character_windows.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/sounds/voice_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_ui;
using addressables::AddressableAddressGetter;
using common_data::UserPlainCharacterData;

COMPONENT(PlainCharacterGrowthPageManager)
COMPONENT(PlainCharacterGrowthSelectionPage, characters)
COMPONENT(PlainCharacterGrowthDetailPage, flipperUI, characterPortrayalUI, targetNamePlateUI, statusUI, levelUpTab,
          liberationTab, levelUpBadge, liberationBadge, growthPanel, levelUpEffect)

SectionArgs<PlainCharacterGrowthPageType> PlainCharacterGrowthPageManager::FirstPage() const {
    bool hasTarget = Arguments().targetPlainCharacterMId != 0 && characters.ExistsFocusedData();
    return {hasTarget ? PlainCharacterGrowthPageType::PlainCharacterGrowthDetail
                      : PlainCharacterGrowthPageType::PlainCharacterGrowthSelection};
}

Task<PageResult> PlainCharacterGrowthPageManager::OnPreOpen() {
    if (TransitionType() == PageTransitionType::OpenPage) {
        List<Ref<UserPlainCharacterData>> owned =
            common_data::UserDataManager::Instance().UserData().PlainCharacterDataTable().DataList();
        // Whoever opens it may name friends' characters, and some twice.
        auto candidates = List<Ref<UserPlainCharacterData>>::Empty();
        auto target = Ref<UserPlainCharacterData>();
        for (const Ref<UserPlainCharacterData>& each : owned) {
            if (each->CharacterMId() == Arguments().targetPlainCharacterMId) target = each;
            if (Arguments().candidatePlainCharacterMIds.Contains(each->CharacterMId())) candidates.Add(each);
        }
        if (target && !candidates.Contains(target)) candidates.Add(target);
        characters = target ? Characters(candidates, target) : Characters(owned);
    }
    return ChildPageManagerBase::OnPreOpen();
}

Task<PageResult> PlainCharacterGrowthSelectionPage::OnPreOpen() {
    characters->SetUsageType(save_data::PlainCharacterSortFilterUsageType::PlainCharacterGrowthSelectionPage);
    OnTap(characters, [this](Ref<UserPlainCharacterData> character, CancellationToken) {
        Manager()->characters = {characters->DataList(), character};
        return Manager()->OpenPageAsync(PlainCharacterGrowthPageType::PlainCharacterGrowthDetail,
                                        Manager()->DestroyToken());
    });
    OnHold(characters, [this](Ref<UserPlainCharacterData> character, CancellationToken token) {
        return Open<UserPlainCharacterDetailModal>({.pages = {character, *characters}, .hasLibraryButton = true},
                                                   token);
    });
    characters->SetItemDataList(
        common_data::UserDataManager::Instance().UserData().PlainCharacterDataTable().DataList());
    // Who comes back sees whom he has just raised.
    int32_t latest = characters->DataList().FindIndex(
        [this](const auto& each) { return each == Manager()->characters.FocusedData(); });
    if (TransitionType() == PageTransitionType::OpenPage || latest < 0)
        characters->UnfocusData();
    else
        characters->FocusData(latest);
    co_return PageResult::Success;
}

Task<PageResult> PlainCharacterGrowthDetailPage::OnPreOpen() {
    flipperUI->SetShowHide(Manager()->characters.Count() > 1);
    flipperUI->OnRequestPrevious().Subscribe(RxToken(), [this](Unit) { Turn(false); });
    flipperUI->OnRequestNext().Subscribe(RxToken(), [this](Unit) { Turn(true); });
    OnTap(targetNamePlateUI->detailButton, [this](CancellationToken token) { return OpenDetail(std::move(token)); });
    OnTap(growthPanel->levelUpButton, [this](CancellationToken token) { return Grow(std::move(token)); });
    OnChange(liberationTab, [this](bool isOn) {
        isLiberating = isOn;
        ShowGrowth();
    });
    growthPanel->AfterLevel().Subscribe(RxToken(), [this](int64_t) { ShowPreview(true); });
    isLiberating = liberationTab->IsOn();
    SetData(Manager()->characters.FocusedData());
    co_return PageResult::Success;
}

void PlainCharacterGrowthDetailPage::Turn(bool isForwards) {
    isForwards ? Manager()->characters.FocusNextData() : Manager()->characters.FocusPreviousData();
    SetData(Manager()->characters.FocusedData());
}

void PlainCharacterGrowthDetailPage::SetData(Ref<UserPlainCharacterData> data) {
    character = std::move(data);
    CancellationToken token = watch.Renew(RxToken());
    Detach(characterPortrayalUI->SetDataAsync(character->CharacterData()->ImageId(), token));
    ShowGrowth();
    ShowPreview(false);
    // Replies raise him in place.
    for (const auto* level : {&character->CurrentLevel(), &character->CurrentLiberationLevel()}) {
        level->AsStream().Skip(1).Subscribe(token, [this](int64_t) { ShowGrowth(); });
    }
}

void PlainCharacterGrowthDetailPage::ShowGrowth() {
    if (!character) return;
    targetNamePlateUI->SetData(*character);
    levelUpBadge->SetActive(character->CanNextLevelUp());
    liberationBadge->SetActive(character->CanNextLiberationLevelUp());
    growthPanel->SetWay(
        isLiberating ? GrowthWay::ByLiberation(character, AddressableAddressGetter::GetCharacterPieceMainSpriteAddress(
                                                              character->CharacterData()->ImageId()))
                     : GrowthWay::ByLevel(character));
    ShowPreview(true);
}

void PlainCharacterGrowthDetailPage::ShowPreview(bool isRunning) {
    if (!character) return;
    int64_t after = growthPanel->AfterLevel().Value();
    bool isAtEnd = growthPanel->levelSelectUI->IsMaxLevel();
    Ref<UserPlainCharacterData> grown = isAtEnd        ? character
                                        : isLiberating ? character->CreateLiberatedData(after)
                                                       : character->CreateChangeLevelData(after);
    const common_data::PlainCharacterMasterWrapData& data = *character->CharacterData();
    common_data::CharacterStatus now = character->CurrentStatus() + data.ShootingStatus(),
                                 then = grown->CurrentStatus() + data.ShootingStatus();
    bool isKeeper = data.IsTrainingPlayerPositionGK();
    isRunning ? statusUI->RunTo(now, then, isKeeper) : statusUI->SetData(now, then, isKeeper);
    targetNamePlateUI->SetRarityFlash(*character, grown->CurrentLiberationLevel().Value());
}

Task<> PlainCharacterGrowthDetailPage::Grow(CancellationToken token) {
    Ref<UserPlainCharacterData> grown = character;
    bool byLiberation = isLiberating;
    int64_t before = (byLiberation ? grown->CurrentLiberationLevel() : grown->CurrentLevel()).Value();
    int64_t after = growthPanel->AfterLevel().Value();
    PlainCharacterGrowthModalArgs question{grown, after};
    bool hasGrown = byLiberation ? co_await Open<PlainCharacterLiberationLevelUpConfirmationModal>(question, token)
                                 : co_await Open<PlainCharacterLevelUpConfirmationModal>(question, token);
    if (!hasGrown) co_return;
    sounds::VoiceManager::Instance()->PlaySystemVoice(
        byLiberation ? sounds::SystemVoiceType::RareUp : sounds::SystemVoiceType::LevelUp,
        grown->CharacterData()->Row());
    const auto& texts = localizations::LocalizationManager::Instance().ModalTitleAndMessage();
    co_await levelUpEffect->PlayAsync(
        {.characterImageId = grown->CharacterData()->ImageId(),
         .title = byLiberation ? texts.AbilityLiberationLevelUp() : texts.EnhancementLevelUp(),
         .name = grown->Name(),
         .beforeLevel = before,
         .afterLevel = after},
        token);
}

Task<> PlainCharacterGrowthDetailPage::OpenDetail(CancellationToken token) {
    co_await Open<UserPlainCharacterDetailModal>({.pages = character, .hasLibraryButton = true}, token);
}

}  // namespace engine_core::pages
