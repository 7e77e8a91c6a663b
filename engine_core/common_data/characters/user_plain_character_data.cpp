#include "engine_core/common_data/characters/user_plain_character_data.h"

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/localizations/language_dictionary_master_manager.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/app_api_records.h"

namespace engine_core::common_data {

using namespace networking;
using master_data::MasterManager;

DEFINE_USER_DATA(PlainCharacterDataTable, UserPlainCharacterDataTable)

bool UserPlainCharacterData::CanWrap(int64_t characterMId) {
    auto character = MasterManager::Instance().CharaMaster().FindData(characterMId);
    return character && character->IsPlainCharacter();
}

UserPlainCharacterData::UserPlainCharacterData(const CharaV2Base& apiObject)
    : ownerUserId(apiObject.uMasterId),
      characterUId(apiObject.id),
      characterMId(apiObject.mCharaId),
      characterData(MasterManager::Instance().CharaMaster().FindData(characterMId)),
      currentLevel(apiObject.level),
      currentLiberationLevel(apiObject.newLiberationLevel) {
    if (!CanWrap(characterMId)) throw InvalidOperationError("apiObject can not wrap in UserPlainCharacterData");
}

std::string UserPlainCharacterData::Name() const {
    return localizations::LanguageDictionaryMasterManager::Instance().GetValueOrDefault(characterData->name);
}

std::string UserPlainCharacterData::ShortName() const {
    return localizations::LanguageDictionaryMasterManager::Instance().GetValueOrDefault(characterData->shortName);
}

void UserPlainCharacterData::UpdateDataFromApiResponse(const CharaV2Base& apiObject) {
    currentLevel.Set(apiObject.level);
    currentLiberationLevel.Set(apiObject.newLiberationLevel);
}

void UserPlainCharacterDataTable::UpdateDataFromApiResponseBase(const AppAPIResponseBase& response) {
    if (!response.itemContainer) return;
    for (const CharaV2Base& character : response.itemContainer->chara) {
        if (Ref<UserPlainCharacterData> held = GetValueOrDefault(character.id)) {
            held->UpdateDataFromApiResponse(character);
        } else if (UserPlainCharacterData::CanWrap(character.mCharaId)) {
            SetData(character.id, New<UserPlainCharacterData>(character));
        }
    }
}

}  // namespace engine_core::common_data
