/*
 * Implements reading, summarising and arithmetic for a set of seven statuses. The calculations go
 * through the array by index, and the operators and multiplications return a new object through
 * Each, leaving their operands unchanged. The array's order must match CharacterStatusType,
 * because positions are converted to that type and back.
 */
#include "engine_core/common_data/characters/character_status.h"

#include <numeric>

#include "engine_core/extensions/string_extensions.h"
#include "engine_core/utilities/number_utility.h"
#include "platform/record.h"

namespace engine_core::common_data {

using utilities::NumberUtility;

namespace {

// The field names serve as the JSON keys and are also the names that CharacterStatus::Of reads, so
// they must stay the same in all three places.
struct StatusMap {
    int64_t atk = 0;
    int64_t param1 = 0;
    int64_t param2 = 0;
    int64_t param3 = 0;
    int64_t param4 = 0;
    int64_t param5 = 0;
    int64_t exParam1 = 0;
};
RECORD(StatusMap, atk, param1, param2, param3, param4, param5, exParam1)

}  // namespace

CharacterStatus CharacterStatus::FromJson(std::string_view json) {
    // A bare "0" also stands for no statuses, and is answered before any parsing.
    if (json.empty() || json == "0") return {};
    return Of(extensions::TryParseJson<StatusMap>(json).ValueOr({}));
}

int64_t CharacterStatus::CalcSimpleSum() const {
    // The type of the starting value is the type of the sum; a plain 0 would add up in int.
    return std::accumulate(values.begin(), values.end(), int64_t(0));
}

std::pair<CharacterStatusType, int64_t> CharacterStatus::GetMaxStatus() const {
    auto highest = std::max_element(values.begin(), values.end());
    // This also covers sets in which the highest value is negative, as a difference can be: the
    // answer is then Body with 0, not the negative value.
    if (*highest <= 0) return {CharacterStatusType::Body, 0};
    // The position in the array is the enumeration's value. For 0, 5, 9, 9, 0, 0, 0 the first 9 is
    // at position 2, which gives Technique.
    return {static_cast<CharacterStatusType>(highest - values.begin()), *highest};
}

int32_t CharacterStatus::GetStatusUpCount() const {
    return static_cast<int32_t>(std::count_if(values.begin(), values.end(), [](int64_t value) { return value > 0; }));
}

CharacterStatus CharacterStatus::operator+(const CharacterStatus& other) const {
    return Each([&](int64_t value, size_t i) { return value + other.values[i]; });
}

CharacterStatus CharacterStatus::operator-(const CharacterStatus& other) const {
    // Results may be negative, and GetStatusUpCount then counts only the statuses that rose.
    return Each([&](int64_t value, size_t i) { return value - other.values[i]; });
}

CharacterStatus CharacterStatus::WithoutShooting() const {
    CharacterStatus changed = *this;
    changed.values[static_cast<size_t>(CharacterStatusType::Extra1)] = 0;
    return changed;
}

CharacterStatus CharacterStatus::MultiplyPermyriadAndRound(int64_t coefficientPermyriad) const {
    // Each status is rounded by itself, so the sum of the results can differ from the rounded
    // product of the sum.
    return Each(
        [&](int64_t value, size_t) { return NumberUtility::MultiplyPermyriadAndRound(value, coefficientPermyriad); });
}

CharacterStatus CharacterStatus::MultiplyPermyriadAndRoundUp(int64_t coefficientPermyriad) const {
    return Each(
        [&](int64_t value, size_t) { return NumberUtility::MultiplyPermyriadAndRoundUp(value, coefficientPermyriad); });
}

CharacterStatus CharacterStatus::MultiplyPermyriadAndRoundDown(int64_t coefficientPermyriad) const {
    return Each([&](int64_t value, size_t) {
        return NumberUtility::MultiplyPermyriadAndRoundDown(value, coefficientPermyriad);
    });
}

}  // namespace engine_core::common_data
