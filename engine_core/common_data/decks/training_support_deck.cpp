#include "engine_core/common_data/decks/training_support_deck.h"

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/equipment/user_assist_equipment_data.h"
#include "engine_core/common_data/scene_cards/user_scene_card_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/master_data/decks/deck_formats.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/records/characters/training_supports.h"
#include "engine_core/networking/records/decks.h"

namespace engine_core::common_data {

using networking::DeckBase;
using networking::TrainingSupport;
using networking::WrapperIntList;
using Entry = DeckBase::MemberIdListDataType;

namespace {

int64_t IdOf(const UserCardData& card) {
    return card.CharacterUId();
}
int64_t IdOf(const UserAssistEquipmentData& piece) {
    return piece.AssistEquipmentUId();
}

template <class T>
void PlaceIn(List<Ref<T>>& places, int32_t index, const Ref<T>& thing) {
    // New equipment has no id yet, so it can't be found by it.
    int32_t from = places.FindIndex(
        [&](const Ref<T>& other) { return other && thing && IdOf(*thing) != 0 && IdOf(*other) == IdOf(*thing); });
    if (from >= 0) places[from] = places[index];
    places[index] = thing;
}

template <class T>
void AddTo(List<Ref<T>>& places, const TrainingSupport& support) {
    int32_t free = places.IndexOf({});
    // The server may send cards that this game's tables don't have.
    if (free >= 0 && T::CanWrap(support.mCharaId)) places[free] = New<T>(support);
}

auto PlacesOf(DeckType type, ConditionCardType cardType) {
    return Tables().DeckFormatSlotMaster().FindSlots(type, cardType);
}

}  // namespace

TrainingSupportDeck::TrainingSupportDeck(DeckType type)
    : type(type),
      characters(PlacesOf(type, ConditionCardType::PlainCharacter).size()),
      sceneCards(PlacesOf(type, ConditionCardType::SceneCard).size()),
      equipment(PlacesOf(type, ConditionCardType::AssistEquipment).size()) {}

TrainingSupportDeck::TrainingSupportDeck(DeckType type, const List<WrapperIntList>& members)
    : TrainingSupportDeck(type) {
    auto fill = [&]<class T>(List<Ref<T>>& places, ConditionCardType cardType, const auto& own) {
        auto slots = PlacesOf(type, cardType);
        for (int32_t i = 0; i < slots.Count(); ++i) {
            if (slots[i]->index >= members.Count()) continue;
            const List<int64_t>& entry = members[slots[i]->index].l;
            // Each entry holds a kind and the id of the card or character.
            if (entry.size() >= 2 && entry[0] != 0) places[i] = own.GetValueOrDefault(entry[1]);
        }
    };
    fill(characters, ConditionCardType::PlainCharacter, User().PlainCharacterDataTable());
    fill(sceneCards, ConditionCardType::SceneCard, User().SceneCardDataTable());
    fill(equipment, ConditionCardType::AssistEquipment, User().AssistEquipmentDataTable());
}

TrainingSupportDeck::TrainingSupportDeck(DeckType type, const List<TrainingSupport>& supports)
    : TrainingSupportDeck(type) {
    bool isFriends = type == DeckType::TrainingSupportFriend;
    for (const TrainingSupport& support : supports) {
        if (isFriends ? support.IsSupportFriendCharacter() : support.IsSupportCharacter()) AddTo(characters, support);
        if (support.IsSupportSceneCard()) AddTo(sceneCards, support);
        if (support.IsSupportAssistEquipment()) AddTo(equipment, support);
    }
}

void TrainingSupportDeck::Place(int32_t index, const Ref<UserPlainCharacterData>& character) {
    for (auto& other : characters) {
        bool isOther = other && character && IdOf(*other) != IdOf(*character);
        if (isOther && other->IsSameParent(*character)) other = {};
    }
    PlaceIn(characters, index, character);
}

void TrainingSupportDeck::Place(int32_t index, const Ref<UserSceneCardData>& sceneCard) {
    PlaceIn(sceneCards, index, sceneCard);
}

void TrainingSupportDeck::Place(int32_t index, const Ref<UserAssistEquipmentData>& piece) {
    PlaceIn(equipment, index, piece);
}

bool TrainingSupportDeck::Has(const UserPlainCharacterData& character) const {
    return characters.Any([&](const auto& other) { return other && other->IsSameParent(character); });
}

bool TrainingSupportDeck::Has(const UserAssistEquipmentData& piece) const {
    return equipment.Any([&](const auto& other) { return other && IdOf(*other) == IdOf(piece); });
}

List<WrapperIntList> TrainingSupportDeck::MemberList() const {
    auto slots = Tables().DeckFormatSlotMaster().FindSlots(type);
    // Places without a thing, and those that no kind of card fills, are empty entries.
    List<WrapperIntList> members(slots.empty() ? 0 : slots.Last()->index + 1,
                                 {{static_cast<int64_t>(Entry::Empty), -1}});
    auto write = [&](const auto& places, ConditionCardType cardType, Entry kind) {
        auto own = PlacesOf(type, cardType);
        for (int32_t i = 0; i < std::min(own.Count(), places.Count()); ++i) {
            if (places[i]) members[own[i]->index] = {{static_cast<int64_t>(kind), IdOf(*places[i])}};
        }
    };
    write(characters, ConditionCardType::PlainCharacter, Entry::TrainingDeckSupportMember);
    write(sceneCards, ConditionCardType::SceneCard, Entry::TrainingDeckSupportMember);
    write(equipment, ConditionCardType::AssistEquipment, Entry::TrainingDeckSupportAssistEquipment);
    return members;
}

List<Ref<UserPlainCharacterData>> TrainingDeckData::AllCharacters() const {
    List<Ref<UserPlainCharacterData>> characters = {trainee};
    characters.AddRange(mainDeck.Characters());
    characters.AddRange(friendDeck.Characters());
    characters.RemoveAll([](const auto& character) { return !character; });
    return characters;
}

bool TrainingDeckData::IsComplete() const {
    return trainee && mainDeck.CanHelp(*trainee) && friendDeck.CanHelp(*trainee) &&
           !mainDeck.Has(*friendDeck.Characters().First());
}

List<int64_t> TrainingDeckData::HandCharacterMIds() const {
    auto ids = List<int64_t>::Empty();
    for (const auto& character : AllCharacters()) ids.Add(character->CharacterMId());
    return ids;
}

TrainingDeckData TrainingDeckOf(const List<TrainingSupport>& supports) {
    const auto* trainee = supports.Find([](const TrainingSupport& support) {
        return support.IsTrainingCharacter() && UserPlainCharacterData::CanWrap(support.mCharaId);
    });
    return {.trainee = trainee ? New<UserPlainCharacterData>(*trainee) : Ref<UserPlainCharacterData>(),
            .mainDeck = TrainingSupportDeck(DeckType::TrainingSupportMain, supports),
            .friendDeck = TrainingSupportDeck(DeckType::TrainingSupportFriend, supports),
            .boosterDeck = TrainingSupportDeck(DeckType::TrainingSupportBooster, supports)};
}

}  // namespace engine_core::common_data
