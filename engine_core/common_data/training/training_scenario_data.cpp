#include "engine_core/common_data/training/training_scenario_data.h"

#include "engine_core/common_data/training/training_festival_data.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_tutorial_status_data.h"
#include "engine_core/extensions/string_extensions.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/characters/enhancements.h"
#include "engine_core/master_data/characters/training_statuses.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/utilities/period.h"

namespace engine_core::common_data {

using master_data::CharaTrainingStatusMasterObject;

List<Ref<TrainingScenarioMasterWrapData>> TrainingScenarioMasterWrapData::OpenOnes() {
    const bool isInTutorial = common_data::IsInTutorial();
    auto open = List<Ref<TrainingScenarioMasterWrapData>>::Empty();
    for (const auto& row : Tables().TrainingScenarioMaster().Values()) {
        auto scenario = New<TrainingScenarioMasterWrapData>(Ref<const master_data::TrainingScenarioMasterObject>(&row));
        if (scenario->IsInPeriod() && scenario->IsTutorial() == isInTutorial) open.Add(std::move(scenario));
    }
    return open;
}

List<std::string> TrainingScenarioMasterWrapData::Descriptions() const {
    std::string text = ServerText(Row().description);
    return extensions::TryParseJson<List<std::string>>(text).ValueOr({text});
}

bool TrainingScenarioMasterWrapData::IsInPeriod() const {
    return Period{Row().startAt, Row().endAt}.WasOpenAtLastReply();
}

bool TrainingScenarioMasterWrapData::IsMaxExerciseLevel(int64_t level) const {
    return !Tables().EnhanceLevelMaster().FindData(Row().practiceMEnhanceId, level + 1);
}

LockTargetContentType TrainingScenarioMasterWrapData::LockType() const {
    int64_t number = Row().mSystemLockSystemNumber;
    return number == 0 ? LockTargetContentType::None : static_cast<LockTargetContentType>(number);
}

bool TrainingScenarioMasterWrapData::IsLocked() const {
    LockTargetContentType lock = LockType();
    return lock != LockTargetContentType::None && !User().ContentLockStatusData().IsUnlocked(lock);
}

const List<TrainingSkillData>& TrainingScenarioMasterWrapData::BoostSkills() const {
    if (boostSkills) return *boostSkills;
    // Only the highest row of each card counts.
    auto rows = List<Ref<const CharaTrainingStatusMasterObject>>::Empty();
    for (const auto& row : Tables().CharaTrainingStatusMaster().FindScenarioBoosts(MId())) {
        auto* known = rows.Find(&master_data::CharaTrainingStatusMasterObject::mCharaId, row->mCharaId);
        if (!known) {
            rows.Add(row);
        } else if (row->level > (*known)->level) {
            *known = row;
        }
    }
    boostSkills = List<TrainingSkillData>::Empty();
    for (const auto& row : rows) {
        if (Tables().CharaMaster().Contains(row->mCharaId))
            boostSkills->AddRange(ParseTrainingSkillDataList(*row, row->level));
    }
    return *boostSkills;
}

bool TrainingScenarioMasterWrapData::IsBoosted(int64_t cardMId) const {
    return BoostSkills().Any(&TrainingSkillData::ownerMId, cardMId);
}

std::unordered_set<int64_t> TrainingScenarioMasterWrapData::BoostedCards() const {
    std::unordered_set<int64_t> boosted = FindFestivalBoostedCards(MId());
    for (const TrainingSkillData& skill : BoostSkills()) boosted.insert(skill.ownerMId);
    return boosted;
}

}  // namespace engine_core::common_data
