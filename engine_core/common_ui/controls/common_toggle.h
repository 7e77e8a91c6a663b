#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/sounds/sound_type.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/ui/toggle.h"

namespace engine_core::common_ui {

// The toggle that all screens use. It plays a sound. If several toggles of a group change together, there is only one
// sound.
class CommonToggle : public Toggle {
public:
    sounds::SfxCueSheetType toOnSfxSheetType = sounds::SfxCueSheetType::Button;
    std::string toOnSfxCueName = "Sfx_TabButton";
    sounds::SfxCueSheetType toOffSfxSheetType = sounds::SfxCueSheetType::Button;
    std::string toOffSfxCueName = "Sfx_CancelButton";

protected:
    void OnCreated() override;
};

class ToggleAndLabel : public Component {
public:
    CommonToggle& Toggle() const { return *toggle; }
    OrnTextUI& Label() const { return *label; }

private:
    Link<CommonToggle> toggle;
    Link<OrnTextUI> label;
};

}  // namespace engine_core::common_ui
