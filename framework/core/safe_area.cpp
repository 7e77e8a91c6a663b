#include "framework/core/safe_area.h"

#include "platform/data/number.h"
#include "platform/device/device.h"
#include "platform/math/records.h"
#include "platform/objects/component_class.h"
#include "platform/ui/canvas.h"

namespace framework {

COMPONENT(UIResolutionSettings, referenceResolution, maxResolution)
COMPONENT(SafeAreaTarget, safeArea, fixedArea)
COMPONENT(SafeArea, resolutionSettings, fixedResolutionX, fixedResolutionY, targets)

namespace {

// The extent of the fixed area along one axis. It has a fixed size in the middle, or is stretched.
struct Extent {
    float anchorMin = 0;
    float anchorMax = 1;
    float size = 0;

    static Extent Fixed(int32_t size) { return {0.5f, 0.5f, static_cast<float>(size)}; }
};

bool IsTooLarge(float size, int32_t max) {
    return max >= 1 && size > static_cast<float>(max);
}

}  // namespace

void SafeAreaTarget::UpdateSafeAreaTarget(const Layout& layout) {
    safeArea->SetAnchors(layout.safeAreaMin, layout.safeAreaMax);
    safeArea->SetPivot({0.5f, 0.5f});
    safeArea->SetSizeDelta({});
    safeArea->SetAnchoredPosition({});
    if (!fixedArea) return;

    Vector2 size = safeArea->Size();
    Extent x, y;
    float positionY = 0;
    if (layout.fixedResolutionX) {
        x = Extent::Fixed(layout.referenceResolution.x);
    } else if (IsTooLarge(size.x, layout.maxResolution.x)) {
        x = Extent::Fixed(layout.maxResolution.x);
    }
    if (layout.fixedResolutionY) {
        y = Extent::Fixed(layout.referenceResolution.y);
    } else if (IsTooLarge(size.y, layout.maxResolution.y)) {
        y = Extent::Fixed(layout.maxResolution.y);
        // The area moves by half of what the bars take away, so that content of a limited size stays in the middle of
        // the whole screen.
        positionY = layout.canvasSizeDelta.y * (1 - (layout.safeAreaMax.y - layout.safeAreaMin.y)) * 0.5f;
    }
    fixedArea->SetAnchors({x.anchorMin, y.anchorMin}, {x.anchorMax, y.anchorMax});
    fixedArea->SetPivot({0.5f, 0.5f});
    fixedArea->SetSizeDelta({x.size, y.size});
    fixedArea->SetAnchoredPosition({0, positionY});
}

void SafeArea::AddTarget(const Ref<SafeAreaTarget>& target) {
    targets.Add(target);
    UpdateLayout();
}

void SafeArea::OnUpdate() {
    if (Device::Info().safeArea != safeArea) UpdateLayout();
}

void SafeArea::UpdateLayout() {
    Vector2 screen = Device::Info().screenSize;
    Rect area = Device::Info().safeArea;
    // Without a screen, or before it is known, there is nothing to fit to.
    if (!resolutionSettings || area.width <= 0 || area.height <= 0) return;
    Vector2Int reference = resolutionSettings->referenceResolution;

    Ref<CanvasScaler> scaler = Get<CanvasScaler>();
    scaler->SetMode(CanvasScaler::Mode::Expand);
    scaler->SetReferenceResolution({std::trunc(screen.x / area.width * static_cast<float>(reference.x)),
                                    std::trunc(screen.y / area.height * static_cast<float>(reference.y))});

    SafeAreaTarget::Layout layout{
        .canvasSizeDelta = Get<Canvas>()->Size(),
        .safeAreaMin = {area.x / screen.x, area.y / screen.y},
        .safeAreaMax = {(area.x + area.width) / screen.x, (area.y + area.height) / screen.y},
        .referenceResolution = reference,
        .maxResolution = resolutionSettings->maxResolution,
        .fixedResolutionX = fixedResolutionX,
        .fixedResolutionY = fixedResolutionY,
    };
    for (const Link<SafeAreaTarget>& target : targets) {
        if (target) target->UpdateSafeAreaTarget(layout);
    }
    safeArea = area;
}

}  // namespace framework
