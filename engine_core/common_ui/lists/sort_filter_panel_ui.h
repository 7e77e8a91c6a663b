#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/save_data/sort_filter_save_data.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

// The panel above a list. It shows how the list is sorted and filtered, and has a button to change that and another one
// to reverse the order.
class SortFilterPanelUI : public Component {
public:
    Link<OrnTextUI> sortPriorityText;
    Link<OrnTextUI> sortOrderText;
    Link<OrnTextUI> isFilterText;
    Link<CommonButton> sortFilterButton;
    Link<CommonButton> reverseSortOrderButton;
    // The arrow on the button that reverses the order. It points up for an ascending order.
    Link<Transform> reverseSortOrderImageTransform;

    void Show(save_data::SortOrderType order, std::string sortKey, bool isFiltered);
};

}  // namespace engine_core::common_ui
