#include "engine_core/common_ui/modals/notices.h"

#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/pages/main/main_root_page_manager.h"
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

Task<> OfferGuildPage(Question question, CancellationToken token) {
    if (!co_await Confirm(std::move(question), token)) co_return;
    Ref<pages::MainRootPageManager> pages = pages::MainRootPageManager::Instance();
    bool isThere = pages->CurrentPageType() == pages::MainPageType::Guild;
    pages->OpenPage(pages::MainPageType::Guild, {.isAddedToStack = !isThere});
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

Task<> OpenContentUnlockGuideModalAsync(common_data::LockTargetContentType content, CancellationToken token) {
    std::string condition = common_data::UnlockConditionOf(content);
    if (!condition.empty()) co_await Tell({.title = Texts().ContentUnlockGuideTitle(), .content = condition}, token);
}

Task<> OpenMatchExitConditionListModalAsync(CancellationToken token) {
    return Tell({.title = Texts().MatchExitConditionTitle(), .content = Texts().MatchExitConditionMessage()},
                std::move(token));
}

Task<> OpenNoGuildModalAsync(CancellationToken token) {
    return OfferGuildPage({.title = Texts().GuildUnaffiliatedTitle(),
                           .content = Texts().GuildUnaffiliatedContent(),
                           .yes = Buttons().CreateOrJoin()},
                          std::move(token));
}
Task<> OpenGuildPromotionModalForGuildBattle(CancellationToken token) {
    return OfferGuildPage({.content = Texts().GuildBattleParticipationRequiresUnionMessage(),
                           .yes = Buttons().GuildSearch(),
                           .no = Buttons().Close()},
                          std::move(token));
}
Task<> OpenGuildPromotionModal(CancellationToken token) {
    return OfferGuildPage({.title = Texts().EntryRequirements(),
                           .content = Texts().VersusGuildParticipationRequiresUnion(),
                           .yes = Buttons().GuildSearch(),
                           .no = Buttons().Close()},
                          std::move(token));
}
Task<> OpenBeforeSeasonConfirmModalForGuildBattle(CancellationToken token) {
    return Tell({.title = Texts().GuildBattlePreparingTitle(), .content = Texts().GuildBattlePreparingMessage()},
                std::move(token));
}
Task<> OpenBeforeSeasonConfirmModal(CancellationToken token) {
    return Tell({.title = Texts().VersusGuildPreparing2(), .content = Texts().VersusGuildPreparingMessage()},
                std::move(token));
}
Task<> OpenParticipationConditionsModalForGuildBattle(CancellationToken token) {
    return Tell({.title = Texts().GuildBattleEntryRequirementsTitle(),
                 .content = Texts().GuildBattleCannotParticipateLateJoinMessage()},
                std::move(token));
}
Task<> OpenConfirmationDisabledVersusGuildSettingModalAsync(CancellationToken token) {
    return Tell({.content = Texts().VersusGuildDisabledSettingMessage()}, std::move(token));
}
Task<> OpenNoEditVersusGuildDeckModalAsync(CancellationToken token) {
    return Tell({.title = Texts().TeamFormationLimit(), .content = Texts().CannotEditTeamDuringUnionBattle()},
                WindowStack::Front, std::move(token));
}
Task<> OpenGuildInfoErrorModalAsync(CancellationToken token) {
    return Tell({.title = Texts().GuildInfoTitle(), .content = Texts().GetGuildError()}, WindowStack::Front,
                std::move(token));
}
Task<> OpenVersusGuildStartErrorModalAsync(CancellationToken token) {
    co_await Tell({.title = LocalizationManager::Instance().HelpCategory().VersusGuild(),
                   .content = Texts().FinishedSeasonBattle()},
                  WindowStack::Front, token);
    pages::MainRootPageManager::Instance()->OpenPage(pages::MainPageType::Home);
}

}  // namespace engine_core::common_ui
