#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::common_data {

// What a deck is for, as tables and the server number it.
enum class DeckType : int64_t {
    VersusEnemy = 4,  // the eleven of a match
    VersusGuild = 1201,
    TrainingSupportFriend = 4001,
    Home = 10001,
    TrainingSupportMain = 1000001,
    TrainingSupportBooster = 1100001,  // assist equipment
};

// What a slot of a deck takes.
enum class ConditionCardType { None, PlainCharacter, SceneCard, AssistEquipment };

}  // namespace engine_core::common_data
