#pragma once

#include "framework/ui/orn_text_ui.h"
#include "platform/objects/shown_while_held.h"

namespace engine_core::common_ui {

// Counts seconds down, and shows only meanwhile.
class CountDownUI : public OrnTextUI {
public:
    // Returns after the last second. A newer call takes the place of a running one.
    Task<> CountDownAsync(float seconds, CancellationToken token);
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
