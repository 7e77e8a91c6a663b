#include "engine_core/common_ui/lists/sort_filter_windows.h"

#include "engine_core/localizations/localization_manager.h"

namespace engine_core::common_ui {

using namespace save_data;

namespace {

const localizations::CommonMessageTable& Texts() {
    return localizations::LocalizationManager::Instance().CommonMessage();
}

}  // namespace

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
    return hasAny ? Texts().ListEmptyPlainCharacter() : Texts().NoPossessionCharacter();
}
std::string EmptyListText(TrainedCharacterSortFilterUsageType, bool hasAny) {
    return hasAny ? Texts().ListEmptyTrainedCharacter() : Texts().NoPossessionCharacter();
}
std::string EmptyListText(SceneCardSortFilterUsageType, bool hasAny) {
    return hasAny ? Texts().ListEmptySceneCard() : Texts().NoPossessionSceneCard();
}
std::string EmptyListText(AssistEquipmentSortFilterUsageType, bool hasAny) {
    return hasAny ? Texts().ListEmptyAssistEquipment() : Texts().NoPossessionAssistEquipment();
}

}  // namespace engine_core::common_ui
