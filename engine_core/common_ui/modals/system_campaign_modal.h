/*
 * Declares the window for a campaign, with a banner, a description, a countdown and buttons for
 * closing and for details.
 */
#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/layout_string_format_ui.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/modals/system_windows.h"

namespace engine_core::common_ui {

class SystemCampaignModal : public ModalBase<SystemCampaignModal> {
protected:
    Task<> OnPreOpen() override;
    void OnUpdate() override;

private:
    Link<CommonWebImage> campaignImage;
    Link<LayoutStringFormatUI> layoutStringFormatUI;
    Link<SceneObject> endAtTextRoot;
    Link<OrnTextUI> endAtText;
    Link<CommonButton> closeButton;
    Link<CommonButton> detailButton;
    // Taken from the description in OnPreOpen. While it is false, the countdown stays hidden even
    // on the last day.
    bool isDisplayTimer = true;
};

}  // namespace engine_core::common_ui
