#pragma once

#include "platform/record.h"
#include "platform/services/service.h"
#include "platform/tasks/task.h"

namespace platform {

struct ConsentError {
    int32_t code = 0;
    std::string text;
};

// Whether the player must be able to change his choice later.
ENUM(PrivacyOptionsStatus, Unknown, NotRequired, Required)

// Settings to test the forms of a region.
struct ConsentDebugSettings {
    bool isInEuropeanArea = false;
    List<std::string> testDevices;
};

// Asks players for their consent to adverts where the law requires it, and keeps their choice. The result of a request
// contains an error if it has failed.
class ConsentService : public Service<ConsentService> {
public:
    using Result = Optional<ConsentError>;

    virtual Task<Result> Refresh(ConsentDebugSettings debug = {}, CancellationToken token = {}) = 0;
    virtual bool CanRequestAds() const = 0;
    // Whether the player can change his choice; unknown until the first refresh.
    virtual PrivacyOptionsStatus PrivacyOptions() const = 0;
    virtual Task<Result> LoadForm(CancellationToken token = {}) = 0;
    // Shows the loaded form, and returns when the player has closed it.
    virtual Task<Result> ShowForm(CancellationToken token = {}) = 0;
    // Loads and shows the form if consent is required and missing.
    virtual Task<Result> ShowFormIfRequired(CancellationToken token = {}) = 0;
    // Forgets the choice.
    virtual void Reset() = 0;

    static Ref<ConsentService> MakeStandIn();
};

// Behaves as in a region without such a law, unless `requiresConsent` is set. Its form closes by itself, with consent.
class LocalConsent final : public ConsentService {
public:
    int64_t answerDelay = 0;  // in milliseconds
    bool requiresConsent = false;
    Result failure;  // the result of every request
    int32_t formsShown = 0;

    Task<Result> Refresh(ConsentDebugSettings debug = {}, CancellationToken token = {}) override;
    bool CanRequestAds() const override;
    PrivacyOptionsStatus PrivacyOptions() const override;
    Task<Result> LoadForm(CancellationToken token = {}) override;
    Task<Result> ShowForm(CancellationToken token = {}) override;
    Task<Result> ShowFormIfRequired(CancellationToken token = {}) override;
    void Reset() override;

private:
    bool isFresh = false;
    bool isFormLoaded = false;
};

}  // namespace platform
