#pragma once

#include "engine_core/common_ui/controls/content_lock_target_ui.h"
#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "engine_core/master_data/account/system_locks.h"
#include "platform/objects/shown_while_held.h"

namespace engine_core::pages {

// Announces that something has been unlocked. Its button rises above the home page, and the lock springs open. A touch
// on the button leads to the new feature.
class ContentUnlockedUI : public Component {
public:
    // Announces one of the contents that were unlocked since the last visit: the most important one whose button is
    // visible. The others are announced on later visits. Contents that are never announced are marked as seen.
    Task<> AnnounceAsync(List<int64_t> systemNumbers, CancellationToken token);

private:
    Task<> PlayEffectAsync(Ref<const master_data::SystemLockMasterObject> content,
                           Ref<common_ui::ContentLockTargetUI> target, CancellationToken token);

    Link<OrnTextUI> unLockedContentsText;
    Link<common_ui::UITransitionAnimator> uiTransitionAnimator;
    // The lock and a finger, which are shown over the middle of the button.
    Link<SceneObject> tapInducingEffect;

    ShownWhileHeld showings{*this};
};

}  // namespace engine_core::pages
