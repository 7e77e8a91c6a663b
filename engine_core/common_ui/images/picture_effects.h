#pragma once

#include "engine_core/engine_core.h"
#include "platform/ui/graphic.h"

namespace engine_core::common_ui {

// Cuts a heart out of its picture, or all but a heart. Sizes are in units of the canvas.
class HeartMaskController : public ShaderEffect {
public:
    HeartMaskController() : ShaderEffect("heart_mask") {}

    Vector2 heartSize = {110, 120};
    Vector2 heartOffset;
    // The color of the part that is cut away.
    Color heartColor = Color(0, 0, 0, 0);
    float heartSoftness = 0;
    bool invertMask = false;

    // 0 closes the heart.
    void SetHeartScale(float value);

private:
    void Set(Material& material) const override;

    float heartScale = 1;
};

// Other colors for the same picture: `hue` in degrees, the others in per cent more or less than it has.
class HsvAdjustmentController : public ShaderEffect {
public:
    HsvAdjustmentController() : ShaderEffect("hsv") {}

    float hue = 0;
    float saturation = 0;
    float brightness = 0;

private:
    void Set(Material& material) const override;
};

// Darkens what can't be had now, and others with it, also in a circle. The colors come back as they were at first.
class GrayOutSetter : public Component {
public:
    List<Link<Graphic>> targetGraphicList = List<Link<Graphic>>::Empty();
    List<Link<GrayOutSetter>> targetSetterList = List<Link<GrayOutSetter>>::Empty();

    void SetGrayOut(bool isGray);
    bool IsGrayOut() const { return isGrayOut; }

private:
    List<Color> ownColors = List<Color>::Empty();
    bool isGrayOut = false;
};

// Slants a picture to the right, by so many degrees.
class TiltImage : public CanvasPart, public MeshEffect {
public:
    int32_t angle = 30;
    // The lower edge moves in place of the upper one.
    bool isLeft = false;

private:
    void Change(List<Vertex>& triangles) override;
};

}  // namespace engine_core::common_ui
