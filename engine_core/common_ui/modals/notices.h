#pragma once

#include "engine_core/common_ui/modals/questions.h"
#include "platform/services/store_service.h"

namespace engine_core::common_data {
enum class LockTargetContentType : int64_t;
}

// Questions and notices that several screens have in common. Each waits until the player has answered.
namespace engine_core::common_ui {

// Changes of a team that aren't saved yet.
Task<bool> OpenConfirmationInitializeDeckModalAsync(CancellationToken token);
Task<bool> OpenConfirmationClearDeckBuildModalAsync(CancellationToken token);
Task<bool> OpenConfirmationClearChangeUniformModalAsync(CancellationToken token);
Task<> OpenConfirmationChangeUniformModalAsync(CancellationToken token);
Task<bool> OpenConfirmationClearFavoritesModalAsync(CancellationToken token);

// Both close the windows of the shop.
Task<> OpenPurchaseSuccessModalAsync(CancellationToken token);
Task<> OpenPurchaseErrorModalAsync(StoreProduct product, StoreFailureReason reason, CancellationToken token);

// What the law wants players to know before they pay.
Task<> OpenTransactionLawModalAsync(CancellationToken token);
// He has too few of them, and may go to the shop.
Task<> OfferMorePoints(int64_t pointMId, CancellationToken token);

Task<> OpenFestivalFinishModalAsync(CancellationToken token);
Task<bool> OpenInGameBattleSkipConfirmationModalAsync(CancellationToken token);
// A reward can't be had any more.
Task<> OpenScheduleEndedModalAsync(CancellationToken token);

// How a locked content opens. Where nobody can tell it shows nothing.
Task<> OpenContentUnlockGuideModalAsync(common_data::LockTargetContentType content, CancellationToken token);
// True if it has opened already; otherwise the player is told how it does.
Task<bool> CanEnter(common_data::LockTargetContentType content, CancellationToken token);

// What ends a match.
Task<> OpenMatchExitConditionListModalAsync(CancellationToken token);

// Of guilds. Those about having none lead to the page where the player finds one.
Task<> OpenNoGuildModalAsync(CancellationToken token);
Task<> OpenGuildPromotionModalForGuildBattle(CancellationToken token);
Task<> OpenGuildPromotionModal(CancellationToken token);
Task<> OpenBeforeSeasonConfirmModalForGuildBattle(CancellationToken token);
Task<> OpenBeforeSeasonConfirmModal(CancellationToken token);
Task<> OpenParticipationConditionsModalForGuildBattle(CancellationToken token);
Task<> OpenConfirmationDisabledVersusGuildSettingModalAsync(CancellationToken token);
// Both offer the way to the league's team: to whose club came too late, and to whose team isn't ready.
Task<> OpenParticipationConditionsModalModal(CancellationToken token);
Task<> OpenToEditVersusGuildDeckPageModalAsync(std::string message, CancellationToken token);
Task<> OpenNoEditVersusGuildDeckModalAsync(CancellationToken token);
// Tells so, too, if they can't be edited now.
bool CanEditVersusGuildDeckOrTell(CancellationToken token);
Task<> OpenGuildInfoErrorModalAsync(CancellationToken token);
// Leads home: the season has ended.
Task<> OpenVersusGuildStartErrorModalAsync(CancellationToken token);

}  // namespace engine_core::common_ui
