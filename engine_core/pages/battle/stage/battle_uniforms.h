#pragma once

namespace engine_core::pages {

// What both teams of the present battle wear. Who has chosen nothing gets the usual kits, and an enemy who looks like
// the player's team changes: the same match always shows the same kits, also in its second half.
void DressTeams(int32_t seedOfMatch);

}  // namespace engine_core::pages
