#include "engine_core/master_data/values.h"

#include "engine_core/extensions/string_extensions.h"
#include "platform/log.h"

namespace engine_core::master_data {

namespace {

// Reads a cell of a table. The result is empty if the cell is empty or 0.
template <class T>
List<T> ParseCell(const std::string& json, const char* what) {
    if (json.empty() || json == "0") return List<T>::Empty();
    auto values = extensions::TryParseJson<List<T>>(json);
    if (!values) Log::Warning(std::string("No ") + what + ": " + json);
    return values.ValueOr(List<T>::Empty());
}

}  // namespace

CardRoleComboRates ParseCardRoleComboRates(const std::string& json) {
    return ParseCell<AdditionCardRoleComboRateMapEntry>(json, "rates of hands");
}

List<TaughtAbility> ParseTaughtAbilities(const std::string& json) {
    return ParseCell<TaughtAbility>(json, "skills to be taught");
}

List<ExtraBonusOnType> ParseExtraBonuses(const std::string& json) {
    return ParseCell<ExtraBonusOnType>(json, "extra bonuses");
}

}  // namespace engine_core::master_data
