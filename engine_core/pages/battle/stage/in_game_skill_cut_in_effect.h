#pragma once

#include "engine_core/addressables/image_id.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/in_games/battle/log/battle_log.h"
#include "platform/objects/shown_while_held.h"

namespace engine_core::pages {

// Faces that rush over the screen to announce an ability or a duel.
class InGameSkillCutInEffect : public Component {
public:
    Link<SceneObject> background;
    Link<common_ui::CommonAddressableAssetImage> picture;  // copied for each face

    // Loads the faces before they are needed. The row `cutInId` names them, and they come in random places. If it names
    // nobody, `imageId` is shown. Without such a row there are no faces.
    void Prepare(int64_t cutInId, ImageId imageId, const CancellationToken& token);
    bool IsPrepared() const { return !loads.IsEmpty(); }
    Task<> PlayAsync(CancellationToken token);

private:
    ShownWhileHeld shown{*this};
    List<Task<bool>> loads;  // one for each picture that will rush in
    List<Link<common_ui::CommonAddressableAssetImage>> pictures;
};

}  // namespace engine_core::pages
