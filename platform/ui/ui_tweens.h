#pragma once

#include "platform/animation/tween.h"
#include "platform/ui/canvas.h"
#include "platform/ui/image.h"

namespace platform::tweens {

Ref<ValueTween<float>> Fade(CanvasGroup& group, float to, float duration);
Ref<ValueTween<float>> Fade(Graphic& graphic, float to, float duration);
Ref<ValueTween<Color>> Recolor(Graphic& graphic, Color to, float duration);
// The fill amount.
Ref<ValueTween<float>> Fill(Image& image, float to, float duration);

}  // namespace platform::tweens
