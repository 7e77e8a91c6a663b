// The properties of the user interface that animations can change.

#include "platform/animation/animated_property.h"
#include "platform/ui/canvas.h"
#include "platform/ui/image.h"

namespace platform {
namespace {

template <auto part>
int AddColor(std::string_view name) {
    return AnimatedProperty::Add<Graphic>(
        name, [](Graphic& graphic) { return graphic.GetColor().*part; },
        [](Graphic& graphic, float value) {
            Color color = graphic.GetColor();
            color.*part = value;
            graphic.SetColor(color);
        });
}

[[maybe_unused]] const int properties[] = {
    // A group fades everything below it. If the object has one, "alpha" means the group, and not the picture.
    AnimatedProperty::Add<CanvasGroup>(
        "alpha", [](CanvasGroup& group) { return group.alpha; },
        [](CanvasGroup& group, float value) { group.alpha = value; }, -1),
    AnimatedProperty::Add<CanvasGroup>(
        "blocksRaycasts", [](CanvasGroup& group) { return group.blocksRaycasts ? 1.0f : 0.0f; },
        [](CanvasGroup& group, float value) { group.blocksRaycasts = value >= 0.5f; }, 0, true),
    AddColor<&Color::a>("alpha"),
    AddColor<&Color::r>("color.r"),
    AddColor<&Color::g>("color.g"),
    AddColor<&Color::b>("color.b"),
    AddColor<&Color::a>("color.a"),
    AnimatedProperty::Add<Image>(
        "fill", [](Image& image) { return image.FillAmount(); },
        [](Image& image, float value) { image.SetFillAmount(value); }),
};

}  // namespace
}  // namespace platform
