#pragma once

#include <memory>

namespace engine_core::networking {
struct BattleV2ClientData;
}

namespace engine_core::in_games {

// The data from which a battle starts. It never changes, and the models of the battle share it.
using BattleInput = std::shared_ptr<const networking::BattleV2ClientData>;

}  // namespace engine_core::in_games
