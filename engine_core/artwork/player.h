#pragma once

#include "engine_core/artwork/canvas.h"
#include "platform/record.h"

namespace engine_core::artwork {

// The look of a character. All of it follows from his number, so that every picture shows the same person.
struct Player {
    Color skin;
    Color hair;
    Color eyes;
    Color shirt;
    Color trim;
    uint32_t hairStyle = 0;
    enum class Pattern { Plain, Stripes, Band, Sash, Halves } pattern = Pattern::Plain;
    CLASS_ENUM(Mood, Earnest, Laughing, Smiling, Angry, Sad, Surprised, Shy, Crying, Sleepy, Merry)
    Mood mood = Mood::Earnest;
    enum class Extra { Plaster, Headband, None } extra = Extra::None;
    CLASS_ENUM(Outfit, Kit, Tracksuit, Apron)
    Outfit outfit = Outfit::Kit;
    enum class Figure { M, S, L } figure = Figure::M;
    bool isChild = false;
    int64_t shirtNumber = 0;
    // Closes the eyes for a blink, in any mood.
    bool areEyesShut = false;
    bool isMouthOpen = false;

    static constexpr uint32_t HairStyles = 8;
    explicit Player(int64_t number);

    // Puts on a team's kit. Kits for field players begin with 11, those for keepers with 21. With an unknown number the
    // player keeps his clothes.
    static constexpr int64_t FirstKit = 11, FirstKeeperKit = 21;
    void PutOnKit(int64_t kit);

    Color SkinShade() const;
};

// Draws the head. Its middle is the origin, and half its width is the unit. With `isWrap` it is the skin for a 3D head,
// without ears and without a line around it.
void DrawHead(Painter& painter, const Player& player, bool isWrap = false);
void DrawHairBehind(Painter& painter, const Player& player);
// Draws a head from behind, with all of its hair.
void DrawHeadFromBehind(Painter& painter, const Player& player, bool isWrap = false);

// Draws head and shoulders in the same units as the head.
void DrawBust(Painter& painter, const Player& player);

ENUM(Pose, Calm, Proud, Crossed, Waving, Pointing, Thinking, Cheering, Bashful)
// Draws a full figure in the same units. It is 3 units wide with hanging arms, and 12 high.
void DrawStandingFigure(Painter& painter, const Player& player, Pose pose = Pose::Calm);

// The look of a character in a story, read from words: "img_story_character_73_apron_merry_waving". No value if a word
// has no meaning.
struct Appearance {
    Player player;
    Pose pose = Pose::Calm;
};
Optional<Appearance> AppearanceOf(const Subject& subject);

// Draws the small figure for boards and battles: 3.4 units high, with its feet at the origin.
void DrawFigure(Painter& painter, const Player& player);
// Draws the shirt's pattern on the part below `top`, from -`width` to `width`.
void DrawShirtPattern(Painter& painter, const Player& player, const Outline& area, float top, float width);
// The shirt alone, 2 units wide around the origin.
void DrawShirt(Painter& painter, const Player& player);

}  // namespace engine_core::artwork
