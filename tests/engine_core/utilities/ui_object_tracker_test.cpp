/*
 * Checks that a marker in the UI follows an object of the scene to the spot where the camera's
 * picture shows it. The picture is drawn into an image that fills only part of the screen, so
 * positions must be mapped into that rectangle.
 */
#include "engine_core/utilities/ui_object_tracker.h"

#include "engine_core/utilities/camera_output_sender.h"
#include "tests/platform/ui/ui_test.h"

using namespace engine_core;
using namespace engine_core::utilities;

namespace {

using UIObjectTrackerTest = UiTest;

TEST_F(UIObjectTrackerTest, StandsOverWhatTheCameraShows) {
    Ref<Camera> camera = SceneObject::Create("Camera")->Add<Camera>();
    Ref<RawImage> image = Add("Image", root, {100, 200, 400, 200})->Add<RawImage>();
    Detach(camera->Owner().Add<CameraOutputSender>()->SetOutputImage(image));
    Ref<SceneObject> ball = SceneObject::Create("Ball");
    Ref<UIObjectTracker> tracker = Add("Marker", root, {0, 0, 10, 10})->Add<UIObjectTracker>();
    Frame();
    tracker->Track(camera, &ball->GetTransform());
    Frame();
    // The ball is at the origin, in the middle of the picture: 100 + 400 / 2 and 200 + 200 / 2.
    EXPECT_EQ(tracker->GetTransform().Position(), (Vector3{300, 300, 0}));
    // This is the upper edge of the camera's picture.
    ball->GetTransform().SetPosition({0, camera->orthographicSize, 0});
    Frame();
    EXPECT_EQ(tracker->GetTransform().Position(), (Vector3{300, 400, 0}));

    Destroy(ball);
    // A frame after the target is gone has to pass without an error.
    Frame();
    EXPECT_THROW(tracker->Track({}, &image->GetTransform()), ArgumentNullError);
    EXPECT_THROW(tracker->Track(camera, {}), ArgumentNullError);
}

}  // namespace
