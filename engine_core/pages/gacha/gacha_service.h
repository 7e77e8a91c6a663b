#pragma once

#include "engine_core/common_data/gacha/gacha_result_data.h"

namespace engine_core::pages {

// Asks, pays, draws. None if he turned back.
Task<Ref<common_data::GachaResultData>> StartGachaFlowAsync(Ref<common_data::GachaSettingData> gacha,
                                                            common_data::GachaDraw draw, CancellationToken token);
// The same for one prize of an undecided result, which then has the new one. Its place; -1 if he turned back.
Task<int32_t> StartGachaRedrawFlowAsync(Ref<common_data::GachaResultData> result, int32_t index,
                                        CancellationToken token);

}  // namespace engine_core::pages
