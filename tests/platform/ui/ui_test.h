/*
 * Gives user interface tests a canvas of known size, helpers that place rectangles on it, and
 * frames of a fixed length of 1/60 second, so that results don't depend on the clock.
 */
#pragma once

#include <gtest/gtest.h>

#include "platform/device/device.h"
#include "platform/loop/frame_loop.h"
#include "platform/render/screen.h"
#include "platform/ui/canvas.h"
#include "platform/ui/pointers.h"

namespace platform {

// GoogleTest uses this to print rectangles when an expectation fails.
inline std::ostream& operator<<(std::ostream& out, const Rect& r) {
    return out << '(' << r.x << ' ' << r.y << ' ' << r.width << ' ' << r.height << ')';
}

// A canvas of 1000 by 1000 pixels, where a unit is a pixel.
class UiTest : public testing::Test {
protected:
    void SetUp() override {
        Device::SetScreen({1000, 1000});
        root = SceneObject::CreateRectangle("canvas");
        root->Add<Canvas>();
    }
    void TearDown() override {
        // Touches end while their objects still exist. The test's own reference is dropped before
        // the scene is destroyed.
        Pointers::ReleaseAll();
        root = {};
        World::DestroyScene(true);
        Frame();
        Frame();
    }

    static void Frame(int32_t count = 1) {
        for (int32_t i = 0; i < count; ++i) FrameLoop::RunFrame(1.0 / 60);
    }
    // `area` is relative to the parent's lower left corner.
    static Ref<SceneObject> Add(const char* name, const Ref<SceneObject>& parent, Rect area) {
        Ref<SceneObject> object = SceneObject::Create(name, parent.get());
        auto& rectangle = static_cast<RectTransform&>(object->GetTransform());
        // With anchors and pivot in the lower left corner, the position is that corner and the
        // size delta is the whole size.
        rectangle.SetAnchors({0, 0}, {0, 0});
        rectangle.SetPivot({0, 0});
        rectangle.SetAnchoredPosition(area.Min());
        rectangle.SetSizeDelta(area.Size());
        return object;
    }
    static RectTransform& Rectangle(const Ref<SceneObject>& object) {
        return static_cast<RectTransform&>(object->GetTransform());
    }

    Ref<SceneObject> root;
};

}  // namespace platform
