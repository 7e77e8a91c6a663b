#pragma once

#include "platform/render/mesh.h"
#include "platform/skeleton/skeleton_data.h"

namespace platform {

// A skeleton in its present pose. Positions are in pixels from its foot.
class Skeleton {
public:
    explicit Skeleton(Ref<SkeletonData> data);

    const SkeletonData& Data() const { return *data; }
    // A color that is multiplied with those of all attachments.
    Color color = colors::White;

    void SetToSetupPose();
    void SetBonesToSetupPose();
    float& Value(int32_t bone, SkeletonData::Property property) { return pose[bone][property]; }

    // Sets a slot's attachment. An empty name removes it. If the slot or attachment is unknown, nothing changes.
    void SetAttachment(std::string_view slot, std::string_view attachment);
    // Restores the attachment of the setup pose.
    void ResetAttachment(std::string_view slot);
    // The name of the slot's attachment; empty without one.
    std::string AttachmentOf(std::string_view slot) const;

    // Applies changes to the pose. Call it before reading results.
    void Update();
    struct Place {
        Vector2 position;
        Vector2 right = {1, 0};  // the directions of the bone's axes, with its scale as their lengths
        Vector2 up = {0, 1};
        Vector2 Point(Vector2 local) const { return position + right * local.x + up * local.y; }
    };
    const Place& PlaceOf(int32_t bone) const { return places[bone]; }

    // The area around all attachments.
    Rect Area() const;
    void AddTo(Mesh& mesh, float unitsPerPixel, float pixelsPerUnit) const;

private:
    Ref<SkeletonData> data;
    std::vector<std::array<float, 5>> pose;
    std::vector<Place> places;
    std::vector<int32_t> attachments;  // the attachment of each slot; -1 for none
};

}  // namespace platform
