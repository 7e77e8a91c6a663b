#include "engine_core/common_ui/default_screens/screen_builder.h"

#include "engine_core/common_ui/controls/common_button_marker_base.h"
#include "engine_core/common_ui/lists/banner_scroll.h"
#include "engine_core/common_ui/lists/sort_filter_scroll_base.h"
#include "engine_core/common_ui/sheets/sheet_base.h"
#include "engine_core/common_ui/sheets/sheet_tab.h"
#include "framework/ui/scroll_dynamic.h"
#include "framework/ui/scroll_grid.h"
#include "platform/ui/button.h"
#include "platform/ui/dropdown.h"
#include "platform/ui/image.h"
#include "platform/ui/input_field.h"
#include "platform/ui/layout_groups.h"
#include "platform/ui/slider.h"
#include "platform/ui/toggle.h"

namespace engine_core::common_ui {

using control_shelf::PartOf;

namespace {

// How deep members of members are followed. Classes can refer to each other in circles.
constexpr int32_t Deepest = 3;

const List<std::string> CaptionTables = {"CommonNounTexts", "CharacterStatusTexts", "ButtonTexts"};

// The name of the finished control for this part: that of its class, otherwise that of its kind. Empty if the part
// consists of members that are shown themselves.
std::string ControlFor(const WantedPart& wanted) {
    if (std::string own = wanted.ClassName(); control_shelf::FindControl(own)) return own;
    if (wanted.Is<UntypedBannerScroll>()) return "BannerScroll";
    if (wanted.Is<UntypedSortFilterScroll>()) return "SortFilterScroll";
    if (wanted.Is<ScrollGrid>()) return "ScrollGrid";
    if (wanted.Is<ScrollDynamic>()) return "ScrollDynamic";
    if (wanted.Is<ScrollView>()) return "ScrollView";
    if (wanted.Is<Toggle>()) return "Toggle";
    if (wanted.Is<Slider>()) return "Slider";
    if (wanted.Is<InputField>()) return "InputField";
    if (wanted.Is<Dropdown>()) return "Dropdown";
    return {};
}

// Whether the part should take all the room that is left.
bool IsLarge(const WantedPart& wanted, int32_t depth = 0) {
    if (!wanted.probe || wanted.Is<UntypedBannerScroll>() || depth > Deepest) return false;
    if (wanted.Is<ScrollView>() || wanted.Is<Sheet>()) return true;
    return WantedPart::AllOf(*wanted.probe).Any([&](const WantedPart& inner) { return IsLarge(inner, depth + 1); });
}

}  // namespace

ScreenBuilder::ScreenBuilder(SceneObject& frame, Component& component, Looks looks, int32_t depth)
    : frame(frame),
      component(component),
      looks(std::move(looks)),
      depth(depth),
      body(PartOf(frame, "Body")),
      buttons(PartOf(frame, "Buttons")) {}

void ScreenBuilder::FillFrame(SceneObject& frame, Component& component, const Looks& looks, int32_t depth) {
    ScreenBuilder builder(frame, component, looks, depth);
    builder.TakeLooks();
    builder.Fill();
}

void ScreenBuilder::TakeLooks() {
    for (const Ref<SceneObject>& look : List<Ref<SceneObject>>(body->Children())) {
        looks[look->Name()] = CopyAsTemplate(look.get());
        DestroyNow(look.get());
    }
    if (depth > 0) return;
    title = control_shelf::FindPart(frame, "Title");
    for (const Ref<Component>& part : frame.GetAllInChildren<Component>(true)) {
        if (part.get() != &component) frameParts.Add(part);
    }
}

void ScreenBuilder::Fill() {
    List<WantedPart> wanted = WantedPart::AllOf(component), later = List<WantedPart>::Empty();
    for (const WantedPart& part : wanted) {
        if (ComesLater(part)) {
            later.Add(part);
        } else {
            Add(part);
        }
    }
    for (const WantedPart& part : later) {
        if (!AddLater(part)) Add(part);
    }
    if (!isFull) buttons.MakeMenu(BelowForm());
    buttons.Arrange();
}

SceneObject& ScreenBuilder::Rows() {
    if (!rows) rows = PartOf(*Put("Form", *body, FieldName("Form")), "Rows");
    return *rows;
}

SceneObject& ScreenBuilder::BelowForm() {
    rows = nullptr;
    return *body;
}

SceneObject& ScreenBuilder::RestOfBody() {
    isFull = true;
    return BelowForm();
}

SceneObject& ScreenBuilder::ParentFor(const WantedPart& wanted) {
    if (IsLarge(wanted)) return RestOfBody();
    return wanted.Is<UntypedBannerScroll>() ? BelowForm() : Rows();
}

Ref<SceneObject> ScreenBuilder::Put(const std::string& control, SceneObject& parent, const FieldName& name) const {
    auto look = looks.find(control);
    Ref<SceneObject> original = look == looks.end() ? control_shelf::FindControl(control) : look->second;
    if (!original) throw KeyNotFoundError("There is no control " + control);
    Ref<SceneObject> copy = Copy(original.get(), &parent);
    copy->SetName(name.Identifier());
    if (Ref<SceneObject> caption = copy->Find("Caption")) control_shelf::Caption(*caption, name, CaptionTables);
    return copy;
}

void ScreenBuilder::Add(const WantedPart& wanted) {
    if (!wanted.probe) return AddPlace(wanted);
    if (TakeFromFrame(wanted)) return;
    if (wanted.Is<Label>()) return AddText(wanted);
    if (wanted.Is<Sheet>()) return AddSheet(wanted);
    if (wanted.IsPicture()) return AddPicture(wanted);
    if (wanted.Is<Button>()) {
        buttonsByName[wanted.name.Identifier()] = buttons.Add(wanted);
    } else if (std::string control = ControlFor(wanted); !control.empty()) {
        Ref<SceneObject> put = Put(control, ParentFor(wanted), wanted.name);
        if (wanted.Is<InputField>()) inputs.Add({wanted.name.Subject(), put});
        wanted.TakeFrom(*put);
    } else {
        AddGroup(wanted);
    }
}

bool ScreenBuilder::ComesLater(const WantedPart& wanted) {
    if (wanted.Is<Label>()) return wanted.name.Has("button");
    return wanted.Is<framework::SheetTab>() || (wanted.Is<SheetManager>() && !IsLarge(wanted));
}

bool ScreenBuilder::AddLater(const WantedPart& wanted) {
    if (wanted.Is<Label>()) {
        // A member such as "closeButtonText" is the text on "closeButton".
        std::string name = wanted.name.Identifier();
        auto button = buttonsByName.find(name.substr(0, name.size() - std::min(name.size(), std::strlen("Text"))));
        if (button == buttonsByName.end()) return false;
        Ref<SceneObject> text = PartOf(*button->second, "Text");
        wanted.TakeFrom(*text);
        return true;
    }
    if (!sheets) return true;
    if (wanted.Is<SheetManager>()) {
        Destroy(sheets->Get<SimpleSheetManager>());
        return wanted.Take(*wanted.AddTo(*sheets));
    }
    if (auto tab = tabsBySubject.find(wanted.name.Subject()); tab != tabsBySubject.end()) wanted.TakeFrom(*tab->second);
    return true;
}

bool ScreenBuilder::TakeFromFrame(const WantedPart& wanted) {
    if (depth > 0) return false;
    if (wanted.Is<Button>() && wanted.name.Subject() == "back") {
        Ref<SceneObject> back = control_shelf::FindPart(frame, "Back");
        if (!back) return false;
        // The button does what the screen's class says, so its own marker is removed.
        Destroy(back->GetInChildren<CommonButtonMarkerBase>(true));
        wanted.TakeFrom(*back);
        return true;
    }
    // A part of the frame, such as the transition that opens and closes the screen, is used as it is.
    std::string name = wanted.ClassName();
    const Ref<Component>* part =
        frameParts.Find([&](const Ref<Component>& part) { return part && ComponentClass::NameOf(*part) == name; });
    bool isControl = wanted.Is<Graphic>() || wanted.IsPicture() || wanted.Is<Selectable>() || wanted.Is<ScrollView>();
    return part && !isControl && wanted.Take(**part);
}

void ScreenBuilder::AddText(const WantedPart& wanted) {
    const FieldName& name = wanted.name;
    if (title && name.Has("title")) return wanted.TakeFrom(*std::exchange(title, nullptr));
    if (Ref<SceneObject> counter = FindCounter(name)) {
        counter->SetActive(true);
        return wanted.TakeFrom(*counter);
    }
    if (name.Has("empty")) return wanted.TakeFrom(*Put("EmptyText", BelowForm(), name));
    wanted.TakeFrom(*Put(wanted.IsProse() ? "Message" : "Value", Rows(), name));
}

// The text that counts the letters of a field: "nameCountText" belongs to "nameInputField", and "limitCountText" to the
// last field.
Ref<SceneObject> ScreenBuilder::FindCounter(const FieldName& name) const {
    if (!name.Has("count")) return {};
    for (const auto& [subject, input] : inputs) {
        if (name.Subject() == subject + "_count") return PartOf(*input, "Counter");
    }
    bool isOfLast = !inputs.IsEmpty() && name.HasAny({"input", "limit"});
    return isOfLast ? PartOf(*inputs.Last().second, "Counter") : Ref<SceneObject>();
}

void ScreenBuilder::AddPicture(const WantedPart& wanted) {
    const FieldName& name = wanted.name;
    if (name.HasAny({"bar", "gauge", "progress"})) {
        return wanted.TakeFrom(*PartOf(*Put("Gauge", Rows(), name), "Fill"));
    }
    if (name.HasAny({"background", "bg", "cover", "frame", "shade"})) {
        Ref<SceneObject> behind = Put("Image", frame, name);
        behind->Get<LayoutElement>()->ignoresLayout = true;
        behind->SetAsFirstSibling();
        static_cast<RectTransform&>(behind->GetTransform()).Stretch();
        return wanted.TakeFrom(*behind);
    }
    bool isSmall = name.HasAny({"badge", "emblem", "flag", "icon", "mark", "rank"});
    wanted.TakeFrom(*Put(isSmall ? "Icon" : "Image", Rows(), name));
}

void ScreenBuilder::AddPlace(const WantedPart& wanted) {
    // A plain place has no look of its own and needs no form around it.
    Ref<SceneObject> place = Put("Place", rows ? *rows : *body, wanted.name);
    // A template is hidden: other objects are copied from it.
    if (wanted.name.HasAny({"original", "prefab", "sample", "template"})) place->SetActive(false);
    if (!wanted.Take(*place)) wanted.Take(place->GetTransform());
}

void ScreenBuilder::AddSheet(const WantedPart& wanted) {
    if (!sheets) {
        sheets = Put("Sheets", RestOfBody(), FieldName("Sheets"));
        if (dynamic_cast<SheetManager*>(&component)) Destroy(sheets->Get<SimpleSheetManager>());
    }
    Ref<SceneObject> sheet = Copy(control_shelf::FindFrame("Sheet").get(), PartOf(*sheets, "Area").get());
    sheet->SetName(wanted.name.Identifier());
    Ref<Component> made = wanted.AddTo(*sheet);
    wanted.Take(*made);
    if (depth < Deepest) FillFrame(*sheet, *made, looks, depth + 1);

    Ref<SceneObject> tab = Put("SheetTab", *PartOf(*sheets, "Tabs"), wanted.name);
    control_shelf::Caption(*PartOf(*tab, "Text"), wanted.name, CaptionTables);
    Ref<SheetTab> control = tab->Get<SheetTab>();
    control->sheet = As<Sheet>(made);
    control->isFirstSheet = tabsBySubject.empty();
    tabsBySubject[wanted.name.Subject()] = tab;
}

void ScreenBuilder::AddGroup(const WantedPart& wanted) {
    bool isLarge = IsLarge(wanted);
    Ref<SceneObject> group;
    if (isLarge) {
        group = Copy(control_shelf::FindFrame("Sheet").get(), &RestOfBody());
        group->SetName(wanted.name.Identifier());
        group->Add<LayoutElement>()->flexibleHeight = 1;
    } else {
        group = Put("Group", Rows(), wanted.name);
    }
    Ref<Component> made = wanted.AddTo(*group);
    wanted.Take(*made);
    if (depth >= Deepest) return;
    Looks inner = looks;
    if (!isLarge) inner["Form"] = control_shelf::FindControl("PlainForm");
    FillFrame(*group, *made, inner, depth + 1);
}

}  // namespace engine_core::common_ui
