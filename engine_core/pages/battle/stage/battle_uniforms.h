#pragma once

namespace engine_core::pages {

// Chooses the kits of both teams in the present battle. A team that hasn't chosen any wears the usual ones, and an
// enemy whose kit looks like that of the player's team gets another one. The usual kit is blue, the color of the
// player's side on the whole screen, so the enemy never wears it on the field. The seed makes the choice the same
// whenever the match is shown.
void DressTeams(int32_t seedOfMatch);

}  // namespace engine_core::pages
