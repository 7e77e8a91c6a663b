#include "engine_core/common_ui/lists/sort_filter_panel_ui.h"

#include "engine_core/common_data/sort_filters/sorting.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(SortFilterPanelUI, sortPriorityText, sortOrderText, isFilterText, sortFilterButton, reverseSortOrderButton,
          reverseSortOrderImageTransform)

void SortFilterPanelUI::Show(save_data::SortOrderType order, std::string sortKey, bool isFiltered) {
    const auto& texts = Texts().CommonNoun();
    if (sortPriorityText) sortPriorityText->SetText(std::move(sortKey));
    if (sortOrderText) sortOrderText->SetText(common_data::LabelOf(order));
    if (isFilterText) isFilterText->SetText(isFiltered ? texts.FilterOn() : texts.FilterOff());
    if (reverseSortOrderImageTransform) {
        bool isAscending = order == save_data::SortOrderType::Ascending;
        reverseSortOrderImageTransform->SetLocalEulerAngles({isAscending ? 180.0f : 0, 0, 0});
    }
}

}  // namespace engine_core::common_ui
