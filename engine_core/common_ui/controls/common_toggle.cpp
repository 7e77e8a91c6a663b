#include "engine_core/common_ui/controls/common_toggle.h"

#include "engine_core/sounds/sound_managers.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(CommonToggle, toOnSfxSheetType, toOnSfxCueName, toOffSfxSheetType, toOffSfxCueName)
COMPONENT(ToggleAndLabel, toggle, label)

void CommonToggle::OnCreated() {
    Toggle::OnCreated();
    if (Group() && !Group()->AnyOn()) SetIsOn(true);
    OnValueChanged().Subscribe(*this, [this](bool isOn) {
        if (isOn) {
            sounds::SfxManager::Instance()->Play(toOnSfxSheetType, toOnSfxCueName);
        } else if (!Group()) {
            sounds::SfxManager::Instance()->Play(toOffSfxSheetType, toOffSfxCueName);
        }
    });
}

}  // namespace engine_core::common_ui
