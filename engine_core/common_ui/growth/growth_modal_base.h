#pragma once

#include "engine_core/common_ui/growth/growth_panel_ui.h"
#include "engine_core/common_ui/modals/modal_base.h"

namespace engine_core::common_ui {

// The common parts of the windows that ask before a card grows.
class UntypedGrowthModal : public ModalBase<> {
public:
    Link<OrnTextUI> currentLevelText;
    Link<OrnTextUI> afterLevelText;
    Link<GrowthPriceList> prices;
    Link<CommonButton> cancelButton;
    Link<CommonButton> levelUpButton;

protected:
    // Closes with what came along when the card has grown.
    void Ask(GrowthWay way, int64_t afterLevel);
    // Liberation lets the card rise higher.
    static std::string MaxLevels(const common_data::UserCardData& card, int64_t afterLiberationLevel);

private:
    Task<> Grow(GrowthWay way, int64_t afterLevel, CancellationToken token);
};

// Shows what the card will be, and asks.
template <class TWindow>
using GrowthModalBase = TypedModal<TWindow, UntypedGrowthModal>;

}  // namespace engine_core::common_ui
