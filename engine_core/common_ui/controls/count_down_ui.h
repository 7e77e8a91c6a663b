#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/objects/shown_while_held.h"

namespace engine_core::common_ui {

// Counts seconds down. It is only visible while it counts.
class CountDownUI : public OrnTextUI {
public:
    // Returns after the last second. A new call replaces a running one.
    Task<> CountDownAsync(float seconds, CancellationToken token);
    // The same, while this button can't be touched.
    Task<> BlockAsync(Ref<CommonButton> button, float seconds, CancellationToken token);
    bool IsCountingDown() const { return showings.AreAny(); }

protected:
    void OnDestroyed() override {
        counting.Cancel();
        OrnTextUI::OnDestroyed();
    }

private:
    ShownWhileHeld showings{*this};
    RenewableSource counting;
};

}  // namespace engine_core::common_ui
