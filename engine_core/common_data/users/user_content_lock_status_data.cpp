/*
 * Looks up in the master tables how a locked content opens, and records the contents that replies
 * report as open. The texts depend on the tables alone, not on whether the player already has the
 * content.
 */
#include "engine_core/common_data/users/user_content_lock_status_data.h"

#include "engine_core/common_data/characters/character_rank_status_type.h"
#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/account/system_locks.h"
#include "engine_core/master_data/characters/ranks.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/app_api_records.h"

namespace engine_core::common_data {

DEFINE_USER_DATA(ContentLockStatusData, UserContentLockStatusData)

namespace {

// The enum's values are the table's `systemNumber`, so they are compared directly. The result is
// null if no row matches.
auto LockOf(LockTargetContentType type) {
    return Tables().SystemLockMaster().FindFirst([&](const auto& row) { return row.systemNumber == int64_t(type); });
}

}  // namespace

std::string UnlockConditionOf(LockTargetContentType type) {
    auto lock = LockOf(type);
    return lock ? ServerText(lock->description) : std::string();
}

std::string UnlockConditionDetailOf(LockTargetContentType type) {
    std::string condition = UnlockConditionOf(type);
    auto lock = LockOf(type);
    // The test for an empty text has to come first: without a row the text is empty, and `lock` is
    // null.
    if (condition.empty() || lock->triggerType != master_data::SystemLockMasterObject::ByTeamRank) return condition;
    // For this trigger, `triggerValue` is a rank number, which is looked up among the ranks for
    // team power. If there is no such rank, the plain condition is returned.
    auto rank = Tables().CharaRankMaster().FindFirst([&](const auto& row) {
        return row.type == int64_t(CharacterRankStatusType::UserVersusEnemyDeckCombatPower) &&
               row.rankNumber == lock->triggerValue;
    });
    return rank ? Texts().CommonMessage().FormatUnlockConditionDetail(condition, rank->MinValue(), rank->name)
                : condition;
}

void UserContentLockStatusData::UpdateDataFromApiResponseBase(const networking::AppAPIResponseBase& response) {
    if (!response.itemContainer) return;
    for (int64_t number : response.itemContainer->unlockedSystemNumber) {
        // Contents are only added, so one that a reply leaves out stays open. The highlighted
        // content isn't changed here.
        AddUnlockedContentTypes(static_cast<LockTargetContentType>(number));
    }
}

}  // namespace engine_core::common_data
