/*
 * Wraps the rank row that the table finds for a value, with the kind of rank fixed by the template
 * argument.
 */
#include "engine_core/common_data/characters/character_rank_master_wrap_data.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::common_data {

template <CharacterRankStatusType type>
Ref<CharacterRankMasterWrapData<type>> CharacterRankMasterWrapData<type>::Of(int64_t value) {
    return New<CharacterRankMasterWrapData>(Tables().CharaRankMaster().FindCurrentRankData(type, value));
}

template <CharacterRankStatusType type>
Ref<CharacterRankMasterWrapData<type>> CharacterRankMasterWrapData<type>::NextOf(int64_t value) {
    return New<CharacterRankMasterWrapData>(Tables().CharaRankMaster().FindNextRankData(type, value));
}

// The member templates are defined in this source file, so other files can link only against the
// kinds instantiated here. A further kind needs its own line.
template class CharacterRankMasterWrapData<CharacterRankStatusType::CharacterStatus>;
template class CharacterRankMasterWrapData<CharacterRankStatusType::CharacterCombatPower>;

}  // namespace engine_core::common_data
