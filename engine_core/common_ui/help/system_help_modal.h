#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/help/help_lists.h"
#include "engine_core/common_ui/help/help_windows.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/lists/part_list.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

// A question with its answer.
class HelpEntryUI : public Component, public TapTarget {
public:
    void Show(const HelpData& entry);

private:
    Link<OrnTextUI> titleText;
    Link<OrnTextUI> bodyText;
    Link<CommonWebImage> picture;
    Link<CommonButton> withdrawButton;
};

// Questions and answers by category. A touch opens or closes a category.
class SystemHelpModal : public ModalBase<SystemHelpModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Task<> LoadAsync(CancellationToken token);
    void Show(List<HelpData> entries);

    Link<OrnTextUI> titleText;
    Link<PartList> parts;
    Link<SceneObject> categoryPart;
    Link<SceneObject> entryPart;
    Link<SceneObject> failure;
    Link<CommonButton> retryButton;
    Link<CommonButton> closeButton;
};

}  // namespace engine_core::common_ui
