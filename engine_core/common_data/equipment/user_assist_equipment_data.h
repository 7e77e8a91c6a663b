#pragma once

#include "engine_core/common_data/equipment/assist_equipment_master_wrap_data.h"
#include "engine_core/common_data/training/exercise_card_data.h"
#include "engine_core/networking/records/characters/trainers.h"
#include "engine_core/utilities/data_table_base.h"
#include "platform/data/date_time.h"
#include "platform/streams/stream.h"

namespace engine_core::networking {
struct AppAPIResponseBase;
struct TrainingSupport;
}  // namespace engine_core::networking

namespace engine_core::common_data {

// A piece of equipment that belongs to somebody. Screens that show it watch its lock and its drawn skills.
class UserAssistEquipmentData : public Object {
public:
    static bool CanWrap(int64_t assistEquipmentMId) {
        return AssistEquipmentMasterWrapData::CanWrap(assistEquipmentMId);
    }

    explicit UserAssistEquipmentData(const networking::CharaVariableTrainerBase& apiObject);
    // The piece of equipment as somebody has taken it into a training.
    explicit UserAssistEquipmentData(const networking::TrainingSupport& apiObject);
    // A piece that nobody owns, for example a reward.
    explicit UserAssistEquipmentData(int64_t assistEquipmentMId,
                                     const List<int64_t>& subSkillMIds = List<int64_t>::Empty());

    int64_t OwnerUserId() const { return ownerUserId; }
    // The server's id of this single piece.
    int64_t AssistEquipmentUId() const { return assistEquipmentUId; }
    int64_t AssistEquipmentMId() const { return assistEquipmentMId; }
    bool IsUnknownOwner() const { return ownerUserId == 0 || assistEquipmentUId == 0; }
    const AssistEquipmentMasterWrapData& AssistEquipmentData() const;
    // When the player got the piece. For pieces of others it is the earliest possible date.
    DateTime AcquiredAt() const { return acquiredAt; }
    const Property<bool>& IsLocked() const { return isLocked; }

    // The drawn skills, as ids of the server. The skills that they stand for are below.
    const Property<List<int64_t>>& SubSkillMIds() const { return subSkillMIds; }
    List<TrainingSkillData> GetSubSkillDataList() const;
    List<TrainingSkillData> GetMainSkillDataList() const;
    List<TrainingSkillData> GetAllSkillDataList() const;
    bool CanRelottery() const;
    // Whether a new draw would replace at least one skill.
    bool HasReloadOverwriteSkill() const;

    List<Ref<ExerciseCardMasterWrapData>> GetMainTrainingCardDataList() const;
    // Exercise cards of the drawn skills, each with the place of its skill.
    struct SubTrainingCard {
        Ref<ExerciseCardMasterWrapData> card;
        int32_t subSkillIndex = 0;
    };
    List<SubTrainingCard> GetSubTrainingCardDataList() const;
    // The practice cards that it brings, in the order in which they come into the hand.
    List<Ref<OwnedExerciseCardData>> GetExerciseCardDataList() const;
    master_data::CardRoleComboRates GetAdditionCardRoleComboRateMapEntries() const;

    void UpdateDataFromApiResponse(const networking::CharaVariableTrainerBase& apiObject);

private:
    int64_t ownerUserId = 0;
    int64_t assistEquipmentUId = 0;
    int64_t assistEquipmentMId = 0;
    int64_t currentLevel = 1;
    bool isRelotteryLocked = true;
    DateTime acquiredAt;
    Property<bool> isLocked;
    Property<List<int64_t>> subSkillMIds;
    mutable Ref<AssistEquipmentMasterWrapData> assistEquipmentData;
};

// The player's equipment, by its `AssistEquipmentUId`.
class UserAssistEquipmentDataTable : public utilities::DataTableBase<int64_t, UserAssistEquipmentData> {
public:
    void UpdateDataFromApiResponseBase(const networking::AppAPIResponseBase& response);
};

}  // namespace engine_core::common_data
