#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/pages/training/training_section_goal_ui.h"
#include "engine_core/pages/training_results/training_result_windows.h"

namespace engine_core::pages {

// The way of a training, with what has been reached on it.
class TrainingScenarioProgressModal : public common_ui::ModalBase<TrainingScenarioProgressModal> {
public:
    Link<TrainingScenarioProgressUI> scenarioProgressUI;
    Link<common_ui::CommonButton> closeButton;

protected:
    Task<> OnPreOpen() override {
        scenarioProgressUI->SetData(Arguments().sections);
        OnTap(closeButton, [this] { CloseModal(); });
        return ModalBase::OnPreOpen();
    }
    void OnOpened() override { scenarioProgressUI->SetLatestDataToScroll(); }
};
COMPONENT(TrainingScenarioProgressModal, scenarioProgressUI, closeButton)

}  // namespace engine_core::pages
