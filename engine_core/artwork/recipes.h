#pragma once

#include "engine_core/artwork/canvas.h"

namespace engine_core::artwork {

// One of the things that players wear and use, 2 units wide around the origin.
void DrawThing(Painter& painter, uint32_t kind, Color color);

// A picture's width is 100 units, unless its recipe says otherwise.
using Draws = void(Painter& painter, const Subject& subject);

Draws DrawCharacterIcon, DrawSmallCharacterIcon, DrawCharacterStanding, DrawCharacterPortrait, DrawCharacterPiece, DrawUserIcon, DrawCharacterName, DrawSupporter, DrawStamp;
Draws DrawStadium;
Draws DrawScene, DrawSceneCard, DrawScenePiece, DrawBanner, DrawExerciseCard, DrawFormation, DrawIntroduction;
Draws DrawRank, DrawMedal, DrawClubRank, DrawEmblem, DrawPosition, DrawRarityFrame, DrawRarity, DrawSkill, DrawStatusBadge, DrawWord, DrawNewsIcon;
Draws DrawEquipment, DrawItem, DrawUniform, DrawTicket, DrawPoint, DrawDice, DrawFlag;
Draws DrawFloor, DrawMiniFloor, DrawMapTip, DrawBoardPin;

}  // namespace engine_core::artwork
