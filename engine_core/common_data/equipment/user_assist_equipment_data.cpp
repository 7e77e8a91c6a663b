#include "engine_core/common_data/equipment/user_assist_equipment_data.h"

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/master_data/characters/training_statuses.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/records/characters/training_supports.h"
#include "platform/data/format.h"
#include "platform/log.h"

namespace engine_core::common_data {

using namespace networking;
using master_data::MasterManager;

DEFINE_USER_DATA(AssistEquipmentDataTable, UserAssistEquipmentDataTable)

UserAssistEquipmentData::UserAssistEquipmentData(const CharaVariableTrainerBase& apiObject)
    : ownerUserId(apiObject.uMasterId),
      assistEquipmentUId(apiObject.id),
      assistEquipmentMId(apiObject.mCharaId),
      acquiredAt(apiObject.createdAt.Or(DateTime::Min())) {
    UpdateDataFromApiResponse(apiObject);
}

UserAssistEquipmentData::UserAssistEquipmentData(const TrainingSupport& apiObject)
    : assistEquipmentUId(apiObject.trainerId),
      assistEquipmentMId(apiObject.mCharaId),
      currentLevel(apiObject.level),
      subSkillMIds(apiObject.statusIdList) {}

UserAssistEquipmentData::UserAssistEquipmentData(int64_t assistEquipmentMId, const List<int64_t>& subSkillMIds)
    : assistEquipmentMId(assistEquipmentMId), subSkillMIds(subSkillMIds) {}

// Made only when somebody asks: a login brings thousands of pieces.
const AssistEquipmentMasterWrapData& UserAssistEquipmentData::AssistEquipmentData() const {
    if (!assistEquipmentData) assistEquipmentData = New<AssistEquipmentMasterWrapData>(assistEquipmentMId);
    return *assistEquipmentData;
}

List<TrainingSkillData> UserAssistEquipmentData::GetSubSkillDataList() const {
    return AssistEquipmentData().GetSubSkillDataList(subSkillMIds.Value());
}

List<TrainingSkillData> UserAssistEquipmentData::GetMainSkillDataList() const {
    return GetTrainingSkillDataList(assistEquipmentMId, currentLevel);
}

List<TrainingSkillData> UserAssistEquipmentData::GetAllSkillDataList() const {
    List<TrainingSkillData> skills = GetMainSkillDataList();
    skills.AddRange(GetSubSkillDataList());
    return skills;
}

bool UserAssistEquipmentData::CanRelottery() const {
    return !isRelotteryLocked && AssistEquipmentData().CanRelotterySubSkill();
}

bool UserAssistEquipmentData::HasReloadOverwriteSkill() const {
    return std::ranges::any_of(GetSubSkillDataList(), &TrainingSkillData::isReloadOverwrite);
}

List<Ref<ExerciseCardMasterWrapData>> UserAssistEquipmentData::GetMainTrainingCardDataList() const {
    auto cards = List<Ref<ExerciseCardMasterWrapData>>::Empty();
    auto row = Tables()
                   .CharaTrainingStatusMaster()
                   .RowsBy(&master_data::CharaTrainingStatusMasterValueObject::mCharaId, assistEquipmentMId)
                   .First();
    if (!row) return cards;
    for (int64_t cardMId : row->mTrainingCardIdList) {
        if (auto card = ExerciseCardMasterWrapData::TryCreate(cardMId)) cards.Add(card);
    }
    return cards;
}

List<UserAssistEquipmentData::SubTrainingCard> UserAssistEquipmentData::GetSubTrainingCardDataList() const {
    auto cards = List<SubTrainingCard>::Empty();
    const List<int64_t>& skills = subSkillMIds.Value();
    for (int32_t i = 0; i < skills.Count(); ++i) {
        auto row = Tables().CharaTrainerLotteryStatusMaster().FindData(skills[i]);
        if (!row) continue;
        for (int64_t cardMId : row->mTrainingCardIdList) {
            if (auto card = ExerciseCardMasterWrapData::TryCreate(cardMId)) cards.Add({card, i});
        }
    }
    return cards;
}

List<Ref<OwnedExerciseCardData>> UserAssistEquipmentData::GetExerciseCardDataList() const {
    auto cards = List<Ref<OwnedExerciseCardData>>::Empty();
    auto add = [&](const ExerciseCardMasterWrapData& card, int32_t subNumber) {
        cards.Add(New<OwnedExerciseCardData>(card.MId(), assistEquipmentMId))->subNumber = subNumber;
    };
    for (const auto& card : GetMainTrainingCardDataList()) add(*card, 0);
    int32_t subNumber = 0;
    for (const auto& drawn : GetSubTrainingCardDataList()) add(*drawn.card, ++subNumber);
    return cards;
}

master_data::CardRoleComboRates UserAssistEquipmentData::GetAdditionCardRoleComboRateMapEntries() const {
    auto rates =
        Tables().CharaTrainingStatusMaster().GetAdditionCardRoleComboRateMapEntries(assistEquipmentMId, currentLevel);
    for (int64_t skill : subSkillMIds.Value()) {
        auto row = Tables().CharaTrainerLotteryStatusMaster().FindData(skill);
        if (row) rates.AddRange(master_data::ParseCardRoleComboRates(row->additionCardRoleComboRateMap));
    }
    return rates;
}

void UserAssistEquipmentData::UpdateDataFromApiResponse(const CharaVariableTrainerBase& apiObject) {
    isLocked.Set(apiObject.isLocked);
    isRelotteryLocked = apiObject.isReLotteryLocked;
    currentLevel = apiObject.level;
    subSkillMIds.Set(apiObject.lotteryProcessJson.statusList);
}

void UserAssistEquipmentDataTable::UpdateDataFromApiResponseBase(const AppAPIResponseBase& response) {
    if (!response.itemContainer) return;
    for (const CharaVariableTrainerBase& equipment : response.itemContainer->charaVariableTrainer) {
        Ref<UserAssistEquipmentData> held = GetValueOrDefault(equipment.id);
        if (held && held->AssistEquipmentMId() == equipment.mCharaId) {
            held->UpdateDataFromApiResponse(equipment);
        } else if (UserAssistEquipmentData::CanWrap(equipment.mCharaId)) {
            SetData(equipment.id, New<UserAssistEquipmentData>(equipment));
        } else {
            Log::Warning(Format("Equipment {0} is of the unknown kind {1}", equipment.id, equipment.mCharaId));
        }
    }
    for (int64_t id : response.itemContainer->charaVariableTrainerLost) {
        // The piece may be unknown here: it was received and sold in the same call, or the tables don't have its kind.
        if (ExistsData(id)) Remove(id);
    }
}

}  // namespace engine_core::common_data
