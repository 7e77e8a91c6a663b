/*
 * Turns steps in a player's progress into events for the attribution service. InitializeAsync
 * loads the manifest and starts the service with its app token. The other methods choose an event
 * type and end in the TrackEvent that takes a player id, which looks up the token for that type
 * and sends it. Without a manifest, or without an entry for the type, the event is dropped
 * silently.
 */
#include "engine_core/services/adjust_manager.h"

#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "framework/core/server_date.h"
#include "platform/objects/component_class.h"
#include "platform/services/attribution_service.h"

namespace engine_core::services {

COMPONENT(AdjustManifest, appToken, adjustTokenDataList, adjustTokenPurchaseDataList)

namespace {

constexpr const char* ManifestAddress = "Settings/AdjustManifest.asset";
constexpr int64_t LargePurchase = 1000;

// Tests the longest span first, so that a login reports only the highest step reached: 10 days
// give login_7day, 2 days give login_1day. Less than one day gives None.
AdjustTokenType LoginAfter(double days) {
    if (days >= 30) return AdjustTokenType::login_30day;
    if (days >= 14) return AdjustTokenType::login_14day;
    if (days >= 7) return AdjustTokenType::login_7day;
    if (days >= 3) return AdjustTokenType::login_3day;
    return days >= 1 ? AdjustTokenType::login_1day : AdjustTokenType::None;
}

}  // namespace

Task<> AdjustManager::InitializeAsync(CancellationToken token) {
    manifest = co_await addressables::TessaroAddressableManager::Instance().LoadAssetAsync<AdjustManifest>(
        ManifestAddress, token);
    if (manifest) {
        AttributionService::Instance().Start(manifest->appToken, AttributionService::Environment::Production);
    }
}

void AdjustManager::TrackEventWhenLogin(int64_t uMasterId, std::string_view createdDateString) {
    Optional<DateTime> created = ServerDate(createdDateString).Date();
    if (created) TrackEvent(LoginAfter((apps::AppTime::Now() - created->Date()).TotalDays()), uMasterId);
}

void AdjustManager::TrackEventWhenPurchased(std::string_view productKey, bool firstPurchase) {
    if (!manifest) return;
    const AdjustTokenPurchaseData* purchase =
        manifest->adjustTokenPurchaseDataList.Find(&AdjustTokenPurchaseData::productId, productKey);
    if (!purchase) return;
    int64_t user = User().ProfileData().UMasterId();
    if (firstPurchase) TrackEvent(AdjustTokenType::first_purchase, user);
    if (purchase->amountOfJpy >= LargePurchase) TrackEvent(AdjustTokenType::purchases_1000Over, user);
    // Only this event carries the amount, so the revenue is counted once. A first purchase of 1200
    // yen sends first_purchase, purchases_1000Over and then this one with 1200.
    TrackEvent(AdjustTokenType::purchases, user, purchase->amountOfJpy);
}

void AdjustManager::TrackEvent(AdjustTokenType tokenType, int64_t uMasterId, int64_t revenueInYen) {
    if (!manifest) return;
    const AdjustTokenData* data = manifest->adjustTokenDataList.Find(&AdjustTokenData::tokenType, tokenType);
    if (!data) return;
    AttributionEvent event{.token = data->token, .parameters = {{"user_id", std::to_string(uMasterId)}}};
    // The default of 0 stands for an event without money, which goes out with neither revenue nor
    // currency.
    if (revenueInYen > 0) {
        event.revenue = static_cast<double>(revenueInYen);
        event.currency = "JPY";
    }
    AttributionService::Instance().Track(event);
}

void AdjustManager::TrackEvent(AdjustTokenType tokenType) {
    TrackEvent(tokenType, User().ProfileData().UMasterId());
}

}  // namespace engine_core::services
