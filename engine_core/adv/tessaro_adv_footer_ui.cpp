#include "engine_core/adv/tessaro_adv_footer_ui.h"

#include "platform/objects/component_class.h"

namespace engine_core::adv {

COMPONENT(TessaroAdvFooterUI, skipButton, autoButton, logButton, menuButton, autoModeMarks)

void TessaroAdvFooterUI::SetAutoMode(save_data::TessaroAdvAutoMode mode) {
    for (int32_t i = 0; i < autoModeMarks.Count(); ++i) autoModeMarks[i]->SetActive(i < static_cast<int32_t>(mode));
}

}  // namespace engine_core::adv
