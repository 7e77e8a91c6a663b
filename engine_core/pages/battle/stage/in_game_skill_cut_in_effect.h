#pragma once

#include "engine_core/addressables/image_id.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/in_games/battle/log/battle_log.h"
#include "platform/objects/shown_while_held.h"

namespace engine_core::pages {

// The flash of faces that announces an ability, or a duel.
class InGameSkillCutInEffect : public Component {
public:
    Link<SceneObject> background;
    Link<common_ui::CommonAddressableAssetImage> picture;  // copied for each that the cut-in has

    // Ahead of time. Those of the cut-in's row come in random places, or whoever acts if it names nobody; without a row
    // there is none.
    void Prepare(int64_t cutInId, ImageId imageId, const CancellationToken& token);
    bool IsPrepared() const { return !loads.IsEmpty(); }
    Task<> PlayAsync(CancellationToken token);

private:
    ShownWhileHeld shown{*this};
    List<Task<bool>> loads;  // one for each picture that will rush in
    List<Link<common_ui::CommonAddressableAssetImage>> pictures;
};

}  // namespace engine_core::pages
