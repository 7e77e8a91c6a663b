#pragma once

#include "engine_core/common_data/characters/character_parent_master_wrap_data.h"
#include "engine_core/networking/records/characters/characters.h"

namespace engine_core::master_data {
class CharaLibraryVoiceMasterObject;
class CharaMasterObject;
}  // namespace engine_core::master_data

namespace engine_core::common_data {

// A person in the library: the characters that show him, and how much he trusts the player.
class CharacterLibraryEntry : public Object {
public:
    // Null for a character who can't be played.
    static Ref<CharacterLibraryEntry> TryCreate(Ref<CharacterParentMasterWrapData> parent,
                                                const networking::CharaParentBase& trust);

    const CharacterParentMasterWrapData& Parent() const { return *parent; }
    // The ids in ascending order.
    const List<int64_t>& PlayableCharacterMIdList() const { return playableCharacterMIdList; }
    int32_t PossessionCount() const;

    int64_t TrustLevel() const { return trust.trustLevel; }
    // The progress to the next level of trust, from 0 to 1. It is 1 at the highest level.
    float TrustProgress() const;
    // The highest level whose reward the player has seen. The levels after it bring rewards when he looks.
    int64_t TrustLevelRead() const { return trust.trustLevelRead; }
    bool HasTrustPrize() const { return trust.trustLevelRead < trust.trustLevel; }
    void MarkTrustAsRead() { trust.trustLevelRead = trust.trustLevel; }

private:
    Ref<CharacterParentMasterWrapData> parent;
    networking::CharaParentBase trust;
    List<int64_t> playableCharacterMIdList = List<int64_t>::Empty();
};

// Loads the library from the server. People whose characters the player owns come first.
Task<List<Ref<CharacterLibraryEntry>>> LoadCharacterLibrary(CancellationToken token);

// The lines that a character speaks in the library, in the order in which they open.
List<Ref<const master_data::CharaLibraryVoiceMasterObject>> LibraryVoicesOf(
    const master_data::CharaMasterObject& character);

}  // namespace engine_core::common_data
