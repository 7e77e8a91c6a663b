#include "sandbox/training/effects.h"

#include "engine_core/common_data/decks/deck_types.h"
#include "engine_core/master_data/characters/combo_buffs.h"
#include "engine_core/master_data/characters/trainer_lotteries.h"
#include "engine_core/master_data/characters/training_statuses.h"
#include "engine_core/master_data/decks/deck_extras.h"
#include "sandbox/enhancements.h"
#include "sandbox/link_skills.h"
#include "sandbox/master_data.h"

namespace sandbox {

using namespace engine_core::master_data;
using engine_core::common_data::DeckType;
using networking::WrapperKeyValueIntInt;

namespace {

constexpr int64_t AllCards = -1, OwnedByEquipment = -4;

void Add(List<WrapperKeyValueIntInt>& sums, int64_t key, int64_t value) {
    if (WrapperKeyValueIntInt* sum = sums.Find(&WrapperKeyValueIntInt::k, key))
        sum->v += value;
    else
        sums.Add({.v = value, .k = key});
}

void AddAll(List<WrapperKeyValueIntInt>& sums, const auto& row) {
    for (int32_t i = 0; i < std::min(row.typeList.Count(), row.valueList.Count()); ++i)
        Add(sums, row.typeList[i], row.valueList[i]);
}

// Adds the effects of cards that belong together, by the lowest of their levels.
void AddLinks(TrainingRun& run, platform::DateTime now) {
    for (const auto& link : Table<CharaTrainingComboBuffMasterContainer>().Values()) {
        if (now < link.startAt.Or(now)) continue;
        int64_t lowest = std::numeric_limits<int64_t>::max();
        for (const auto& member : Table<CharaTrainingComboBuffElementMasterContainer>().RowsBy(
                 &CharaTrainingComboBuffElementMasterValueObject::mCharaTrainingComboBuffId, link.id)) {
            const auto* own =
                run.pending.supportDetailList.Find(&networking::TrainingSupport::mCharaId, member.mCharaId);
            lowest = std::min(lowest, own ? own->level : 0);
        }
        const CharaTrainingComboBuffStatusMasterObject* step = nullptr;
        for (const auto& row : Table<CharaTrainingComboBuffStatusMasterContainer>().RowsBy(
                 &CharaTrainingComboBuffStatusMasterValueObject::mCharaTrainingComboBuffId, link.id)) {
            if (row.requireLevel <= lowest && (!step || row.requireLevel > step->requireLevel)) step = &row;
        }
        if (step) AddAll(run.effects, *step);
    }
}

void AddEnhancedPlaces(TrainingRun& run, const Player& player, const networking::DeckBase& deck) {
    constexpr int64_t EveryPlace = -1;
    auto enhancement = Table<DeckEnhanceMasterContainer>().Values().begin();
    const auto* own = player.Get<Enhancements>().enhancements.Find(&networking::PlayerEnhanceData::mPlayerEnhanceId,
                                                                   enhancement->mPlayerEnhanceId);
    for (int32_t place = 0; place < deck.memberIdList.Count(); ++place) {
        if (networking::DeckBase::GetCharacterUId(deck.memberIdList[place]) <= 0) continue;
        for (const auto& row : Table<DeckEnhanceTrainingStatusMasterContainer>().Values()) {
            bool isMeant = row.deckUseType == static_cast<int64_t>(DeckType::TrainingSupportMain) &&
                           (row.deckSlotIndex == place || row.deckSlotIndex == EveryPlace);
            if (isMeant && row.level <= (own ? own->level : 1)) AddAll(run.effects, row);
        }
    }
}

// The skills that a card has at this level: the highest row of its usual skills, of its unique one, and those for this
// scenario alone.
List<const CharaTrainingStatusMasterObject*> ActiveRows(const networking::TrainingSupport& support, int64_t scenarioId,
                                                        platform::DateTime now) {
    const CharaTrainingStatusMasterObject* best[2]{};
    auto active = List<const CharaTrainingStatusMasterObject*>::Empty();
    for (const auto& row : Table<CharaTrainingStatusMasterContainer>().RowsBy(
             &CharaTrainingStatusMasterValueObject::mCharaId, support.mCharaId)) {
        if (!Period{row.startAt, row.endAt}.Contains(now) || row.level > support.level) continue;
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

void CollectEffects(TrainingStep& step, const networking::DeckBase& mainDeck) {
    TrainingRun& run = step.run;
    auto& active = run.pending.activeTrainingStatusTypeList =
        List<networking::TrainingActiveTrainingStatusType>::Empty();
    for (const auto& support : run.pending.supportDetailList) {
        const int64_t owner = support.IsSupportAssistEquipment() ? OwnedByEquipment : support.mCharaId;
        auto add = [&](const auto& row) {
            AddAll(run.effects, row);
            for (int64_t type : row.typeList) active.Add({.cardIndex = AllCards, .mCharaId = owner, .type = type});
            for (const auto& bonus : ParseCardRoleComboRates(row.additionCardRoleComboRateMap))
                Add(run.handBonuses, bonus.id, bonus.rate);
        };
        for (const auto* row : ActiveRows(support, run.pending.mTrainingScenarioId, step.call.now)) add(*row);
        for (int64_t drawn : support.statusIdList) {
            if (auto row = Table<CharaTrainerLotteryStatusMasterContainer>().FindData(drawn)) add(*row);
        }
    }
    AddLinks(run, step.call.now);
    AddAll(run.effects, EffectsOfCollections(*step.call.player));
    AddEnhancedPlaces(run, *step.call.player, mainDeck);
}

int64_t EffectOf(const TrainingRun& run, TrainingEffect effect) {
    const auto* sum = run.effects.Find(&WrapperKeyValueIntInt::k, static_cast<int64_t>(effect));
    return sum ? sum->v : 0;
}

int64_t Raised(int64_t value, const TrainingRun& run, TrainingEffect effect) {
    return value + value * EffectOf(run, effect) / 10000;
}

}  // namespace sandbox
