#pragma once

#include "engine_core/common_data/characters/character_status_type.h"
#include "engine_core/engine_core.h"

namespace engine_core::common_data {

// The statuses of a character, or a change of them.
class CharacterStatus {
public:
    CharacterStatus() = default;
    explicit CharacterStatus(const CharacterStatusValues& values) : values(values) {}
    // Reads the statuses from a row of a table or a record of the server. All of them use the names `atk` and `param1`
    // to `param5`, and some have `exParam1`.
    template <class TRecord>
    static CharacterStatus Of(const TRecord& record) {
        CharacterStatus status(
            {record.atk, record.param1, record.param2, record.param3, record.param4, record.param5, 0});
        if constexpr (requires { record.exParam1; }) status.values.back() = record.exParam1;
        return status;
    }
    // Reads a JSON object with the same names. All statuses are 0 if the text is empty or can't be read.
    static CharacterStatus FromJson(std::string_view json);

    int64_t operator[](CharacterStatusType type) const { return values.at(static_cast<size_t>(type)); }
    const CharacterStatusValues& Values() const { return values; }

    // The sum of all seven statuses.
    int64_t CalcSimpleSum() const;
    // The highest status with its value. Among equal ones the first counts; if all are 0 it is Body.
    std::pair<CharacterStatusType, int64_t> GetMaxStatus() const;
    // The number of statuses above 0.
    int32_t GetStatusUpCount() const;

    CharacterStatus operator+(const CharacterStatus& other) const;
    CharacterStatus operator-(const CharacterStatus& other) const;
    bool operator==(const CharacterStatus&) const = default;

    // The statuses that make up a character's combat power. Only some records contain the shooting status: with it, the
    // same character would have another power.
    CharacterStatus WithoutShooting() const;

    // Multiplies each status by a rate in ten-thousandths.
    CharacterStatus MultiplyPermyriadAndRound(int64_t coefficientPermyriad) const;
    CharacterStatus MultiplyPermyriadAndRoundUp(int64_t coefficientPermyriad) const;
    CharacterStatus MultiplyPermyriadAndRoundDown(int64_t coefficientPermyriad) const;

private:
    template <class Function>
    CharacterStatus Each(Function function) const {
        CharacterStatus changed;
        for (size_t i = 0; i < values.size(); ++i) changed.values[i] = function(values[i], i);
        return changed;
    }

    CharacterStatusValues values{};
};

}  // namespace engine_core::common_data
