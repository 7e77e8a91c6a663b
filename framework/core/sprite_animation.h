#pragma once

#include "framework/framework.h"
#include "platform/objects/component.h"
#include "platform/render/sprite.h"

namespace platform {
class Image;
}

namespace framework {

// Shows one sprite after the other on the image of its object, once or in a loop.
class SpriteAnimation : public Component {
public:
    void StartAnimation(std::function<void()> onCompleteCallback = {});

    bool isAutoStart = false;
    bool isLoop = false;
    List<Ref<Sprite>> sprites;
    // For how many frames, at the target rate, each sprite is shown.
    int32_t spritePerFrame = 1;

protected:
    void OnCreated() override;
    void OnFirstFrame() override;
    void OnUpdate() override;

private:
    float SecondsPerSprite() const;

    Link<Image> image;
    bool isPlaying = false;
    int32_t spriteIndex = 0;
    float currentPlayingTime = 0;
    // Called at the end of each run, also in a loop.
    std::function<void()> onComplete;
};

}  // namespace framework
