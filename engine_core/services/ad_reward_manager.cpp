#include "engine_core/services/ad_reward_manager.h"

#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "platform/objects/component_class.h"
#include "platform/services/ad_service.h"
#include "platform/services/consent_service.h"

namespace engine_core::services {

COMPONENT(AdRewardAppKeyAsset, androidAppKey)

namespace {

constexpr const char* AppKeyAddress = "AdRewards/AdRewardAppKeyAsset.asset";

// True without an error.
bool Check(const char* what, const ConsentService::Result& error) {
    if (error) Log::Warning(std::string(what) + ": " + std::to_string(error->code) + " " + error->text);
    return !error;
}

}  // namespace

Task<> AdRewardManager::UpdateConsentStatusAsync(CancellationToken token) {
    Check("The consent to adverts can't be read", co_await ConsentService::Instance().Refresh({}, token));
}

Task<> AdRewardManager::ConfirmGdprAsync(CancellationToken token) {
    ConsentService& service = ConsentService::Instance();
    if (!Check("The consent to adverts can't be read", co_await service.Refresh({}, token))) co_return;
    if (service.CanRequestAds()) co_return;
    if (!Check("The consent form can't be loaded", co_await service.LoadForm(token))) co_return;
    Check("The consent form can't be shown", co_await service.ShowForm(token));
}

bool AdRewardManager::IsPrivacyOptionsRequired() const {
    return ConsentService::Instance().PrivacyOptions() == PrivacyOptionsStatus::Required;
}

void AdRewardManager::ResetConsent() {
    ConsentService::Instance().Reset();
}

Task<> AdRewardManager::OpenCheckConsentStateAsync(CancellationToken token) {
    ConsentService& service = ConsentService::Instance();
    if (!Check("The consent to adverts can't be read", co_await service.Refresh({}, token))) co_return;
    if (!IsPrivacyOptionsRequired()) co_return;
    Check("The consent form can't be shown", co_await service.ShowFormIfRequired(token));
}

void AdRewardManager::Initialize() {
    if (!isInitialized) Detach(InitializeAsync(initialization.Renew()));
}

Task<> AdRewardManager::InitializeAsync(CancellationToken token) {
    auto asset = co_await addressables::TessaroAddressableManager::Instance().LoadAssetAsync<AdRewardAppKeyAsset>(
        AppKeyAddress, token);
    if (!asset) {
        Log::Warning(std::string("Adverts stay off without ") + AppKeyAddress);
        co_return;
    }
    co_await AdService::Instance().Initialize(asset->androidAppKey, token);
    isInitialized = true;
}

Task<Optional<networking::AdRewardAdRewardInfo>> ShowRewardVideoAsync(int64_t, CancellationToken) {
    throw AdRewardException("There are no videos yet");
    co_return {};
}

}  // namespace engine_core::services
