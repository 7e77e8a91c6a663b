#pragma once

#include "engine_core/pages/characters/character_library_pages.h"
#include "engine_core/pages/characters/training_memory_player_ui.h"

namespace engine_core::pages {

// A scene from a training that the player can watch again once he has experienced it.
struct TrainingMemoryEntry {
    TrainingMemory memory;
    bool isLocked = false;
};
class CharacterTrainingMemoryScrollItem : public common_ui::ScrollItemBase<TrainingMemoryEntry> {
protected:
    void SetDataProtected(const TrainingMemoryEntry& entry, CancellationToken rxToken) override;

private:
    Link<common_ui::CommonAddressableAssetImage> thumbnail;
    Link<SceneObject> lockCover;
};
class CharacterTrainingMemoryScroll
    : public common_ui::SelectablePoolScrollGridBase<CharacterTrainingMemoryScrollItem, TrainingMemoryEntry> {};

// The list of all memories of a person.
class CharacterLibraryTrainingMemoryPage : public PageBase<CharacterLibraryPageManager> {
protected:
    Task<PageResult> OnPreOpen() override;

private:
    Task<> OpenMemory(TrainingMemoryEntry entry, CancellationToken token);

    Link<OrnTextUI> nameText;
    Link<CharacterTrainingMemoryScroll> memories;
};

PAGE(CharacterLibraryPageType::CharacterLibraryTrainingMemoryPlayer, TrainingMemory)

// Shows a memory on the whole screen. The player can look at it or play it again.
class CharacterLibraryTrainingMemoryPlayerPage : public PageBase<CharacterLibraryPageManager, TrainingMemory> {
protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnClosed() override;

private:
    Task<> Play(CancellationToken token);
    void ShowPlaying(bool isPlaying);
    // Shows the controls again after a touch.
    void Touch();

    Link<TrainingMemoryPlayerUI> player;
    Link<common_ui::CommonButton> overlayButton;
    Link<SceneObject> controllerUIRoot;
    Link<common_ui::CommonButton> playButton;
    // Shown while the memory is playing.
    Link<common_ui::CommonButton> skipButton;
    Link<common_ui::CommonButton> hideButton;
    Link<common_ui::CommonButton> closeButton;
};

}  // namespace engine_core::pages
