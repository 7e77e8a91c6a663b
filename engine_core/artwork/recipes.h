#pragma once

#include "engine_core/artwork/canvas.h"
#include "platform/data/text.h"
#include "platform/record.h"

namespace engine_core::artwork {

// The enumerator that a word of a picture's name means. Upper and lower case don't matter.
template <class Enum>
Optional<Enum> WordAs(std::string_view word) {
    for (auto [name, value] : NamesOf(Enum()).All()) {
        if (EqualsIgnoringCase(name, word)) return static_cast<Enum>(value);
    }
    return {};
}

struct Sky {
    Color top;
    Color horizon;
    Color light;
    bool isDark = false;  // lamps are lit
    bool isRainy = false;

    enum Time { Noon, Evening, Night, Morning };
    static constexpr int32_t Times = 4;
    static const Sky& At(Time time);
};
// Draws the sea up to its upper edge, the land beyond it, and the cape with the lighthouse.
void DrawSea(Painter& painter, const Rect& area, const Sky& sky);
void DrawBay(Painter& painter, const Rect& area, const Sky& sky, float sea);
void DrawClouds(Painter& painter, const Dice& dice, const Sky& sky, float bottom);

// Flat ground in perspective. All lines that lead away from the viewer meet in one point of the horizon.
struct Ground {
    float width;
    float horizon;
    Vector2 vanishing;

    Vector2 At(float x, float y) const {
        return {vanishing.x + (x - vanishing.x) * (vanishing.y - y) / vanishing.y, y};
    }
    Outline Strip(float from, float to) const {
        return Outline::Polygon({At(from, 0), At(to, 0), At(to, horizon), At(from, horizon)});
    }
    Outline Quad(float left, float right, float near, float far) const {
        return Outline::Polygon({At(left, near), At(right, near), At(right, far), At(left, far)});
    }
};

ENUM(Thing, Boot, Gloves, Bottle, Dumbbell, Cone, Whistle, Trophy, Lighthouse, Seagull, Ball, RiceBall, Lantern)

// Draws a thing that is 2 units wide, around the origin.
void DrawThing(Painter& painter, Thing thing, Color color);
void DrawLighthouse(Painter& painter, Color color, bool isLit);

// A shield of this size, and one of the symbols on emblems and skills, which is 2 units wide around the origin.
Outline Shield(Vector2 center, float width, float height);
void DrawSymbol(Painter& painter, uint32_t kind, const Paint& paint);

// The color and symbol of a kind of practice.
const Metal& MetalOfExercise(int64_t exercise);
Thing ThingOfExercise(int64_t exercise);

// Whether the picture's name consists of known words only.
bool IsStoryFigure(const Subject& subject);
bool IsStoryThing(const Subject& subject);
bool IsPlace(const Subject& subject);
bool IsFinale(const Subject& subject);

// Draws a picture in a space that is 100 units wide.
using Draws = void(Painter& painter, const Subject& subject);

Draws DrawPracticePlace, DrawPracticeVision, DrawRoadMark;

Draws DrawCharacterIcon, DrawSmallCharacterIcon, DrawCharacterStanding, DrawCharacterPortrayal, DrawCharacterPremium,
    DrawStoryFigure, DrawStoryIcon, DrawCharacterPortrait, DrawCharacterPiece, DrawUserIcon, DrawCharacterName,
    DrawSupporter, DrawStamp, DrawSomebody;
Draws DrawStadium, DrawTrainingGround, DrawCelebration, DrawSpeed, DrawPlace, DrawFinale, DrawRaindrop,
    DrawScenarioJacket, DrawPitchPlan, DrawCloud;
Draws DrawCrowdRow, DrawAdverts, DrawGrass, DrawPitchMiddle, DrawPitchEnd, DrawGoalArea, DrawGoalFromSide,
    DrawGoalFrame, DrawGoalNet, DrawNetBulge, DrawImpact, DrawTrail;
Draws DrawScene, DrawSceneCardIcon, DrawSceneCard, DrawScenePiece, DrawBanner, DrawGoods, DrawMatch, DrawExerciseCard,
    DrawFormation, DrawIntroduction, DrawLottery, DrawSmallLottery, DrawFlames, DrawRanking, DrawFestival,
    DrawFestivalLogo, DrawLoginLogo;
Draws DrawRank, DrawMedal, DrawClubRank, DrawEmblem, DrawPosition, DrawRarityFrame, DrawRarity, DrawSkill,
    DrawStatusBadge, DrawStatusType, DrawElementType, DrawWord, DrawNewsIcon, DrawSoundIcon;
Draws DrawStoryThing, DrawEquipment, DrawItem, DrawBoardItem, DrawBoardParcel, DrawUniform, DrawWornUniform,
    DrawModelClothes, DrawModelFaces, DrawTicket, DrawPoint, DrawDice, DrawCondition, DrawFlag, DrawPanel,
    DrawTitlePlate;
Draws DrawFloor, DrawMiniFloor, DrawBoardPin, DrawBoardMarker, DrawBoardArrow, DrawBoardRing, DrawBoardCard,
    DrawCardChoice, DrawBoardCover, DrawBoardGlow, DrawBoardShadow, DrawBoardCoin, DrawBoardSkill, DrawWayMarker,
    DrawGull, DrawFishingRod, DrawPlayedBall, DrawPractice, DrawCheckPoint;
Draws DrawGround, DrawTree, DrawFlowers, DrawCrates, DrawLampPost, DrawBoat, DrawStall, DrawHouse, DrawTownClubhouse,
    DrawTower, DrawBush, DrawBench, DrawFountain, DrawParasol, DrawRock, DrawGroundEdge, DrawOpenSea;

}  // namespace engine_core::artwork
