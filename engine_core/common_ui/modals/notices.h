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

// These two also close the windows of the shop.
Task<> OpenPurchaseSuccessModalAsync(CancellationToken token);
Task<> OpenPurchaseErrorModalAsync(StoreProduct product, StoreFailureReason reason, CancellationToken token);

// Shows what players have to know by law before they pay.
Task<> OpenTransactionLawModalAsync(CancellationToken token);
// Tells the player that he doesn't have enough of this point, and offers the way to the shop.
Task<> OfferMorePoints(int64_t pointMId, CancellationToken token);

Task<> OpenFestivalFinishModalAsync(CancellationToken token);
Task<bool> OpenInGameBattleSkipConfirmationModalAsync(CancellationToken token);
// A reward can't be had any more.
Task<> OpenScheduleEndedModalAsync(CancellationToken token);

// Tells how a locked content opens. Shows nothing if the tables don't say so.
Task<> OpenContentUnlockGuideModalAsync(common_data::LockTargetContentType content, CancellationToken token);
// True if it has opened already; otherwise the player is told how it does.
Task<bool> CanEnter(common_data::LockTargetContentType content, CancellationToken token);

// Tells when a match ends.
Task<> OpenMatchExitConditionListModalAsync(CancellationToken token);

// Notices about guilds. Those for players without a guild lead to the page where they can find one.
Task<> OpenNoGuildModalAsync(CancellationToken token);
Task<> OpenGuildPromotionModalForGuildBattle(CancellationToken token);
Task<> OpenGuildPromotionModal(CancellationToken token);
Task<> OpenBeforeSeasonConfirmModalForGuildBattle(CancellationToken token);
Task<> OpenBeforeSeasonConfirmModal(CancellationToken token);
Task<> OpenParticipationConditionsModalForGuildBattle(CancellationToken token);
Task<> OpenConfirmationDisabledVersusGuildSettingModalAsync(CancellationToken token);
// These two offer the way to the league's team: the first if the player's club joined too late, the second if its team
// isn't ready.
Task<> OpenParticipationConditionsModalModal(CancellationToken token);
Task<> OpenToEditVersusGuildDeckPageModalAsync(std::string message, CancellationToken token);
Task<> OpenNoEditVersusGuildDeckModalAsync(CancellationToken token);
// Tells so, too, if they can't be edited now.
bool CanEditVersusGuildDeckOrTell(CancellationToken token);
Task<> OpenGuildInfoErrorModalAsync(CancellationToken token);
// Leads home: the season has ended.
Task<> OpenVersusGuildStartErrorModalAsync(CancellationToken token);

}  // namespace engine_core::common_ui
