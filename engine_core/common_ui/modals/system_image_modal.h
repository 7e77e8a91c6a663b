#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/modals/system_windows.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

class SystemImageModal : public ModalBase<SystemImageModal> {
public:
    Link<SceneObject> titleRoot;
    Link<OrnTextUI> titleText;
    Link<CommonAddressableAssetImage> image;
    Link<OrnTextUI> descriptionText;
    Link<CommonButton> closeButton;
    Link<OrnTextUI> closeText;

protected:
    Task<> OnPreOpen() override;
};

}  // namespace engine_core::common_ui
