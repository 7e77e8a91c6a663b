/*
 * Paints a whole menu with one draw list: background, panel, cards and button first, then the
 * texts over them. Shapes and texts go through two small helpers that add to the same list, and a
 * single Flush brings them to the window. After that one pixel of the button is checked and the
 * picture is written to the temporary directory of the tests. Coordinates are laid out for 1080 x
 * 1920 with y pointing up.
 */
#include <gmock/gmock.h>

#include "platform/render/draw_list.h"
#include "platform/render/shape.h"
#include "platform/render/window.h"
#include "platform/text/text_mesh.h"

namespace platform {
namespace {

// A typical screen of the game. The picture is saved, so that people can look at it. The test only checks a few pixels.
TEST(MenuPicture, LooksLikeAMenu) {
    Window window({.title = "Menu"});
    RenderDevice& device = RenderDevice::Current();
    ASSERT_TRUE(device.CanDraw());
    DrawList list;
    // Later calls lie over earlier ones, so the order of the calls is the order of the layers.
    auto draw = [&](const Rect& area, const Shape& shape) {
        Mesh mesh;
        AddShape(mesh, area, shape);
        list.Draw(mesh, {});
    };
    {
        device.Clear(colors::Black);
        list.BeginScreen(window.Size());
        draw({0, 0, 1080, 1920}, {.top = Color::Hex(0x1B2A6B), .bottom = Color::Hex(0x0B1030)});
        draw({40, 1500, 1000, 340}, {.radius = 36,
                                     .top = Color::Hex(0xFFFFFF),
                                     .bottom = Color::Hex(0xE8EDFA),
                                     .shadow = 40,
                                     .shadowOffset = {0, -12},
                                     .shadowColor = {0, 0, 0, 0.5f}});
        for (int i = 0; i < 6; ++i) {
            // Two columns and three rows, filled from the top. Card 3 has x = 40 + 1 * 510 = 550
            // and y = 1180 - 1 * 290 = 890. The division is meant to drop the remainder, so it
            // happens before the cast.
            float x = 40 + static_cast<float>(i % 2) * 510, y = 1180 - static_cast<float>(i / 2) * 290;
            draw({x, y, 490, 260}, {.radius = 28,
                                    .top = Color::Hex(0x2E4FD8),
                                    .bottom = Color::Hex(0x1C2F95),
                                    .border = 4,
                                    .borderColor = Color::Hex(0x7FA0FF),
                                    .shadow = 24,
                                    .shadowOffset = {0, -8}});
        }
        // The radius is half the height of 130, which makes both ends of the button round.
        draw({140, 120, 800, 130}, {.radius = 65,
                                    .top = Color::Hex(0xFFD64A),
                                    .bottom = Color::Hex(0xF59A12),
                                    .border = 5,
                                    .borderColor = Color::Hex(0xFFF3C0),
                                    .shadow = 30,
                                    .shadowOffset = {0, -10}});
        Mesh arc;
        AddArc(arc, {900, 1670}, 90, 20, 0, 270, Color::Hex(0x2E4FD8));
        list.Draw(arc, {});
        // Breaks the text to the size of the box and places the result at the lower left corner of
        // the box. The picture goes into the same list as the shapes and so lies over those drawn
        // before.
        auto write = [&](const char* text, const Rect& box, TextStyle style, TextLook look) {
            TextPicture::Make(*TextLayout::Get(text, style, box.Size()), look, box.Min(), 1).Draw(list, {}, look);
        };
        TextStyle title = {.font = Font::Bold(), .size = 64};
        TextStyle body = {.size = 32};
        TextLook dark = {.color = Color::Hex(0x1B2A6B)};
        write("ガチャ更新のお知らせ", {90, 1500, 700, 310}, title, dark);
        // Shares its lower left corner with the title's box, but ends at 1715 instead of 1810,
        // which leaves the title 95 above it. The tag colors a part of the sentence.
        write(
            "新シーズン開幕！ Season 12 が始まりました。毎日ログインして <color=#E0431B>ジェム×300</color> "
            "を受け取ろう。対戦は 18:00 から。",
            {90, 1500, 660, 215}, body, dark);
        // Different scripts, right-to-left text and emoji in one picture. Names and notes belong
        // together by index, so both arrays need six entries.
        const char* names[] = {"トレーニング", "Training camp", "การฝึกซ้อม", "معسكر التدريب", "훈련 캠프", "🏆 ⚽ Liga"};
        const char* notes[] = {
            "キャラを育てて最強チームを作ろう",    "Raise your players and win the cup, 3 of 10 done.",
            "ฝึกผู้เล่นของคุณเพื่อสร้างทีมที่แข็งแกร่งที่สุดในลีก", "درب لاعبيك وابنِ أقوى فريق في الدوري 2024",
            "최강의 팀을 만들어 보세요",           "Đội mạnh nhất, équipe n° 1"};
        for (int i = 0; i < 6; ++i) {
            // Must stay the same as the formula for the cards above, or the texts no longer sit on
            // them.
            float x = 40 + static_cast<float>(i % 2) * 510, y = 1180 - static_cast<float>(i / 2) * 290;
            // Entry 3 is Arabic, which is read from right to left and so starts at the right edge.
            HorizontalAlignment side = i == 3 ? HorizontalAlignment::Right : HorizontalAlignment::Left;
            // Leaves 32 free on both sides of a card: 490 - 2 * 32 = 426.
            write(names[i], {x + 32, y, 426, 230}, {.font = Font::Bold(), .size = 48, .horizontal = side},
                  {.gradient = TextGradient::Vertical(colors::White, Color::Hex(0xBFD0FF)),
                   .shadowOffset = {0, -3},
                   .shadowColor = {0, 0, 0, 0.5f}});
            write(notes[i], {x + 32, y, 426, 150}, {.size = 28, .horizontal = side}, {.color = Color::Hex(0xC9D6FF)});
        }
        write("試合開始 START", {140, 120, 800, 130},
              {.font = Font::Bold(),
               .size = 60,
               .horizontal = HorizontalAlignment::Center,
               .vertical = VerticalAlignment::Middle},
              {.outline = 5, .outlineColor = Color::Hex(0x8A4A00)});
        list.Flush();
        Color32 middle = window.Picture().At(540, 190);
        // The button reaches from y = 120 to 250, so this is near its middle. Its red runs from
        // 0xFF to 0xF5, from 255 to 245, which gives 250 halfway.
        EXPECT_NEAR(middle.r, 250, 12);
    }
    // A failed EXPECT doesn't end the test, so the picture is saved even then and shows what went
    // wrong.
    window.SavePicture(testing::TempDir() + "menu.png");
}

}  // namespace
}  // namespace platform
