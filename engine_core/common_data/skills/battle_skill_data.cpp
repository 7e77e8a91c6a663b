#include "engine_core/common_data/skills/battle_skill_data.h"

#include "engine_core/localizations/character_status_table.h"
#include "engine_core/localizations/param_unit_and_format_table.h"
#include "engine_core/master_data/battles/formations.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/utilities/number_utility.h"
#include "platform/data/format.h"
#include "platform/log.h"

namespace engine_core::common_data {

using networking::WrapperIntList;
using utilities::NumberUtility;

namespace {

// Completes the texts of a skill that raises positions: with the number of steps, and with the positions.
void DisplayPosition(SkillData& data) {
    auto effects = Tables().AbilityEffectMaster().FindByAbility(data.iconId, Tables().AbilityCombinationMaster());
    if (effects.IsEmpty()) return;
    data.name = Format("{0} +{1}", data.name, effects[0]->powerValue);
    std::string positions;
    for (int64_t positionMId : effects[0]->PositionMIds()) {
        auto position = Tables().BattleFbPositionMaster().FindData(positionMId);
        if (position) positions += (positions.empty() ? "" : " / ") + position->name;
    }
    if (!positions.empty())
        data.description = Format(localizations::CharacterStatusTable().AbilityAdditionalPosition(), positions);
}

}  // namespace

// Unknown rarities look like the nearest known one.
SkillData::Frame BattleSkillMasterWrapData::Frame() const {
    if (SkillType() == BattleSkillType::SecondPassive) return SkillData::Frame::Second;
    if (SkillType() == BattleSkillType::Active) return SkillData::Frame::Unique;
    return static_cast<SkillData::Frame>(std::clamp<int64_t>(Rarity(), 1, 5));
}

int64_t BattleSkillMasterWrapData::CalcCombatPower(int64_t level, int64_t coefficientPermyriad) const {
    int64_t base = NumberUtility::MultiplyPermyriadAndRoundDown(Row().combatPower, coefficientPermyriad);
    int64_t step = NumberUtility::MultiplyPermyriadAndRoundDown(Row().combatPowerAddValue, coefficientPermyriad);
    return base + step * (level - 1);
}

OwnedBattleSkillData::OwnedBattleSkillData(int64_t skillMId, int64_t level)
    : skill(New<BattleSkillMasterWrapData>(skillMId)), level(level) {}

List<OwnedBattleSkillData> OwnedBattleSkillData::ListOf(const List<WrapperIntList>& skills) {
    auto owned = List<OwnedBattleSkillData>::Empty();
    for (const WrapperIntList& entry : skills) {
        if (entry.l.Count() >= 2 && BattleSkillMasterWrapData::CanWrap(entry.l[0])) {
            owned.Add({entry.l[0], entry.l[1]});
        } else {
            Log::Warning("A battle skill that the tables lack is left out: " +
                         (entry.l.IsEmpty() ? "without id" : std::to_string(entry.l[0])));
        }
    }
    return owned;
}

SkillData OwnedBattleSkillData::Display() const {
    SkillData data{.kind = SkillData::Kind::Battle,
                   .iconId = skill->MId(),
                   .name = skill->Name(),
                   .description = skill->Description(),
                   .value = localizations::ParamUnitAndFormatTable().FormatLevel(level),
                   .isMaxLevel = level == skill->MaxLevel(),
                   .frame = skill->Frame()};
    if (skill->Row().RaisesPositions()) DisplayPosition(data);
    return data;
}

}  // namespace engine_core::common_data
