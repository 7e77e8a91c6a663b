#include "engine_core/common_ui/training_decks/training_support_deck_ui.h"

#include "engine_core/common_ui/characters/character_windows.h"
#include "engine_core/common_ui/equipment/assist_equipment_windows.h"
#include "engine_core/common_ui/scene_cards/scene_card_windows.h"
#include "engine_core/common_ui/training/training_windows.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::TrainingDeckData;
using common_data::UserAssistEquipmentData;
using common_data::UserPlainCharacterData;
using common_data::UserSceneCardData;
using Kind = TrainingDeckPlace::Kind;

COMPONENT(SupportCharacterSlotUI, button, emptyObject, labelText, labelObject, lockText, lockObject, iconUI)
COMPONENT(SupportSceneCardSlotUI, button, emptyObject, labelText, labelObject, lockText, lockObject, iconUI)
COMPONENT(SupportAssistEquipmentSlotUI, button, emptyObject, labelText, labelObject, lockText, lockObject, iconUI)
COMPONENT(TrainingSupportDeckUI, isEditable, marksMissing, traineeSlotUI, friendSlotUI, characterSlots, sceneCardSlots,
          equipmentSlots, cardHandsButton)

namespace {

template <class TSlot>
List<Ref<TSlot>> SlotsIn(const Link<SceneObject>& holder) {
    return holder ? holder->GetAllInChildren<TSlot>(true) : List<Ref<TSlot>>::Empty();
}

template <class TSlot>
List<Ref<TSlot>> Only(const Link<TSlot>& slot) {
    return slot ? List<Ref<TSlot>>{slot.get()} : List<Ref<TSlot>>::Empty();
}

template <class TSlot, class TThing, class TLabel>
void Fill(const List<Ref<TSlot>>& slots, const List<Ref<TThing>>& things, bool showsEmpty, TLabel labelOf) {
    for (int32_t i = 0; i < slots.Count(); ++i) {
        Ref<TThing> thing = i < things.Count() ? things[i] : Ref<TThing>();
        slots[i]->Owner().SetActive(thing || (showsEmpty && i < things.Count()));
        slots[i]->Show(thing);
        slots[i]->SetLabel(thing ? labelOf(*thing) : std::string());
    }
}

template <class TSlot>
void GrayOutMissing(const List<Ref<TSlot>>& slots) {
    for (const auto& slot : slots) slot->iconUI->SetGrayOut(slot->Shown() && slot->Shown()->IsUnobtained());
}

}  // namespace

void TrainingDeckSlotUI::SetLabel(const std::string& label) {
    labelObject->SetActive(!label.empty());
    labelText->SetText(label);
}

void TrainingDeckSlotUI::SetLock(const Optional<common_data::TrainingDeckPlaceLock>& lock) {
    lockObject->SetActive(bool(lock));
    if (lock) {
        emptyObject->SetActive(false);
        button->canBeHeld = true;
    }
    lockText->SetText(lock ? lock->condition : std::string());
}

void TrainingSupportDeckUI::OnCreated() {
    Bind(Only(traineeSlotUI), Kind::Trainee, &TrainingSupportDeckUI::ShowCharacter);
    Bind(SlotsIn<SupportCharacterSlotUI>(characterSlots), Kind::Character, &TrainingSupportDeckUI::ShowCharacter);
    Bind(SlotsIn<SupportSceneCardSlotUI>(sceneCardSlots), Kind::SceneCard, &TrainingSupportDeckUI::ShowSceneCard);
    Bind(Only(friendSlotUI), Kind::Friend, &TrainingSupportDeckUI::ShowCharacter);
    Bind(SlotsIn<SupportAssistEquipmentSlotUI>(equipmentSlots), Kind::Equipment, &TrainingSupportDeckUI::ShowEquipment);
    OnTap(cardHandsButton, [this](CancellationToken token) {
        return Open<TrainingCardHandsModal>({.characters = shown.HandCharacterMIds()}, token);
    });
}

template <class TSlot, class TShow>
void TrainingSupportDeckUI::Bind(const List<Ref<TSlot>>& slots, Kind kind, TShow showDetails) {
    for (int32_t i = 0; i < slots.Count(); ++i) {
        auto choose = [this, kind, i] { placeTapped.Send({kind, i}); };
        auto show = [this, slot = slots[i].get(), showDetails, choose](CancellationToken token) {
            // A tap on a locked place tells how to unlock it instead of showing details.
            bool isLocked = isEditable && slot->IsLocked();
            if (isLocked) choose();
            return (this->*showDetails)(isLocked ? nullptr : slot->Shown(), std::move(token));
        };
        OnHold(slots[i]->button, show);
        // An empty place has no details, so a finger that rests there can still turn the deck.
        slots[i]->button->canBeHeld = slots[i]->Shown() || slots[i]->IsLocked();
        if (isEditable)
            OnTap(slots[i]->button, choose);
        else
            OnTap(slots[i]->button, show);
    }
}

void TrainingSupportDeckUI::Show(const TrainingDeckData& deck, const std::unordered_set<int64_t>& boosted) {
    shown = deck;
    const auto& words = Texts().CommonNoun();
    auto boostOf = [&](int64_t mId) { return boosted.contains(mId) ? words.LabelBadgeBoost() : std::string(); };
    auto characterLabel = [&](const UserPlainCharacterData& character) {
        bool isTrainee = deck.trainee && character.IsSameParent(*deck.trainee);
        return isTrainee ? words.LabelBadgeNoFormed() : boostOf(character.CharacterMId());
    };
    Fill(Only(traineeSlotUI), List{deck.trainee}, isEditable,
         [&](const UserPlainCharacterData& character) { return boostOf(character.CharacterMId()); });
    Fill(SlotsIn<SupportCharacterSlotUI>(characterSlots), deck.mainDeck.Characters(), isEditable,
         [&](const UserPlainCharacterData& character) {
             return marksMissing && character.IsUnobtained() ? words.LabelBadgeNotEarned() : characterLabel(character);
         });
    // A friend's character isn't the player's to earn, so he has no such label.
    Fill(Only(friendSlotUI), deck.friendDeck.Characters(), isEditable, characterLabel);
    auto cardSlots = SlotsIn<SupportSceneCardSlotUI>(sceneCardSlots);
    Fill(cardSlots, deck.mainDeck.SceneCards(), isEditable, [&](const UserSceneCardData& card) {
        return marksMissing && card.IsUnobtained() ? words.LabelBadgeNotEarned() : boostOf(card.CharacterMId());
    });
    if (marksMissing) {
        GrayOutMissing(SlotsIn<SupportCharacterSlotUI>(characterSlots));
        GrayOutMissing(Only(friendSlotUI));
        GrayOutMissing(cardSlots);
    }
    auto pieceSlots = SlotsIn<SupportAssistEquipmentSlotUI>(equipmentSlots);
    Fill(pieceSlots, deck.boosterDeck.Equipment(), isEditable,
         [&](const UserAssistEquipmentData& piece) { return boostOf(piece.AssistEquipmentMId()); });
    if (!isEditable) {
        // A row without any card is hidden.
        auto showRow = [](const Link<SceneObject>& slots, const auto& things) {
            if (slots) slots->Parent()->SetActive(things.Any([](const auto& thing) { return bool(thing); }));
        };
        showRow(characterSlots, deck.mainDeck.Characters());
        showRow(sceneCardSlots, deck.mainDeck.SceneCards());
        showRow(equipmentSlots, deck.boosterDeck.Equipment());
    }
    if (isEditable || marksMissing) {
        for (int32_t i = 0; i < cardSlots.Count(); ++i) cardSlots[i]->SetLock(common_data::FindSceneCardPlaceLock(i));
    }
    if (!isEditable) return;
    for (int32_t i = 0; i < pieceSlots.Count(); ++i) {
        pieceSlots[i]->SetLock(common_data::FindEquipmentPlaceLock(i, deck.trainee));
    }
}

Task<> TrainingSupportDeckUI::ShowCharacter(Ref<UserPlainCharacterData> character, CancellationToken token) {
    if (!character) co_return;
    auto others = List<Ref<UserPlainCharacterData>>::Empty();
    if (character != shown.trainee) {
        others = shown.mainDeck.Characters();
        others.AddRange(shown.friendDeck.Characters());
    }
    const auto& friends = shown.friendDeck.Characters();
    auto supporters = List<int64_t>::Empty();
    for (const auto& each : shown.mainDeck.Characters()) {
        if (each) supporters.Add(each->CharacterMId());
    }
    co_await Open<UserPlainCharacterDetailModal>(
        {.pages = {character, others},
         .hasLibraryButton = isEditable,
         .hasGrowthButton = isEditable,
         .growthCandidateMIds = supporters,
         .friendCharacter = friends.IsEmpty() ? Ref<UserPlainCharacterData>() : friends.First()},
        token);
}

Task<> TrainingSupportDeckUI::ShowSceneCard(Ref<UserSceneCardData> card, CancellationToken token) {
    if (!card) co_return;
    co_await Open<UserSceneCardDetailModal>(
        {.pages = {card, shown.mainDeck.SceneCards()}, .hasGrowthButton = isEditable}, token);
}

Task<> TrainingSupportDeckUI::ShowEquipment(Ref<UserAssistEquipmentData> piece, CancellationToken token) {
    if (!piece) co_return;
    co_await Open<UserAssistEquipmentDetailModal>(
        {.pages = {piece, shown.boosterDeck.Equipment()}, .canLock = isEditable, .canRelottery = isEditable}, token);
}

}  // namespace engine_core::common_ui
