#include "sandbox/training/run.h"

#include "engine_core/common_data/characters/character_rank_status_type.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/characters/ranks.h"
#include "platform/data/number.h"
#include "sandbox/decks.h"
#include "sandbox/master_data.h"

namespace sandbox {

int64_t ParentOf(int64_t mCharaId) {
    return Table<engine_core::master_data::CharaMasterContainer>().FindData(mCharaId)->parentMCharaId;
}

networking::CharaVariableBase AsTrained(const networking::TrainingCharaVariable& character) {
    networking::CharaVariableBase trained;
    trained.id = character.uCharaVariableId;
    trained.mCharaId = character.mCharaId;
    AddStatus(trained, CharacterStatus::Of(character));
    trained.combatPower = character.combatPower;
    trained.rank = platform::ParseInteger(character.rank).ValueOr(1);
    for (const auto& skill : character.abilityList) trained.abilityList.Add({{skill.id, skill.level}});
    return trained;
}

void Rate(networking::TrainingCharaVariable& character) {
    character.combatPower = CombatPowerOf(CharacterStatus::Of(character), AsTrained(character).abilityList);
    using Type = engine_core::common_data::CharacterRankStatusType;
    auto rank = Table<engine_core::master_data::CharaRankMasterContainer>().FindCurrentRankData(
        Type::CharacterCombatPower, character.combatPower);
    character.rank = std::to_string(rank->rankNumber);
}

}  // namespace sandbox
