/*
 * Defines the tables for likeability rewards and character parents, with a lookup for each.
 */
#include "engine_core/master_data/characters/parents.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(CharaLikeabilityReward)
DEFINE_MASTER_TABLE(CharaParent)

bool CharaLikeabilityRewardMasterContainer::IsPresent(int64_t pointCategoryId) const {
    // Goes through the whole table until a reward lists the category, since the ids are inside
    // lists. An empty table gives false.
    return std::ranges::any_of(Values(),
                               [&](const auto& row) { return row.mPointCategoryIdList.Contains(pointCategoryId); });
}

Ref<const CharaParentMasterObject> CharaParentMasterContainer::FindByParentMId(int64_t parentMCharaId) const {
    // If several rows have the same parent, the first one counts.
    return RowsBy(&CharaParentMasterValueObject::parentMCharaId, parentMCharaId).First();
}

}  // namespace engine_core::master_data
