#include "engine_core/common_ui/lists/sort_filter_windows.h"

#include "engine_core/localizations/localization_manager.h"

namespace engine_core::common_ui {

using namespace save_data;

Task<bool> ChooseSortAndFilter(PlainCharacterSortFilterUsageType usage, CancellationToken token) {
    return Open<PlainCharacterSortFilterModal>({usage}, std::move(token));
}
Task<bool> ChooseSortAndFilter(TrainedCharacterSortFilterUsageType usage, CancellationToken token) {
    return Open<TrainedCharacterSortFilterModal>({usage}, std::move(token));
}
Task<bool> ChooseSortAndFilter(SceneCardSortFilterUsageType usage, CancellationToken token) {
    return Open<SceneCardSortFilterModal>({usage}, std::move(token));
}
Task<bool> ChooseSortAndFilter(AssistEquipmentSortFilterUsageType usage, CancellationToken token) {
    return Open<AssistEquipmentSortFilterModal>({usage}, std::move(token));
}

std::string EmptyListText(PlainCharacterSortFilterUsageType, bool hasAny) {
    return hasAny ? Texts().CommonMessage().ListEmptyPlainCharacter() : Texts().CommonMessage().NoPossessionCharacter();
}
std::string EmptyListText(TrainedCharacterSortFilterUsageType, bool hasAny) {
    return hasAny ? Texts().CommonMessage().ListEmptyTrainedCharacter()
                  : Texts().CommonMessage().NoPossessionCharacter();
}
std::string EmptyListText(SceneCardSortFilterUsageType, bool hasAny) {
    return hasAny ? Texts().CommonMessage().ListEmptySceneCard() : Texts().CommonMessage().NoPossessionSceneCard();
}
std::string EmptyListText(AssistEquipmentSortFilterUsageType, bool hasAny) {
    return hasAny ? Texts().CommonMessage().ListEmptyAssistEquipment()
                  : Texts().CommonMessage().NoPossessionAssistEquipment();
}

}  // namespace engine_core::common_ui
