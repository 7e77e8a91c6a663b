/*
 * Works out a card's statuses after growth. The statuses of the card and both addition rows are
 * summed first, and then both rows' percentages raise that sum.
 */
#include "engine_core/common_data/characters/card_growth.h"

namespace engine_core::common_data {

using master_data::CharaMasterValueObject;
using master_data::StatusAdditionLevelMasterValueObject;

CharacterStatus GrownStatus(const CharaMasterValueObject& card, const StatusAdditionLevelMasterValueObject& growth,
                            const StatusAdditionLevelMasterValueObject& liberation) {
    auto ratesOf = [](const StatusAdditionLevelMasterValueObject& row) {
        return CharacterStatusValues{
            row.atkRate, row.param1Rate, row.param2Rate, row.param3Rate, row.param4Rate, row.param5Rate, 0};
    };
    CharacterStatus sum = CharacterStatus::Of(card) + CharacterStatus::Of(growth) + CharacterStatus::Of(liberation);
    CharacterStatusValues values = sum.Values(), growthRates = ratesOf(growth), liberationRates = ratesOf(liberation);
    for (size_t i = 0; i < values.size(); ++i) {
        // Multiplying before the single division keeps the fraction until the end, where it is cut
        // off: a sum of 105 with rates 10 and 20 gives 110 * 105 * 120 / 10000 = 138.
        values[i] = (growthRates[i] + 100) * values[i] * (liberationRates[i] + 100) / 10000;
    }
    // A rate of 0 keeps a value unchanged, so an exParam1 taken in by Of would otherwise survive.
    values[static_cast<size_t>(CharacterStatusType::Extra1)] = 0;
    return CharacterStatus(values);
}

}  // namespace engine_core::common_data
