/*
 * Shows the chosen option in a caption and lets the user pick another from a list. Open puts a
 * blocker over the whole canvas and the list one order above it. A tap on the blocker only closes
 * them, while a tap on an option closes them and then sets the value. Changes of options, caption
 * and value all go through Set, which keeps the index in range and the caption up to date.
 */
#include "platform/ui/dropdown.h"

#include "platform/objects/component_class.h"
#include "platform/ui/button.h"
#include "platform/ui/controls.h"
#include "platform/ui/layout.h"
#include "platform/ui/layout_groups.h"
#include "platform/ui/scroll_view.h"
#include "platform/ui/theme.h"

namespace platform {

COMPONENT(DropdownList, item)
COMPONENT(Dropdown, options, value, caption, listTemplate, arrow, onValueChanged)

namespace {

// This is above everything that a screen normally has.
constexpr int32_t ListOrder = 30'000;

void BringToFront(SceneObject& object, int32_t order) {
    // A list copied from a template may have a canvas already, which is then reused.
    Ref<Canvas> canvas = object.GetOrAdd<Canvas>();
    canvas->overridesSorting = true;
    canvas->order = order;
    if (Ref<Canvas> root = Canvas::RootOf(object)) canvas->sortingLayer = root->sortingLayer;
}

// Brings one of the options into sight.
void ScrollTo(int32_t option, int32_t count, DropdownList& shown) {
    Ref<ScrollView> view = shown.GetInChildren<ScrollView>();
    if (!view) return;
    // The rows were only just created, so the layout must be settled before a position in it means
    // anything.
    Layout::Settle(shown.Owner());
    // 1 is the top and 0 the bottom: of five options, index 2 gives 1 - 2/4 = 0.5. No selection
    // (-1) counts as the first, and a single option divides by 1 instead of 0.
    view->SetVerticalPosition(1 - static_cast<float>(std::max(option, 0)) / static_cast<float>(std::max(count - 1, 1)));
}

// Only one list can be open, because it keeps touches off the whole screen.
Link<Dropdown>& LastOpened() {
    // Never deleted, so it stays usable while other static objects are destroyed at exit.
    static auto& dropdown = *new Link<Dropdown>();
    return dropdown;
}

}  // namespace

Stream<int32_t> Dropdown::OnValueChanged() const {
    return changed.WithCurrent(*this, [](const Dropdown& dropdown) { return dropdown.value; });
}

void Dropdown::SetOptions(List<std::string> newOptions) {
    options = std::move(newOptions);
    // Sets the same value again to fit it to the new options, without an event: 5 becomes 2 if
    // there are three.
    Set(value, false);
}

void Dropdown::SetCaption(Ref<Label> label) {
    caption = label;
    Set(value, false);
}

void Dropdown::Set(int32_t index, bool withEvent) {
    // The options may be set after the value.
    if (!options.IsEmpty()) index = std::clamp(index, -1, options.Count() - 1);
    bool isNew = std::exchange(value, index) != index;
    // False for -1, and for a value that is still waiting for its options.
    bool hasText = value >= 0 && value < options.Count();
    if (caption) caption->SetText(hasText ? options[value] : std::string());
    if (!isNew || !withEvent) return;
    // Listeners may destroy this dropdown, so it is held until both calls are done.
    Ref<Dropdown> keep(this);
    onValueChanged.Invoke(value);
    changed.Send(value);
}

void Dropdown::OnPointerClick(PointerEvent& event) {
    if (Accepts(event)) Open();
}

void Dropdown::OnDisabled() {
    Selectable::OnDisabled();
    // The blocker is a child of the canvas and not of this object, so it would stay and keep
    // catching touches.
    Close();
}

void Dropdown::Open() {
    Ref<Canvas> canvas = Canvas::RootOf(Owner());
    if (IsOpen() || !canvas) return;
    Ref<SceneObject> madeBlocker = CreateBlocker(canvas->Owner());
    BringToFront(*madeBlocker, ListOrder - 1);
    blocker = madeBlocker;
    if (Ref<Button> button = madeBlocker->Get<Button>()) {
        button->OnClick().Subscribe(*this, [this](Unit) { Close(); });
    }
    Ref<DropdownList> made = CreateList();
    made->Owner().SetActive(true);
    BringToFront(made->Owner(), ListOrder);
    list = made;
    LastOpened() = Ref<Dropdown>(this);
    // The rows must exist before one can be scrolled to, and the list is moved only after that.
    Fill(*made);
    ScrollTo(value, options.Count(), *made);
    KeepOnScreen(*made);
    TurnArrow();
}

void Dropdown::TurnArrow() {
    if (arrow) arrow->GetTransform().SetLocalScale({1, IsOpen() ? -1.0f : 1.0f, 1});
}

void Dropdown::KeepOnScreen(DropdownList& shown) {
    RectTransform& place = shown.Rectangle();
    auto below = [&] { return screen_points::AreaOf(place).y; };
    // The list stays if it fits, or if there is less room above than it lacks below. With its
    // bottom at -200, it stays if the dropdown's top is at 150 and moves up if that is at 900.
    if (below() >= 0 || screen_points::AreaOf(Rectangle()).YMax() < -below()) return;
    float distance = place.AnchoredPosition().y;
    place.SetAnchors({place.AnchorMin().x, 1}, {place.AnchorMax().x, 1});
    place.SetPivot({place.Pivot().x, 0});
    // Mirrors the gap: 8 units below the dropdown become 8 units above it.
    place.SetAnchoredPosition({place.AnchoredPosition().x, -distance});
}

void Dropdown::Close() {
    Destroy(blocker);
    Destroy(list ? &list->Owner() : nullptr);
    blocker = {};
    list = {};
    // Comes after the list is cleared, because the direction depends on IsOpen.
    TurnArrow();
}

bool Dropdown::CloseAny() {
    Ref<Dropdown> open = LastOpened().Get();
    if (!open || !open->IsOpen()) return false;
    open->Close();
    return true;
}

Ref<SceneObject> Dropdown::CreateBlocker(SceneObject& canvas) {
    Ref<SceneObject> object = SceneObject::Create("Blocker", &canvas);
    static_cast<RectTransform&>(object->GetTransform()).Stretch();
    object->Add<TouchArea>();
    object->Add<Button>();
    return object;
}

Ref<DropdownList> Dropdown::CreateList() {
    if (listTemplate) return Copy(listTemplate.Get(), &Owner());
    constexpr int32_t MostSeen = 6;
    constexpr float Row = 88;
    Ref<Image> panel = controls::AddPanel(Owner(), "List", "panel");
    // One to six rows of 88, plus the margins of 12 above and below: three options give 288, ten
    // give 552 and scroll.
    float height = Row * static_cast<float>(std::clamp(options.Count(), 1, MostSeen)) + 24;
    panel->Rectangle().SetAnchors({0, 0}, {1, 0});
    panel->Rectangle().SetPivot({0.5f, 1});
    panel->Rectangle().SetAnchoredPosition({0, -8});
    panel->Rectangle().SetSizeDelta({0, height});
    Ref<ScrollView> view = controls::AddList(panel->Owner(), 0);
    static_cast<RectTransform&>(view->GetTransform()).Stretch(12, 12, 12, 12);
    Ref<DropdownList> made = panel->Owner().Add<DropdownList>();
    Ref<SceneObject> row = SceneObject::Create("Option", &view->content->Owner());
    row->Add<TouchArea>();
    row->Add<Button>();
    row->Add<LayoutElement>()->preferredHeight = Row;
    Ref<Label> text = controls::AddLabel(*row, "", "body");
    text->Rectangle().Stretch(24, 0, 24, 0);
    text->SetAlignment(HorizontalAlignment::Left, VerticalAlignment::Middle);
    // This row is only the pattern that Fill copies.
    made->item = row;
    return made;
}

void Dropdown::Fill(DropdownList& filled) {
    if (!filled.item) return;
    SceneObject* parent = filled.item->Parent();
    for (int32_t i = 0; i < options.Count(); ++i) {
        Ref<SceneObject> item = Copy(filled.item.get(), parent);
        // The pattern may be inactive in a template, and its copies would be too.
        item->SetActive(true);
        if (Ref<Label> text = item->GetInChildren<Label>(true)) {
            text->SetText(options[i]);
            if (i == value) text->SetColor(Theme::Current().ColorOf("deepred"));
        }
        Ref<Button> button = item->GetInChildren<Button>(true);
        if (!button) continue;
        button->OnClick().Subscribe(*this, [this, i](Unit) {
            // Closed first, so listeners to the new value find the dropdown closed already.
            Close();
            SetValue(i);
        });
    }
    // Hidden only after the loop, as it is not an option itself.
    filled.item->SetActive(false);
}

}  // namespace platform
