#include "engine_core/artwork/player.h"
#include "engine_core/artwork/recipes.h"

// Scene cards and memories: moments in the lives of the game's characters. Their numbers tell whose moment it is: the
// cards 20011001 and 20011002 and the memory 10011002 belong to the character 10011001.
namespace engine_core::artwork {
namespace {

int64_t HeroOf(int64_t card) {
    constexpr int64_t Forms = 1000, Characters = 10000000, Cards = 20000000;
    int64_t person = card < Cards ? card : card - Characters;
    return person / Forms * Forms + 1;
}

// The place of a scene card's scene, and what the people in it feel.
struct Setting {
    std::string_view place;  // a picture's name
    Draws* draw;
    Player::Mood mood;
    Pose pose;
    enum Air { Clear, Confetti, Rain, Lights } air;
};
constexpr Setting Settings[] = {
    {"bg_1", DrawStadium, Player::Mood::Laughing, Pose::Cheering, Setting::Confetti},
    {"bg_story_harbor_evening", DrawPlace, Player::Mood::Earnest, Pose::Proud, Setting::Rain},
    {"bg_story_lockerroom_evening", DrawPlace, Player::Mood::Smiling, Pose::Thinking, Setting::Clear},
    {"bg_story_canteen_evening", DrawPlace, Player::Mood::Merry, Pose::Cheering, Setting::Confetti},
    {"bg_story_harbor", DrawPlace, Player::Mood::Smiling, Pose::Waving, Setting::Clear},
    {"bg_4", DrawStadium, Player::Mood::Earnest, Pose::Pointing, Setting::Lights},
    {"bg_exercise_session_dash", DrawTrainingGround, Player::Mood::Earnest, Pose::Crossed, Setting::Rain},
    {"bg_story_clubhouse_night", DrawPlace, Player::Mood::Smiling, Pose::Thinking, Setting::Lights},
};

// The setting of a card. Cards that follow each other in the album have different ones, and so have all cards of one
// character.
const Setting& SettingOf(int64_t card) {
    auto number = static_cast<uint64_t>(card);
    return Settings[(number / 1000 + number % 1000 * 6 + 3) % std::size(Settings)];
}

void DrawAir(Painter& painter, Setting::Air air, int64_t seed) {
    static constexpr Color Papers[] = {Color::Hex(0xFFD84D), Color::Hex(0xE8455C), Color::Hex(0x3D6BFF),
                                       Color::Hex(0x22B573), colors::White};
    float h = painter.Height();
    for (int i = 0; i < 34 && air != Setting::Clear; ++i) {
        Dice dice(seed * 100 + i);
        Vector2 at = {dice.Between("x", 0, 100), dice.Between("y", 0, h)};
        float size = dice.Between("size", 0.8f, 2.4f);
        if (air == Setting::Rain) {
            painter.Stroke(Outline::Polygon({at, at + Vector2{-size, -size * 5}}), 0.5f,
                           colors::White.WithAlpha(0.55f));
        } else if (air == Setting::Confetti) {
            painter.Fill(Outline::Rectangle({at.x, at.y, size * 1.6f, size}).Turned(dice.Between("turn", 0, 180), at),
                         dice.Pick("paper", Papers));
        } else {
            painter.Fill(Outline::Circle(at, size * 1.8f),
                         Paint::Round(at, size * 1.8f, Color::Hex(0xFFE9A8, 0.8f), Color::Hex(0xFFE9A8, 0)));
        }
    }
}

void DrawPerson(Painter& painter, int64_t number, Player::Mood mood, Pose pose, Vector2 head, float size) {
    Player player(number);
    player.mood = mood;
    Painter::Space space(painter, head, size);
    DrawStandingFigure(painter, player, pose);
}

// Draws the scene with its hero in front of the others. On narrow pictures he is larger.
void DrawMoment(Painter& painter, int64_t card) {
    Dice dice(card);
    float h = painter.Height();
    const Setting& setting = SettingOf(card);
    setting.draw(painter, Subject(setting.place));
    Vector2 hero = {dice.Between("place", 38, 46), h * 0.56f};
    painter.Fill(Outline::Star(hero, 12, h * 1.2f, h * 0.05f, 6),
                 Paint::Round(hero, h * 0.9f, colors::White.WithAlpha(0.42f), colors::White.WithAlpha(0)));

    int64_t number = HeroOf(card), companion = 10011001 + dice.Roll("companion", 21) * 1000;
    if (companion != number) {
        DrawPerson(painter, companion, setting.mood, dice.Roll("pose", 2) ? Pose::Waving : Pose::Calm, {79, h * 0.53f},
                   10.5f);
    }
    DrawPerson(painter, number, setting.mood, setting.pose, hero, 16.5f);
    DrawAir(painter, setting.air, card);

    Vector2 ball = {84, h * 0.17f};
    painter.Fill(Outline::Rectangle({0, 0, 100, h * 0.4f}), Paint::Down(Ink.WithAlpha(0), Ink.WithAlpha(0.6f)));
    Outline trail = Outline::Polygon({ball + Vector2{3, 7}, {112, h * 0.62f}, {112, h * 0.4f}, ball + Vector2{7, -2}});
    painter.Fill(trail,
                 Paint::Linear(ball, colors::White.WithAlpha(0.75f), {104, h * 0.5f}, colors::White.WithAlpha(0)));
    DrawBall(painter, ball, 9, 15);
}

}  // namespace

void DrawSceneCardIcon(Painter& painter, const Subject& subject) {
    DrawMoment(painter, subject.Number());
}

// A scene card behind glass, with a band of light, and with a silver edge inside of the dark one. The clear rim around
// it keeps the edge smooth when the card is tilted.
void DrawSceneCard(Painter& painter, const Subject& subject) {
    float h = painter.Height();
    Outline card = Outline::Rectangle({2.1f, 2.1f, 95.8f, h - 4.2f}, 6);
    {
        Painter::Clip clip(painter, card);
        DrawMoment(painter, subject.Number());
        painter.Fill(Outline::Polygon({{58, h}, {78, h}, {24, 0}, {4, 0}}), colors::White.WithAlpha(0.09f));
        painter.Fill(Outline::Polygon({{83, h}, {88, h}, {34, 0}, {29, 0}}), colors::White.WithAlpha(0.12f));
    }
    painter.Stroke(card, 3, Ink);
    painter.Stroke(Outline::Rectangle({3.8f, 3.8f, 92.4f, h - 7.6f}, 4.5f), 1.6f,
                   Paint::Down(colors::White, Color::Hex(0x9FB4E8)));
}

// A splinter of the card.
void DrawScenePiece(Painter& painter, const Subject& subject) {
    Outline piece = Outline::Polygon({{50, 96}, {88, 70}, {94, 30}, {58, 5}, {14, 22}, {7, 66}});
    {
        Painter::Clip clip(painter, piece);
        DrawMoment(painter, subject.Number());
        painter.Fill(Outline::Polygon({{50, 96}, {88, 70}, {44, 52}, {7, 66}}), colors::White.WithAlpha(0.2f));
        painter.Fill(Outline::Polygon({{94, 30}, {58, 5}, {44, 52}, {88, 70}}), Ink.WithAlpha(0.14f));
    }
    painter.Stroke(piece, 8, Ink);
    painter.Stroke(piece, 4, Paint::Down(Color::Hex(0xD8ECFF), Color::Hex(0x5C86FF)));
}

}  // namespace engine_core::artwork
