#include "engine_core/common_ui/lists/sort_filter_scroll_base.h"

#include "engine_core/localizations/localization_manager.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(UntypedSortFilterScroll, sortFilterPanelUI, possessionCountText)

void UntypedSortFilterScroll::Initialize() {
    UntypedPoolScrollGrid::Initialize();
    if (!sortFilterPanelUI) return;
    OnTap(sortFilterPanelUI->sortFilterButton,
          [this](CancellationToken token) { return ChooseAndArrange(std::move(token)); });
    OnTap(sortFilterPanelUI->reverseSortOrderButton, [this] { ReverseSortOrder(); });
}

void UntypedSortFilterScroll::ShowPossessionCount(int64_t count, int64_t maximum) {
    if (!possessionCountText) return;
    possessionCountText->SetPlainText(Texts().ParamUnitAndFormat().FormatFraction(count, maximum));
}

void UntypedSortFilterScroll::ReverseSortOrder() {
    ReverseSavedOrder();
    Arrange();
}

Task<> UntypedSortFilterScroll::ChooseAndArrange(CancellationToken token) {
    if (!co_await Choose(std::move(token))) co_return;
    Arrange();
    sortFiltered.Send();
}

}  // namespace engine_core::common_ui
