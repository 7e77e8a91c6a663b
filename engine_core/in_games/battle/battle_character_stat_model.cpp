/*
 * Books each action of a character as activity points plus counters, driven by a table instead of
 * a branch per action. AddActivityStat picks a row by StatType and one half of it by success, then
 * hands a used ability on to AddSkillActivatedCount. MergeFrom sums two records and joins their
 * ability lists through the same method. Those lists are parallel: entry i of the counts belongs
 * to entry i of the ids.
 */
#include "engine_core/in_games/battle/battle_character_stat_model.h"

namespace engine_core::in_games {

namespace {

using Stat = BattleCharacterStatModel;
using Counter = int32_t Stat::*;

struct Outcome {
    int32_t activityPoint = 0;
    // A null entry means no counter, so a row can also give points alone.
    Counter counters[2] = {};
};

// A row is found by the numeric value of its StatType, so the table and the enum must keep the
// same order.
struct StatRule {
    Outcome success;
    Outcome failure;
};

// For actions that score the same whatever isSuccess says.
constexpr StatRule Always(Outcome outcome) {
    return {outcome, outcome};
}

// The scores for each StatType.
constexpr StatRule StatRules[] = {
    {{100, {&Stat::ThroughSucceedCount}}, {50, {&Stat::ThroughFailedCount}}},
    {{100, {&Stat::PassSucceedCount}}, {50, {&Stat::PassFailedCount}}},
    {{1000, {&Stat::GoalCount, &Stat::ShootSucceedCount}}, {50, {&Stat::ShootFailedCount}}},
    {{500, {&Stat::GoalAssistCount, &Stat::CrossSucceedCount}}, {50, {&Stat::CrossFailedCount}}},
    {{100, {&Stat::ThroughBlockSucceedCount}}, {50, {&Stat::ThroughBlockFailedCount}}},
    {{100, {&Stat::PassCutSucceedCount}}, {}},
    {{100, {&Stat::ShootBlockSucceedCount}}, {}},
    {{100, {&Stat::SecondBallSucceedCount}}, {50, {&Stat::SecondBallFailedCount}}},
    Always({1000, {&Stat::BallCatchCount, &Stat::GoalSaveSuccessCount}}),
    Always({800, {&Stat::PunchingCount, &Stat::GoalSaveSuccessCount}}),
    {{100, {&Stat::GoalKickCount}}, {50, {&Stat::GoalKickCount}}},
    Always({100, {&Stat::BallThrowCount}}),
    Always({0, {&Stat::GoalSaveFailedCount}}),
    Always({250}),
    Always({100}),
    Always({50}),
};

// MergeFrom adds exactly these members. A counter left out here would still rise during a battle
// but be lost in merging.
constexpr Counter AllCounters[] = {
    &Stat::ActivityPoint,           &Stat::GoalCount,
    &Stat::GoalAssistCount,         &Stat::ThroughSucceedCount,
    &Stat::ThroughFailedCount,      &Stat::PassSucceedCount,
    &Stat::PassFailedCount,         &Stat::ShootSucceedCount,
    &Stat::ShootFailedCount,        &Stat::CrossSucceedCount,
    &Stat::CrossFailedCount,        &Stat::ThroughBlockSucceedCount,
    &Stat::ThroughBlockFailedCount, &Stat::PassCutSucceedCount,
    &Stat::ShootBlockSucceedCount,  &Stat::SecondBallSucceedCount,
    &Stat::SecondBallFailedCount,   &Stat::GoalKickCount,
    &Stat::GoalSaveSuccessCount,    &Stat::GoalSaveFailedCount,
    &Stat::BallThrowCount,          &Stat::BallCatchCount,
    &Stat::PunchingCount,
};

}  // namespace

// A successful Shoot adds 1000 points and raises GoalCount and ShootSucceedCount; a failed one
// adds 50 and raises ShootFailedCount. A failed PassCut changes neither points nor counters, but
// its ability is still counted.
void BattleCharacterStatModel::AddActivityStat(StatType statType, bool isSuccess, int64_t abilityId) {
    const StatRule& rule = StatRules[static_cast<size_t>(statType)];
    const Outcome& outcome = isSuccess ? rule.success : rule.failure;
    ActivityPoint += outcome.activityPoint;
    for (Counter counter : outcome.counters) {
        if (counter) ++(this->*counter);
    }
    if (abilityId > 0) AddSkillActivatedCount(abilityId);
}

void BattleCharacterStatModel::AddSkillActivatedCount(int64_t abilityId, int32_t count) {
    int32_t index = ActivatedSkillIds.IndexOf(abilityId);
    if (index >= 0) {
        SkillActivatedCounts[index] += count;
        return;
    }
    // Both lists must grow together, or later counts would land on the wrong ability.
    ActivatedSkillIds.Add(abilityId);
    SkillActivatedCounts.Add(count);
}

// Pads its own counts first, because AddSkillActivatedCount indexes them by the position of the
// id. The ids and the name of the character stay as they are.
void BattleCharacterStatModel::MergeFrom(const BattleCharacterStatModel& other) {
    // Some stored records have fewer counts than abilities.
    if (SkillActivatedCounts.size() < ActivatedSkillIds.size()) SkillActivatedCounts.resize(ActivatedSkillIds.size());
    for (Counter counter : AllCounters) this->*counter += other.*counter;
    for (size_t i = 0; i < other.ActivatedSkillIds.size(); ++i) {
        // The other record is const and cannot be padded, so a missing count is read as 0. Its
        // ability is still listed.
        int32_t count = i < other.SkillActivatedCounts.size() ? other.SkillActivatedCounts[i] : 0;
        AddSkillActivatedCount(other.ActivatedSkillIds[i], count);
    }
}

}  // namespace engine_core::in_games
