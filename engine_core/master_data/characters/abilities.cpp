/*
 * Defines the ability tables and the queries that need more than a field read. Conditions,
 * positions and rank caps are stored as JSON text and parsed again on each call, with unreadable
 * text treated as an empty list. FindByAbility joins abilities to effects through the combination
 * rows.
 */
#include "engine_core/master_data/characters/abilities.h"

#include "engine_core/extensions/string_extensions.h"
#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(Ability)
DEFINE_MASTER_TABLE(AbilityBattleTag)
DEFINE_MASTER_TABLE(AbilityCombination)
DEFINE_MASTER_TABLE(AbilityCutIn)
DEFINE_MASTER_TABLE(AbilityEffect)
DEFINE_MASTER_TABLE(AbilityPassive)
DEFINE_MASTER_TABLE(AbilityTrainingPointStatus)

namespace {

// Empty text and text that does not parse give the same empty list, so callers need no error path.
List<int64_t> ReadNumbers(const std::string& json) {
    if (json.empty()) return {};
    return extensions::TryParseJson<List<int64_t>>(json).ValueOr({});
}

struct AcquireCondition {
    static constexpr int64_t RoleType = 1;

    int64_t type = 0;
    int64_t value = 0;
    List<int64_t> valueList;
};
RECORD(AcquireCondition, type, value, valueList)

}  // namespace

// Collects the player types named by the role conditions and looks for the given one. For
// {"type":1,"value":2} the list becomes {2}, so 2 is accepted and 1 is not.
bool AbilityMasterValueObject::IsFor(int64_t playerType) const {
    auto conditions = extensions::TryParseJson<List<AcquireCondition>>(acquireConditionJson);
    if (!conditions) {
        // The text may hold one bare object instead of an array. If that fails too, an empty list
        // is stored, so the dereference below has a value.
        auto only = extensions::TryParseJson<AcquireCondition>(acquireConditionJson);
        conditions = only ? List<AcquireCondition>{*only} : List<AcquireCondition>();
    }
    List<int64_t> types;
    for (const AcquireCondition& condition : *conditions) {
        if (condition.type != AcquireCondition::RoleType) continue;
        types.AddRange(condition.valueList);
        // The single value is a fallback for a condition without a list; 0 counts as not set.
        if (condition.valueList.IsAbsent() && condition.value != 0) types.Add(condition.value);
    }
    // No role condition means no restriction, so the empty list has to pass.
    return types.IsEmpty() || types.Contains(playerType);
}

List<int64_t> AbilityEffectMasterValueObject::PositionMIds() const {
    List<int64_t> ids;
    for (int64_t id : ReadNumbers(subEffectTypeList)) {
        // Keeps the first occurrence and the stored order: [7,3,7] gives 7, 3.
        if (!ids.Contains(id)) ids.Add(id);
    }
    return ids;
}

List<int64_t> AbilityEffectMasterValueObject::RankCaps() const {
    List<int64_t> caps = ReadNumbers(powerValueLimitList);
    // The stored order is not relied on, and repeats stay: [5,3,5] gives 3, 5, 5.
    std::ranges::sort(caps);
    return caps;
}

List<Ref<const AbilityEffectMasterObject>> AbilityEffectMasterContainer::FindByAbility(
    int64_t abilityMId, const AbilityCombinationMasterContainer& combinations) const {
    auto effects = List<Ref<const AbilityEffectMasterObject>>::Empty();
    for (const auto& link : combinations.RowsBy(&AbilityCombinationMasterValueObject::mAbilityId, abilityMId)) {
        // A link whose effect is not found is skipped, so the result can be shorter than the
        // number of links. Two links to one effect add it twice.
        if (auto effect = FindData(link.mAbilityEffectId)) effects.Add(effect);
    }
    return effects;
}

}  // namespace engine_core::master_data
