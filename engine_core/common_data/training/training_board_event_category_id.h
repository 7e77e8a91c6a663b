/*
 * Lists the categories of board bonuses, in an order that separates those with a picture for each
 * status from the rest.
 */
#pragma once

#include <cstdint>

namespace engine_core::common_data {

enum class TrainingBoardEventCategoryId : int32_t {
    None,
    Category01,
    Category02,
    Category03,
    Category04,
    Category05,
    Category06,
    Category07,
    Category08,
    Category09,
    Category10,
    Category11,
    Category12,
    Category13,
    Category14,
    Category15,
    Category16,
    Category17,
    Category18,
    Category19,
    Category20,
    Category21,
    // Marks the border for ContainsStatusType, so a new category with pictures for each status has
    // to go above it.
    AddRandomDiceRerollCharges,
    AddDiceRerollCharges,
    StatusGainMul,
    StatusGainAdd,
    AddOtherStatusBonus
};

// Whether the bonus has a picture for each status.
constexpr bool ContainsStatusType(TrainingBoardEventCategoryId category) {
    // Compares by position in the enum, so None also gives true.
    return category < TrainingBoardEventCategoryId::AddRandomDiceRerollCharges;
}

}  // namespace engine_core::common_data
