#include "sandbox/content/web_pictures.h"

#include "platform/render/painter.h"

namespace sandbox {

std::string DrawWebPicture(const std::string& path) {
    if (!path.ends_with(".png")) return {};
    platform::Painter painter(960, 320, 300);
    painter.Fill(platform::Outline::Rectangle({0, 0, 300, 100}),
                 platform::Paint::Down(platform::Color::Hex(0x2A6BE0), platform::Color::Hex(0x14103A)));
    return painter.Take().ToPng();
}

}  // namespace sandbox
