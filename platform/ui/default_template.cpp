// Screens that nobody has laid out yet: from the fields of a component class that scene data may set comes a decent
// screen in the game's look, texts above, lists in the middle, buttons below.

#include "platform/assets/built_in_content.h"
#include "platform/objects/component_class.h"
#include "platform/objects/lifecycle.h"
#include "platform/text/string_tables.h"
#include "platform/ui/controls.h"
#include "platform/ui/layout_groups.h"
#include "platform/ui/theme.h"

namespace platform {
namespace {

// "closeButton" and "mCloseButton_" have the words close and button.
List<std::string> WordsOf(std::string_view name) {
    List<std::string> words;
    for (char letter : name) {
        bool isUpper = std::isupper(static_cast<unsigned char>(letter));
        if (words.IsEmpty() || isUpper) words.Add({});
        words.Last() += static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
    }
    return words;
}

std::string Join(const List<std::string>& words, char between) {
    std::string text;
    for (const std::string& word : words) {
        if (!text.empty()) text += between;
        text += word;
    }
    return text;
}

std::string Readable(const List<std::string>& words) {
    std::string text = Join(words, ' ');
    if (!text.empty()) text[0] = static_cast<char>(std::toupper(static_cast<unsigned char>(text[0])));
    return text;
}

// The game's own word for a button, where its tables have one under that name.
void Name(Label& label, List<std::string> words) {
    words.RemoveAll([](const std::string& word) { return word == "button" || word == "on" || word == "ui"; });
    std::string key = Join(words, '_');
    if (StringTable::Named("ButtonTexts").Find(key)) {
        label.Bind("ButtonTexts", key);
    } else {
        label.SetText(Readable(words));
    }
}

// A host only holds the screens that others put into it; an item is an entry of a list.
enum class Form { Page, Window, Notice, Host, Item, Part };

Form FormOf(std::string_view className) {
    if (className.ends_with("Manager") || className.ends_with("Root")) return Form::Host;
    if (className.ends_with("Page")) return Form::Page;
    if (className.ends_with("Modal") || className.ends_with("Window")) return Form::Window;
    if (className.ends_with("Toast")) return Form::Notice;
    if (className.ends_with("Item") || className.ends_with("ItemUI")) return Form::Item;
    return Form::Part;
}

class Builder {
public:
    static void Fill(SceneObject& root, Component& component, const std::string& className, int32_t depth) {
        Builder builder;
        builder.depth = depth;
        builder.root = &root;
        builder.title = WordsOf(className);
        if (builder.title.Count() > 1) builder.title.RemoveAt(static_cast<size_t>(builder.title.Count() - 1));
        builder.MakeFrame(FormOf(className));
        ComponentClass::VisitFields(component, [&](const ComponentClass::Field& field) { builder.Add(field); });
        builder.Finish();
    }

private:
    static Ref<SceneObject> AddGroup(SceneObject& parent, const char* name, bool inRow = false) {
        Ref<SceneObject> object = SceneObject::Create(name, &parent);
        Ref<LinearLayoutGroup> group = inRow ? Ref<LinearLayoutGroup>(object->Add<HorizontalLayoutGroup>())
                                             : Ref<LinearLayoutGroup>(object->Add<VerticalLayoutGroup>());
        group->spacing = Theme::Current().spacing;
        group->expandsWidth = true;
        group->alignment = Alignment::MiddleCenter;
        return object;
    }
    static RectTransform& Place(SceneObject& object) { return static_cast<RectTransform&>(object.GetTransform()); }

    void MakeFrame(Form newForm) {
        form = newForm;
        float margin = Theme::Current().margin;
        Place(*root).Stretch();
        switch (form) {
            case Form::Page: {
                controls::AddPanel(*root, "Background", "background")->Rectangle().Stretch();
                heading = controls::AddPanel(*root, "Header", "header");
                Place(heading->Owner()).SetPivot({0.5f, 1});
                Place(heading->Owner()).SetAnchors({0, 1}, {1, 1});
                Place(heading->Owner()).SetSizeDelta({0, Header});
                body = AddGroup(*root, "Body");
                Place(*body).Stretch(margin, Footer, margin, Header + margin);
                body->Get<LinearLayoutGroup>()->alignment = Alignment::UpperCenter;
                buttons = AddGroup(*root, "Buttons", true);
                Place(*buttons).SetPivot({0.5f, 0});
                Place(*buttons).SetAnchors({0, 0}, {1, 0});
                Place(*buttons).SetSizeDelta({-2 * margin, Footer - margin});
                Place(*buttons).SetAnchoredPosition({0, margin / 2});
                break;
            }
            case Form::Window: {
                Ref<Image> panel = controls::AddPanel(*root, "Panel");
                Place(panel->Owner()).SetSizeDelta({920, 400});
                Ref<VerticalLayoutGroup> group = panel->Owner().Add<VerticalLayoutGroup>();
                group->padding = {margin, margin, margin, margin};
                group->spacing = Theme::Current().spacing;
                group->expandsWidth = true;
                panel->Owner().Add<ContentSizeFitter>()->SetVertical(ContentSizeFitter::Fit::Preferred);
                heading = panel;
                body = AddGroup(panel->Owner(), "Body");
                buttons = AddGroup(panel->Owner(), "Buttons", true);
                break;
            }
            case Form::Notice: {
                Ref<Image> panel = controls::AddPanel(*root, "Panel", "dark-panel");
                Place(panel->Owner()).SetAnchors({0.5f, 1}, {0.5f, 1});
                Place(panel->Owner()).SetPivot({0.5f, 1});
                Place(panel->Owner()).SetAnchoredPosition({0, -Header - margin});
                Place(panel->Owner()).SetSizeDelta({880, 130});
                body = buttons = AddGroup(panel->Owner(), "Body");
                Place(*body).Stretch(margin, 12, margin, 12);
                break;
            }
            case Form::Host: body = buttons = root; break;
            case Form::Item: MakeItemFrame(); break;
            case Form::Part: {
                Ref<VerticalLayoutGroup> group = root->GetOrAdd<VerticalLayoutGroup>();
                group->spacing = Theme::Current().spacing / 2;
                group->expandsWidth = true;
                body = buttons = root;
                break;
            }
        }
    }

    // A card: pictures on the left, texts beside them, what can be tapped on the right.
    void MakeItemFrame() {
        float gap = Theme::Current().spacing;
        root->GetOrAdd<Image>()->SetStyle("row");
        Ref<HorizontalLayoutGroup> group = root->GetOrAdd<HorizontalLayoutGroup>();
        group->padding = {gap, gap, gap, gap};
        group->spacing = gap;
        group->alignment = Alignment::MiddleLeft;
        pictures = AddGroup(*root, "Pictures", true);
        pictures->Get<LinearLayoutGroup>()->expandsWidth = false;
        body = AddGroup(*root, "Body");
        body->Get<LinearLayoutGroup>()->spacing = gap / 4;
        body->Add<LayoutElement>()->flexibleWidth = 1;
        buttons = AddGroup(*root, "Buttons", true);
    }

    void FinishItem() {
        constexpr float Smallest = 132;
        Place(*root).SetAnchors({0, 1}, {1, 1});
        Place(*root).SetSizeDelta({0, std::max(Smallest, Layout::PreferredSize(*root, Axis::Vertical))});
        if (pictures->Children().IsEmpty()) pictures->SetActive(false);
    }

    // What lies over the whole item while it is selected.
    Ref<Component> AddMark(std::string_view name, FieldType::Maker make) {
        Ref<Image> mark = controls::AddPanel(*root, std::string(name), "selection");
        mark->raycastTarget = false;
        mark->Owner().Add<LayoutElement>()->ignoresLayout = true;
        mark->Rectangle().Stretch();
        mark->Owner().SetActive(false);
        return mark->Owner().Add(make);
    }

    void Add(const ComponentClass::Field& field) {
        if (field.type->kind != Kind::Custom) return;
        // Besides references, only free values are of a kind of their own, and nobody can guess those.
        auto* reference = dynamic_cast<const FieldType*>(field.type->custom);
        if (!reference || reference->Target(field.address)) return;
        // An object, or a place: an empty container.
        if (!reference->TargetMaker()) {
            Ref<SceneObject> container = SceneObject::CreateTemplate("probe");
            if (reference->SetTarget(field.address, container.get())) {
                reference->SetTarget(field.address, AddContainer(field.name).get());
            }
            return;
        }
        Ref<Component> made = AddControl(field.name, reference->TargetMaker());
        if (made) reference->SetTarget(field.address, made.get());
    }

    Ref<SceneObject> AddContainer(std::string_view name) {
        if (form != Form::Host) return AddGroup(*body, std::string(name).c_str());
        Ref<SceneObject> container = SceneObject::Create(std::string(name), body.get());
        Place(*container).Stretch();
        return container;
    }

    // The usual control of that kind, with the class that the field asks for in the place of the plain one.
    Ref<Component> AddControl(std::string_view name, FieldType::Maker make) {
        Ref<SceneObject> probe = SceneObject::CreateTemplate("probe");
        Ref<Component> wanted;
        try {
            wanted = probe->Add(make);
        } catch (const InvalidOperationError&) {
            // A transform, which every object has already.
            return &AddContainer(name)->GetTransform();
        }
        List<std::string> words = WordsOf(name);
        Ref<Component> plain;
        if (form == Form::Item && words.Contains("selection")) {
            return AddMark(name, make);
        } else if (form == Form::Item && name == "button" && As<Button>(wanted)) {
            // The item itself.
            return root->Add(make);
        } else if (As<Label>(wanted)) {
            plain = AddText(words);
        } else if (As<Button>(wanted)) {
            bool isPositive = !words.Contains("close") && !words.Contains("cancel") && !words.Contains("back");
            Ref<Button> button = controls::AddButton(*buttons, "", isPositive ? "primary" : "secondary");
            Name(*button->Owner().GetInChildren<Label>(true), words);
            plain = button;
        } else if (As<Toggle>(wanted)) {
            plain = controls::AddSwitch(*AddRow(words));
        } else if (As<Slider>(wanted)) {
            plain = controls::AddSlider(*AddRow(words));
        } else if (As<InputField>(wanted)) {
            plain = controls::AddInputField(*body, Readable(words));
        } else if (As<Dropdown>(wanted)) {
            plain = controls::AddDropdown(*body, {});
        } else if (As<ScrollView>(wanted)) {
            plain = controls::AddList(*body);
            Ref<LayoutElement> element = plain->Owner().GetOrAdd<LayoutElement>();
            element->preferredHeight = form == Form::Window ? 900 : 400;
            element->flexibleHeight = 1;
            // Those of the game place their entries themselves.
            if (ComponentClass::NameOf(*wanted) != "ScrollView") {
                for (const Ref<LayoutController>& controller : plain->Get<ScrollView>()->content->Owner().GetAll<LayoutController>()) {
                    Destroy(controller);
                }
            }
        } else if (As<Graphic>(wanted)) {
            return AddPicture(std::string(name), make);
        } else {
            return AddPart(std::string(name), make);
        }
        plain->Owner().SetName(std::string(name));
        if (ComponentClass::NameOf(*plain) == ComponentClass::NameOf(*wanted)) return plain;
        Ref<Component> special = plain->Owner().Add(make);
        CopyFields(*plain, *special);
        Destroy(plain);
        return special;
    }

    Ref<Component> AddText(const List<std::string>& words) {
        bool isTitle = words.Contains("title") && !hasTitle;
        if (isTitle && heading) {
            hasTitle = true;
            Ref<Label> label = controls::AddLabel(heading->Owner(), Readable(title), form == Form::Page ? "title" : "heading");
            if (form == Form::Page) {
                Place(label->Owner()).Stretch(Theme::Current().margin, 0, Theme::Current().margin, 0);
                label->SetAlignment(HorizontalAlignment::Left, VerticalAlignment::Middle);
            } else {
                label->Owner().SetAsFirstSibling();
                label->SetAlignment(HorizontalAlignment::Center, VerticalAlignment::Middle);
            }
            return label;
        }
        bool isDark = form == Form::Page || form == Form::Notice;
        bool isDetail = form == Form::Item && !body->Children().IsEmpty();
        Ref<Label> label = controls::AddLabel(*body, "", isDark ? "light" : isDetail ? "caption" : "body");
        label->Owner().SetName(Readable(words));
        if (form != Form::Part && form != Form::Item) label->SetAlignment(HorizontalAlignment::Center, VerticalAlignment::Middle);
        return label;
    }

    Ref<Component> AddPicture(std::string name, FieldType::Maker make) {
        constexpr float Height = 240, IconSize = 96;
        bool isIcon = form == Form::Item;
        Ref<SceneObject> picture = SceneObject::Create(std::move(name), isIcon ? pictures.get() : body.get());
        Ref<LayoutElement> element = picture->Add<LayoutElement>();
        element->preferredHeight = isIcon ? IconSize : Height;
        if (isIcon) element->preferredWidth = IconSize;
        Ref<Component> graphic = picture->Add(make);
        if (Ref<Image> image = As<Image>(graphic); image && isIcon) image->SetStyle("icon");
        return graphic;
    }

    // A name on the left, its control on the right.
    Ref<SceneObject> AddRow(const List<std::string>& words) {
        Ref<SceneObject> row = AddGroup(*body, "Row", true);
        row->Get<LinearLayoutGroup>()->expandsWidth = false;
        Ref<Label> label = controls::AddLabel(*row, Readable(words), form == Form::Page ? "light" : "body");
        label->Owner().Add<LayoutElement>()->flexibleWidth = 1;
        return row;
    }

    Ref<Component> AddPart(std::string name, FieldType::Maker make) {
        Ref<SceneObject> part = SceneObject::Create(std::move(name), body.get());
        Ref<Component> component = part->Add(make);
        std::string className = ComponentClass::NameOf(*component);
        // Classes refer to each other in circles.
        constexpr int32_t Deepest = 3;
        if (depth < Deepest && !className.empty()) Fill(*part, *component, className, depth + 1);
        return component;
    }

    void Finish() {
        if (form == Form::Item) FinishItem();
        if (form == Form::Page && !hasTitle && depth == 0) AddText({"title"});
        if (buttons != body && buttons->Children().IsEmpty()) buttons->SetActive(false);
    }

    static constexpr float Header = 150;
    static constexpr float Footer = 190;

    Form form = Form::Part;
    int32_t depth = 0;
    bool hasTitle = false;
    List<std::string> title;
    Ref<SceneObject> root;
    Ref<Image> heading;
    Ref<SceneObject> pictures;
    Ref<SceneObject> body;
    Ref<SceneObject> buttons;
};

Ref<SceneObject> MakeDefaultTemplate(const std::string& className) {
    Ref<SceneObject> root = SceneObject::CreateTemplate(className);
    Ref<Component> component = root->Add(className);
    Builder::Fill(*root, *component, className, 0);
    Lifecycle::Validate(*root);
    return root;
}

[[maybe_unused]] const int isMaker = BuiltInContent::SetDefaultTemplate(MakeDefaultTemplate);

}  // namespace
}  // namespace platform
