/*
 * Shows one place of a squad against the computer and handles taps, holds and drags on it. SetData
 * binds the view to a slot and follows its character, so a changed slot redraws itself. Taps and
 * swaps are only sent on, with the slots concerned, and the listeners decide what happens to the
 * squad. The drag component sits on the same object and asks the view whether the place is closed.
 */
#include "engine_core/common_ui/formations/versus_enemy_unit_slot_ui.h"

#include "engine_core/common_ui/characters/trained_character_windows.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::UnitCharacterPositionType;
using common_data::VersusEnemyDeckSubCaptainLockStatus;
using Character = common_data::VersusEnemyUnitCharacterData;

COMPONENT(VersusEnemyUnitCharacterIconUI, iconUI, portraitUI, combatPowerUI, rankIconUI, lockedBadgeRoot,
          secondBackground, canvasGroup)
COMPONENT(VersusEnemyUnitSlotUI, isEditable, button, iconUI, emptyCharacterImage, lock, lockCover, focusMarker)
COMPONENT(VersusEnemyUnitSlotDrag)

void VersusEnemyUnitCharacterIconUI::SetData(const Ref<Character>& character, CancellationToken token) {
    // The character must not be null; ShowCharacter checks this before it calls.
    combatPowerUI->SetData(*character);
    rankIconUI->SetData(*character->RankData());
    if (secondBackground) {
        secondBackground->SetActive(character->PositionType() == UnitCharacterPositionType::SubCaptain);
    }
    if (lockedBadgeRoot) {
        // The badge follows the lock as long as the token lives, without another SetData.
        character->IsLocked().Subscribe(token, [this](bool isLocked) { lockedBadgeRoot->SetActive(isLocked); });
    }
    if (iconUI) {
        iconUI->SetLayoutType(PlainCharacterIconLayoutType::UnitCharacter);
        // Pictures load on the side, so power and rank don't wait for them. Icon and portrait are
        // both optional.
        Detach(iconUI->SetDataAsync(character->PlainCharacterData(), token));
    }
    if (portraitUI) Detach(portraitUI->SetDataAsync(character->PlainCharacterData(), token));
}

void VersusEnemyUnitSlotUI::SetData(const Slot& newSlot, Optional<VersusEnemyDeckSubCaptainLockStatus> lockStatus) {
    slot = newSlot;
    // Without a lock status the lock gets an empty link, so it has no cover to control.
    lock->lockObject = lockStatus ? lockCover : Link<SceneObject>();
    if (lockStatus) lock->lockTargetContentTypeList = {lockStatus->Content()};
    lockCover->SetActive(IsLocked());
    button->clickSfxCueName = IsClosed() ? "Sfx_CommonPositive" : "Sfx_Slot";
    Get<VersusEnemyUnitSlotDrag>()->SetEnabled(isEditable);
    OnTap(button, [this](CancellationToken token) { return Touch(std::move(token)); });
    OnHold(button, [this](CancellationToken token) { return ShowDetails(std::move(token)); });

    // Two tokens are nested here: one for following this slot, renewed by each SetData, and one
    // for the character on show, renewed by each change. The second goes to the icon's
    // subscription and picture loading.
    slot->CurrentData().Subscribe(binding.Renew(DestroyToken()), [this](const Ref<Character>& character) {
        ShowCharacter(character, shown.Renew(DestroyToken()));
    });
}

void VersusEnemyUnitSlotUI::ShowCharacter(const Ref<Character>& character, CancellationToken token) {
    // An empty slot hides the whole icon and shows the placeholder instead, so the old character's
    // data needn't be cleared.
    iconUI->Owner().SetActive(bool(character));
    emptyCharacterImage->SetActive(!character);
    if (character) iconUI->SetData(character, std::move(token));
}

Task<> VersusEnemyUnitSlotUI::Touch(CancellationToken token) {
    if (!IsClosed()) {
        tapped.Send(slot);
    } else {
        // A tap on a closed place gives the user the reason instead of reaching the listeners.
        co_await lock->TellIfLocked(std::move(token));
    }
}

Task<> VersusEnemyUnitSlotUI::ShowDetails(CancellationToken token) {
    // The order matters: Value is only followed once the slot is known to hold a character. One
    // without details opens nothing.
    if (IsClosed() || slot->IsEmpty() || !slot->CurrentData().Value()->Details()) co_return;
    button->PlayLongTapSfx();
    // Lives until the dialog has closed, because the coroutine waits below. CanTake refuses a drag
    // in the meantime.
    ScopedHold looking = details.Take();
    co_await Open<UserTrainedCharacterDetailModal>({.pages = {slot->CurrentData().Value()->Details()}}, token);
}

void VersusEnemyUnitSlotDrag::OnPointerEnter(PointerEvent& event) {
    auto from = event.dragged ? event.dragged->Get<VersusEnemyUnitSlotDrag>() : Ref<VersusEnemyUnitSlotDrag>();
    auto view = Get<VersusEnemyUnitSlotUI>();
    // Marks the place only for a character carried from another slot of this kind. Other dragged
    // objects give a null from, and the place where the drag began is left out.
    view->focusMarker->SetActive(event.isDragging && from && from.get() != this && from->IsCarrying() &&
                                 !view->IsClosed());
}

void VersusEnemyUnitSlotDrag::OnPointerExit(PointerEvent&) {
    Get<VersusEnemyUnitSlotUI>()->focusMarker->SetActive(false);
}

bool VersusEnemyUnitSlotDrag::CanTake() const {
    auto view = Get<VersusEnemyUnitSlotUI>();
    // A drag can start only from an open, filled place whose details aren't being shown.
    return !view->IsClosed() && !view->slot->IsEmpty() && !view->details.AreAny();
}

void VersusEnemyUnitSlotDrag::ShowCarried(bool isCarried) {
    Get<VersusEnemyUnitSlotUI>()->iconUI->SetGhost(isCarried);
}

void VersusEnemyUnitSlotDrag::Receive(SlotDragBase& dragged) {
    auto from = dragged.Get<VersusEnemyUnitSlotUI>();
    auto to = Get<VersusEnemyUnitSlotUI>();
    // The signal goes out from the view where the drag began, with its slot first and the target
    // second. A closed target or an object of another kind sends nothing. The target may be empty.
    if (from && !to->IsClosed()) from->swapped.Send({from->slot, to->slot});
}

}  // namespace engine_core::common_ui
