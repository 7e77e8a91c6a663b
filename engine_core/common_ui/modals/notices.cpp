/*
 * Puts together the texts, buttons and stack for the game's standard notices and questions, and
 * opens them through a few shared functions. `Tell` serves for notices and `Confirm` for questions
 * with a yes or no. Some questions only hand the answer back and leave the deed to the caller;
 * others go to the fitting page themselves after a yes. Notices on the front stack can lie above
 * the windows of the normal one.
 */
#include "engine_core/common_ui/modals/notices.h"

#include "engine_core/common_data/guilds/versus_guild_match_info_data.h"
#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/modals/system_windows.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/economy/points.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/networking/endpoints/terms.h"
#include "platform/data/format.h"
#include "platform/services/store_service.h"

namespace engine_core::common_ui {

namespace {
const localizations::ButtonTable& Buttons() {
    return Texts().Button();
}

// Several reasons share a message: if purchasing or the product is unavailable or the payment is
// declined, the player gets the same inquiry text.
std::string MessageOf(StoreFailureReason reason) {
    switch (reason) {
        case StoreFailureReason::PurchasingUnavailable:
        case StoreFailureReason::ProductUnavailable:
        case StoreFailureReason::PaymentDeclined: return Texts().ModalTitleAndMessage().PurchaseErrorInquiryMessage();
        case StoreFailureReason::ExistingPurchasePending:
            return Texts().ModalTitleAndMessage().PurchaseDeferredPaymentMessage();
        case StoreFailureReason::NoAnswer: return Texts().ModalTitleAndMessage().PurchaseNoAnswerMessage();
        case StoreFailureReason::DuplicateTransaction:
            return Texts().ModalTitleAndMessage().PurchaseErrorLoginMessage();
        case StoreFailureReason::UserCancelled: return Texts().ModalTitleAndMessage().PurchaseErrorMessage();
        // Also catches reasons that are added to the enum later, so the player still gets a text.
        default: return Texts().ModalTitleAndMessage().PurchaseErrorUnknownMessage();
    }
}

// The question comes by value because this coroutine goes on after its callers have returned, when
// the question they built is gone.
Task<> OfferGuildPage(Question question, CancellationToken token) {
    // `GoTo` doesn't get the token: once the player has said yes, canceling it no longer reaches
    // the change of page from here.
    if (co_await Confirm(std::move(question), token)) co_await GoTo(MainPageType::Guild);
}

Task<> OfferLeagueTeam(Question question, WindowStack stack, CancellationToken token) {
    // Both button texts are set here, so whatever a caller puts into `yes` or `no` is overwritten.
    // Callers only choose title, content and stack.
    question.yes = Buttons().VersusTeamOrganization();
    question.no = Buttons().Close();
    if (co_await Confirm(std::move(question), stack, token))
        co_await GoTo(To<MainPageType::GuildBattle>({.page = GuildBattlePageType::GuildBattleFormationTop}));
}

}  // namespace

Task<> OpenTransactionLawModalAsync(CancellationToken token) {
    // The text is requested each time, and the window opens only after the reply has come.
    auto reply = co_await networking::TermsGetTransactionLawAPI::ConnectAsync({}, token);
    co_await Open<SystemArticleModal>({.title = Texts().ModalTitleAndMessage().SpecifiedCommercialTransactionLawTitle(),
                                       .content = reply.transactionLaw},
                                      {.stack = WindowStack::Front}, token);
}
Task<> OfferMorePoints(int64_t pointMId, CancellationToken token) {
    auto point = Tables().PointMaster().FindData(pointMId);
    // A point that isn't in the table gives an empty name; the question is still asked, with
    // nothing in the name's place.
    std::string name = point ? common_data::ServerText(point->name) : std::string();
    Question question{.content = Format(Texts().ModalTitleAndMessage().ShortOnMoneyMessage(), name),
                      .yes = Buttons().ToShop()};
    // Detached, so the caller goes on after the answer without waiting for the shop. The guild
    // page and the team page are waited for instead.
    if (co_await Confirm(std::move(question), std::move(token))) Detach(GoToShop());
}

// Only asks. The caller has to disband the team itself when the answer is true.
Task<bool> OpenConfirmationInitializeDeckModalAsync(CancellationToken token) {
    return Confirm({.title = Texts().ModalTitleAndMessage().TeamDisband(),
                    .content = Texts().ModalTitleAndMessage().RemoveAllFightersFromTeamConfirmation(),
                    .yes = Buttons().Execution()},
                   WindowStack::Front, std::move(token));
}
// Like the other questions here that return a bool, this changes nothing itself; false means that
// the caller should leave the deck build as it is.
Task<bool> OpenConfirmationClearDeckBuildModalAsync(CancellationToken token) {
    return Confirm(
        {.content = Texts().ModalTitleAndMessage().ConfirmationClearDeckBuildMessage(), .yes = Buttons().DoMove()},
        WindowStack::Front, std::move(token));
}
Task<bool> OpenConfirmationClearChangeUniformModalAsync(CancellationToken token) {
    return Confirm(
        {.content = Texts().ModalTitleAndMessage().ConfirmationClearChangeUniformMessage(), .yes = Buttons().DoMove()},
        WindowStack::Front, std::move(token));
}
// A notice without a choice, unlike the question above about clearing the uniform change: there is
// no answer to act on.
Task<> OpenConfirmationChangeUniformModalAsync(CancellationToken token) {
    return Tell({.content = Texts().ModalTitleAndMessage().ConfirmationChangeUniformMessage()}, std::move(token));
}
Task<bool> OpenConfirmationClearFavoritesModalAsync(CancellationToken token) {
    return Confirm({.content = Texts().ModalTitleAndMessage().TrainedCharacterFavoriteCancelConfirmMessage(),
                    .yes = Buttons().DoMove()},
                   WindowStack::Front, std::move(token));
}

Task<> OpenPurchaseSuccessModalAsync(CancellationToken token) {
    return Tell({.title = Texts().ModalTitleAndMessage().PurchaseSuccessTitle(),
                 .content = Texts().ModalTitleAndMessage().PurchaseSuccessMessage()},
                std::move(token));
}
Task<> OpenPurchaseErrorModalAsync(StoreProduct product, StoreFailureReason reason, CancellationToken token) {
    // The purchase may still succeed later, so it doesn't count as failed.
    bool isOpen = StoreService::Instance().IsDeferred(product) || reason == StoreFailureReason::NoAnswer ||
                  reason == StoreFailureReason::ExistingPurchasePending;
    // Only the title depends on `isOpen`. A declined payment gets the error title, no answer from
    // the store gets the neutral one, and a deferred product gets the neutral one for every
    // reason. The message follows the reason in all cases.
    return Tell({.title = isOpen ? Texts().ModalTitleAndMessage().ConfirmTitle()
                                 : Texts().ModalTitleAndMessage().PurchaseErrorTitle(),
                 .content = MessageOf(reason)},
                std::move(token));
}

Task<> OpenFestivalFinishModalAsync(CancellationToken token) {
    return Tell({.title = Texts().ModalTitleAndMessage().FestivalEndTitle(),
                 .content = Texts().ModalTitleAndMessage().FestivalEndMessage()},
                std::move(token));
}
// True means that the player wants to skip; the battle itself isn't touched here.
Task<bool> OpenInGameBattleSkipConfirmationModalAsync(CancellationToken token) {
    const auto& texts = Texts().InGameSingleBattle();
    return Confirm(
        {.title = texts.SkipTitle(), .content = texts.SkipMessage(), .yes = Buttons().Yes(), .no = Buttons().No()},
        std::move(token));
}
Task<> OpenScheduleEndedModalAsync(CancellationToken token) {
    // The title is taken from the button texts, too, so a change to that button's word also
    // changes this window.
    return Tell({.title = Buttons().Confirm(),
                 .content = Texts().CommonMessage().RewardClaimPeriodExpired(),
                 .close = Buttons().Ok()},
                std::move(token));
}

// Content without a text for its condition opens no window, and the task ends at once.
Task<> OpenContentUnlockGuideModalAsync(common_data::LockTargetContentType content, CancellationToken token) {
    std::string condition = common_data::UnlockConditionDetailOf(content);
    if (!condition.empty())
        co_await Tell({.title = Texts().ModalTitleAndMessage().ContentUnlockGuideTitle(), .content = condition}, token);
}
// For callers that can wait. Unlocked content gives true without a window. Otherwise the answer
// false comes only after the guide is closed, or at once if the content has no condition text.
Task<bool> CanEnter(common_data::LockTargetContentType content, CancellationToken token) {
    if (User().ContentLockStatusData().IsUnlocked(content)) co_return true;
    co_await OpenContentUnlockGuideModalAsync(content, std::move(token));
    co_return false;
}

Task<> OpenMatchExitConditionListModalAsync(CancellationToken token) {
    return Tell({.title = Texts().ModalTitleAndMessage().MatchExitConditionTitle(),
                 .content = Texts().ModalTitleAndMessage().MatchExitConditionMessage()},
                std::move(token));
}

// Offers the guild page to a player without a guild. `no` isn't set here, so the button keeps the
// default of `Question`, while the two promotions below name it themselves.
Task<> OpenNoGuildModalAsync(CancellationToken token) {
    return OfferGuildPage({.title = Texts().ModalTitleAndMessage().GuildUnaffiliatedTitle(),
                           .content = Texts().ModalTitleAndMessage().GuildUnaffiliatedContent(),
                           .yes = Buttons().CreateOrJoin()},
                          std::move(token));
}
// Differs from `OpenGuildPromotionModal` only in its texts and in having no title of its own; both
// lead to the same page after a yes.
Task<> OpenGuildPromotionModalForGuildBattle(CancellationToken token) {
    return OfferGuildPage({.content = Texts().ModalTitleAndMessage().GuildBattleParticipationRequiresUnionMessage(),
                           .yes = Buttons().GuildSearch(),
                           .no = Buttons().Close()},
                          std::move(token));
}
Task<> OpenGuildPromotionModal(CancellationToken token) {
    return OfferGuildPage({.title = Texts().ModalTitleAndMessage().EntryRequirements(),
                           .content = Texts().ModalTitleAndMessage().VersusGuildParticipationRequiresUnion(),
                           .yes = Buttons().GuildSearch(),
                           .no = Buttons().Close()},
                          std::move(token));
}
// The functions for the guild battle and for the versus guild come in pairs. Here both only tell
// that the season is being prepared, so a caller has to pick the one that fits its mode.
Task<> OpenBeforeSeasonConfirmModalForGuildBattle(CancellationToken token) {
    return Tell({.title = Texts().ModalTitleAndMessage().GuildBattlePreparingTitle(),
                 .content = Texts().ModalTitleAndMessage().GuildBattlePreparingMessage()},
                std::move(token));
}
Task<> OpenBeforeSeasonConfirmModal(CancellationToken token) {
    return Tell({.title = Texts().ModalTitleAndMessage().VersusGuildPreparing2(),
                 .content = Texts().ModalTitleAndMessage().VersusGuildPreparingMessage()},
                std::move(token));
}
// Only tells that a late member can't take part. Its counterpart for the versus guild below also
// offers the way to the team page.
Task<> OpenParticipationConditionsModalForGuildBattle(CancellationToken token) {
    return Tell({.title = Texts().ModalTitleAndMessage().GuildBattleEntryRequirementsTitle(),
                 .content = Texts().ModalTitleAndMessage().GuildBattleCannotParticipateLateJoinMessage()},
                std::move(token));
}
Task<> OpenParticipationConditionsModalModal(CancellationToken token) {
    // Uses the normal stack, while the next function asks the same kind of question on the front
    // stack.
    return OfferLeagueTeam({.title = Texts().ModalTitleAndMessage().VersusGuildEntryRequirements(),
                            .content = Texts().ModalTitleAndMessage().VersusGuildCannotParticipateLateJoin()},
                           WindowStack::Normal, std::move(token));
}
Task<> OpenToEditVersusGuildDeckPageModalAsync(std::string message, CancellationToken token) {
    return OfferLeagueTeam({.title = Texts().HelpCategory().VersusGuild(), .content = std::move(message)},
                           WindowStack::Front, std::move(token));
}
Task<> OpenConfirmationDisabledVersusGuildSettingModalAsync(CancellationToken token) {
    return Tell({.content = Texts().ModalTitleAndMessage().VersusGuildDisabledSettingMessage()}, std::move(token));
}
Task<> OpenNoEditVersusGuildDeckModalAsync(CancellationToken token) {
    return Tell({.title = Texts().ModalTitleAndMessage().TeamFormationLimit(),
                 .content = Texts().ModalTitleAndMessage().CannotEditTeamDuringUnionBattle()},
                WindowStack::Front, std::move(token));
}
// Answers at once, so it also fits code that can't wait. The notice is detached and may still be
// open when the caller gets false; `CanEnter`, in contrast, waits until its guide is closed.
bool CanEditVersusGuildDeckOrTell(CancellationToken token) {
    bool canEdit = common_data::CanEditVersusGuildDeck();
    if (!canEdit) Detach(OpenNoEditVersusGuildDeckModalAsync(std::move(token)));
    return canEdit;
}
Task<> OpenGuildInfoErrorModalAsync(CancellationToken token) {
    return Tell({.title = Texts().ModalTitleAndMessage().GuildInfoTitle(),
                 .content = Texts().ModalTitleAndMessage().GetGuildError()},
                WindowStack::Front, std::move(token));
}
Task<> OpenVersusGuildStartErrorModalAsync(CancellationToken token) {
    // Waited for, so that the player can read the notice before the page changes. If this throws,
    // for example because it is canceled, the step home below is left out.
    co_await Tell({.title = Texts().HelpCategory().VersusGuild(),
                   .content = Texts().ModalTitleAndMessage().FinishedSeasonBattle()},
                  WindowStack::Front, token);
    co_await GoHome();
}

}  // namespace engine_core::common_ui
