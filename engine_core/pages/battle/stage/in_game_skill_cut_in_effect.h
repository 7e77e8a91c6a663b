#pragma once

#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/in_games/battle/log/battle_log.h"
#include "platform/animation/animator.h"

namespace engine_core::pages {

// The flash of faces that announces an ability.
class InGameSkillCutInEffect : public Component {
public:
    Link<SceneObject> background;
    List<Link<common_ui::CommonAddressableAssetImage>> pictures;

    // Those of the cut-in's row in random places, or the user alone if it names nobody. Without a row there is none.
    Task<> PlayAsync(int64_t cutInId, ImageId userImageId, float speed, CancellationToken token);
};

}  // namespace engine_core::pages
