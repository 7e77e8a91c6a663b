#include "platform/services/consent_service.h"

#include "platform/device/disk.h"
#include "platform/device/files.h"

namespace platform {
namespace {

// This file exists once the player has consented.
std::string PathOfConsent() {
    return Files::Join(Files::PersistentFolder(), "services/advert_consent");
}

}  // namespace

Ref<ConsentService> ConsentService::MakeStandIn() {
    return New<LocalConsent>();
}

Task<ConsentService::Result> LocalConsent::Refresh(ConsentDebugSettings debug, CancellationToken token) {
    co_await Delay(answerDelay, token);
    if (failure) co_return failure;
    requiresConsent |= debug.isInEuropeanArea;
    isFresh = true;
    co_return Result();
}

bool LocalConsent::CanRequestAds() const {
    return isFresh && (!requiresConsent || Files::Exists(PathOfConsent()));
}

PrivacyOptionsStatus LocalConsent::PrivacyOptions() const {
    if (!isFresh) return PrivacyOptionsStatus::Unknown;
    return requiresConsent ? PrivacyOptionsStatus::Required : PrivacyOptionsStatus::NotRequired;
}

Task<ConsentService::Result> LocalConsent::LoadForm(CancellationToken token) {
    co_await Delay(answerDelay, token);
    if (failure) co_return failure;
    if (!isFresh) co_return ConsentError{1, "The consent information has not been refreshed"};
    isFormLoaded = true;
    co_return Result();
}

Task<ConsentService::Result> LocalConsent::ShowForm(CancellationToken token) {
    co_await Delay(answerDelay, token);
    if (failure) co_return failure;
    if (!std::exchange(isFormLoaded, false)) co_return ConsentError{2, "No consent form is loaded"};
    ++formsShown;
    Disk::Replace(PathOfConsent(), "");
    co_return Result();
}

Task<ConsentService::Result> LocalConsent::ShowFormIfRequired(CancellationToken token) {
    Result loaded = co_await LoadForm(token);
    if (loaded || CanRequestAds()) co_return loaded;
    co_return co_await ShowForm(token);
}

void LocalConsent::Reset() {
    Files::Delete(PathOfConsent());
    isFresh = isFormLoaded = false;
}

}  // namespace platform
