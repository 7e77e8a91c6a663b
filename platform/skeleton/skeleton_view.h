#pragma once

#include "platform/render/renderer.h"
#include "platform/skeleton/skeleton_tracks.h"
#include "platform/ui/graphic.h"

namespace platform {

// The common part of the components that draw a skeleton. Animations advance in the animation step while the component
// is enabled.
class SkeletonView {
public:
    virtual ~SkeletonView();

    const Ref<SkeletonData>& Data() const { return data; }
    // Sets the data, which take effect with the next `Initialize`.
    void SetData(Ref<SkeletonData> value) { data = std::move(value); }
    // Starts again with the data, in the setup pose. All animations are dropped.
    void Initialize();

    // The skeleton, or null before there are data.
    Skeleton* GetSkeleton() const { return skeleton.get(); }
    SkeletonTracks* Tracks() const { return tracks.get(); }
    float timeScale = 1;
    // Advances the animations. With 0, this only applies the pose.
    void Update(float seconds);

    // The place of a bone in the world, or the object's own place for an unknown bone.
    Vector3 BonePosition(std::string_view bone) const;

    virtual const Component& AsComponent() const = 0;
    virtual float UnitsPerPixel() const = 0;

protected:
    Ref<Texture> Picture() const { return skeleton ? skeleton->Data().Picture() : Ref<Texture>(); }
    void StartAnimating();
    void StopAnimating();
    // Called when the picture has changed.
    virtual void OnPosed() {}

    Ref<SkeletonData> data;

private:
    std::unique_ptr<Skeleton> skeleton;
    std::unique_ptr<SkeletonTracks> tracks;
};

// A skeleton on a canvas. Its foot is at the object's pivot.
class SkeletonGraphic final : public Graphic, public SkeletonView {
public:
    SkeletonGraphic() { raycastTarget = false; }
    const Component& AsComponent() const override { return *this; }
    float UnitsPerPixel() const override { return 1; }

protected:
    void OnCreated() override;
    void OnEnabled() override { StartAnimating(); }
    void OnDisabled() override { StopAnimating(); }
    void OnPosed() override { MarkDirty(); }
    void Build(Mesh& mesh, const Rect& area, float pixelsPerUnit) const override;
    Ref<Texture> GetTexture() const override { return Picture(); }
};

// A skeleton in the world. 100 pixels are one unit.
class SkeletonRenderer final : public Renderer, public SkeletonView {
public:
    const Component& AsComponent() const override { return *this; }
    float UnitsPerPixel() const override { return 0.01f; }
    Rect LocalArea() const override;
    void Draw(DrawList& list, const Camera& camera) override;

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
};

// Keeps its object at the place of a skeleton's bone.
class BoneFollower final : public Component {
public:
    void SetSkeleton(Component* view);
    // Sets the bone. If the skeleton has no such bone, returns false and changes nothing.
    bool SetBone(const std::string& name);

    bool followXY = true;
    bool followZ = true;
    bool followRotation = true;
    bool followFlip = true;  // follows a mirrored skeleton
    bool followScale = false;
    bool followParentScale = false;  // follows the scale of the skeleton's object

    // Moves to the bone's present place at once. This also happens after each animation step.
    void Follow();

protected:
    void OnLateUpdate() override { Follow(); }

private:
    Link<Component> skeleton;
    std::string bone;
};

}  // namespace platform
