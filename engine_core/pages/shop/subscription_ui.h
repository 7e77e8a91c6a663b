#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/timely_ui.h"
#include "engine_core/common_ui/lists/part_list.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/pages/shop/shop_windows.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::pages {

// Whether the pass that this pack brings is running.
bool IsPassRunning(int64_t packId);

// Counts down the pass that ends first, and opens the list of all passes.
class HomeSubscriptionButton : public common_ui::TimelyUI {
protected:
    void OnCreated() override;
    // Hides the button while the player has no pass.
    void ShowNow() override;

private:
    Link<OrnTextUI> remainTimeText;
    Link<common_ui::CommonButton> button;
};

class SubscriptionModal : public common_ui::ModalBase<SubscriptionModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<common_ui::PartList> passes;
    Link<SceneObject> passPart;
    Link<SceneObject> emptyText;
    Link<common_ui::CommonButton> closeButton;
};

}  // namespace engine_core::pages
