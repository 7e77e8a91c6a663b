#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/part_holder.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/taps.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/objects/shown_while_held.h"

namespace engine_core::networking {
struct RushRushCategoryInfo;
}

namespace engine_core::pages {

// Bursts in over the prizes when a chance time has begun or ended, or when prizes can be drawn again. Each function
// returns when the player has seen the message.
class GachaResultRushUI : public Component, public common_ui::TapTarget {
public:
    Task<> BeginRushAsync(networking::RushRushCategoryInfo rush, CancellationToken token);
    Task<> EndRushAsync(CancellationToken token);
    Task<> OfferRedrawAsync(CancellationToken token);

protected:
    void OnCreated() override;
    void OnUpdate() override;

private:
    Task<> PlayAsync(std::string trigger, CancellationToken token);
    void SetTexts(std::string title, std::string words);
    bool IsWaiting() const;

    Link<common_ui::CommonButton> overlayButton;
    Link<common_ui::PartHolder> flame;
    Link<common_ui::CommonWebImage> logo;
    Link<OrnTextUI> titleText;
    Link<common_ui::CommonWebImage> description;
    Link<OrnTextUI> descriptionText;

    ShownWhileHeld showings{*this};
};

}  // namespace engine_core::pages
