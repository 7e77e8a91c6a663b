#include "engine_core/common_ui/help/help_button.h"

#include "engine_core/common_ui/help/help_windows.h"
#include "platform/objects/component_class.h"
#include "platform/text/string_tables.h"

namespace engine_core::common_ui {

COMPONENT(HelpButton, category)

void HelpButton::OnCreated() {
    Owner().SetActive(!category.empty());
    Button()->OnClickAsObservable().Subscribe(*this, [this](Unit) {
        std::string name = StringTable::Named("HelpCategoryTexts").Text(category);
        Detach(Open<SystemHelpModal>({.preOpenCategoryName = name}, {}));
    });
}

}  // namespace engine_core::common_ui
