#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/singleton.h"

namespace engine_core::services {

// Knows the country of the player's account in the store.
class StoreConfigManager : public Singleton<StoreConfigManager> {
public:
    Task<> InitializeAsync(CancellationToken token = {});

    // The code of the country in two capital letters. Empty until the store has answered.
    const std::string& GetCountryCode() const { return countryCode; }
    bool IsMatchCountryCode(std::string_view code) const { return countryCode == code; }

private:
    std::string countryCode;
};

}  // namespace engine_core::services
