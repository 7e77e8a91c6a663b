#include "engine_core/common_data/characters/user_plain_character_data.h"

#include <unordered_set>

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/master_data/characters/training_growth.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/records/characters/training_supports.h"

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

UserPlainCharacterData::UserPlainCharacterData(const networking::TrainingSupport& support)
    : UserPlainCharacterData(CharaV2Base{.id = support.id,
                                         .mCharaId = support.mCharaId,
                                         .level = support.level,
                                         .newLiberationLevel = support.newLiberationLevel}) {}

Ref<UserPlainCharacterData> UserPlainCharacterData::CreateUnobtainedData(int64_t characterMId) {
    return New<UserPlainCharacterData>(CharaV2Base{.mCharaId = characterMId, .level = 1});
}

const Ref<PlainCharacterMasterWrapData>& UserPlainCharacterData::CharacterData() const {
    if (!characterData) characterData = New<PlainCharacterMasterWrapData>(CharacterMId());
    return characterData;
}

CharacterStatus UserPlainCharacterData::GetGrowthRates() const {
    auto rates = Tables().CharaTrainingCorrectionMaster().FindData(CharacterMId(), CurrentLevel().Value());
    return rates ? CharacterStatus::Of(*rates) : CharacterStatus();
}

Ref<UserPlainCharacterData> UserPlainCharacterData::CreateChangeLevelData(int64_t level) const {
    return New<UserPlainCharacterData>(RecordAtLevel(level));
}

Ref<UserPlainCharacterData> UserPlainCharacterData::CreateLiberatedData(int64_t liberationLevel) const {
    return New<UserPlainCharacterData>(RecordAtLiberationLevel(liberationLevel));
}

bool UserPlainCharacterData::CanBeObtained() const {
    return IsUnobtained() && GetPieceCount() >= CharacterData()->RequiredPieceValue();
}

List<Ref<UserPlainCharacterData>> UserPlainCharacterDataTable::CreateUnobtainedDataList() const {
    std::unordered_set<int64_t> owned;
    for (const Ref<UserPlainCharacterData>& character : DataList()) owned.insert(character->CharacterMId());
    auto unobtained = List<Ref<UserPlainCharacterData>>::Empty();
    for (const master_data::CharaMasterObject& row : Tables().CharaMaster().Values()) {
        // Two old characters are never offered, though the tables still have them.
        bool isOffered = row.priceFromPiece >= 0 && row.id != 56 && row.id != 57;
        if (row.IsPlainCharacter() && isOffered && !owned.contains(row.id))
            unobtained.Add(UserPlainCharacterData::CreateUnobtainedData(row.id));
    }
    return unobtained;
}

bool UserPlainCharacterDataTable::CanAnyGrow() const {
    return std::ranges::any_of(DataList(), [](const auto& character) { return character->CanGrow(); });
}

bool UserPlainCharacterDataTable::CanAnyBeObtained() const {
    return std::ranges::any_of(CreateUnobtainedDataList(),
                               [](const auto& character) { return character->CanBeObtained(); });
}

void UserPlainCharacterDataTable::UpdateDataFromApiResponseBase(const networking::AppAPIResponseBase& response) {
    if (response.itemContainer) Apply(response.itemContainer->chara);
}

}  // namespace engine_core::common_data
