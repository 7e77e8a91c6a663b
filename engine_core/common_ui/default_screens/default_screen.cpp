// Screens that nobody has laid out yet: what a component class asks for by its members gets its controls, in the frame
// of the class's kind. The finished controls and the frames are templates themselves.

#include "engine_core/common_ui/default_screens/item_builder.h"
#include "engine_core/common_ui/default_screens/screen_builder.h"
#include "platform/assets/built_in_content.h"
#include "platform/objects/lifecycle.h"

namespace engine_core::common_ui {
namespace {

// The kind of screen, which is the last word of the class's name: "TrophyPage" is a Page.
std::string KindOf(const std::string& className) {
    size_t start = className.size();
    while (start > 0 && !std::isupper(static_cast<unsigned char>(className[start - 1]))) --start;
    return className.substr(start > 0 ? start - 1 : 0);
}

Ref<SceneObject> MakeScreen(const std::string& className, SceneObject& frame) {
    Ref<SceneObject> root = CopyAsTemplate(&frame);
    if (Ref<SceneObject> title = control_shelf::FindPart(*root, "Title")) {
        control_shelf::Caption(*title, FieldName(className),
                               {"MainPageHeaderTexts", "ModalTitleAndMessageTexts", "CommonNounTexts", "ButtonTexts"});
    }
    Ref<Component> component = root->Add(className);
    ScreenBuilder::FillFrame(*root, *component);
    return root;
}

// Makes a screen that contains other screens. Its own controls lie behind them until somebody makes a layout.
Ref<SceneObject> MakeHost(const std::string& className) {
    Ref<SceneObject> root = SceneObject::CreateTemplate(className);
    static_cast<RectTransform&>(root->GetTransform()).Stretch();
    Ref<Component> component = root->Add(className);
    Ref<SceneObject> rest = Copy(control_shelf::FindFrame("Sheet").get(), root.get());
    for (const WantedPart& wanted : WantedPart::AllOf(*component)) {
        if (wanted.probe) continue;
        Ref<SceneObject> place = SceneObject::Create(wanted.name.Identifier(), root.get());
        static_cast<RectTransform&>(place->GetTransform()).Stretch();
        if (!wanted.Take(*place)) wanted.Take(place->GetTransform());
    }
    ScreenBuilder::FillFrame(*rest, *component);
    return root;
}

Ref<SceneObject> Make(const std::string& className) {
    if (Ref<SceneObject> control = control_shelf::FindControl(className)) return CopyAsTemplate(control.get());
    std::string kind = KindOf(className);
    if (kind == "Item" || className.ends_with("ItemUI")) return ItemBuilder::Make(className);
    if (kind == "Manager" || kind == "Root") return MakeHost(className);
    Ref<SceneObject> frame = control_shelf::FindFrame(kind);
    return MakeScreen(className, frame ? *frame : *control_shelf::FindFrame("Sheet"));
}

Ref<SceneObject> MakeDefaultTemplate(const std::string& className) {
    Ref<SceneObject> made = Make(className);
    made->SetName(className);
    Lifecycle::Validate(*made);
    return made;
}

[[maybe_unused]] const int isMaker = BuiltInContent::SetDefaultTemplate(MakeDefaultTemplate);

}  // namespace
}  // namespace engine_core::common_ui
