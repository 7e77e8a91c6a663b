#include <gmock/gmock.h>

#include "platform/render/draw_list.h"
#include "platform/render/shape.h"
#include "platform/render/window.h"

namespace platform {
namespace {

// A screen as the game will show them. The picture is saved for people; the test looks at a few pixels of it.
TEST(MenuPicture, LooksLikeAMenu) {
    Window window({.title = "Menu"});
    RenderDevice& device = RenderDevice::Current();
    ASSERT_TRUE(device.CanDraw());
    DrawList list;
    auto draw = [&](const Rect& area, const Shape& shape) {
        Mesh mesh;
        AddShape(mesh, area, shape);
        list.Draw(mesh, {});
    };
    {
        device.Clear(colors::kBlack);
        list.BeginScreen(window.Size());
        draw({0, 0, 1080, 1920}, {.top = Color::Hex(0x1B2A6B), .bottom = Color::Hex(0x0B1030)});
        draw({40, 1500, 1000, 340}, {.radius = 36, .top = Color::Hex(0xFFFFFF), .bottom = Color::Hex(0xE8EDFA), .shadow = 40, .shadowOffset = {0, -12}, .shadowColor = {0, 0, 0, 0.5f}});
        for (int i = 0; i < 6; ++i) {
            float x = 40 + static_cast<float>(i % 2) * 510, y = 1180 - static_cast<float>(i / 2) * 290;
            draw({x, y, 490, 260}, {.radius = 28, .top = Color::Hex(0x2E4FD8), .bottom = Color::Hex(0x1C2F95), .border = 4, .borderColor = Color::Hex(0x7FA0FF), .shadow = 24, .shadowOffset = {0, -8}});
        }
        draw({140, 120, 800, 130}, {.radius = 65, .top = Color::Hex(0xFFD64A), .bottom = Color::Hex(0xF59A12), .border = 5, .borderColor = Color::Hex(0xFFF3C0), .shadow = 30, .shadowOffset = {0, -10}});
        Mesh arc;
        AddArc(arc, {900, 1670}, 90, 20, 0, 270, Color::Hex(0x2E4FD8));
        list.Draw(arc, {});
        list.Flush();
        Color32 middle = window.Picture().At(540, 190);
        EXPECT_NEAR(middle.r, 250, 12);
    }
    window.SavePicture(testing::TempDir() + "menu.png");
}

}  // namespace
}  // namespace platform
