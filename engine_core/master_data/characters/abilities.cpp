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

List<int64_t> ReadNumbers(const std::string& json) {
    if (json.empty()) return {};
    return extensions::TryParseJson<List<int64_t>>(json).ValueOr({});
}

}  // namespace

List<int64_t> AbilityEffectMasterValueObject::PositionMIds() const {
    List<int64_t> ids;
    for (int64_t id : ReadNumbers(subEffectTypeList)) {
        if (!ids.Contains(id)) ids.Add(id);
    }
    return ids;
}

List<int64_t> AbilityEffectMasterValueObject::RankCaps() const {
    List<int64_t> caps = ReadNumbers(powerValueLimitList);
    std::ranges::sort(caps);
    return caps;
}

List<Ref<const AbilityEffectMasterObject>> AbilityEffectMasterContainer::FindByAbility(
    int64_t abilityMId, const AbilityCombinationMasterContainer& combinations) const {
    auto effects = List<Ref<const AbilityEffectMasterObject>>::Empty();
    for (const auto& link : combinations.RowsBy(&AbilityCombinationMasterValueObject::mAbilityId, abilityMId)) {
        if (auto effect = FindData(link.mAbilityEffectId)) effects.Add(effect);
    }
    return effects;
}

}  // namespace engine_core::master_data
