#include "engine_core/pages/characters/plain_character_growth_pages.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/characters/character_windows.h"
#include "engine_core/sounds/voice_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_ui;
using addressables::AddressableAddressGetter;
using common_data::UserPlainCharacterData;

COMPONENT(PlainCharacterGrowthPageManager)
COMPONENT(PlainCharacterGrowthSelectionPage, characters)
COMPONENT(PlainCharacterGrowthDetailPage, flipperUI, characterPortrayalUI, targetNamePlateUI, statusUI, growthRateUI,
          background, powers, levelUpTab, liberationTab, levelUpBadge, liberationBadge, growthPanel, levelUpEffect)

namespace {

List<Ref<UserPlainCharacterData>> Owned() {
    return User().PlainCharacterDataTable().DataList();
}

}  // namespace

Destination<PlainCharacterGrowthPageType> PlainCharacterGrowthPageManager::FirstPage() const {
    bool hasTarget = Arguments().targetPlainCharacterMId != 0 && cards.ExistsFocusedData();
    return {hasTarget ? PlainCharacterGrowthPageType::PlainCharacterGrowthDetail
                      : PlainCharacterGrowthPageType::PlainCharacterGrowthSelection};
}

Task<PageResult> PlainCharacterGrowthPageManager::OnPreOpen() {
    if (TransitionType() == PageTransitionType::OpenPage) {
        cards =
            ChooseGrowingCards(Owned(), Arguments().targetPlainCharacterMId, Arguments().candidatePlainCharacterMIds);
    }
    return ChildPageManagerBase::OnPreOpen();
}

Task<PageResult> PlainCharacterGrowthSelectionPage::OnPreOpen() {
    characters->SetUsageType(save_data::PlainCharacterSortFilterUsageType::PlainCharacterGrowthSelectionPage);
    OnTap(characters, [this](Ref<UserPlainCharacterData> character, CancellationToken) {
        latest = {};
        Manager()->cards = {characters->DataList(), character};
        return Manager()->OpenPageAsync(PlainCharacterGrowthPageType::PlainCharacterGrowthDetail,
                                        Manager()->DestroyToken());
    });
    OnHold(characters, [this](Ref<UserPlainCharacterData> character, CancellationToken token) {
        return Open<UserPlainCharacterDetailModal>({.pages = {character, *characters}, .hasLibraryButton = true},
                                                   token);
    });
    characters->SetItemDataList(Owned());
    co_return PageResult::Success;
}

Task<PageResult> PlainCharacterGrowthSelectionPage::OnBeforeFadeIn() {
    auto seen = Manager()->cards.FocusedData();
    if (std::exchange(latest, seen) != seen) ShowLatest(*characters, seen);
    return PageBase::OnBeforeFadeIn();
}

Task<PageResult> PlainCharacterGrowthDetailPage::OnPreOpen() {
    OnTap(targetNamePlateUI->detailButton, [this](CancellationToken token) {
        return Open<UserPlainCharacterDetailModal>({.pages = Pages(), .hasLibraryButton = true}, std::move(token));
    });
    return CardGrowthPageBase::OnPreOpen();
}

void PlainCharacterGrowthDetailPage::ShowCard(CancellationToken token) {
    background->SetColor(card->CharacterData()->GrowthType());
    Detach(characterPortrayalUI->SetDataAsync(card->CharacterData()->ImageId(), std::move(token)));
}

void PlainCharacterGrowthDetailPage::ShowPreview(bool isRunning) {
    int64_t after = growthPanel->AfterLevel().Value();
    Ref<UserPlainCharacterData> grown = growthPanel->levelSelectUI->IsMaxLevel() ? card
                                        : IsLiberating()                         ? card->CreateLiberatedData(after)
                                                                                 : card->CreateChangeLevelData(after);
    const common_data::PlainCharacterMasterWrapData& data = *card->CharacterData();
    common_data::CharacterStatus now = card->CurrentStatus() + data.ShootingStatus(),
                                 then = grown->CurrentStatus() + data.ShootingStatus();
    bool isKeeper = data.IsTrainingPlayerPositionGK();
    isRunning ? statusUI->RunTo(now, then, isKeeper) : statusUI->SetData(now, then, isKeeper);
    growthRateUI->SetRates(card->GetGrowthRates(), grown->GetGrowthRates());
    targetNamePlateUI->SetRarityFlash(*card, grown->CurrentLiberationLevel().Value());
}

GrowthWay PlainCharacterGrowthDetailPage::Liberation() const {
    return GrowthWay::ByLiberation(card);
}

Task<Optional<common_data::ReceivedRewards>> PlainCharacterGrowthDetailPage::Ask(int64_t afterLevel,
                                                                                 CancellationToken token) {
    PlainCharacterGrowthModalArgs question{card, afterLevel};
    bool byLiberation = IsLiberating();
    auto received = byLiberation ? co_await Open<PlainCharacterLiberationLevelUpConfirmationModal>(question, token)
                                 : co_await Open<PlainCharacterLevelUpConfirmationModal>(question, token);
    if (received) {
        sounds::VoiceManager::Instance()->PlaySystemVoice(
            byLiberation ? sounds::SystemVoiceType::RareUp : sounds::SystemVoiceType::LevelUp,
            question.targetData->CharacterData()->Row());
    }
    co_return received;
}

}  // namespace engine_core::pages
