#include "engine_core/common_ui/default_screens/item_builder.h"

#include "engine_core/common_ui/controls/selection_ui.h"
#include "engine_core/common_ui/default_screens/screen_builder.h"
#include "framework/ui/scroll_dynamic_item.h"
#include "platform/ui/image.h"
#include "platform/ui/layout_groups.h"
#include "platform/ui/toggle.h"

namespace engine_core::common_ui {

using control_shelf::PartOf;

namespace {

// Whether the part is a picture or an icon. The class of an icon may have many more members.
bool IsPicture(const WantedPart& wanted) {
    return wanted.IsPicture() || (!wanted.Is<Label>() && !wanted.Is<Button>() && wanted.name.Has("icon"));
}

bool IsOfFrame(const WantedPart& wanted) {
    return wanted.Is<SelectionUI>() || wanted.name.Identifier() == "button";
}

// Whether the entry fits into a card: it has a picture, and at most a name and a number.
bool FitsCell(const List<WantedPart>& parts) {
    int32_t pictures = 0, names = 0, numbers = 0;
    for (const WantedPart& part : parts) {
        if (IsOfFrame(part)) continue;
        if (IsPicture(part)) {
            ++pictures;
        } else if (part.Is<Label>() && part.name.HasAny({"count", "level", "num", "number", "rank"})) {
            ++numbers;
        } else if (part.Is<Label>() && part.name.Has("name")) {
            ++names;
        } else {
            return false;
        }
    }
    return pictures == 1 && names <= 1 && numbers <= 1;
}

}  // namespace

Ref<SceneObject> ItemBuilder::Make(const std::string& className) {
    Ref<SceneObject> probe = SceneObject::CreateTemplate("Probe");
    Component& sample = *probe->Add(className);
    bool isCell = FitsCell(WantedPart::AllOf(sample));
    Ref<SceneObject> root = CopyAsTemplate(control_shelf::FindFrame(isCell ? "Cell" : "Row").get());
    root->SetName(className);
    Ref<Component> item = root->Add(className);
    // In a list whose entries differ in size, an entry is as high as its texts.
    bool isGrowing = bool(As<ScrollDynamicItem>(item));
    if (isGrowing) root->Add<ContentSizeFitter>()->SetVertical(ContentSizeFitter::Fit::Preferred);
    ItemBuilder builder(root, isGrowing);
    List<WantedPart> parts = WantedPart::AllOf(*item);
    parts.RemoveAll([&](const WantedPart& part) { return builder.TakeFrame(part); });
    isCell ? builder.FillCell(parts) : builder.FillRow(parts);
    return root;
}

bool ItemBuilder::TakeFrame(const WantedPart& wanted) const {
    if (!IsOfFrame(wanted)) return false;
    if (wanted.Is<SelectionUI>()) {
        wanted.TakeFrom(*PartOf(*root, "Selection"));
    } else {
        wanted.Take(*wanted.AddTo(*root));
    }
    return true;
}

void ItemBuilder::FillCell(const List<WantedPart>& parts) {
    Ref<SceneObject> name = PartOf(*root, "Name"), number = PartOf(*root, "Number");
    for (const Ref<SceneObject>& part : {name, number}) part->SetActive(false);
    for (const WantedPart& part : parts) {
        if (part.Is<Label>()) {
            const Ref<SceneObject>& place = part.name.Has("name") ? name : number;
            place->SetActive(true);
            part.TakeFrom(*place);
        } else {
            Ref<SceneObject> own = control_shelf::FindControl(part.ClassName());
            Ref<SceneObject> place = PartOf(*root, "Picture");
            if (own && !part.Is<Image>()) place = Copy(own.get(), place.get());
            part.TakeFrom(*place);
        }
    }
}

void ItemBuilder::FillRow(const List<WantedPart>& parts) {
    List<WantedPart> texts = List<WantedPart>::Empty();
    for (const WantedPart& part : parts) {
        if (part.Is<Label>()) {
            texts.Add(part);
        } else {
            AddToRow(part);
        }
    }
    AddTexts(texts);
    for (const char* place : {"Pictures", "Buttons"}) {
        Ref<SceneObject> object = PartOf(*root, place);
        if (object->Children().IsEmpty()) object->SetActive(false);
    }
    FitHeight();
}

void ItemBuilder::AddToRow(const WantedPart& wanted) {
    if (!wanted.probe) {
        Ref<SceneObject> place = Put("Place", "Body", wanted.name);
        if (!wanted.Take(*place)) wanted.Take(place->GetTransform());
    } else if (wanted.Is<Button>()) {
        Ref<SceneObject> button = Put("SmallButton", "Buttons", wanted.name);
        control_shelf::Caption(*PartOf(*button, "Text"), wanted.name, {"ButtonTexts", "CommonNounTexts"});
        wanted.TakeFrom(*button);
    } else if (wanted.Is<Toggle>()) {
        wanted.TakeFrom(*Put("SmallToggle", "Buttons", wanted.name));
    } else if (std::string name = wanted.ClassName(); control_shelf::FindControl(name) && !wanted.Is<Image>()) {
        wanted.TakeFrom(*Put(name.c_str(), IsPicture(wanted) ? "Pictures" : "Body", wanted.name));
    } else if (wanted.IsPicture()) {
        wanted.TakeFrom(*Put("RowIcon", "Pictures", wanted.name));
    } else {
        Ref<SceneObject> group = Put("RowGroup", "Body", wanted.name);
        Ref<Component> made = wanted.AddTo(*group);
        wanted.Take(*made);
        ScreenBuilder::FillPart(*group, *made);
    }
}

const char* ItemBuilder::ControlFor(const WantedPart& text, bool isFirst) const {
    if (isGrowing && text.IsProse()) return "RowStory";
    if (isFirst) return "RowTitle";
    return text.IsProse() ? "RowMessage" : "RowText";
}

// Puts the entry's title above the other texts. Those are one or two lines of their own, or else pairs of names and
// values.
void ItemBuilder::AddTexts(const List<WantedPart>& texts) const {
    constexpr int32_t MostPlain = 3, PairsInLine = 2;
    Ref<SceneObject> line;
    for (int32_t i = 0; i < texts.Count(); ++i) {
        const WantedPart& text = texts[i];
        if (i == 0 || texts.Count() <= MostPlain) {
            text.TakeFrom(*Put(ControlFor(text, i == 0), "Body", text.name));
            continue;
        }
        if ((i - 1) % PairsInLine == 0) line = Put("RowLine", "Body", FieldName("Line"));
        Ref<SceneObject> value = Copy(control_shelf::FindControl("RowValue").get(), line.get());
        control_shelf::Caption(*PartOf(*value, "Caption"), text.name, {"CommonNounTexts", "CharacterStatusTexts"});
        text.TakeFrom(*value);
    }
}

Ref<SceneObject> ItemBuilder::Put(const char* control, const char* place, const FieldName& name) const {
    Ref<SceneObject> copy = Copy(control_shelf::FindControl(control).get(), PartOf(*root, place).get());
    copy->SetName(name.Identifier());
    return copy;
}

void ItemBuilder::FitHeight() const {
    auto& place = static_cast<RectTransform&>(root->GetTransform());
    float wanted = Layout::PreferredSize(*root, Axis::Vertical);
    place.SetSizeDelta({0, std::max(place.SizeDelta().y, wanted)});
}

}  // namespace engine_core::common_ui
