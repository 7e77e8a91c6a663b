/*
 * Describes the deck calls: editing, renaming, selecting and listing decks, plus reading capacity,
 * locks and training cards. A deck is addressed by partyNumber, and selection adds useType. Edit,
 * rename and list replies all return DeckBase lists, so one routine can refresh the cached decks.
 * The tutorial edit mirrors the normal edit as a separate type with its own path, and its static
 * From converts one into the other.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/decks.h"
#include "engine_core/networking/records/training/cards.h"
#include "engine_core/networking/records/wrappers.h"

namespace engine_core::networking {

struct DeckEditAPIPost : AppAPIPostBase {
    int64_t partyNumber = 0;
    // A list of WrapperIntList and not a flat id list like mDeckSkinIdList, so each entry has to
    // be wrapped.
    List<WrapperIntList> typeIdList;
    int64_t optionValue = 0;
    int64_t useType = 0;
    int64_t optionId = 0;
    List<int64_t> mDeckSkinIdList;
};
RECORD_DERIVED(DeckEditAPIPost, AppAPIPostBase, partyNumber, typeIdList, optionValue, useType, optionId,
               mDeckSkinIdList)
struct DeckEditAPIResponse : AppAPIResponseBase {
    List<DeckBase> deckList;
};
RECORD_DERIVED(DeckEditAPIResponse, AppAPIResponseBase, deckList)
ENDPOINT(DeckEdit, "deck/edit")

struct DeckEditArmamentBoardUseAPIPost : AppAPIPostBase {
    int64_t partyNumber = 0;
    // Nested in the same way as typeIdList, but sent by its own call; a normal deck edit does not
    // include it.
    List<WrapperIntList> armamentBoardUseList;
};
RECORD_DERIVED(DeckEditArmamentBoardUseAPIPost, AppAPIPostBase, partyNumber, armamentBoardUseList)
struct DeckEditArmamentBoardUseAPIResponse : AppAPIResponseBase {};
// No deck list comes back, so a client that shows the change must apply it locally or fetch again.
RECORD_DERIVED(DeckEditArmamentBoardUseAPIResponse, AppAPIResponseBase)
ENDPOINT(DeckEditArmamentBoardUse, "deck/editArmamentBoardUse")

struct DeckEditForTutorialAPIPost : AppAPIPostBase {
    // These six fields must keep the names, types and order of DeckEditAPIPost, because the
    // conversion below fills them by position.
    int64_t partyNumber = 0;
    List<WrapperIntList> typeIdList;
    int64_t optionValue = 0;
    int64_t useType = 0;
    int64_t optionId = 0;
    List<int64_t> mDeckSkinIdList;

    // Copies by position, leaving the base fields at their defaults. Moving useType ahead of
    // optionValue in this struct would still compile: a post with optionValue 5 and useType 2
    // would come out with useType 5 and optionValue 2. A field appended here but not in the
    // conversion would silently keep its default.
    static DeckEditForTutorialAPIPost From(const DeckEditAPIPost& post);
};
RECORD_DERIVED(DeckEditForTutorialAPIPost, AppAPIPostBase, partyNumber, typeIdList, optionValue, useType, optionId,
               mDeckSkinIdList)
struct DeckEditForTutorialAPIResponse : AppAPIResponseBase {
    List<DeckBase> deckList;
};
RECORD_DERIVED(DeckEditForTutorialAPIResponse, AppAPIResponseBase, deckList)
ENDPOINT(DeckEditForTutorial, "deck/editForTutorial")

struct DeckGetCapacityAPIPost : AppAPIPostBase {
    // Capacity is asked for per useType, not per party, and the default of 0 is sent if the caller
    // sets nothing.
    int64_t useType = 0;
};
RECORD_DERIVED(DeckGetCapacityAPIPost, AppAPIPostBase, useType)
struct DeckGetCapacityAPIResponse : AppAPIResponseBase {
    CapacityUserDeckCapacity deckCapacity;
};
RECORD_DERIVED(DeckGetCapacityAPIResponse, AppAPIResponseBase, deckCapacity)
ENDPOINT(DeckGetCapacity, "deck/getCapacity")

struct DeckGetListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(DeckGetListAPIPost, AppAPIPostBase)
struct DeckGetListAPIResponse : AppAPIResponseBase {
    List<DeckBase> deckList;
    // Travels beside the decks as nested integer lists, so the link between use types and party
    // numbers is read from here.
    List<WrapperIntList> useTypePartyNumberList;
};
RECORD_DERIVED(DeckGetListAPIResponse, AppAPIResponseBase, deckList, useTypePartyNumberList)
ENDPOINT(DeckGetList, "deck/getList")

struct DeckGetLockedListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(DeckGetLockedListAPIPost, AppAPIPostBase)
struct DeckGetLockedListAPIResponse : AppAPIResponseBase {
    List<DeckLocked> lockedList;
};
RECORD_DERIVED(DeckGetLockedListAPIResponse, AppAPIResponseBase, lockedList)
ENDPOINT(DeckGetLockedList, "deck/getLockedList")

struct DeckGetOwnedTrainingCardListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(DeckGetOwnedTrainingCardListAPIPost, AppAPIPostBase)
struct DeckGetOwnedTrainingCardListAPIResponse : AppAPIResponseBase {
    // Same element type as the usable list from DeckGetUsableTrainingCardList. Keep the two
    // results apart, since the type does not tell them apart.
    List<TrainingCardOwned> ownedTrainingCardList;
};
RECORD_DERIVED(DeckGetOwnedTrainingCardListAPIResponse, AppAPIResponseBase, ownedTrainingCardList)
ENDPOINT(DeckGetOwnedTrainingCardList, "deck/getOwnedTrainingCardList")

struct DeckGetUsableTrainingCardListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(DeckGetUsableTrainingCardListAPIPost, AppAPIPostBase)
struct DeckGetUsableTrainingCardListAPIResponse : AppAPIResponseBase {
    List<TrainingCardOwned> usableTrainingCardList;
};
RECORD_DERIVED(DeckGetUsableTrainingCardListAPIResponse, AppAPIResponseBase, usableTrainingCardList)
ENDPOINT(DeckGetUsableTrainingCardList, "deck/getUsableTrainingCardList")

struct DeckNameChangeAPIPost : AppAPIPostBase {
    int64_t partyNumber = 0;
    std::string name;
};
RECORD_DERIVED(DeckNameChangeAPIPost, AppAPIPostBase, partyNumber, name)
struct DeckNameChangeAPIResponse : AppAPIResponseBase {
    // Returns a list and not only the renamed deck, so find the changed one by its party number,
    // not by taking the first.
    List<DeckBase> deckList;
};
RECORD_DERIVED(DeckNameChangeAPIResponse, AppAPIResponseBase, deckList)
ENDPOINT(DeckNameChange, "deck/nameChange")

struct DeckSelectAPIPost : AppAPIPostBase {
    // useType comes first here, while in the edit request partyNumber comes first. Both are
    // int64_t, so fill them by name.
    int64_t useType = 0;
    int64_t partyNumber = 0;
};
RECORD_DERIVED(DeckSelectAPIPost, AppAPIPostBase, useType, partyNumber)
struct DeckSelectAPIResponse : AppAPIResponseBase {};
// The reply adds nothing to the base response, so the client has to record the new selection
// itself.
RECORD_DERIVED(DeckSelectAPIResponse, AppAPIResponseBase)
ENDPOINT(DeckSelect, "deck/select")

}  // namespace engine_core::networking
