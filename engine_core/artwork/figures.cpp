// The characters as they run over boards and pitches: the parts of content/skeletons/player.skeleton, drawn for each of
// them from the address of its skeleton.

#include "engine_core/artwork/player.h"
#include "platform/assets/built_in_content.h"
#include "platform/device/files.h"
#include "platform/skeleton/skeleton_data.h"
#include "platform/tasks/thread_pool.h"

namespace engine_core::artwork {
namespace {

constexpr float Line = 3;
constexpr float HeadSize = 52;  // half its width
constexpr float Sharpness = 1.5f;  // pixels of the picture for one of the skeleton

void DrawLeg(Painter& painter, const Player& player) {
    Draw(painter, Outline::Rectangle({-10, -48, 20, 50}, 9), player.skin, Line);
    Draw(painter, Outline::Rectangle({-11.5f, -50, 23, 28}, 6), player.trim, Line);
    painter.Fill(Outline::Rectangle({-10, -29, 20, 5}, 1), player.shirt);
}

void DrawBoot(Painter& painter, const Player& player, bool isLeft) {
    Outline boot;
    boot.Move({-11, 9}).Line({10, 9}).Curve({13, 3}, {25, 5}, {25, -7}).Curve({25, -11}, {21, -11});
    boot.Line({-8, -11}).Curve({-14, -11}, {-13, -4}).Line({-11, 9});
    Draw(painter, isLeft ? boot.Mirrored(0) : boot,
         Paint::Down(Lighter(player.hair, 0.15f), Darker(player.hair, 0.25f)), Line);
}

void DrawShorts(Painter& painter, const Player& player) {
    Outline shorts = Outline::Polygon({{-31, 16}, {31, 16}, {35, -19}, {4, -20}, {0, -8}, {-4, -20}, {-35, -19}});
    Draw(painter, shorts, Paint::Down(player.trim, Darker(player.trim, 0.2f)), Line);
}

// The side from which a figure is seen.
struct Side {
    bool isMirrored;
    bool isBehind;
};

// The shirt number of a mirrored figure is drawn the wrong way round, so that it can be read on the screen.
void DrawShirtBody(Painter& painter, const Player& player, Side side) {
    Outline body;
    body.Move({-30, -10}).Curve({0, -14}, {30, -10}).Line({34, 38}).Curve({34, 56}, {14, 59});
    body.Curve({0, 48}, {-14, 59}).Curve({-34, 56}, {-34, 38}).Line({-30, -10});
    painter.Fill(body, Paint::Down(Lighter(player.shirt, 0.1f), Darker(player.shirt, 0.15f)));
    {
        Painter::Space space(painter, {}, 34);
        DrawShirtPattern(painter, player, body.Scaled({1 / 34.0f, 1 / 34.0f}), 1.7f, 1);
    }
    painter.Stroke(body, Line, Ink);
    Outline number = Outline::Text(std::to_string(player.shirtNumber), {0, side.isBehind ? 14.0f : 16.0f},
                                   side.isBehind ? 27.0f : 20.0f);
    if (side.isMirrored) number = number.Mirrored(0);
    painter.Stroke(number, 6, Ink);
    painter.Fill(number, colors::White);
}

void DrawSleeve(Painter& painter, const Player& player) {
    Outline sleeve;
    sleeve.Move({-14, -26}).Line({14, -26}).Line({13, 2}).Curve({10, 13}, {0, 13}).Curve({-10, 13}, {-13, 2});
    sleeve.Line({-14, -26});
    Draw(painter, sleeve, Paint::Down(Lighter(player.shirt, 0.1f), Darker(player.shirt, 0.1f)), Line);
    painter.Fill(Outline::Rectangle({-13, -25, 26, 5}, 1), player.trim);
}

void DrawPart(Painter& painter, const Player& player, Side side, const std::string& slot, const std::string& part) {
    if (part == "shadow") {
        painter.Fill(Outline::Ellipse({}, {54, 11}), Ink.WithAlpha(0.3f));
    } else if (part == "leg") {
        DrawLeg(painter, player);
    } else if (part == "boot") {
        DrawBoot(painter, player, slot.starts_with("Left"));
    } else if (part == "shorts") {
        DrawShorts(painter, player);
    } else if (part == "arm") {
        Draw(painter, Outline::Rectangle({-9, -58, 18, 62}, 9), player.skin, Line);
    } else if (part == "shirt") {
        DrawShirtBody(painter, player, side);
    } else if (part == "sleeve") {
        DrawSleeve(painter, player);
    } else {
        Painter::Space space(painter, {}, HeadSize);
        Player shown = player;
        if (part == "laughing") shown.mood = Player::Mood::Laughing;
        if (part == "hair") {
            if (!side.isBehind) DrawHairBehind(painter, player);
        } else {
            side.isBehind ? DrawHeadFromBehind(painter, player) : DrawHead(painter, shown);
        }
    }
}

bool IsFigure(std::string_view address) {
    return address.starts_with("Skeletons/") && address.ends_with("_SkeletonData.asset");
}

Task<Ref<Object>> MakeFigure(std::string address) {
    constexpr int64_t Forms = 1000;
    Player player(Subject(address).Number() * Forms);
    // In matches the address names what the team wears.
    if (address.starts_with("Skeletons/InGames/")) player.PutOnKit(Subject(address).Number(1));
    Side side = {.isMirrored = address.ends_with("_Flip_SkeletonData.asset"),
                 .isBehind = address.find("_Back_") != std::string::npos};
    std::string text = Files::ReadText(Files::Join(BuiltInContent::Folder(), "skeletons/player.skeleton"));
    Ref<SkeletonData> skeleton = SkeletonData::Parse(text, "player.skeleton");
    Bitmap picture = co_await RunOnPool([=] {
        return skeleton->DrawAttachments(Sharpness,
                                         [&](Painter& painter, const std::string& slot, const std::string& part) {
                                             DrawPart(painter, player, side, slot, part);
                                         });
    });
    skeleton->SetPicture(New<Texture>(picture));
    co_return skeleton;
}

[[maybe_unused]] const int recipe = BuiltInContent::AddRecipe({IsFigure, MakeFigure});

}  // namespace
}  // namespace engine_core::artwork
