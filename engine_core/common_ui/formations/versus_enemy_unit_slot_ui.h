#pragma once

#include "engine_core/common_data/decks/versus_enemy_units.h"
#include "engine_core/common_ui/characters/character_portrait_views.h"
#include "engine_core/common_ui/controls/content_lock_target_ui.h"
#include "engine_core/common_ui/controls/slot_drag_base.h"
#include "engine_core/common_ui/formations/versus_enemy_unit_labels.h"
#include "engine_core/common_ui/taps.h"
#include "platform/tasks/cancellation.h"
#include "platform/tasks/scoped_hold.h"
#include "platform/ui/canvas.h"

namespace engine_core::common_ui {

// A character in a squad: his face or portrait, his power with its grade, and whether he is protected.
class VersusEnemyUnitCharacterIconUI : public Component {
public:
    Maybe<PlainCharacterIconUI> iconUI;
    Maybe<PlainCharacterPortraitIconUI> portraitUI;
    Link<VersusEnemyCombatPowerUI> combatPowerUI;
    Link<CharacterCombatPowerRankUI> rankIconUI;
    Maybe<SceneObject> lockedBadgeRoot;
    // A vice-captain's stands out.
    Maybe<SceneObject> secondBackground;
    Link<CanvasGroup> canvasGroup;

    void SetData(const Ref<common_data::VersusEnemyUnitCharacterData>& character, CancellationToken token);
    void SetGhost(bool isGhost) { canvasGroup->alpha = isGhost ? 0.5f : 1; }
};

// A place in a squad, to look at or to edit. It doesn't change the squad itself. A long touch opens the character's
// details.
class VersusEnemyUnitSlotUI : public Component, public TapTarget {
public:
    using Slot = Ref<common_data::VersusEnemyUnitCharacterSlotData>;

    // Characters can be dragged from place to place. While the place is locked, a touch says how it opens.
    bool isEditable = false;
    Link<CommonButton> button;

    // Follows the place and its lock.
    void SetData(const Slot& newSlot, Optional<common_data::VersusEnemyDeckSubCaptainLockStatus> lockStatus = {});
    bool IsLocked() const { return lock->IsLocked(); }

    Stream<Slot> OnClickItem() const { return tapped.Of(*this); }
    // Sent when a character is dropped on another place. The first one is his old place.
    Stream<std::pair<Slot, Slot>> OnSwap() const { return swapped.Of(*this); }

protected:
    void OnDestroyed() override { ForgetTaps(); }

private:
    friend class VersusEnemyUnitSlotDrag;
    bool IsClosed() const { return !slot || (isEditable && IsLocked()); }
    void ShowCharacter(const Ref<common_data::VersusEnemyUnitCharacterData>& character, CancellationToken token);
    Task<> Touch(CancellationToken token);
    Task<> ShowDetails(CancellationToken token);

    Slot slot;
    RenewableSource binding;
    // Cancels the loading of the character before.
    RenewableSource shown;
    // Held while details are open: then nobody can be dragged.
    Holds details;
    ComponentEvent<Slot> tapped;
    ComponentEvent<std::pair<Slot, Slot>> swapped;

    Link<VersusEnemyUnitCharacterIconUI> iconUI;
    Link<SceneObject> emptyCharacterImage;
    Link<ContentLockTargetUI> lock;
    Link<SceneObject> lockCover;
    // Shown while the player drags a character over this place who may go here.
    Link<SceneObject> focusMarker;
};

class VersusEnemyUnitSlotDrag : public SlotDragBase, public PointerEnterHandler, public PointerExitHandler {
public:
    void OnPointerEnter(PointerEvent& event) override;
    void OnPointerExit(PointerEvent& event) override;

protected:
    bool CanTake() const override;
    void ShowCarried(bool isCarried) override;
    void Receive(SlotDragBase& from) override;
};

}  // namespace engine_core::common_ui
