/*
 * Turns the progress of a clip into the opacity of its target. One behaviour template serves
 * sprites and images; the clip classes choose the target type, and the SetAlpha overloads hide how
 * each stores its opacity. The clip is kept so that its fade type can be read on every frame.
 */
#include "engine_core/utilities/timelines/fade_playable_track.h"

#include "platform/objects/component_class.h"
#include "platform/render/renderer.h"
#include "platform/ui/image.h"

namespace engine_core::utilities {

COMPONENT(FadePlayableClip, fadeType)
COMPONENT(FadePlayableTrack, color)
COMPONENT(FadePlayableTrack2D)
COMPONENT(FadePlayableClip2D)
COMPONENT(UIFadePlayableTrack)
COMPONENT(UIFadePlayableClip)

namespace {

void SetAlpha(SpriteRenderer& renderer, float alpha) {
    renderer.color.a = alpha;
}
void SetAlpha(Image& image, float alpha) {
    image.SetAlpha(alpha);
}

template <class Shown>
class FadePlayableBehaviour final : public TimelineBehaviour {
public:
    explicit FadePlayableBehaviour(Ref<FadePlayableClip> clip) : clip(std::move(clip)) {}

private:
    float Alpha() const {
        double share = Duration() > 0 ? std::clamp(Time() / Duration(), 0.0, 1.0) : 0;
        // FadeIn lowers the opacity, as for a cover that reveals what is behind it: after a
        // quarter of the clip it is 0.75, and for FadeOut 0.25.
        return static_cast<float>(clip->fadeType == FadePlayableClip::FadeType::FadeIn ? 1 - share : share);
    }
    void Show(float alpha) const {
        if (Ref<Shown> target = Target<Shown>()) SetAlpha(*target, alpha);
    }
    void OnFrame() override { Show(Alpha()); }
    // The last frame can come shortly before the end, so 0.97 is rounded to 1 here.
    void OnPause() override { Show(std::nearbyint(Alpha())); }

    Ref<FadePlayableClip> clip;
};

}  // namespace

Ref<TimelineBehaviour> FadePlayableClip2D::CreateBehaviour() {
    return New<FadePlayableBehaviour<SpriteRenderer>>(this);
}

Ref<TimelineBehaviour> UIFadePlayableClip::CreateBehaviour() {
    return New<FadePlayableBehaviour<Image>>(this);
}

}  // namespace engine_core::utilities
