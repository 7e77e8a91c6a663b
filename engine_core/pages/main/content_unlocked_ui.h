#pragma once

#include "engine_core/common_ui/controls/content_lock_target_ui.h"
#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "engine_core/master_data/account/system_locks.h"
#include "platform/objects/shown_while_held.h"

namespace engine_core::pages {

// Something has opened: its button rises above the home page, the lock there springs open, and the touch that ends this
// leads the player in.
class ContentUnlockedUI : public Component {
public:
    // Announces one content that was unlocked since the last visit: the most important one with a visible button. The
    // others wait for another visit. Those that are never announced are marked as seen.
    Task<> AnnounceAsync(List<int64_t> systemNumbers, CancellationToken token);

private:
    Task<> PlayEffectAsync(Ref<const master_data::SystemLockMasterObject> content,
                           Ref<common_ui::ContentLockTargetUI> target, CancellationToken token);

    Link<OrnTextUI> unLockedContentsText;
    Link<common_ui::UITransitionAnimator> uiTransitionAnimator;
    // The lock and the finger, over the button's middle.
    Link<SceneObject> tapInducingEffect;

    ShownWhileHeld showings{*this};
};

}  // namespace engine_core::pages
