#pragma once

#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_data/characters/user_card_data.h"

namespace engine_core::networking {
struct AppAPIResponseBase;
}

namespace engine_core::common_data {

// A character as a player has it.
class UserPlainCharacterData : public UserCardData {
public:
    // The server keeps scene cards and equipment among the characters.
    static bool CanWrap(int64_t characterMId) { return PlainCharacterMasterWrapData::CanWrap(characterMId); }

    explicit UserPlainCharacterData(const networking::CharaV2Base& record);
    explicit UserPlainCharacterData(const networking::CharaV2FriendLend& lent);
    static Ref<UserPlainCharacterData> CreateUnobtainedData(int64_t characterMId);

    const Ref<PlainCharacterMasterWrapData>& CharacterData() const;
    std::string Name() const { return CharacterData()->Name(); }
    std::string ShortName() const { return CharacterData()->ShortName(); }

    bool IsSameParent(const UserPlainCharacterData& other) const {
        return CharacterData()->ParentMId() == other.CharacterData()->ParentMId();
    }
    // What his training adds to each status, in percent.
    CharacterStatus GetGrowthRates() const;

    // How he would be at another level: not below his own, and as high as he may rise now.
    Ref<UserPlainCharacterData> CreateChangeLevelData(int64_t level) const;

private:
    mutable Ref<PlainCharacterMasterWrapData> characterData;
};

class UserPlainCharacterDataTable : public UserCardDataTable<UserPlainCharacterData> {
public:
    void UpdateDataFromApiResponseBase(const networking::AppAPIResponseBase& response);
};

}  // namespace engine_core::common_data
