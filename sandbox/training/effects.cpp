#include "sandbox/training/effects.h"

#include "engine_core/master_data/characters/training_statuses.h"
#include "sandbox/master_data.h"

namespace sandbox {

using namespace engine_core::master_data;
using networking::WrapperKeyValueIntInt;

namespace {

constexpr int64_t AllCards = -1, OwnedByEquipment = -4;

void Add(List<WrapperKeyValueIntInt>& sums, int64_t key, int64_t value) {
    if (WrapperKeyValueIntInt* sum = FindBy(sums, &WrapperKeyValueIntInt::k, key))
        sum->v += value;
    else
        sums.Add({.v = value, .k = key});
}

// What a card does at this level: the highest row of its usual skills, of its unique one, and what it does in this
// scenario alone.
List<const CharaTrainingStatusMasterObject*> ActiveRows(const networking::TrainingSupport& support, int64_t scenarioId,
                                                        platform::DateTime now) {
    const CharaTrainingStatusMasterObject* best[2]{};
    auto active = List<const CharaTrainingStatusMasterObject*>::Empty();
    for (const auto& row : Table<CharaTrainingStatusMasterContainer>().RowsBy(
             &CharaTrainingStatusMasterValueObject::mCharaId, support.mCharaId)) {
        bool isOpen = row.startAt.Or(now) <= now && now <= row.endAt.Or(now);
        if (!isOpen || row.level > support.level) continue;
        if (row.IsScenarioBoostTarget()) {
            if (row.mTrainingScenarioId == scenarioId) active.Add(&row);
        } else if (auto& highest = best[row.isUnique]; !highest || row.level > highest->level) {
            highest = &row;
        }
    }
    for (const auto* row : best) {
        if (row) active.Add(row);
    }
    return active;
}

}  // namespace

void CollectEffects(TrainingStep& step) {
    TrainingRun& run = step.run;
    run.effects.Clear();
    run.handBonuses.Clear();
    auto& active = run.pending.activeTrainingStatusTypeList =
        List<networking::TrainingActiveTrainingStatusType>::Empty();
    for (const auto& support : run.pending.supportDetailList) {
        const int64_t owner = support.IsSupportAssistEquipment() ? OwnedByEquipment : support.mCharaId;
        for (const auto* row : ActiveRows(support, run.pending.mTrainingScenarioId, step.call.now)) {
            for (int32_t i = 0; i < std::min(row->typeList.Count(), row->valueList.Count()); ++i) {
                Add(run.effects, row->typeList[i], row->valueList[i]);
                active.Add({.cardIndex = AllCards, .mCharaId = owner, .type = row->typeList[i]});
            }
            for (const auto& bonus : ParseCardRoleComboRates(row->additionCardRoleComboRateMap))
                Add(run.handBonuses, bonus.id, bonus.rate);
        }
    }
}

int64_t EffectOf(const TrainingRun& run, TrainingEffect effect) {
    const auto* sum = FindBy(run.effects, &WrapperKeyValueIntInt::k, static_cast<int64_t>(effect));
    return sum ? sum->v : 0;
}

int64_t Raised(int64_t value, const TrainingRun& run, TrainingEffect effect) {
    return value + value * EffectOf(run, effect) / 10000;
}

}  // namespace sandbox
