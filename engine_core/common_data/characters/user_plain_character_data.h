#pragma once

#include "engine_core/networking/records/characters/characters.h"
#include "engine_core/utilities/data_table_base.h"
#include "platform/streams/stream.h"

namespace engine_core::master_data {
class CharaMasterObject;
}
namespace engine_core::networking {
struct AppAPIResponseBase;
}

namespace engine_core::common_data {

// A character as a player has it. Screens that show it follow its levels.
class UserPlainCharacterData : public Object {
public:
    // The server keeps cards of scenes and equipment among the characters.
    static bool CanWrap(int64_t characterMId);

    explicit UserPlainCharacterData(const networking::CharaV2Base& apiObject);

    int64_t OwnerUserId() const { return ownerUserId; }
    // The server's id of this very one.
    int64_t CharacterUId() const { return characterUId; }
    int64_t CharacterMId() const { return characterMId; }
    // What the game's tables say about it.
    const master_data::CharaMasterObject& CharacterData() const { return *characterData; }
    std::string Name() const;
    std::string ShortName() const;
    const Property<int64_t>& CurrentLevel() const { return currentLevel; }
    const Property<int64_t>& CurrentLiberationLevel() const { return currentLiberationLevel; }

    void UpdateDataFromApiResponse(const networking::CharaV2Base& apiObject);

private:
    int64_t ownerUserId;
    int64_t characterUId;
    int64_t characterMId;
    Ref<const master_data::CharaMasterObject> characterData;
    Property<int64_t> currentLevel;
    Property<int64_t> currentLiberationLevel;
};

// The player's own, by their `CharacterUId`.
class UserPlainCharacterDataTable : public utilities::DataTableBase<int64_t, UserPlainCharacterData> {
public:
    void UpdateDataFromApiResponseBase(const networking::AppAPIResponseBase& response);
};

}  // namespace engine_core::common_data
