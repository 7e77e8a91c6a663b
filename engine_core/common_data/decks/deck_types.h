#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::common_data {

// The purposes of decks, with the numbers of the tables and the server.
enum class DeckType : int64_t {
    VersusEnemy = 4,  // the eleven of a match
    VersusGuild = 1201,
    TrainingSupportFriend = 4001,
    Home = 10001,
    TrainingSupportMain = 1000001,
    TrainingSupportBooster = 1100001,  // assist equipment
};

// The kinds of cards that a slot of a deck can take.
enum class ConditionCardType { None, PlainCharacter, SceneCard, AssistEquipment };

}  // namespace engine_core::common_data
