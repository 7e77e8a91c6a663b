#include "engine_core/pages/characters/training_memory_pages.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/training/training_event_skills.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/master_data/training/events.h"
#include "engine_core/networking/endpoints/training.h"
#include "engine_core/sounds/sound_managers.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_ui;
using addressables::AddressableAddressGetter;
using common_data::PlainCharacterMasterWrapData;
using master_data::CharaMasterValueObject;
using master_data::MasterManager;
using master_data::TrainingEventPreviewMasterValueObject;

COMPONENT(CharacterTrainingMemoryScrollItem, thumbnail, lockCover)
COMPONENT(CharacterTrainingMemoryScroll)
COMPONENT(CharacterLibraryTrainingMemoryPage, nameText, memories)
COMPONENT(CharacterLibraryTrainingMemoryPlayerPage, player, overlayButton, controllerUIRoot, playButton, skipButton,
          hideButton, closeButton)

namespace {

// The memories of all forms of a character.
List<TrainingMemoryEntry> MemoriesOf(int64_t characterParentMId) {
    const auto& events = User().TrainingEventData();
    auto entries = List<TrainingMemoryEntry>::Empty();
    for (const auto& form :
         Tables().CharaMaster().RowsBy(&CharaMasterValueObject::parentMCharaId, characterParentMId)) {
        auto character = PlainCharacterMasterWrapData::TryCreate(form.id);
        if (!character) continue;
        for (const auto& row :
             Tables().TrainingEventPreviewMaster().RowsBy(&TrainingEventPreviewMasterValueObject::mCharaId, form.id)) {
            if (row.IsTrainingMemory())
                entries.Add({{row.visualNumber, character}, !events.IsRead(row.mTrainingEventId)});
        }
    }
    return entries;
}

}  // namespace

void CharacterTrainingMemoryScrollItem::SetDataProtected(const TrainingMemoryEntry& entry, CancellationToken rxToken) {
    lockCover->SetActive(entry.isLocked);
    Detach(thumbnail->SetAddressAsync(
        AddressableAddressGetter::GetTrainingMemoryThumbnailImageSpriteAddress(entry.memory.visualNumber), rxToken));
}

Task<PageResult> CharacterLibraryTrainingMemoryPage::OnPreOpen() {
    co_await networking::TrainingGetEventStatusAPI::ConnectAsync({}, RxToken());
    const common_data::CharacterLibraryEntry& entry = *Manager()->entries.FocusedData();
    nameText->SetText(entry.Parent().Name());
    memories->SetItemDataList(MemoriesOf(entry.Parent().ParentMId()));
    OnTap(memories, [this](const TrainingMemoryEntry& memory, CancellationToken token) {
        return OpenMemory(memory, std::move(token));
    });
    co_return PageResult::Success;
}

Task<> CharacterLibraryTrainingMemoryPage::OpenMemory(TrainingMemoryEntry entry, CancellationToken token) {
    const auto& texts = Texts().ModalTitleAndMessage();
    if (entry.isLocked) {
        co_return co_await Tell(
            {.title = texts.TrainingMemoryListLockedTitle(), .content = texts.TrainingMemoryListLockedContent()},
            token);
    }
    co_await Manager()->OpenPageAsync<CharacterLibraryPageType::CharacterLibraryTrainingMemoryPlayer>(
        entry.memory, Manager()->DestroyToken());
}

Task<PageResult> CharacterLibraryTrainingMemoryPlayerPage::OnPreOpen() {
    controllerUIRoot->SetActive(true);
    OnTap(overlayButton, [this] { Touch(); });
    ShowPlaying(false);
    OnTap(skipButton, [this] { player->RequestSkip(); });
    // The memory stops playing when the page closes.
    OnTap(playButton, [this](CancellationToken) { return Play(RxToken()); });
    OnTap(hideButton, [this] { controllerUIRoot->SetActive(false); });
    OnTap(closeButton, [this](CancellationToken) { return PrevPageAsync(DestroyToken()); });
    co_await player->LoadAsync(Arguments(), RxToken());
    player->ShowLastImage();
    if (Ref<MainRootPageManager> pages = MainRootPageManager::Instance()) HoldWhileOpen(pages->TakeWholeScreen());
    co_return PageResult::Success;
}

Task<PageResult> CharacterLibraryTrainingMemoryPlayerPage::OnClosed() {
    sounds::MusicManager::Instance()->Play(sounds::MusicCueSheetType::Home, "Music_Home");
    co_return PageResult::Success;
}

void CharacterLibraryTrainingMemoryPlayerPage::Touch() {
    controllerUIRoot->IsActiveSelf() ? player->Tap() : controllerUIRoot->SetActive(true);
}

void CharacterLibraryTrainingMemoryPlayerPage::ShowPlaying(bool isPlaying) {
    playButton->Owner().SetActive(!isPlaying);
    skipButton->Owner().SetActive(isPlaying);
}

Task<> CharacterLibraryTrainingMemoryPlayerPage::Play(CancellationToken token) {
    ShowPlaying(true);
    co_await player->PlayAsync(std::move(token));
    player->ShowLastImage();
    ShowPlaying(false);
    sounds::MusicManager::Instance()->Play(sounds::MusicCueSheetType::Home, "Music_Home");
}

}  // namespace engine_core::pages
