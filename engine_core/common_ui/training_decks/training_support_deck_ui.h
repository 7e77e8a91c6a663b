#pragma once

#include <unordered_set>

#include "engine_core/common_data/decks/training_deck_locks.h"
#include "engine_core/common_ui/characters/plain_character_icons.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/equipment/assist_equipment_icons.h"
#include "engine_core/common_ui/scene_cards/scene_card_icons.h"
#include "engine_core/common_ui/taps.h"

namespace engine_core::common_ui {

// A place of a training deck: its content, or a sign that something can be put there.
class TrainingDeckSlotUI : public Component {
public:
    Link<CommonButton> button;

    // A few words about what is in the place. An empty text hides the sign.
    void SetLabel(const std::string& label);
    // Shows how the place can be unlocked. No value if it is open.
    void SetLock(const Optional<common_data::TrainingDeckPlaceLock>& lock);
    bool IsLocked() const { return lockObject->IsActiveSelf(); }

protected:
    Link<SceneObject> emptyObject;
    Link<OrnTextUI> labelText;
    Link<SceneObject> labelObject;
    Link<OrnTextUI> lockText;
    Link<SceneObject> lockObject;
    RenewableSource showing;
};

template <class TIcon, class TThing>
class TrainingDeckSlotUIOf : public TrainingDeckSlotUI {
public:
    Link<TIcon> iconUI;

    const Ref<TThing>& Shown() const { return shown; }
    void Show(const Ref<TThing>& thing) {
        iconUI->Owner().SetActive(bool(thing));
        emptyObject->SetActive(!thing);
        shown = thing;
        button->canBeHeld = bool(thing);
        // The same card can have grown since.
        if (thing) Detach(iconUI->SetDataAsync(thing, showing.Renew(DestroyToken())));
    }

private:
    Ref<TThing> shown;
};
class SupportCharacterSlotUI
    : public TrainingDeckSlotUIOf<UserPlainCharacterIconUI, common_data::UserPlainCharacterData> {};
class SupportSceneCardSlotUI : public TrainingDeckSlotUIOf<UserSceneCardIconUI, common_data::UserSceneCardData> {};
class SupportAssistEquipmentSlotUI
    : public TrainingDeckSlotUIOf<UserAssistEquipmentIconUI, common_data::UserAssistEquipmentData> {};

// A place in a training deck, by its kind and its number within that kind.
struct TrainingDeckPlace {
    enum class Kind : uint8_t { Trainee, Character, SceneCard, Friend, Equipment };

    Kind kind = Kind::Trainee;
    int32_t index = 0;

    bool operator==(const TrainingDeckPlace&) const = default;
};

// Shows the cards that take part in a training. The layout decides which kinds of places are visible. If the deck can't
// be changed, empty places are hidden.
class TrainingSupportDeckUI : public Component, public TapTarget {
public:
    bool isEditable = false;
    // Whether cards that the player doesn't have are marked. Used for recommended decks.
    bool marksMissing = false;

    // `boosted` has the master ids of cards that are more effective in this training.
    void Show(const common_data::TrainingDeckData& deck, const std::unordered_set<int64_t>& boosted = {});
    // Sent when the player wants to choose something else for a place. If nothing can be changed, a touch shows the
    // details instead. A long touch always does.
    Stream<TrainingDeckPlace> OnClickItem() const { return placeTapped.Of(*this); }

protected:
    void OnCreated() override;
    void OnDestroyed() override { ForgetTaps(); }

private:
    template <class TSlot, class TShow>
    void Bind(const List<Ref<TSlot>>& slots, TrainingDeckPlace::Kind kind, TShow showDetails);
    Task<> ShowCharacter(Ref<common_data::UserPlainCharacterData> character, CancellationToken token);
    Task<> ShowSceneCard(Ref<common_data::UserSceneCardData> card, CancellationToken token);
    Task<> ShowEquipment(Ref<common_data::UserAssistEquipmentData> piece, CancellationToken token);

    Maybe<SupportCharacterSlotUI> traineeSlotUI;
    Maybe<SupportCharacterSlotUI> friendSlotUI;
    // Each of these contains the places of a kind, in their order.
    Maybe<SceneObject> characterSlots;
    Maybe<SceneObject> sceneCardSlots;
    Maybe<SceneObject> equipmentSlots;
    // Opens the list of hands that these characters can complete.
    Maybe<CommonButton> cardHandsButton;

    common_data::TrainingDeckData shown;
    ComponentEvent<TrainingDeckPlace> placeTapped;
};

}  // namespace engine_core::common_ui
