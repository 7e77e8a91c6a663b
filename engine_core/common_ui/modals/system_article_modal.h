/*
 * Declares a window that shows a title and an HTML article and has one button to close it.
 */
#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/custom_html_view.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/modals/system_windows.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

class SystemArticleModal : public ModalBase<SystemArticleModal> {
public:
    // OnPreOpen uses all three links, so they have to be set before it runs.
    Link<OrnTextUI> titleText;
    Link<CustomHtmlView> content;
    Link<CommonButton> closeButton;

protected:
    Task<> OnPreOpen() override;
};

}  // namespace engine_core::common_ui
