#pragma once

#include "engine_core/engine_core.h"
#include "platform/render/renderer.h"
#include "platform/ui/image.h"

namespace engine_core::pages {

// An announcement that comes into view and stays there.
class InGameBattleAnnounceUI : public Component {
public:
    Task<> PlayAsync(CancellationToken token);
};

// Shows one of several pictures by its number, on a canvas or in the world. A number without a picture changes nothing.
class InGameToggleSprite : public Component {
public:
    Maybe<Image> targetImage;
    Maybe<SpriteRenderer> targetSpriteRenderer;
    List<Ref<Sprite>> sprites;
    int32_t value = 1;
    bool refreshOnAwake = false;

    void SetValue(int32_t newValue);

protected:
    void OnCreated() override {
        if (refreshOnAwake) SetValue(value);
    }
};

}  // namespace engine_core::pages
