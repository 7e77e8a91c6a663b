#include "engine_core/artwork/player.h"
#include "engine_core/artwork/recipes.h"
#include "platform/data/number.h"
#include "platform/data/text.h"

namespace engine_core::artwork {
namespace {

// Light rays behind a person, in the colors of the shirt.
void DrawRays(Painter& painter, const Player& player, Vector2 center) {
    float w = painter.Width(), h = painter.Height();
    Color deep = Mix(player.shirt, Ink, 0.35f), light = Lighter(player.shirt, 0.45f);
    painter.Fill(Outline::Rectangle({0, 0, w, h}), Paint::Round(center, h * 0.8f, light, deep));
    Outline rays = Outline::Star(center, 12, h * 1.4f, h * 0.02f, 7);
    painter.Fill(rays, Paint::Round(center, h * 0.9f, colors::White.WithAlpha(0.35f), colors::White.WithAlpha(0)));
}

Pose PoseOf(const Subject& subject) {
    static constexpr Pose Poses[] = {Pose::Proud, Pose::Crossed, Pose::Calm, Pose::Pointing, Pose::Cheering};
    return Dice(subject.Number()).Pick("portrayal", Poses);
}

// The player as he poses for a portrait: an earnest face becomes a smile.
Player Posing(const Subject& subject) {
    Player player(subject.Number());
    if (player.mood == Player::Mood::Earnest) player.mood = Player::Mood::Smiling;
    return player;
}

}  // namespace

Optional<Appearance> AppearanceOf(const Subject& subject) {
    Appearance appearance{Player(subject.Number())};
    Player& player = appearance.player;
    // Characters in stories smile instead of laughing, unless the picture's name asks for a laugh.
    if (player.mood == Player::Mood::Laughing) player.mood = Player::Mood::Smiling;
    List<std::string> words = Split(subject.name, "_");
    int32_t number = words.FindIndex([](const std::string& word) { return ParseInteger(word).HasValue(); });
    if (number < 0) return {};
    for (int32_t i = number + 1; i < words.Count(); ++i) {
        if (auto mood = WordAs<Player::Mood>(words[i])) {
            player.mood = *mood;
        } else if (auto outfit = WordAs<Player::Outfit>(words[i])) {
            player.outfit = *outfit;
        } else if (auto pose = WordAs<Pose>(words[i])) {
            appearance.pose = *pose;
        } else {
            return {};
        }
    }
    if (player.outfit != Player::Outfit::Kit) player.pattern = Player::Pattern::Plain;
    return appearance;
}

void DrawCharacterIcon(Painter& painter, const Subject& subject) {
    Player player(subject.Number());
    DrawRays(painter, player, {50, 50});
    Painter::Space space(painter, {50, 48}, 25.5f);
    DrawBust(painter, player);
}

void DrawSmallCharacterIcon(Painter& painter, const Subject& subject) {
    Player player(subject.Number());
    DrawRays(painter, player, {50, 50});
    Painter::Space space(painter, {50, 6}, 24.5f);
    DrawFigure(painter, player);
}

void DrawCharacterStanding(Painter& painter, const Subject& subject) {
    Painter::Space space(painter, {50, 4}, 30);
    DrawFigure(painter, Player(subject.Number()));
}

// The standing portrait of a character, as the collection shows it.
void DrawCharacterPortrayal(Painter& painter, const Subject& subject) {
    Painter::Space space(painter, {50, painter.Height() - 22}, 11.8f);
    DrawStandingFigure(painter, Posing(subject), PoseOf(subject));
}

// The portrait for the whole screen, in the light of the character's own colors.
void DrawCharacterPremium(Painter& painter, const Subject& subject) {
    Player player = Posing(subject);
    float h = painter.Height();
    Vector2 center = {50, h * 0.5f};
    painter.Fill(Outline::Rectangle({0, 0, 100, h}),
                 Paint::Round(center, h * 0.6f, Lighter(player.shirt, 0.35f), Darker(player.shirt, 0.6f)));
    DrawLightRays(painter, center, Lighter(player.shirt, 0.7f));
    Painter::Space space(painter, {50, h - 67}, 8.7f);
    DrawStandingFigure(painter, player, PoseOf(subject));
}

bool IsStoryFigure(const Subject& subject) {
    return AppearanceOf(subject).HasValue();
}

void DrawStoryFigure(Painter& painter, const Subject& subject) {
    auto appearance = AppearanceOf(subject);
    constexpr float Heights[] = {0.96f, 0.89f, 1};  // by figure
    constexpr float HeadAboveGround = 9.75f, Ground = 4.5f;
    const Player& player = appearance->player;
    float scale = player.isChild ? 8 : 11.5f * Heights[static_cast<size_t>(player.figure)];
    Painter::Space space(painter, {50, Ground + HeadAboveGround * scale}, scale);
    DrawStandingFigure(painter, player, appearance->pose);
}

void DrawStoryIcon(Painter& painter, const Subject& subject) {
    Player player = AppearanceOf(subject)->player;
    DrawRays(painter, player, {50, 50});
    Painter::Space space(painter, {50, 49}, 27);
    DrawBust(painter, player);
}

void DrawCharacterPortrait(Painter& painter, const Subject& subject) {
    Player player(subject.Number());
    float h = painter.Height();
    DrawRays(painter, player, {50, h * 0.6f});
    Painter::Space space(painter, {50, h * 0.62f}, 27);
    DrawBust(painter, player);
}

// The picture for the pieces of a character: shards that fit together.
void DrawCharacterPiece(Painter& painter, const Subject& subject) {
    Player player(subject.Number());
    Outline piece = Outline::Star({50, 50}, 6, 47, 40.7f, 30);
    {
        Painter::Clip clip(painter, piece);
        DrawRays(painter, player, {50, 50});
        Painter::Space space(painter, {50, 45}, 24);
        DrawBust(painter, player);
    }
    painter.Stroke(piece, 9, Ink);
    painter.Stroke(piece, 5, Paint::Down(Color::Hex(0xFFF0A0), Color::Hex(0xF09A12)));
}

// The first icons are things from around the club, and each festival has its lantern; all others are people.
void DrawUserIcon(Painter& painter, const Subject& subject) {
    constexpr int64_t FirstLantern = 11;
    constexpr Color Red = Color::Hex(0xE8455C);
    static constexpr std::pair<Thing, Color> Things[] = {{Thing::Ball, Red},
                                                         {Thing::Whistle, Red},
                                                         {Thing::Boot, Red},
                                                         {Thing::Trophy, Red},
                                                         {Thing::Lighthouse, Red},
                                                         {Thing::Seagull, Red},
                                                         {Thing::Lantern, Red},
                                                         {Thing::Lantern, Color::Hex(0x3D6BFF)},
                                                         {Thing::Lantern, Color::Hex(0x22B573)}};
    constexpr int64_t Others = std::size(Things) - 3;
    Player player(subject.Number() + 500);
    int64_t index = subject.Number() - (subject.Number() < FirstLantern ? 1 : FirstLantern - Others);
    bool isThing = index >= 0 && index < (subject.Number() < FirstLantern ? Others : Others + 3);
    Outline circle = Outline::Circle({50, 50}, 46);
    {
        Painter::Clip clip(painter, circle);
        DrawRays(painter, player, {50, 50});
        Painter::Space space(painter, {50, isThing ? 50.0f : 48.0f}, isThing ? 28.0f : 25.0f);
        isThing ? DrawThing(painter, Things[index].first, Things[index].second) : DrawBust(painter, player);
    }
    painter.Stroke(circle, 7, Ink);
    painter.Stroke(circle, 4, colors::White);
}

// Draws a person without a face or a name. The same number always gives the same picture.
void DrawSomebody(Painter& painter, const Subject& subject) {
    constexpr uint32_t Colours[] = {0x3D6BFF, 0xE8455C, 0x1E9C5A, 0xF08A1C, 0x7A3BD1};
    Color color = Color::Hex(Colours[static_cast<size_t>(subject.Number() + 4) % std::size(Colours)]);
    Outline circle = Outline::Circle({50, 50}, 46);
    painter.Fill(circle, Paint::Down(Lighter(color), Darker(color)));
    {
        Painter::Clip clip(painter, circle);
        painter.Fill(Outline::Ellipse({50, 8}, {33, 34}), colors::White);
        Draw(painter, Outline::Circle({50, 60}, 20), colors::White, 4);
    }
    painter.Stroke(circle, 7, Ink);
    painter.Stroke(circle, 4, colors::White);
    DrawLettering(painter, std::string(1, static_cast<char>('A' + (subject.Number() + 4) % 5)), {50, 60}, 26,
                  {color, Darker(color)});
}

// Draws the character's shirt number in the colors that he plays in. His name itself is shown as text.
void DrawCharacterName(Painter& painter, const Subject& subject) {
    Player player(subject.Number());
    float h = painter.Height();
    DrawLettering(painter, "No." + std::to_string(player.shirtNumber), {50, h / 2}, h * 0.5f,
                  {Lighter(player.shirt, 0.5f), player.shirt});
}

// The face of a supporter in the slanted frame that rushes over the screen.
void DrawSupporter(Painter& painter, const Subject& subject) {
    Player player(subject.Number());
    float h = painter.Height();
    Outline window = Outline::Polygon({{2, 3}, {86, 3}, {98, h - 3}, {14, h - 3}});
    {
        Painter::Clip clip(painter, window);
        DrawRays(painter, player, {55, h / 2});
        Painter::Space space(painter, {50, h * 0.5f}, h * 0.33f);
        DrawBust(painter, player);
    }
    painter.Stroke(window, 3, colors::White);
}

// A stamp for chats: a face, and what it shouts.
void DrawStamp(Painter& painter, const Subject& subject) {
    static constexpr const char* Shouts[] = {"NICE!", "GOAL!", "GO!", "THX!", "WOW!", "OK!", "GG!", "HI!"};
    Dice dice(subject.Number());
    Player player(subject.Number() + 900);
    {
        Painter::Space space(painter, {50, 58}, 22.75f);
        DrawHairBehind(painter, player);
        DrawHead(painter, player);
    }
    DrawLettering(painter, Shouts[static_cast<size_t>(std::max<int64_t>(subject.Number(), 0)) % std::size(Shouts)],
                  {50, 17}, 19, Metal::Of(3));
}

}  // namespace engine_core::artwork
