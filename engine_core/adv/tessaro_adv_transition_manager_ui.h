#pragma once

#include "engine_core/common_ui/controls/ui_transition_animator.h"

namespace engine_core::adv {

enum class TessaroAdvTransitionType : int32_t { Normal, PassingOfTime, CinematicCrop, KissChance };

// Covers the screen between the parts of a story, and uncovers it again.
class TessaroAdvTransitionManagerUI : public Component {
public:
    Link<common_ui::UITransitionAnimator> transitionNormalUI;
    // Two bars at the top and bottom, which can close until they meet.
    Link<common_ui::UITransitionAnimator> transitionCinematicCropUI;

    // Covers the screen. Types without a cover of their own use the normal one. With `isInstant` it closes at once.
    Task<> FadeOutAsync(TessaroAdvTransitionType type, bool isInstant, CancellationToken token);
    Task<> FadeInAsync(bool isInstant, CancellationToken token);
    // Removes the cover at once.
    void Uncover() { Detach(FadeInAsync(true, DestroyToken())); }
    bool IsCovered() const { return bool(shown); }

private:
    Link<common_ui::UITransitionAnimator> shown;
};

}  // namespace engine_core::adv
