// Screens that nobody has laid out yet: the fields of a component class that scene data may set get their controls,
// which are put into the frame of the class's kind: texts and lists into its "Body", buttons into its "Buttons".

#include "platform/assets/built_in_content.h"
#include "platform/data/text.h"
#include "platform/objects/component_class.h"
#include "platform/objects/lifecycle.h"
#include "platform/text/string_tables.h"
#include "platform/ui/controls.h"
#include "platform/ui/layout_groups.h"
#include "platform/ui/theme.h"

namespace platform {
namespace {

// "closeButton" has the words close and button.
List<std::string> WordsOf(std::string_view name) {
    List<std::string> words;
    for (char letter : name) {
        // The character functions are undefined for negative values, which a plain char can have,
        // hence the cast.
        bool isUpper = std::isupper(static_cast<unsigned char>(letter));
        // Each capital starts a word, so "HTMLText" gives h, t, m, l and text. Digits stay with
        // the word before them, and an empty name gives an empty list.
        if (words.IsEmpty() || isUpper) words.Add({});
        words.Last() += static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
    }
    return words;
}

// Without the words that only say what kind of control it is.
std::string Readable(List<std::string> words) {
    static const std::set<std::string> kinds = {"button", "dropdown", "field",  "input", "label",
                                                "slider", "text",     "toggle", "ui"};
    // A single word is kept even if it names a kind, so "text" becomes "Text", while
    // "volumeSlider" becomes "Volume". Several such words, as in "textLabel", leave nothing, which
    // is why the text may be empty below.
    if (words.Count() > 1) words.RemoveAll([](const std::string& word) { return kinds.contains(word); });
    std::string text = Join(words, " ");
    if (!text.empty()) text[0] = static_cast<char>(std::toupper(static_cast<unsigned char>(text[0])));
    return text;
}

// The game's own words, where one of its tables has some under that name.
void Name(Label& label, List<std::string> words, std::initializer_list<const char*> tables) {
    // "onBuyAllButton" is looked up as "buy_all". The words are dropped for the fallback text too,
    // because both use this list.
    words.RemoveAll([](const std::string& word) { return word == "button" || word == "on" || word == "ui"; });
    std::string key = Join(words, "_");
    // The order of the tables is their priority: the first that knows the key wins. The label is
    // then bound to the table entry instead of getting a fixed text.
    for (const char* table : tables) {
        if (StringTable::Named(table).Find(key)) return label.Bind(table, key);
    }
    label.SetText(Readable(words));
}

// A host only holds the screens that others put into it; an item is an entry of a list.
enum class Form { Screen, Host, Item, Part };

// Goes by the end of the name, with regard to case: "ShopItemUI" is an Item, "ShopPanel" a Part.
// Screen is not returned here, because only UseFrame sets it.
Form FormOf(std::string_view className) {
    if (className.ends_with("Manager") || className.ends_with("Root")) return Form::Host;
    if (className.ends_with("Item") || className.ends_with("ItemUI")) return Form::Item;
    return Form::Part;
}

// Fills one object for one component. Fill makes a builder for each object, and AddPart calls Fill
// again for nested components, so a tree of classes becomes a tree of builders that share nothing
// but the text sample.
class Builder {
public:
    // The frame must come first, because Add puts controls into `body` and `buttons`. Finish must
    // come last, because it judges and measures what the fields have left there. The given text
    // sample is replaced if there is a frame, which has its own.
    static void Fill(SceneObject& root, Component& component, const std::string& className, int32_t depth,
                     bool hasFrame, Ref<SceneObject> textSample) {
        Builder builder;
        builder.depth = depth;
        builder.root = &root;
        builder.textSample = textSample;
        if (hasFrame) {
            builder.UseFrame(className);
        } else {
            builder.MakeFrame(FormOf(className));
        }
        ComponentClass::VisitFields(component, [&](const ComponentClass::Field& field) { builder.Add(field); });
        builder.Finish();
    }

private:
    static Ref<SceneObject> AddGroup(SceneObject& parent, const char* name, bool inRow = false) {
        Ref<SceneObject> object = SceneObject::Create(name, &parent);
        // Both branches are converted to the base class, because the conditional operator needs
        // one common type.
        Ref<LinearLayoutGroup> group = inRow ? Ref<LinearLayoutGroup>(object->Add<HorizontalLayoutGroup>())
                                             : Ref<LinearLayoutGroup>(object->Add<VerticalLayoutGroup>());
        group->spacing = Theme::Current().spacing;
        group->expandsWidth = true;
        group->alignment = Alignment::MiddleCenter;
        return object;
    }
    static RectTransform& Place(SceneObject& object) { return static_cast<RectTransform&>(object.GetTransform()); }

    static Ref<SceneObject> FindPart(const SceneObject& frame, const char* name) {
        Ref<SceneObject> found;
        frame.Visit(true, [&](const SceneObject& object) {
            if (object.Name() == name) found = &object.GetTransform().Owner();
            return !found;
        });
        // A frame without the part is an error instead of an empty result, so UseFrame can go on
        // without checks.
        if (!found) throw KeyNotFoundError("The frame " + frame.Name() + " has no " + name);
        return found;
    }

    void UseFrame(const std::string& className) {
        form = Form::Screen;
        // Gathered before any control is added, so that AddControl finds only what the frame
        // itself brought.
        frameParts = root->GetAllInChildren<Component>(true);
        // The component that is being filled is on the root already. Without this, a field of its
        // own class could be pointed back at it.
        frameParts.RemoveAll([&](const Ref<Component>& part) { return ComponentClass::NameOf(*part) == className; });
        body = FindPart(*root, "Body");
        buttons = FindPart(*root, "Buttons");
        Ref<SceneObject> text = FindPart(*body, "Text");
        // The copy has to be taken before the original goes. The original is removed so that the
        // body starts without a text that belongs to no field.
        textSample = CopyAsTemplate(text.get());
        DestroyNow(text.get());
        // Remembered here while it is still the first child; Finish decides whether it stays.
        if (!buttons->Children().IsEmpty()) ownButton = buttons->Children()[0];
        List<std::string> words = WordsOf(className);
        // The last word tells the kind of screen and not its subject: "DailyRewardPopup" leaves
        // daily and reward, so the tables are asked for "daily_reward". The class name must not be
        // empty, because there has to be a word to remove.
        words.RemoveAt(static_cast<size_t>(words.Count() - 1));
        titleLabel = FindPart(*root, "Title")->Get<Label>();
        Name(*titleLabel, words,
             {"MainPageHeaderTexts", "ModalTitleAndMessageTexts", "CommonNounTexts", "ButtonTexts"});
    }

    // Body and buttons are both the root here, so a Part has all its controls in one column, in
    // the order of the fields. MakeItemFrame replaces both. A Host gets no layout group, because
    // its containers each fill it completely.
    void MakeFrame(Form newForm) {
        form = newForm;
        Place(*root).Stretch();
        body = buttons = root;
        if (form == Form::Item) MakeItemFrame();
        if (form != Form::Part) return;
        Ref<VerticalLayoutGroup> group = root->GetOrAdd<VerticalLayoutGroup>();
        group->spacing = Theme::Current().spacing / 2;
        group->expandsWidth = true;
    }

    // A card: pictures on the left, texts beside them, what can be tapped on the right.
    void MakeItemFrame() {
        // The texts of an item have styles of their own. Without a sample, AddSampleText falls
        // back to a plain label, and nested parts do not inherit the look of the screen's frame.
        textSample = nullptr;
        float gap = Theme::Current().spacing;
        root->GetOrAdd<Image>()->SetStyle("row");
        Ref<HorizontalLayoutGroup> group = root->GetOrAdd<HorizontalLayoutGroup>();
        group->padding = {gap, gap, gap, gap};
        group->spacing = gap;
        group->alignment = Alignment::MiddleLeft;
        pictures = AddGroup(*root, "Pictures", true);
        // Pictures keep their own width, and the flexible width of the body takes up the rest.
        // This pushes the buttons to the right edge.
        pictures->Get<LinearLayoutGroup>()->expandsWidth = false;
        body = AddGroup(*root, "Body");
        body->Get<LinearLayoutGroup>()->spacing = gap / 4;
        body->Add<LayoutElement>()->flexibleWidth = 1;
        buttons = AddGroup(*root, "Buttons", true);
    }

    void FinishItem() {
        // Runs after all fields, because the height depends on their controls. The item spans the
        // width of its parent and is as high as it prefers, but at least 132: a preferred height
        // of 100 gives 132, and 200 stays 200.
        constexpr float Smallest = 132;
        Place(*root).SetAnchors({0, 1}, {1, 1});
        Place(*root).SetSizeDelta({0, std::max(Smallest, Layout::PreferredSize(*root, Axis::Vertical))});
        if (pictures->Children().IsEmpty()) pictures->SetActive(false);
    }

    // What lies over the whole item while it is selected.
    Ref<Component> AddMark(std::string_view name, FieldType::Maker make) {
        // The mark ignores the layout, otherwise it would take a place in the row instead of
        // covering it. It takes no touches, so they reach the item beneath. It starts hidden until
        // something selects the item.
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
        // A field that has a target already keeps it, so what the component set up itself is not
        // replaced.
        if (!reference || reference->Target(field.address)) return;
        // An object, or a place: an empty container.
        if (!reference->TargetMaker()) {
            // A trial object shows whether the field accepts an object at all. Only then is the
            // real container created and put in its place, so a refusal leaves no stray container
            // on the screen.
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
        // Screens put into a Host fill it, so its containers are stretched. Elsewhere a container
        // is a column that grows with its content.
        if (form != Form::Host) return AddGroup(*body, std::string(name).c_str());
        Ref<SceneObject> container = SceneObject::Create(std::string(name), body.get());
        Place(*container).Stretch();
        return container;
    }

    // The usual control of that kind, with the class that the field asks for in the place of the plain one.
    Ref<Component> AddControl(std::string_view name, FieldType::Maker make) {
        // One instance is made on a separate object only to ask what it is. The checks below thus
        // also hold for classes derived from the usual controls, and the trial never appears on
        // the screen.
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
        // This comes before the checks by class, because in an item the name decides here,
        // whatever class the field asks for.
        if (form == Form::Item && words.Contains("selection")) {
            return AddMark(name, make);
        } else if (form == Form::Item && name == "button" && As<Button>(wanted)) {
            // The item itself.
            return root->Add(make);
        } else if (As<Label>(wanted)) {
            plain = AddText(words);
        } else if (As<Button>(wanted)) {
            // Whole words are compared: "closeButton" is secondary, while "closedDealsButton" is
            // primary.
            bool isPositive = !words.Contains("close") && !words.Contains("cancel") && !words.Contains("back");
            Ref<Button> button = controls::AddButton(*buttons, "", isPositive ? "primary" : "secondary");
            Name(*button->Owner().GetInChildren<Label>(true), words, {"ButtonTexts"});
            plain = button;
        } else if (As<Toggle>(wanted)) {
            // A switch or slider gets a row with a label, made from the field's name, so that one
            // can tell what it sets.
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
            // The list asks for 600 units and also takes a share of the height that is left over.
            element->preferredHeight = 600;
            element->flexibleHeight = 1;
            // Those of the game place their entries themselves.
            if (ComponentClass::NameOf(*wanted) != "ScrollView") {
                for (const Ref<LayoutController>& controller :
                     plain->Get<ScrollView>()->content->Owner().GetAll<LayoutController>()) {
                    Destroy(controller);
                }
            }
        } else if (As<Graphic>(wanted)) {
            // Returned at once, because AddPicture creates the wanted class directly. Only
            // controls that begin as a plain one need the exchange at the end.
            return AddPicture(std::string(name), make);
        } else {
            // What makes it come and go, for one, is there already.
            for (const Ref<Component>& part : frameParts) {
                // The names must be equal, so a derived class does not count. The first match is
                // used, and several fields may share it.
                if (ComponentClass::NameOf(*part) == ComponentClass::NameOf(*wanted)) return part;
            }
            return AddPart(std::string(name), make);
        }
        plain->Owner().SetName(std::string(name));
        if (ComponentClass::NameOf(*plain) == ComponentClass::NameOf(*wanted)) return plain;
        // If the field wants a derived class, it is added to the same object and takes over the
        // fields of the plain control, such as its links to handle or caption. They must be copied
        // before the plain one is destroyed.
        Ref<Component> special = plain->Owner().Add(make);
        CopyFields(*plain, *special);
        Destroy(plain);
        return special;
    }

    Ref<Component> AddText(const List<std::string>& words) {
        // The first field with the word title gets the frame's own title. The exchange clears it,
        // so a second such field gets a new text. "subtitleText" does not match, because subtitle
        // is a word of its own.
        if (words.Contains("title") && titleLabel) return std::exchange(titleLabel, nullptr);
        Ref<Label> label;
        if (form == Form::Item) {
            // The first thing in the body of an item is its main text; labels after it are
            // captions.
            label = controls::AddLabel(*body, "", body->Children().IsEmpty() ? "body" : "caption");
        } else {
            label = AddSampleText(*body);
            if (form == Form::Part) label->SetAlignment(HorizontalAlignment::Left, VerticalAlignment::Middle);
        }
        label->Owner().SetName(Readable(words));
        return label;
    }

    // As readable as the frame makes it.
    Ref<Label> AddSampleText(SceneObject& parent) const {
        if (!textSample) return controls::AddLabel(parent, "");
        // Each text is a fresh copy, so the sample stays unchanged for the fields and nested parts
        // that follow.
        Ref<SceneObject> text = CopyAsTemplate(textSample.get());
        text->SetParent(&parent, false);
        return text->Get<Label>();
    }

    Ref<Component> AddPicture(std::string name, FieldType::Maker make) {
        constexpr float Height = 240, IconSize = 96;
        // Only items have a `pictures` group. There a picture is 96 by 96; elsewhere it goes into
        // the body, 240 high, with its width left to the layout.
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
        Ref<Label> label = AddSampleText(*row);
        label->SetText(Readable(words));
        label->SetAlignment(HorizontalAlignment::Left, VerticalAlignment::Middle);
        // The label takes all free width, which moves the control to the right end. It is created
        // first, because the caller adds the control as the next child.
        label->Owner().Add<LayoutElement>()->flexibleWidth = 1;
        return row;
    }

    Ref<Component> AddPart(std::string name, FieldType::Maker make) {
        Ref<SceneObject> part = SceneObject::Create(std::move(name), body.get());
        Ref<Component> component = part->Add(make);
        std::string className = ComponentClass::NameOf(*component);
        // Classes refer to each other in circles.
        constexpr int32_t Deepest = 3;
        // The root has depth 0, and parts down to depth 3 are filled. A part below that is still
        // created and set in its field, but its own fields stay empty, which ends the circle.
        if (depth < Deepest && !className.empty()) Fill(*part, *component, className, depth + 1, false, textSample);
        return component;
    }

    void Finish() {
        // The frame's own button is for screens that have none.
        if (ownButton && buttons->Children().Count() > 1) DestroyNow(ownButton.get());
        // In a Part or Host both are the root itself, and hiding that would hide everything.
        if (buttons != body && buttons->Children().IsEmpty()) buttons->SetActive(false);
        if (form == Form::Item) FinishItem();
    }

    Form form = Form::Part;
    int32_t depth = 0;
    Ref<SceneObject> root;
    // Set only for items.
    Ref<SceneObject> pictures;
    // May be the same object as `buttons`, see MakeFrame.
    Ref<SceneObject> body;
    Ref<SceneObject> buttons;
    // Of a frame: its title until a field takes it, a text as it looks there, and a button.
    Ref<Label> titleLabel;
    Ref<SceneObject> textSample;
    Ref<SceneObject> ownButton;
    // Stays empty without a frame, so nested parts always create their components anew.
    List<Ref<Component>> frameParts = List<Ref<Component>>::Empty();
};

// The component is added before Fill, which visits its fields and looks for it among the frame's
// parts. Validation comes last, when the fields have their targets. Without a frame, the form
// follows from the class name.
Ref<SceneObject> MakeDefaultTemplate(const std::string& className, const Ref<SceneObject>& frame) {
    Ref<SceneObject> root = frame.get() ? CopyAsTemplate(frame.get()) : SceneObject::CreateTemplate(className);
    root->SetName(className);
    Ref<Component> component = root->Add(className);
    Builder::Fill(*root, *component, className, 0, frame.get() != nullptr, {});
    Lifecycle::Validate(*root);
    return root;
}

// The variable exists only for its initializer, which registers the maker during static
// initialization, before anything has to call this file.
[[maybe_unused]] const int isMaker = BuiltInContent::SetDefaultTemplate(MakeDefaultTemplate);

}  // namespace
}  // namespace platform
