#pragma once

#include "sandbox/player.h"

namespace sandbox {

// Turns a new player into one who has played for years: everything is open to him, and he owns plenty of each thing.
void MakeVeteran(Player& player);

}  // namespace sandbox
