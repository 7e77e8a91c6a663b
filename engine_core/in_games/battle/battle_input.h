#pragma once

#include <memory>

namespace engine_core::networking {
struct BattleV2ClientData;
}

namespace engine_core::in_games {

// Everything that a battle starts from, shared by the models that are built from it. It never changes.
using BattleInput = std::shared_ptr<const networking::BattleV2ClientData>;

}  // namespace engine_core::in_games
