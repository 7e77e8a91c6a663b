#include "engine_core/common_ui/modals/notices.h"

#include "engine_core/apps/ui_manager.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/services/store_service.h"

namespace engine_core::common_ui {

using localizations::LocalizationManager;

namespace {

const localizations::ModalTitleAndMessageTable& Texts() {
    return LocalizationManager::Instance().ModalTitleAndMessage();
}
const localizations::ButtonTable& Buttons() {
    return LocalizationManager::Instance().Button();
}

std::string MessageOf(StoreFailureReason reason) {
    switch (reason) {
        case StoreFailureReason::PurchasingUnavailable:
        case StoreFailureReason::ProductUnavailable:
        case StoreFailureReason::PaymentDeclined: return Texts().PurchaseErrorInquiryMessage();
        case StoreFailureReason::ExistingPurchasePending:
        case StoreFailureReason::DuplicateTransaction: return Texts().PurchaseErrorLoginMessage();
        case StoreFailureReason::UserCancelled: return Texts().PurchaseErrorMessage();
        default: return Texts().PurchaseErrorUnknownMessage();
    }
}

}  // namespace

Task<bool> OpenConfirmationInitializeDeckModalAsync(CancellationToken token) {
    return Confirm({.title = Texts().TeamDisband(),
                    .content = Texts().RemoveAllFightersFromTeamConfirmation(),
                    .yes = Buttons().Execution()},
                   WindowStack::Front, std::move(token));
}
Task<bool> OpenConfirmationClearDeckBuildModalAsync(CancellationToken token) {
    return Confirm({.content = Texts().ConfirmationClearDeckBuildMessage(), .yes = Buttons().DoMove()},
                   WindowStack::Front, std::move(token));
}
Task<bool> OpenConfirmationClearChangeUniformModalAsync(CancellationToken token) {
    return Confirm({.content = Texts().ConfirmationClearChangeUniformMessage(), .yes = Buttons().DoMove()},
                   WindowStack::Front, std::move(token));
}
Task<> OpenConfirmationChangeUniformModalAsync(CancellationToken token) {
    return Tell({.content = Texts().ConfirmationChangeUniformMessage()}, std::move(token));
}

Task<> OpenPurchaseSuccessModalAsync(CancellationToken token) {
    return Tell({.title = Texts().PurchaseSuccessTitle(),
                 .content = Texts().PurchaseSuccessMessage(),
                 .takesAlong = [](ModalWindow&) { return true; }},
                std::move(token));
}
Task<> OpenPurchaseErrorModalAsync(StoreProduct product, StoreFailureReason reason, CancellationToken token) {
    bool isDeferred = StoreService::Instance().IsDeferred(product);
    apps::UIManager::Instance()->modalManager->RemoveTopModalsIgnoreTop([](ModalWindow&) { return true; });
    return Tell({.title = Texts().PurchaseErrorTitle(),
                 .content = isDeferred ? Texts().PurchaseDeferredPaymentMessage() : MessageOf(reason)},
                std::move(token));
}

Task<> OpenFestivalFinishModalAsync(CancellationToken token) {
    return Tell({.title = Texts().FestivalEndTitle(), .content = Texts().FestivalEndMessage()}, std::move(token));
}
Task<bool> OpenInGameBattleSkipConfirmationModalAsync(CancellationToken token) {
    const auto& texts = LocalizationManager::Instance().InGameSingleBattle();
    return Confirm(
        {.title = texts.SkipTitle(), .content = texts.SkipMessage(), .yes = Buttons().Yes(), .no = Buttons().No()},
        std::move(token));
}
Task<> OpenScheduleEndedModalAsync(CancellationToken token) {
    return Tell({.title = Buttons().Confirm(),
                 .content = LocalizationManager::Instance().CommonMessage().RewardClaimPeriodExpired(),
                 .close = Buttons().Ok()},
                std::move(token));
}

}  // namespace engine_core::common_ui
