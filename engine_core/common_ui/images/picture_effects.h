#pragma once

#include "engine_core/engine_core.h"
#include "platform/ui/graphic.h"

namespace engine_core::common_ui {

// Cuts the shape of a heart out of a picture, or everything around it. Sizes are in units of the canvas.
class HeartMaskController : public ShaderEffect {
public:
    HeartMaskController() : ShaderEffect("heart_mask") {}

    void SetHeartSize(Vector2 value) { Change(heartSize, value); }
    // Multiplies the size of the heart. With 0 nothing is left of it.
    void SetHeartScale(float value) { Change(heartScale, value); }
    void SetHeartOffset(Vector2 value) { Change(heartOffset, value); }
    // Sets the color of the part that is cut away.
    void SetHeartColor(Color value) { Change(heartColor, value); }
    void SetHeartSoftness(float value) { Change(heartSoftness, value); }
    void SetInvertMask(bool value) { Change(invertMask, value); }

private:
    template <class T>
    void Change(T& field, T value) {
        if (std::exchange(field, value) != value) Refresh();
    }
    void Set(Material& material) const override;

    Vector2 heartSize = {110, 120};
    float heartScale = 1;
    Vector2 heartOffset;
    Color heartColor = Color(0, 0, 0, 0);
    float heartSoftness = 0;
    bool invertMask = false;
};

// Changes the colors of a picture. `hue` is in degrees. The other values are percentages that are added to those of the
// picture.
class HsvAdjustmentController : public ShaderEffect {
public:
    HsvAdjustmentController() : ShaderEffect("hsv") {}

    float hue = 0;
    float saturation = 0;
    float brightness = 0;

private:
    void Set(Material& material) const override;
};

// Darkens a part of the screen that isn't available, together with others, which may also refer back to this one.
// Afterward all have their original colors again.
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

// Slants a picture to the right, by an angle in degrees.
class TiltImage : public CanvasPart, public MeshEffect {
public:
    int32_t angle = 30;
    // Moves the lower edge and not the upper one.
    bool isLeft = false;

private:
    void Change(List<Vertex>& triangles) override;
};

}  // namespace engine_core::common_ui
