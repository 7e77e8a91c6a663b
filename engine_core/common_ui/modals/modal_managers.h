#pragma once

#include "engine_core/common_ui/modals/modal_type.h"
#include "framework/ui/modal_manager.h"

namespace engine_core::common_ui {

// A stack of windows. While one of them opens or closes, the player can't touch anything.
class ModalManagerBase : public framework::ModalManager<ModalType> {
public:
    // Loads the templates of these windows and keeps them, so that they can open even when nothing can be loaded any
    // more.
    Task<> KeepTemplatesAsync(List<ModalType> modals);

protected:
    void OnCreated() override;
    Task<Ref<ModalWindow>> OnLoadModalResource(ModalType modal) override;

private:
    std::map<ModalType, Ref<SceneObject>> keptTemplates;
};

class ModalManager : public ModalManagerBase {};
// The manager for windows that lie above all others.
class FrontModalManager : public ModalManagerBase {};

}  // namespace engine_core::common_ui
