#pragma once

#include "framework/framework.h"
#include "platform/math/rect.h"
#include "platform/math/vector2_int.h"
#include "platform/objects/component.h"

namespace platform {
class RectTransform;
}

namespace framework {

// The size for which screens are designed. This is an asset.
class UIResolutionSettings : public Component {
public:
    Vector2Int referenceResolution;
    // How large content may grow on other screens; 0 for any size.
    Vector2Int maxResolution;
};

// A region of a canvas that keeps clear of notches and system bars.
class SafeAreaTarget : public Component {
public:
    struct Layout {
        Vector2 canvasSizeDelta;
        // The corners of the safe area, as fractions of the canvas.
        Vector2 safeAreaMin;
        Vector2 safeAreaMax;
        Vector2Int referenceResolution;
        Vector2Int maxResolution;
        bool fixedResolutionX = false;
        bool fixedResolutionY = false;
    };
    void UpdateSafeAreaTarget(const Layout& layout);

    // An object that fills the safe area.
    Link<RectTransform> safeArea;
    // An object within the safe area. Along an axis with a fixed size, it has the size of the design; otherwise it has
    // the largest allowed size.
    Maybe<RectTransform> fixedArea;
};

// Scales its canvas so that the design size fills the safe area of the screen, and lays out its targets whenever that
// area changes. Without settings it does nothing.
class SafeArea : public Component {
public:
    void AddTarget(const Ref<SafeAreaTarget>& target);

    Ref<UIResolutionSettings> resolutionSettings;
    bool fixedResolutionX = false;
    bool fixedResolutionY = false;
    List<Link<SafeAreaTarget>> targets;

protected:
    void OnFirstFrame() override { UpdateLayout(); }
    void OnUpdate() override;

private:
    void UpdateLayout();

    // The screen's safe area when it was last applied, in pixels.
    Rect safeArea = {0, 0, 1, 1};
};

}  // namespace framework
