#pragma once

#include "engine_core/engine_core.h"
#include "platform/animation/tween.h"
#include "platform/ui/canvas.h"
#include "platform/ui/image.h"

namespace engine_core::adv {

// Somebody or something on the stage. Durations of 0 are for who is in a hurry.
class AdvCharacter : public Component {
public:
    // The picture, and the one before it, which it covers while it appears.
    Link<Image> picture;
    Link<Image> pictureBefore;

    void SetPicture(const Ref<Sprite>& sprite);
    void SetPosition(float x);
    Ref<Tween> MoveTo(float x, float seconds);
    // From the side that is nearer, and back there.
    Ref<Tween> Enter(float seconds);
    Ref<Tween> Leave(float seconds);
    Ref<Tween> Jump(float seconds);
    // Who doesn't speak stands back a little.
    void Highlight(bool isOn);
    void ToFront();

private:
    RectTransform& Place() const { return static_cast<RectTransform&>(GetTransform()); }
    float Wings() const;
};

}  // namespace engine_core::adv
