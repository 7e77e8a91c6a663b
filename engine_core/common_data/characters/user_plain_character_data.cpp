#include "engine_core/common_data/characters/user_plain_character_data.h"

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/master_data/characters/training_growth.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/app_api_records.h"

namespace engine_core::common_data {

using networking::CharaV2Base;

DEFINE_USER_DATA(PlainCharacterDataTable, UserPlainCharacterDataTable)

UserPlainCharacterData::UserPlainCharacterData(const CharaV2Base& record) : UserCardData(record) {
    if (!CanWrap(record.mCharaId)) {
        throw InvalidOperationError("Card " + std::to_string(record.mCharaId) + " is no character");
    }
}

UserPlainCharacterData::UserPlainCharacterData(const networking::CharaV2FriendLend& lent)
    : UserPlainCharacterData(CharaV2Base{.id = lent.id,
                                         .uMasterId = lent.uMasterId,
                                         .mCharaSkinId = lent.mCharaSkinId,
                                         .combatPower = lent.combatPower,
                                         .mCharaId = lent.mCharaId,
                                         .level = lent.level,
                                         .newLiberationLevel = lent.newLiberationLevel}) {}

Ref<UserPlainCharacterData> UserPlainCharacterData::CreateUnobtainedData(int64_t characterMId) {
    return New<UserPlainCharacterData>(CharaV2Base{.mCharaId = characterMId, .level = 1});
}

const Ref<PlainCharacterMasterWrapData>& UserPlainCharacterData::CharacterData() const {
    if (!characterData) characterData = New<PlainCharacterMasterWrapData>(CharacterMId());
    return characterData;
}

CharacterStatus UserPlainCharacterData::GetGrowthRates() const {
    auto rates = master_data::MasterManager::Instance().CharaTrainingCorrectionMaster().FindData(
        CharacterMId(), CurrentLevel().Value());
    return rates ? CharacterStatus::Of(*rates) : CharacterStatus();
}

Ref<UserPlainCharacterData> UserPlainCharacterData::CreateChangeLevelData(int64_t level) const {
    return New<UserPlainCharacterData>(RecordAtLevel(level));
}

void UserPlainCharacterDataTable::UpdateDataFromApiResponseBase(const networking::AppAPIResponseBase& response) {
    if (response.itemContainer) Apply(response.itemContainer->chara);
}

}  // namespace engine_core::common_data
