#pragma once

#include "platform/render/mesh.h"
#include "platform/skeleton/skeleton_data.h"

namespace platform {

// One skeleton in its pose of the moment. Positions are in pixels from its foot.
class Skeleton {
public:
    explicit Skeleton(Ref<SkeletonData> data);

    const SkeletonData& Data() const { return *data; }
    // Multiplied with the colours of everything it wears.
    Color color = colors::White;

    void SetToSetupPose();
    void SetBonesToSetupPose();
    float& Value(int32_t bone, SkeletonData::Property property) { return pose[bone][property]; }

    // An unknown slot or attachment changes nothing; an empty name takes the attachment off.
    void SetAttachment(std::string_view slot, std::string_view attachment);
    // As in the setup pose.
    void ResetAttachment(std::string_view slot);
    // Empty without one.
    std::string AttachmentOf(std::string_view slot) const;

    // To be called after changes to the pose, before what follows is read.
    void Update();
    struct Place {
        Vector2 position;
        Vector2 right = {1, 0};  // where the bone's axes point, as long as its scale
        Vector2 up = {0, 1};
        Vector2 Point(Vector2 local) const { return position + right * local.x + up * local.y; }
    };
    const Place& PlaceOf(int32_t bone) const { return places[bone]; }

    // Around all that it wears.
    Rect Area() const;
    void AddTo(Mesh& mesh, float unitsPerPixel, float pixelsPerUnit) const;

private:
    Ref<SkeletonData> data;
    std::vector<std::array<float, 5>> pose;
    std::vector<Place> places;
    std::vector<int32_t> attachments;  // by slot; -1: none
};

}  // namespace platform
