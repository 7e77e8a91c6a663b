#pragma once

#include "platform/record.h"

namespace engine_core::common_data {

// Features that are explained when the player first opens them.
enum class TutorialIntroductionType : int64_t {
    None = -1,
    Gacha = 100001,
    GachaChanceTime = 100011,
    TrainingFestival = 200001,
    CharacterLibrary = 300001,
    Present = 400001,
};
ENUM_NAMES(TutorialIntroductionType, None, Gacha, GachaChanceTime, TrainingFestival, CharacterLibrary, Present)

}  // namespace engine_core::common_data
