#include "engine_core/common_data/characters/user_plain_character_data.h"

#include "engine_core/networking/app_api_records.h"

namespace engine_core::common_data {

using namespace networking;

UserPlainCharacterData::UserPlainCharacterData(const CharaV2Base& apiObject)
    : ownerUserId(apiObject.uMasterId),
      characterUId(apiObject.id),
      characterMId(apiObject.mCharaId),
      currentLevel(apiObject.level),
      currentLiberationLevel(apiObject.newLiberationLevel) {}

void UserPlainCharacterData::UpdateDataFromApiResponse(const CharaV2Base& apiObject) {
    currentLevel.Set(apiObject.level);
    currentLiberationLevel.Set(apiObject.newLiberationLevel);
}

void UserPlainCharacterDataTable::UpdateDataFromApiResponseBase(const AppAPIResponseBase& response) {
    if (!response.itemContainer) return;
    for (const CharaV2Base& character : response.itemContainer->chara) {
        if (Ref<UserPlainCharacterData> held = GetValueOrDefault(character.id)) {
            held->UpdateDataFromApiResponse(character);
        } else {
            SetData(character.id, New<UserPlainCharacterData>(character));
        }
    }
}

}  // namespace engine_core::common_data
