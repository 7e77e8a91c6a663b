/*
 * Keeps one shared list of the objects being drawn, with a flag in each so that repeated starts or
 * stops have no effect.
 */
#include "platform/render/drawable.h"

#include "platform/loop/frame_loop.h"

namespace platform {
namespace {

List<Drawable*>& Drawn() {
    static auto* all = new List<Drawable*>();
    return *all;
}

}  // namespace

const List<Drawable*>& Drawable::All() {
    return Drawn();
}

bool Drawable::WasSeen() const {
    // True if it was seen in this frame or the one before.
    return seenInFrame >= Clock::FrameCount() - 1;
}

void Drawable::StartDrawing() {
    if (isDrawn) return;
    isDrawn = true;
    Drawn().Add(this);
}

void Drawable::StopDrawing() {
    if (!isDrawn) return;
    isDrawn = false;
    Drawn().Remove(this);
}

}  // namespace platform
