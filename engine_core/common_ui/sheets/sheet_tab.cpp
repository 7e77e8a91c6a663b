#include "engine_core/common_ui/sheets/sheet_tab.h"

#include "engine_core/common_ui/sheets/sheet_base.h"
#include "platform/objects/component_class.h"
#include "platform/ui/button.h"

namespace engine_core::common_ui {

using SheetTabLook = SheetTab::Look;
RECORD(SheetTabLook, shape, type)
COMPONENT(SheetTab, onLook, offLook, tabImage, tabText, notificationBadgeUI)
COMPONENT(SimpleSheet)
COMPONENT(SimpleSheetManager)

void SheetTab::OnOpenSheet() {
    Show(onLook, false);
    opened.Send();
}

void SheetTab::Show(const Look& look, bool canBeTouched) {
    if (tabImage) tabImage->SetStyle(look.shape);
    if (tabText) tabText->SetStyle(look.type);
    if (Ref<Button> button = Get<Button>()) button->SetInteractable(canBeTouched);
}

}  // namespace engine_core::common_ui
