#pragma once

#include "engine_core/common_ui/modals/modal_type.h"
#include "framework/ui/modal_manager.h"

namespace engine_core::common_ui {

// A stack of the game's windows. The player can't touch anything while one opens or closes.
class ModalManagerBase : public framework::ModalManager<ModalType> {
public:
    // Keeps their templates, so that they open also when nothing can be loaded any more.
    Task<> KeepTemplatesAsync(List<ModalType> modals);

protected:
    void OnCreated() override;
    Task<Ref<ModalWindow>> OnLoadModalResource(ModalType modal) override;

private:
    std::map<ModalType, Ref<SceneObject>> keptTemplates;
};

class ModalManager : public ModalManagerBase {};
// Windows of this manager lie above those of the other one.
class FrontModalManager : public ModalManagerBase {};

}  // namespace engine_core::common_ui
