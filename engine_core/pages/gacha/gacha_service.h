#pragma once

#include "engine_core/common_data/gacha/gacha_setting_data.h"

namespace engine_core::common_data {
class GachaResultData;
}

// Leads the player from the button to the server's reply, and asks him before anything is paid.
namespace engine_core::pages {

// Draws a lottery. Null if the player has changed his mind or gone to the shop for more points, or if another draw is
// still running.
Task<Ref<common_data::GachaResultData>> StartGachaFlowAsync(Ref<common_data::GachaSettingData> gacha,
                                                            common_data::GachaDraw draw, CancellationToken token);
// Draws one prize of an undecided result again. False if the old one stays. Otherwise `result` contains the new one.
Task<bool> StartGachaRedrawFlowAsync(Ref<common_data::GachaResultData> result, int32_t place, CancellationToken token);

}  // namespace engine_core::pages
