#pragma once

#include "engine_core/common_ui/modals/questions.h"
#include "platform/services/store_service.h"

namespace engine_core::common_data {
enum class LockTargetContentType : int64_t;
}

// Questions and notices that several screens use. Each function returns when the player has answered.
namespace engine_core::common_ui {

// Questions before changes of a team that isn't saved yet.
Task<bool> OpenConfirmationInitializeDeckModalAsync(CancellationToken token);
Task<bool> OpenConfirmationClearDeckBuildModalAsync(CancellationToken token);
Task<bool> OpenConfirmationClearChangeUniformModalAsync(CancellationToken token);
Task<> OpenConfirmationChangeUniformModalAsync(CancellationToken token);
Task<bool> OpenConfirmationClearFavoritesModalAsync(CancellationToken token);

// The window from which the player buys stays open below these two.
Task<> OpenPurchaseSuccessModalAsync(CancellationToken token);
Task<> OpenPurchaseErrorModalAsync(StoreProduct product, StoreFailureReason reason, CancellationToken token);

// Shows what players have to know by law before they pay.
Task<> OpenTransactionLawModalAsync(CancellationToken token);
// Tells the player that he doesn't have enough of this point, and offers the way to the shop.
Task<> OfferMorePoints(int64_t pointMId, CancellationToken token);

Task<> OpenFestivalFinishModalAsync(CancellationToken token);
Task<bool> OpenInGameBattleSkipConfirmationModalAsync(CancellationToken token);
// Tells the player that a reward isn't available any more.
Task<> OpenScheduleEndedModalAsync(CancellationToken token);

// Tells how a locked content opens. Shows nothing if the tables don't say so.
Task<> OpenContentUnlockGuideModalAsync(common_data::LockTargetContentType content, CancellationToken token);
// True if the content is unlocked. Otherwise the player is told how he can unlock it.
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
// These two notices offer to go to the league's team. The first one is for a club that has joined too late, the second
// one for a team that isn't complete.
Task<> OpenParticipationConditionsModalModal(CancellationToken token);
Task<> OpenToEditVersusGuildDeckPageModalAsync(std::string message, CancellationToken token);
Task<> OpenNoEditVersusGuildDeckModalAsync(CancellationToken token);
// True if the league's team can be changed now. Otherwise the player is told that it can't.
bool CanEditVersusGuildDeckOrTell(CancellationToken token);
Task<> OpenGuildInfoErrorModalAsync(CancellationToken token);
// Tells the player that the season has ended, and leads him home.
Task<> OpenVersusGuildStartErrorModalAsync(CancellationToken token);

}  // namespace engine_core::common_ui
