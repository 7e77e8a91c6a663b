/*
 * Answers questions about a person by searching the tables for rows tied to his ids. A missing row
 * is an ordinary result, returned as an empty text, an empty Optional or null, so callers must
 * check.
 */
#include "engine_core/common_data/characters/character_parent_master_wrap_data.h"

#include "engine_core/master_data/characters/appearances.h"
#include "engine_core/master_data/characters/enhancements.h"
#include "engine_core/master_data/economy/missions_and_logins.h"
#include "engine_core/master_data/master_manager.h"

namespace engine_core::common_data {

std::string CharacterParentMasterWrapData::ProfileText(CharacterProfileType type) const {
    using Profile = master_data::CharaLibraryProfileMasterValueObject;
    for (const auto& row : Tables().CharaLibraryProfileMaster().RowsBy(&Profile::masterId, ParentMId())) {
        // The first row of the kind is used, even if its text is empty.
        if (row.useType == static_cast<int64_t>(type)) return ServerText(row.text);
    }
    return {};
}

Optional<int64_t> CharacterParentMasterWrapData::GetTotalTrustExp(int64_t trustLevel) const {
    // The row is found by two keys together, the person's own trust table and the level, so people
    // can need different amounts for the same level.
    auto level = Tables().EnhanceLevelMaster().FindData(Row().mEnhanceIdTrust, trustLevel);
    return level ? Optional<int64_t>(level->totalExp) : Optional<int64_t>();
}

Ref<const master_data::LevelRewardPrizeMasterObject> CharacterParentMasterWrapData::GetTrustLevelReward(
    int64_t trustLevel) const {
    for (const auto& reward : Tables().LevelRewardPrizeMaster().RowsBy(
             &master_data::LevelRewardPrizeMasterValueObject::mLevelRewardId, Row().mLevelRewardIdTrust)) {
        // The first reward row for the level is used.
        if (reward.level == trustLevel) return &reward;
    }
    return {};
}

}  // namespace engine_core::common_data
