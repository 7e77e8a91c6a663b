#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/modals/questions.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

// The place of one button in the window.
class SystemConfirmationButtonGroup : public Component {
public:
    Link<CommonButton> button;
    Link<OrnTextUI> buttonText;

    // Null hides this button.
    void SetButtonParam(const ConfirmationButton* param);
};

// The window for all questions and notices of the game; see questions.h.
class SystemConfirmationModal : public StretchModalBase<SystemConfirmationModal> {
public:
    Link<OrnTextUI> titleText;
    Link<OrnTextUI> messageText;
    Link<OrnTextUI> cautionText;
    List<Link<SystemConfirmationButtonGroup>> buttonGroups;

    // The back key does the same as the first button, which is the one that changes least.
    void OnClickAndroidBackKey() override {
        isBackKey = true;
        Detach(OnClicked(0));
        isBackKey = false;
    }
    // Whether the player has used the back key. He then hasn't chosen the first button on purpose.
    bool IsBackKey() const { return isBackKey; }

protected:
    Task<> OnPreOpen() override;
    Task<> OnClosed() override;
    void OnBeginOpen() override;
    void OnOpened() override;
    void OnBeginClose() override;

private:
    Task<> OnClicked(int32_t index);

    bool shouldBlockClickEvent = false;
    bool isBackKey = false;
};

}  // namespace engine_core::common_ui
