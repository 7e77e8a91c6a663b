#pragma once

#include "engine_core/common_data/matches/versus_enemy_match_data.h"
#include "engine_core/common_ui/images/common_images.h"

namespace engine_core::common_ui {

// The poster of an event.
class VersusEnemyTopJacketUI : public CommonAddressableAssetImage {
public:
    Task<bool> SetDataAsync(int64_t id, CancellationToken token);
};

// The cover over a match that the player hasn't unlocked by a victory yet.
class VersusEnemyEventMatchLockUI : public Component {
public:
    Link<SceneObject> lockingRoot;

    void SetData(common_data::VersusEnemyMatchUserStatus status);
};

}  // namespace engine_core::common_ui
