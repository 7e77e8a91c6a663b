/*
 * Builds buttons, switches, sliders, input fields, dropdowns and gauges from panels, labels and
 * touch areas. Each Add function creates the parts below `parent`, hands them to the control's
 * component and sets its size through SetWanted. It returns the component, or for a gauge the
 * fill, so that the caller can go on with it. SetWanted and Place hold the work on rectangles that
 * the Add functions share.
 */
#pragma once

#include "platform/ui/button.h"
#include "platform/ui/controls.h"
#include "platform/ui/dropdown.h"
#include "platform/ui/input_field.h"
#include "platform/ui/layout_groups.h"
#include "platform/ui/slider.h"
#include "platform/ui/toggle.h"

// Complete controls for screens that tests and benchmarks build by code. They know which size they need.
namespace platform::controls {

// Sets the size twice: in the LayoutElement for a parent that arranges its children, and in the
// rectangle for one that doesn't. Because of GetOrAdd, a second call replaces the first size. The
// component must have a RectTransform, since the cast checks nothing.
inline void SetWanted(const Component& component, float width, float height) {
    Ref<LayoutElement> element = component.Owner().GetOrAdd<LayoutElement>();
    element->preferredWidth = width;
    element->preferredHeight = height;
    static_cast<RectTransform&>(component.GetTransform()).SetSize({width, height});
}

// Moves the offset back to zero, so set an offset after this call, not before. Size and pivot are
// left to the caller.
inline RectTransform& Place(const Component& component, Vector2 anchorMin, Vector2 anchorMax) {
    auto& rectangle = static_cast<RectTransform&>(component.GetTransform());
    rectangle.SetAnchors(anchorMin, anchorMax);
    rectangle.SetAnchoredPosition({});
    return rectangle;
}

// `style` can be "primary", "secondary", "danger" or "gold".
inline Ref<Button> AddButton(SceneObject& parent, std::string text, const std::string& style = "primary") {
    Ref<Image> image = AddPanel(parent, "Button", style);
    Ref<Button> button = image->Owner().Add<Button>();
    // Every style but "secondary" gets the label style "button", also a name that isn't in the
    // list above.
    Ref<Label> label = AddLabel(image->Owner(), std::move(text), style == "secondary" ? "dark-button" : "button");
    label->Rectangle().Stretch(32, 8, 32, 8);
    label->SetAlignment(HorizontalAlignment::Center, VerticalAlignment::Middle);
    // Texts have different lengths in other languages.
    label->SetWrap(false);
    // The size of the style is the upper limit and 20 the lower one. With margins of 32, a text
    // has 420 - 64 = 356 units on its single line.
    label->SetAutoSize(20, label->GetTextStyle().size);
    SetWanted(*button, 420, 104);
    return button;
}

// A switch with a handle that slides.
inline Ref<Toggle> AddSwitch(SceneObject& parent, bool isOn = false) {
    constexpr float Width = 112, Height = 64, Gap = 6, Knob = Height - 2 * Gap;
    Ref<TouchArea> area = SceneObject::Create("Switch", &parent)->Add<TouchArea>();
    SetWanted(*area, Width, Height);
    Ref<Toggle> toggle = area->Owner().Add<Toggle>();
    // Builds the whole picture of one state. `side` is 0 for the left end and 1 for the right one,
    // and serves as anchor and pivot alike, so the knob's own edge is what the gap is measured
    // from. The knob is 64 - 12 = 52 wide: it reaches from 6 to 58 when off, and from 54 to 106 of
    // 112 when on.
    auto addState = [&](const char* name, const char* style, float side) {
        Ref<Image> track = AddPanel(area->Owner(), name, style);
        track->raycastTarget = false;
        track->Rectangle().Stretch();
        Ref<Image> knob = AddPanel(track->Owner(), "Knob", "knob");
        knob->raycastTarget = false;
        RectTransform& place = Place(*knob, {side, 0.5f}, {side, 0.5f});
        place.SetPivot({side, 0.5f});
        place.SetSize({Knob, Knob});
        place.SetAnchoredPosition({side > 0 ? -Gap : Gap, 0});
        return Ref<SceneObject>(&track->Owner());
    };
    Ref<SceneObject> off = addState("Off", "switch", 0), on = addState("On", "switch-on", 1);
    // Takes the picture for "on" first, although "off" is built first.
    toggle->SetMarks(on, off);
    toggle->SetIsOnSilently(isOn);
    return toggle;
}

inline Ref<Slider> AddSlider(SceneObject& parent, float minimum = 0, float maximum = 1) {
    constexpr float Height = 64, Track = 18;
    Ref<TouchArea> area = SceneObject::Create("Slider", &parent)->Add<TouchArea>();
    SetWanted(*area, 480, Height);
    Ref<Slider> slider = area->Owner().Add<Slider>();
    Ref<Image> track = AddPanel(area->Owner(), "Track", "gauge");
    track->raycastTarget = false;
    RectTransform& trackPlace = Place(*track, {0, 0.5f}, {1, 0.5f});
    // The anchors are at both ends, so the width is relative: 480 - 64 = 416. This leaves 32 on
    // each side, enough for half of the 52 wide handle when it stands at an end of the track.
    trackPlace.SetSizeDelta({-Height, Track});
    Ref<Image> fill = AddPanel(track->Owner(), "Fill", "gauge-fill");
    fill->raycastTarget = false;
    fill->Rectangle().Stretch();
    Ref<Image> handle = AddPanel(track->Owner(), "Handle", "knob");
    handle->raycastTarget = false;
    Place(*handle, {0, 0.5f}, {0, 0.5f}).SetSize({Height - 12, Height - 12});
    slider->SetParts(&fill->Rectangle(), &handle->Rectangle());
    slider->SetRange(minimum, maximum);
    return slider;
}

inline Ref<InputField> AddInputField(SceneObject& parent, std::string placeholder = {}) {
    Ref<Image> frame = AddPanel(parent, "Input", "input");
    Ref<InputField> field = frame->Owner().Add<InputField>();
    // The hint and the typed text share margins and alignment, so one appears exactly where the
    // other was.
    auto addText = [&](std::string text, const char* style) {
        Ref<Label> label = AddLabel(frame->Owner(), std::move(text), style);
        label->Rectangle().Stretch(28, 8, 28, 8);
        label->SetAlignment(HorizontalAlignment::Left, VerticalAlignment::Middle);
        label->SetWrap(false);
        return label;
    };
    Ref<Label> hint = addText(std::move(placeholder), "placeholder"), text = addText({}, "body");
    field->SetLabels(text, hint);
    SetWanted(*field, 600, 92);
    return field;
}

inline Ref<Dropdown> AddDropdown(SceneObject& parent, List<std::string> options) {
    Ref<Image> frame = AddPanel(parent, "Dropdown", "input");
    Ref<Dropdown> dropdown = frame->Owner().Add<Dropdown>();
    Ref<Label> caption = AddLabel(frame->Owner(), {});
    // The right margin of 80 keeps the caption clear of the arrow, which is 80 wide.
    caption->Rectangle().Stretch(28, 8, 80, 8);
    caption->SetAlignment(HorizontalAlignment::Left, VerticalAlignment::Middle);
    caption->SetWrap(false);
    Ref<Label> arrow = AddLabel(frame->Owner(), "▼", "caption");
    RectTransform& place = Place(*arrow, {1, 0}, {1, 1});
    place.SetPivot({1, 0.5f});
    // The anchors span the frame's height, so a 0 here means as high as the frame. With the pivot
    // on the right, the 80 units extend to the left.
    place.SetSizeDelta({80, 0});
    arrow->SetAlignment(HorizontalAlignment::Center, VerticalAlignment::Middle);
    dropdown->SetCaption(caption);
    dropdown->SetArrow(&arrow->Owner());
    dropdown->SetOptions(std::move(options));
    SetWanted(*dropdown, 600, 92);
    return dropdown;
}

// A bar that fills from the left.
inline Ref<Image> AddGauge(SceneObject& parent, float amount) {
    Ref<Image> track = AddPanel(parent, "Gauge", "gauge");
    SetWanted(*track, 400, 20);
    Ref<Image> fill = AddPanel(track->Owner(), "Fill", "gauge-fill");
    fill->Rectangle().Stretch();
    fill->SetFill(FillDirection::Horizontal);
    fill->SetFillAmount(amount);
    // The fill and not the track, because the amount is changed on the fill.
    return fill;
}

}  // namespace platform::controls
