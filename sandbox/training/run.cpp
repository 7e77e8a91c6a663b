#include "sandbox/training/run.h"

#include "engine_core/common_data/characters/character_rank_status_type.h"
#include "engine_core/master_data/characters/ranks.h"
#include "sandbox/decks.h"
#include "sandbox/master_data.h"

namespace sandbox {

void Rate(networking::TrainingCharaVariable& character) {
    List<networking::WrapperIntList> skills;
    for (const auto& skill : character.abilityList) skills.Add({{skill.id, skill.level}});
    character.combatPower = CombatPowerOf(CharacterStatus::Of(character), skills);
    using Type = engine_core::common_data::CharacterRankStatusType;
    auto rank = Table<engine_core::master_data::CharaRankMasterContainer>().FindCurrentRankData(
        Type::CharacterCombatPower, character.combatPower);
    character.rank = std::to_string(rank->rankNumber);
}

}  // namespace sandbox
