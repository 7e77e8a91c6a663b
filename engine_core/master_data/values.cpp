#include "engine_core/master_data/values.h"

#include "engine_core/extensions/string_extensions.h"
#include "platform/log.h"

namespace engine_core::master_data {

CardRoleComboRates ParseCardRoleComboRates(const std::string& json) {
    if (json.empty()) return CardRoleComboRates::Empty();
    auto rates = extensions::TryParseJson<CardRoleComboRates>(json);
    if (!rates) Log::Warning("No rates of hands: " + json);
    return rates.ValueOr(CardRoleComboRates::Empty());
}

}  // namespace engine_core::master_data
