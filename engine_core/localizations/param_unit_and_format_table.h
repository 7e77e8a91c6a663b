#pragma once

#include "engine_core/localizations/localization_table_base.h"
#include "framework/core/server_date.h"
#include "platform/data/date_time.h"

namespace engine_core::localizations {

enum class ValueFormatType : int32_t { RoundOffToNearestWholeNumber = 1, ToPercentage };

// Units, formats of numbers, levels and times, and date patterns. Rates (`bpValue`) are in ten-thousandths.
class ParamUnitAndFormatTable : public LocalizationTableBase {
public:
    ParamUnitAndFormatTable() : LocalizationTableBase(LocalizationTableType::ParamUnitAndFormat) {}

    std::string FormatFraction(int64_t numerator, int64_t denominator) const;
    std::string FormatLevel(int64_t level) const;
    std::string FormatGrowthLevel(int64_t level, int64_t maxLevel) const;
    std::string FormatGrowthLevel(int64_t level, int64_t maxLevel, bool isMax) const;
    // A percentage with at most this many decimals: 2500 is "25%", and 1234 is "12.34%".
    std::string FormatPer(int64_t bpValue, int32_t decimalPlaces) const;
    // A percentage with exactly this many decimals and without the percent sign.
    std::string FormatPerWithNoPer(int64_t bpValue, int32_t decimalPlaces) const;
    std::string FormatValue(int64_t value, ValueFormatType valueFormatType) const;

    // Tells how long ago a time of the server's clock was. Empty for the future.
    static std::string FormatDateTimeDiff(DateTime lastDateTime);
    static std::string FormatLastLoginDateTime(const ServerDate& date);
    std::string FormatEventPeriod(DateTime startAt, DateTime endAt) const;
    static std::string GetNumberAsCommaSeparatedString(int64_t number);
    // The time that is left, in its largest unit. Empty if no time is left, or more than `remainingDayLimit` days; a
    // negative limit means that there is none. `numberFormat` is a format for the number, and `textFormat` one for the
    // whole text. Both can be empty.
    static std::string FormatDateTimeRemaining(DateTime futureDate, DateTime pastDate, int32_t remainingDayLimit,
                                               const std::string& textFormat = {},
                                               const std::string& numberFormat = {});
    static std::string FormatTimeSpanRemaining(TimeSpan remainTimeSpan, const std::string& textFormat = {},
                                               const std::string& numberFormat = {});

#define TEXT(Accessor, key) std::string Accessor() const;
#include "engine_core/localizations/texts/param_unit_and_format.inc"
};

}  // namespace engine_core::localizations
