#include "engine_core/utilities/number_utility.h"

#include "platform/data/decimal.h"
#include "platform/data/format.h"

namespace engine_core::utilities {

std::string NumberUtility::FormatPer(int64_t bpValue, int32_t decimalPlaces) {
    std::string pattern = decimalPlaces < 1 ? "0" : "0." + std::string(static_cast<size_t>(decimalPlaces), '#');
    return FormatNumber(Decimal(bpValue) / Decimal(100), pattern);
}

}  // namespace engine_core::utilities
