#pragma once

#include "sandbox/player.h"

namespace sandbox {

// Makes a beginner somebody who has played for years: everything is open to him, and he owns plenty of each thing.
void MakeVeteran(Player& player);

}  // namespace sandbox
