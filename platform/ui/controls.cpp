/*
 * Builds labels, panels and scrolling lists as new child objects of a given parent. A list is
 * assembled in layers: a touch area carries the scroll view, a masked viewport inside it clips the
 * rows, and a content object in that viewport grows with them. The scroll bar is a sibling of the
 * viewport, so the mask does not cut it off.
 */
#include "platform/ui/controls.h"

#include "platform/ui/layout_groups.h"
#include "platform/ui/mask.h"

namespace platform::controls {
namespace {

template <class T>
Ref<T> Add(SceneObject& parent, std::string name) {
    return SceneObject::Create(std::move(name), &parent)->Add<T>();
}

// The cast is unchecked, so the component must sit on an object with a RectTransform. Size and
// pivot are left to the caller.
RectTransform& Place(const Component& component, Vector2 anchorMin, Vector2 anchorMax) {
    auto& rectangle = static_cast<RectTransform&>(component.GetTransform());
    rectangle.SetAnchors(anchorMin, anchorMax);
    rectangle.SetAnchoredPosition({});
    return rectangle;
}

}  // namespace

Ref<Label> AddLabel(SceneObject& parent, std::string text, std::string style) {
    Ref<Label> label = Add<Label>(parent, "Text");
    label->SetStyle(std::move(style));
    label->SetText(std::move(text));
    return label;
}

Ref<Image> AddPanel(SceneObject& parent, std::string name, std::string style) {
    Ref<Image> panel = Add<Image>(parent, std::move(name));
    panel->SetStyle(std::move(style));
    return panel;
}

Ref<ScrollView> AddList(SceneObject& parent, float spacing) {
    // Rows fade a little outside of the list, so they are fully visible when they rest.
    constexpr float Fade = 14, Bar = 8;
    Ref<TouchArea> area = Add<TouchArea>(parent, "List");
    Place(*area, {0, 0}, {1, 1}).SetSizeDelta({});
    Ref<ScrollView> view = area->Owner().Add<ScrollView>();
    Ref<RectMask> viewport = Add<RectMask>(area->Owner(), "Viewport");
    viewport->softness = {0, Fade};
    // Negative insets make the viewport 14 units taller at each end, so the soft edge lies outside
    // of the list.
    viewport->Rectangle().Stretch(0, -Fade, 0, -Fade);
    view->viewport = &viewport->Rectangle();
    Ref<VerticalLayoutGroup> group = Add<VerticalLayoutGroup>(viewport->Owner(), "Content");
    // The padding takes back those 14 units, so the first row still starts at the list's own edge.
    group->padding = {0, 0, Fade, Fade};
    group->spacing = spacing;
    group->expandsWidth = true;
    group->Owner().Add<ContentSizeFitter>()->SetVertical(ContentSizeFitter::Fit::Preferred);
    RectTransform& content = Place(*group, {0, 1}, {1, 1});
    content.SetPivot({0.5f, 1});
    content.SetSizeDelta({0, 0});
    view->content = &content;

    // The scroll bar is in the margin beside the rows.
    Ref<TouchArea> track = Add<TouchArea>(area->Owner(), "ScrollBar");
    // With the pivot at its left side, the bar covers 8 to 16 units right of the list.
    RectTransform& place = Place(*track, {1, 0}, {1, 1});
    place.SetPivot({0, 0.5f});
    place.SetAnchoredPosition({Bar, 0});
    place.SetSizeDelta({Bar, 0});
    Ref<Image> handle = AddPanel(track->Owner(), "Handle", "scrollbar");
    handle->raycastTarget = false;
    handle->Rectangle().Stretch();
    Ref<ScrollBar> bar = track->Owner().Add<ScrollBar>();
    bar->handle = &handle->Rectangle();
    view->verticalBar = bar;
    return view;
}

}  // namespace platform::controls
