#include "platform/skeleton/skeleton.h"

#include <numbers>

namespace platform {

Skeleton::Skeleton(Ref<SkeletonData> from) : data(std::move(from)) {
    places.resize(data->Bones().size());
    SetToSetupPose();
    Update();
}

void Skeleton::SetToSetupPose() {
    SetBonesToSetupPose();
    attachments.clear();
    for (const SkeletonData::Slot& slot : data->Slots()) attachments.push_back(slot.setup);
}

void Skeleton::SetBonesToSetupPose() {
    pose.clear();
    for (const SkeletonData::Bone& bone : data->Bones()) pose.push_back(bone.setup);
}

void Skeleton::SetAttachment(std::string_view slot, std::string_view attachment) {
    int32_t index = data->FindSlot(slot);
    if (index < 0) return;
    const auto& choice = data->Slots()[index].attachments;
    auto found = std::find_if(choice.begin(), choice.end(), [&](const auto& one) { return one.name == attachment; });
    if (found == choice.end() && !attachment.empty()) return;
    attachments[index] = found == choice.end() ? -1 : static_cast<int32_t>(found - choice.begin());
}

void Skeleton::ResetAttachment(std::string_view slot) {
    int32_t index = data->FindSlot(slot);
    if (index < 0) return;
    attachments[index] = data->Slots()[index].setup;
}

std::string Skeleton::AttachmentOf(std::string_view slot) const {
    int32_t index = data->FindSlot(slot);
    int32_t attachment = index < 0 ? -1 : attachments[index];
    if (attachment < 0) return {};
    return data->Slots()[index].attachments[attachment].name;
}

void Skeleton::Update() {
    for (size_t i = 0; i < pose.size(); ++i) {
        auto [rotation, x, y, scaleX, scaleY] = pose[i];
        float angle = rotation * std::numbers::pi_v<float> / 180;
        Vector2 right = {std::cos(angle) * scaleX, std::sin(angle) * scaleX};
        Vector2 up = {-std::sin(angle) * scaleY, std::cos(angle) * scaleY};
        int32_t parent = data->Bones()[i].parent;
        Place above = parent < 0 ? Place() : places[parent];
        places[i] = {above.Point({x, y}), above.right * right.x + above.up * right.y,
                     above.right * up.x + above.up * up.y};
    }
}

Rect Skeleton::Area() const {
    Mesh mesh;
    AddTo(mesh, 1, 1);
    return mesh.Area();
}

void Skeleton::AddTo(Mesh& mesh, float unitsPerPixel, float pixelsPerUnit) const {
    for (size_t i = 0; i < attachments.size(); ++i) {
        if (attachments[i] < 0) continue;
        const SkeletonData::Slot& slot = data->Slots()[i];
        const SkeletonData::Attachment& worn = slot.attachments[attachments[i]];
        const Place& place = places[slot.bone];
        size_t first = mesh.vertices.size();
        if (data->Picture()) {
            mesh.AddQuad(worn.area, worn.uv, Color32(colors::White));
        } else {
            AddShape(mesh, worn.area, worn.shape, pixelsPerUnit * unitsPerPixel);
        }
        for (size_t v = first; v < mesh.vertices.size(); ++v) {
            Vertex& vertex = mesh.vertices[v];
            vertex.position = place.Point(vertex.position.Xy()) * unitsPerPixel;
            vertex.color = vertex.color * Color32(color);
        }
    }
}

}  // namespace platform
