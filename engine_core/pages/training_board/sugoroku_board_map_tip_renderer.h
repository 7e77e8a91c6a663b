#pragma once

#include "platform/render/renderer.h"

namespace engine_core::pages {

// Something that stands in the town. If it is wider than a space, its outer parts are further back, so that characters
// can walk around its corners.
class SugorokuBoardMapTipRenderer : public Component {
public:
    // Shows the picture with this number. Shows nothing for the ground, and for numbers without a picture.
    Task<> SetDataAsync(int64_t mapTip, CancellationToken token);
    void SetBrightness(float brightness);
    bool WasSeen() const;

private:
    List<Link<SpriteRenderer>> parts;
};

}  // namespace engine_core::pages
