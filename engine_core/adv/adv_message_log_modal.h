#pragma once

#include "engine_core/adv/adv_windows.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/lists/scroll_item_base.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "framework/ui/orn_text_ui.h"
#include "framework/ui/scroll_dynamic.h"

namespace engine_core::adv {

class AdvMessageLogModal : public common_ui::ModalBase<AdvMessageLogModal> {
public:
    Link<ScrollDynamic> scrollDynamic;
    Link<SceneObject> emptyText;
    Link<common_ui::CommonButton> closeButton;

protected:
    Task<> OnPreOpen() override;
    void OnActive() override;
};

// A line in the log, with the address of the speaker's picture.
struct AdvMessageLogLine final : Object {
    save_data::AdvMessageLogSaveData said;
    std::string speakerIcon;
};

class AdvMessageLogScrollDynamicItem : public common_ui::ScrollDynamicItemBase<AdvMessageLogLine> {
public:
    Link<OrnTextUI> speakerNameText;
    Link<OrnTextUI> messageText;
    Link<common_ui::CommonAddressableAssetImage> speakerIconUI;

protected:
    void SetDataProtected(const Ref<AdvMessageLogLine>& data, CancellationToken rxToken) override;
};

}  // namespace engine_core::adv
