#pragma once

#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_data/characters/user_card_data.h"

namespace engine_core::networking {
struct AppAPIResponseBase;
struct TrainingSupport;
}  // namespace engine_core::networking

namespace engine_core::common_data {

// A character as a player has it.
class UserPlainCharacterData : public UserCardData {
public:
    // The server keeps scene cards and equipment among the characters.
    static bool CanWrap(int64_t characterMId) { return PlainCharacterMasterWrapData::CanWrap(characterMId); }

    explicit UserPlainCharacterData(const networking::CharaV2Base& record);
    explicit UserPlainCharacterData(const networking::CharaV2FriendLend& lent);
    // The character as somebody has taken him into a training.
    explicit UserPlainCharacterData(const networking::TrainingSupport& support);
    static Ref<UserPlainCharacterData> CreateUnobtainedData(int64_t characterMId);

    const Ref<PlainCharacterMasterWrapData>& CharacterData() const;
    std::string Name() const { return CharacterData()->Name(); }
    std::string ShortName() const { return CharacterData()->ShortName(); }

    bool IsSameParent(const UserPlainCharacterData& other) const {
        return CharacterData()->ParentMId() == other.CharacterData()->ParentMId();
    }
    // Whether the player has enough pieces to get a character whom he doesn't have yet.
    bool CanBeObtained() const;
    // What a training with him adds to each status, in percent.
    CharacterStatus GetGrowthRates() const;

    // A copy of the character at another level. It isn't below his present one, and not above the highest one that he
    // can reach now.
    Ref<UserPlainCharacterData> CreateChangeLevelData(int64_t level) const;
    Ref<UserPlainCharacterData> CreateLiberatedData(int64_t liberationLevel) const;

private:
    mutable Ref<PlainCharacterMasterWrapData> characterData;
};

class UserPlainCharacterDataTable : public UserCardDataTable<UserPlainCharacterData> {
public:
    void UpdateDataFromApiResponseBase(const networking::AppAPIResponseBase& response);

    // Characters that the player doesn't have but can get for pieces, as new ones.
    List<Ref<UserPlainCharacterData>> CreateUnobtainedDataList() const;
    // Whether the player can raise one of his characters now, or has enough pieces for a new one.
    bool CanAnyGrow() const;
    bool CanAnyBeObtained() const;
};

}  // namespace engine_core::common_data
