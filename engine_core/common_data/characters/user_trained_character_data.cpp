#include "engine_core/common_data/characters/user_trained_character_data.h"

#include "engine_core/common_data/characters/combat_power.h"
#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/master_data/characters/battle_traits.h"
#include "engine_core/master_data/characters/ranks.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/master_data/training/scenarios.h"
#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/records/battle/characters.h"
#include "engine_core/networking/records/training/progress.h"
#include "platform/log.h"

namespace engine_core::common_data {

using namespace networking;
using master_data::CharaRankPointMasterObject;

DEFINE_USER_DATA(TrainedCharacterDataTable, UserTrainedCharacterDataTable)

bool UserTrainedCharacterData::CanWrap(int64_t characterMId) {
    return PlainCharacterMasterWrapData::CanWrap(characterMId);
}

UserTrainedCharacterData::UserTrainedCharacterData(const CharaVariableBase& record)
    : ownerUserId(record.uMasterId), visualKey(record.visualKey) {
    Take(record);
}

UserTrainedCharacterData::UserTrainedCharacterData(const CharaVariableMinimum& record)
    : ownerUserId(record.uMasterId), visualKey(record.visualKey) {
    Take(record);
}

UserTrainedCharacterData::UserTrainedCharacterData(const CharaVariableRecommendStatus& record)
    : ownerUserId(record.uMasterId), visualKey(record.visualKey), trainedCharacterLevel(record.level) {
    Take(record);
}

UserTrainedCharacterData::UserTrainedCharacterData(const TrainingCharaVariable& record, List<TrainingSupport> supports)
    : supports(std::move(supports)) {
    Take(record);
    made.combatPower = record.combatPower;
}

UserTrainedCharacterData::UserTrainedCharacterData(const BattleV2Chara& record, int64_t ownerUserId)
    : ownerUserId(ownerUserId),
      visualKey(record.visualKey),
      trainedCharacterLevel(record.level),
      fieldDetailPositionType(static_cast<in_games::PlayerDetailPosition>(record.fbPosition.mBattleFbPositionType)) {
    Take(record);
    made.combatPower = record.combatPower;
}

UserTrainedCharacterData::UserTrainedCharacterData(const master_data::CharaNpcMasterValueObject& npc)
    : visualKey(npc.visualKey) {
    Take(npc);
}

// Reads a record of the server. The kinds of records have different members, but equal ones have the same names.
template <class TRecord>
void UserTrainedCharacterData::Take(const TRecord& record) {
    if constexpr (requires { record.id; }) trainedCharacterUId = record.id;
    plainCharacterMId = record.mCharaId;
    if (!CanWrap(plainCharacterMId)) throw InvalidOperationError("apiObject can not wrap in UserTrainedCharacterData");
    status = CharacterStatus::Of(record);
    if constexpr (std::is_same_v<decltype(record.abilityList), List<WrapperIntList>>) {
        abilities = record.abilityList;
    } else {
        for (const auto& [id, level] : record.abilityList) abilities.Add({{id, level}});
    }
    if constexpr (requires { record.supportDetailJson; }) {
        supports = record.supportDetailJson;
        linkSkills = record.comboBuffList;
        scenarioMId = record.mTrainingScenarioId;
    }
    made = {};
    if constexpr (requires { record.isLocked; }) {
        featureLockTypeList = record.featureLockTypeList;
        isLocked.Set(record.isLocked);
    }
}

void UserTrainedCharacterData::UpdateDataFromApiResponse(const CharaVariableBase& record) {
    if (record.id != trainedCharacterUId || record.uMasterId != ownerUserId || record.mCharaId != plainCharacterMId) {
        throw InvalidOperationError("Trained character " + std::to_string(trainedCharacterUId) + " got the data of " +
                                    std::to_string(record.id));
    }
    Take(record);
}

Ref<PlainCharacterMasterWrapData> UserTrainedCharacterData::PlainCharacterData() const {
    if (!made.plainCharacter) made.plainCharacter = New<PlainCharacterMasterWrapData>(plainCharacterMId);
    return made.plainCharacter;
}

CharacterStatus UserTrainedCharacterData::FullStatus() const {
    return status[CharacterStatusType::Extra1] > 0 ? status : status + PlainCharacterData()->ShootingStatus();
}

const List<OwnedBattleSkillData>& UserTrainedCharacterData::BattleSkillDataList() const {
    if (!made.battleSkills) made.battleSkills = OwnedBattleSkillData::ListOf(abilities);
    return *made.battleSkills;
}

int64_t UserTrainedCharacterData::CombatPower() const {
    if (!made.combatPower) made.combatPower = CalcCombatPower(CharacterCombatPowerCalculator::FullCoefficientPermyriad);
    return *made.combatPower;
}

int64_t UserTrainedCharacterData::CalcCombatPower(int64_t coefficientPermyriad) const {
    return CharacterCombatPowerCalculator::CalcCombatPower(status, BattleSkillDataList(), coefficientPermyriad);
}

Ref<const master_data::BattleFbPositionRankMasterObject> UserTrainedCharacterData::FindPositionRank(
    int64_t positionMId) const {
    if (!made.positionRaises) made.positionRaises = PositionRaises(abilities);
    return made.positionRaises->FindRank(plainCharacterMId, positionMId);
}

Ref<const CharaRankPointMasterObject> UserTrainedCharacterData::TradePoint() const {
    auto& table = Tables().CharaRankPointMaster();
    return table.RowsBy(&master_data::CharaRankPointMasterValueObject::rankNumber, RankData()->RankNumber()).First();
}

std::string UserTrainedCharacterData::TrainedScenarioName() const {
    auto scenario = Tables().TrainingScenarioMaster().FindData(scenarioMId);
    return scenario ? ServerText(scenario->name) : "";
}

Ref<UserPlainCharacterData> UserTrainedCharacterData::TrainedPlainCharacterData() const {
    for (const TrainingSupport& support : supports) {
        if (!support.IsTrainingCharacter() || !UserPlainCharacterData::CanWrap(support.mCharaId)) continue;
        return New<UserPlainCharacterData>(support);
    }
    return {};
}

std::map<int64_t, int64_t> CalcSaleGains(const List<Ref<UserTrainedCharacterData>>& characters) {
    std::map<int64_t, int64_t> gains;
    for (const Ref<UserTrainedCharacterData>& character : characters) {
        if (auto price = character->TradePoint()) gains[price->mPointId] += price->value;
    }
    return gains;
}

void UserTrainedCharacterDataTable::UpdateDataFromApiResponseBase(const AppAPIResponseBase& response) {
    if (!response.itemContainer) return;
    for (const CharaVariableBase& record : response.itemContainer->charaVariable) {
        if (!UserTrainedCharacterData::CanWrap(record.mCharaId)) {
            Log::Warning("A trained character whom the tables lack is left out: " + std::to_string(record.mCharaId));
        } else if (Ref<UserTrainedCharacterData> held = GetValueOrDefault(record.id)) {
            held->UpdateDataFromApiResponse(record);
        } else {
            SetData(record.id, New<UserTrainedCharacterData>(record));
        }
    }
    for (int64_t lost : response.itemContainer->charaVariableLost) {
        if (ExistsData(lost)) Remove(lost);
    }
}

}  // namespace engine_core::common_data
