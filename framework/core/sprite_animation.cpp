#include "framework/core/sprite_animation.h"

#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"
#include "platform/ui/image.h"

namespace framework {

COMPONENT(SpriteAnimation, isAutoStart, isLoop, sprites, spritePerFrame)

void SpriteAnimation::StartAnimation(std::function<void()> onCompleteCallback) {
    onComplete = std::move(onCompleteCallback);
    spriteIndex = 0;
    isPlaying = true;
    // The last animation may have disabled the component.
    SetEnabled(!sprites.IsEmpty());
}

void SpriteAnimation::OnCreated() {
    image = Get<Image>();
    if (sprites.IsEmpty()) SetEnabled(false);
}

void SpriteAnimation::OnFirstFrame() {
    if (isAutoStart) StartAnimation();
}

void SpriteAnimation::OnUpdate() {
    if (!isPlaying) return;
    currentPlayingTime += static_cast<float>(Clock::DeltaTime());
    if (currentPlayingTime < SecondsPerSprite()) return;

    currentPlayingTime = 0;
    image->SetSprite(sprites[spriteIndex]);
    if (++spriteIndex < sprites.Count()) return;

    spriteIndex = 0;
    if (!isLoop) {
        isPlaying = false;
        SetEnabled(false);
    }
    // The callback may start the next animation.
    if (auto call = onComplete) call();
}

float SpriteAnimation::SecondsPerSprite() const {
    return static_cast<float>(spritePerFrame) / static_cast<float>(FrameLoop::TargetFrameRate());
}

}  // namespace framework
