#include "sandbox/enhancements.h"

#include "engine_core/common_data/characters/card_growth.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/master_data/characters/player_enhancements.h"
#include "engine_core/networking/endpoints/player.h"
#include "engine_core/networking/endpoints/user.h"
#include "sandbox/master_data.h"
#include "sandbox/possessions.h"
#include "sandbox/system_locks.h"

namespace sandbox {

using namespace engine_core::master_data;
using networking::PlayerEnhanceData;

ADD_TO_ANSWER(UserGetData) {
    reply.playerEnhanceList = call.player->Get<Enhancements>().enhancements;
}

// Raises an enhancement. A level that has been reached already costs nothing: replies get lost, and requests come
// again.
ANSWER(PlayerEnhance) {
    auto enhancement = Table<PlayerEnhanceMasterContainer>().FindData(post.mPlayerEnhanceId);
    auto prices = Table<EnhanceLevelPointMasterContainer>().RowsBy(&EnhanceLevelPointMasterValueObject::mEnhanceId,
                                                                   enhancement ? enhancement->mEnhanceId : 0);
    if (!IsUnlocked(*call.player, engine_core::common_data::LockTargetContentType::DeckEnhancement) ||
        std::ranges::none_of(prices, [&](const auto& price) { return price.level == post.level; }))
        throw Refusal{{"そこまで強化できません。", "It can't be enhanced that far."}};
    auto& all = call.player->Edit<Enhancements>().enhancements;
    PlayerEnhanceData* own = all.Find(&PlayerEnhanceData::mPlayerEnhanceId, post.mPlayerEnhanceId);
    if (!own) own = &all.Add({.mPlayerEnhanceId = post.mPlayerEnhanceId, .level = 1});
    for (const auto& [pointId, amount] :
         engine_core::common_data::LevelUpPrice(enhancement->mEnhanceId, prices, own->level, post.level))
        AddPoints(call, pointId, -amount);
    own->level = std::max(own->level, post.level);
    reply.playerEnhance = *own;
}

}  // namespace sandbox
