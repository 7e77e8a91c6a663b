#pragma once

#include "engine_core/common_data/characters/character_parent_master_wrap_data.h"
#include "engine_core/networking/records/characters/characters.h"

namespace engine_core::master_data {
class CharaLibraryVoiceMasterObject;
class CharaMasterObject;
}  // namespace engine_core::master_data

namespace engine_core::common_data {

// A person in the library: all that he can be, and how much he trusts the player.
class CharacterLibraryEntry : public Object {
public:
    // None for somebody who can't be played.
    static Ref<CharacterLibraryEntry> TryCreate(Ref<CharacterParentMasterWrapData> parent,
                                                const networking::CharaParentBase& trust);

    const CharacterParentMasterWrapData& Parent() const { return *parent; }
    // Ascending.
    const List<int64_t>& PlayableCharacterMIdList() const { return playableCharacterMIdList; }
    int32_t PossessionCount() const;

    int64_t TrustLevel() const { return trust.trustLevel; }
    // On the way to the next level; 1 at the highest.
    float TrustProgress() const;
    // Levels that he has reached since the player last looked bring rewards.
    int64_t TrustLevelRead() const { return trust.trustLevelRead; }
    bool HasTrustPrize() const { return trust.trustLevelRead < trust.trustLevel; }
    void MarkTrustAsRead() { trust.trustLevelRead = trust.trustLevel; }

private:
    Ref<CharacterParentMasterWrapData> parent;
    networking::CharaParentBase trust;
    List<int64_t> playableCharacterMIdList = List<int64_t>::Empty();
};

// Asks the server. Those whom the player has come first.
Task<List<Ref<CharacterLibraryEntry>>> LoadCharacterLibrary(CancellationToken token);

// What the library lets a character say, the first to be heard first.
List<Ref<const master_data::CharaLibraryVoiceMasterObject>> LibraryVoicesOf(
    const master_data::CharaMasterObject& character);

}  // namespace engine_core::common_data
