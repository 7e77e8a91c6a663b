#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/modals/fit_panel.h"
#include "engine_core/pages/training/training_section_goal_ui.h"
#include "engine_core/pages/training_results/training_result_windows.h"

namespace engine_core::pages {

// Shows all sections of a training with their results.
class TrainingScenarioProgressModal : public common_ui::ModalBase<TrainingScenarioProgressModal> {
public:
    Link<SceneObject> panel;
    Link<TrainingScenarioProgressUI> scenarioProgressUI;
    Link<common_ui::CommonButton> closeButton;

protected:
    Task<> OnPreOpen() override {
        scenarioProgressUI->SetData(Arguments().sections);
        scenarioProgressUI->SetLatestDataToScroll();
        common_ui::FitPanel(*panel, *scenarioProgressUI->sectionScroll->scrollGrid);
        OnTap(closeButton, [this] { CloseModal(); });
        return ModalBase::OnPreOpen();
    }
};
COMPONENT(TrainingScenarioProgressModal, panel, scenarioProgressUI, closeButton)

}  // namespace engine_core::pages
