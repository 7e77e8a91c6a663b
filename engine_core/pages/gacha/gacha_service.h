#pragma once

#include "engine_core/common_data/gacha/gacha_setting_data.h"

namespace engine_core::common_data {
class GachaResultData;
}

// What a player goes through from the button to the reply. Each asks before anything is paid.
namespace engine_core::pages {

// None if he turned back, or went to the shop for more points. One draw at a time.
Task<Ref<common_data::GachaResultData>> StartGachaFlowAsync(Ref<common_data::GachaSettingData> gacha,
                                                            common_data::GachaDraw draw, CancellationToken token);
// One prize of an undecided result once more. False if it stays; otherwise the result has the new one.
Task<bool> StartGachaRedrawFlowAsync(Ref<common_data::GachaResultData> result, int32_t place, CancellationToken token);

}  // namespace engine_core::pages
