#pragma once

#include "platform/record.h"

namespace engine_core::common_data {

// Features that are explained when the player first opens them.
ENUM_OF(int64_t, TutorialIntroductionType, None = -1, Gacha = 100001, GachaChanceTime = 100011,
        TrainingFestival = 200001, CharacterLibrary = 300001, Present = 400001)

}  // namespace engine_core::common_data
