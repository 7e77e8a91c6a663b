#include "engine_core/common_ui/lists/dynamic_scroll_base.h"

#include "engine_core/common_ui/default_screens/control_shelf.h"
#include "platform/assets/built_in_content.h"

namespace engine_core::common_ui {

namespace {

// Adds a hidden row, which is only used as a template for copies.
Ref<ScrollDynamicItem> AddRow(SceneObject& list, const std::string& className) {
    Ref<SceneObject> row = BuiltInContent::MakeDefaultTemplate(className);
    row->SetParent(&list, false);
    row->SetActive(false);
    return row->Get<ScrollDynamicItem>();
}

}  // namespace

// If no layout was made by hand, the list makes its rows itself.
void UntypedDynamicScroll::OnValidate() {
    std::string className = RowClassName();
    if (itemSelector || !ComponentClass::MakerOf(className)) return;
    Ref<SceneObject> probe = SceneObject::CreateTemplate("Probe");
    if (As<ScrollDynamicItem>(probe->Add(className))) {
        Ref<ScrollDynamicDefaultItemSelector> selector = Owner().Add<ScrollDynamicDefaultItemSelector>();
        selector->item = AddRow(Owner(), className);
        itemSelector = selector;
        return;
    }
    itemSelector = Cast<ScrollDynamicItemSelector>(Owner().Add(className));
    for (const WantedPart& wanted : WantedPart::AllOf(*itemSelector)) {
        if (wanted.Is<ScrollDynamicItem>()) wanted.Take(*AddRow(Owner(), wanted.ClassName()));
    }
}

}  // namespace engine_core::common_ui
