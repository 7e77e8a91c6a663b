// Tests for colliders, particles and volumes.

#include <gmock/gmock.h>

#include "platform/objects/scene_object.h"
#include "platform/objects/transform.h"
#include "platform/render/collider.h"
#include "platform/render/particle_system.h"
#include "platform/render/volume.h"

namespace platform {
namespace {

class WorldTest : public testing::Test {
protected:
    // Collider::HitBy and VolumeSettings::For search the world without being handed any objects,
    // so one left behind would show up in the results of the next test.
    void TearDown() override { World::DestroyScene(true); }

    // Each component gets a scene object of its own without a parent, so its local place is its
    // place in the world, and a later move, turn or change of layer touches nothing else.
    template <class T>
    Ref<T> Add(Vector3 place = {}) {
        Ref<T> added = SceneObject::Create("Thing")->Add<T>();
        added->GetTransform().SetLocalPosition(place);
        return added;
    }
};

TEST_F(WorldTest, RaysHitShapesNearestFirst) {
    auto far = Add<BoxCollider>({0, 0, 5000});
    auto near = Add<CircleCollider>({0.2f, 0, 1});
    auto off = Add<BoxCollider>({0, 0, 2});
    off->SetEnabled(false);
    auto triangle = Add<PolygonCollider>({0, 0, 3});
    // The slanted side lies on x + y = 0. The ray at (-0.1, -0.1) has a sum of -0.2, which is
    // inside.
    triangle->corners = {{-1, -1}, {1, -1}, {-1, 1}};

    Ray ray = {{-0.1f, -0.1f, -10}, {0, 0, 1}};
    auto hits = Collider::HitBy(ray);
    ASSERT_EQ(hits.Count(), 3);
    EXPECT_EQ(hits[0].collider, near);
    EXPECT_EQ(hits[1].collider, triangle);
    EXPECT_EQ(hits[2].collider, far);
    EXPECT_FLOAT_EQ(hits[0].distance, 11);

    far->GetTransform().SetLocalEulerAngles({0, 0, 45});
    // The start at z = 4000 leaves the shapes at 1 and 3 behind. A square with sides of 1 reaches
    // 0.5 along x, but about 0.707 after a turn of 45 degrees.
    EXPECT_EQ(Collider::HitBy({{0.6f, 0, 4000}, {0, 0, 1}}).Count(), 1) << "a turned square reaches further";
    EXPECT_EQ(Collider::HitBy({{0.9f, 0.9f, 0}, {0, 0, 1}}).Count(), 0);
    near->Owner().SetLayer(3);
    EXPECT_EQ(Collider::HitBy(ray, 1 << 3).Count(), 1);
}

TEST_F(WorldTest, ParticlesEndAndSaySo) {
    auto system = Add<ParticleSystem>();
    int32_t ends = 0;
    system->stopped.AddListener([&](const Unit&) { ++ends; });
    system->rate = 10;
    EXPECT_EQ(system->Count(), 20);
    system->Simulate(0.3f);
    EXPECT_EQ(system->Count(), 23);
    EXPECT_FALSE(system->Area().IsEmpty());
    // Another 3 seconds in small steps. The end must be told once, even if steps follow it.
    for (int32_t i = 0; i < 30; ++i) system->Simulate(0.1f);
    EXPECT_EQ(system->Count(), 0);
    EXPECT_FALSE(system->IsPlaying());
    EXPECT_EQ(ends, 1);

    system->isLooping = true;
    system->Restart();
    for (int32_t i = 0; i < 100; ++i) system->Simulate(0.1f);
    EXPECT_TRUE(system->IsPlaying());
    system->Stop();
    for (int32_t i = 0; i < 10; ++i) system->Simulate(0.1f);
    EXPECT_EQ(ends, 2);
}

class Sepia : public VolumeSettings {
public:
    VolumeValue weight{*this, 0, 0, 1};
    VolumeValue tone{*this, 5, 0, 10};
};

TEST_F(WorldTest, VolumesBlendSettingsForACamera) {
    auto camera = Add<Camera>();
    EXPECT_EQ(VolumeSettings::For<Sepia>(*camera)->weight, 0);

    auto everywhere = Add<Volume>();
    auto strong = New<Sepia>();
    strong->weight = 7;
    EXPECT_EQ(strong->weight, 1) << "held to its range";
    // Only a value with this flag takes part in the blend. Tone is set to 9 without it and stays
    // at 5, while weight goes half of the way from 0 to 1.
    strong->weight.isOverridden = true;
    strong->tone = 9;
    everywhere->settings = {strong};
    everywhere->weight = 0.5f;
    auto blended = VolumeSettings::For<Sepia>(*camera);
    EXPECT_FLOAT_EQ(blended->weight, 0.5f);
    EXPECT_FLOAT_EQ(blended->tone, 5) << "not overridden";

    auto room = Add<Volume>({100, 0, 0});
    room->size = {10, 10, 10};
    room->priority = 1;
    auto none = New<Sepia>();
    // The flag makes even the untouched 0 count, so it replaces the 0.5 once the camera is in the
    // room.
    none->weight.isOverridden = true;
    room->settings = {none};
    EXPECT_FLOAT_EQ(VolumeSettings::For<Sepia>(*camera)->weight, 0.5f);
    camera->GetTransform().SetLocalPosition({100, 0, 0});
    EXPECT_FLOAT_EQ(VolumeSettings::For<Sepia>(*camera)->weight, 0);
}

}  // namespace
}  // namespace platform
