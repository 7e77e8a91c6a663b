#pragma once

#include "engine_core/artwork/canvas.h"

namespace engine_core::artwork {

enum class Thing { Boot, Gloves, Bottle, Dumbbell, Cone, Whistle, Trophy, Lighthouse, Seagull, Ball };

// 2 units wide around the origin.
void DrawThing(Painter& painter, Thing thing, Color color);

// A picture is 100 units wide.
using Draws = void(Painter& painter, const Subject& subject);

Draws DrawCharacterIcon, DrawSmallCharacterIcon, DrawCharacterStanding, DrawCharacterPortrait, DrawCharacterPiece,
    DrawUserIcon, DrawCharacterName, DrawSupporter, DrawStamp;
Draws DrawStadium, DrawTrainingGround, DrawCelebration, DrawSpeed;
Draws DrawScene, DrawSceneCard, DrawScenePiece, DrawBanner, DrawExerciseCard, DrawFormation, DrawIntroduction;
Draws DrawRank, DrawMedal, DrawClubRank, DrawEmblem, DrawPosition, DrawRarityFrame, DrawRarity, DrawSkill,
    DrawStatusBadge, DrawWord, DrawNewsIcon;
Draws DrawEquipment, DrawItem, DrawUniform, DrawTicket, DrawPoint, DrawDice, DrawFlag, DrawPanel, DrawTitlePlate;
Draws DrawFloor, DrawMiniFloor, DrawMapTip, DrawBoardPin;

}  // namespace engine_core::artwork
