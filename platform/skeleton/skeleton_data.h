#pragma once

#include "platform/record.h"
#include "platform/render/painter.h"
#include "platform/render/shape.h"
#include "platform/render/texture.h"

namespace platform {

// The text that describes a skeleton. Lengths are in pixels, y goes up, and angles are in degrees, counterclockwise.

struct SkeletonBoneText {
    std::string name;
    std::string parent;  // has to be listed before this bone
    double x = 0;
    double y = 0;
    double rotation = 0;
};
RECORD(SkeletonBoneText, name, parent, x, y, rotation)

// A place for one attachment. Slots are drawn in their order.
struct SkeletonSlotText {
    std::string name;
    std::string bone;
    std::string attachment;  // the attachment in the setup pose; empty for none
};
RECORD(SkeletonSlotText, name, bone, attachment)

// A rounded area or, if the skeleton uses pictures, the picture that is drawn there. Its center is at x and y from the
// slot's bone.
struct SkeletonAttachmentText {
    std::string slot;
    std::string name;
    double x = 0;
    double y = 0;
    double width = 0;
    double height = 0;
    double radius = 0;
    std::string color = "#ffffff";
    std::string shade;  // the color at its lower end; if empty, the same as at the top
};
RECORD(SkeletonAttachmentText, slot, name, x, y, width, height, radius, color, shade)

// The movement of a bone. Each pair has a time in seconds and a value that is added to the setup pose, or multiplied
// with it if it is a scale.
struct SkeletonMotionText {
    std::string bone;
    List<double> rotation;
    List<double> x;
    List<double> y;
    List<double> scaleX;
    List<double> scaleY;
};
RECORD(SkeletonMotionText, bone, rotation, x, y, scaleX, scaleY)

struct SkeletonAnimationText {
    List<std::string> names;
    double seconds = 1;
    List<SkeletonMotionText> bones;
};
RECORD(SkeletonAnimationText, names, seconds, bones)

struct SkeletonMixText {
    std::string from;
    std::string to;
    double seconds = 0;
};
RECORD(SkeletonMixText, from, to, seconds)

struct SkeletonText {
    double mix = 0.2;  // seconds from one animation to the next, unless `mixes` contains the pair
    List<SkeletonBoneText> bones;
    List<SkeletonSlotText> slots;
    List<SkeletonAttachmentText> attachments;
    List<SkeletonAnimationText> animations;
    List<SkeletonMixText> mixes;
};
RECORD(SkeletonText, mix, bones, slots, attachments, animations, mixes)

// A skeleton that has been checked and is ready to play. It never changes, and all views share it.
class SkeletonData final : public Object {
public:
    // Reads a skeleton. Raises a format error that names what is wrong.
    static Ref<SkeletonData> Parse(std::string_view text, const std::string& source);

    // Replaces the shapes by pictures. The function draws each attachment in the space of its bone, and all are packed
    // into one texture. `scale` is the number of pixels for one of the skeleton's. Call this before the data are
    // shared. It can be used on worker threads.
    using Draw = std::function<void(Painter& painter, const std::string& slot, const std::string& attachment)>;
    Bitmap DrawAttachments(float scale, const Draw& draw);
    void SetPicture(Ref<Texture> value) { picture = std::move(value); }
    // The picture with all attachments. Null for a skeleton of shapes.
    const Ref<Texture>& Picture() const { return picture; }

    enum Property { Rotation, X, Y, ScaleX, ScaleY };
    struct Bone {
        std::string name;
        int32_t parent = -1;
        std::array<float, 5> setup = {0, 0, 0, 1, 1};  // one value for each property
    };
    struct Attachment {
        std::string name;
        Rect area;
        Shape shape;
        Rect uv;  // where it is in the picture
    };
    struct Slot {
        std::string name;
        int32_t bone = 0;
        int32_t setup = -1;  // the attachment in the setup pose
        std::vector<Attachment> attachments;
    };
    struct Curve {
        int32_t bone = 0;
        Property property = Rotation;
        std::vector<Vector2> keys;  // time and value
        float At(float time) const;
    };
    struct Animation {
        std::string name;
        float seconds = 0;
        std::vector<Curve> curves;
    };

    const std::vector<Bone>& Bones() const { return bones; }
    const std::vector<Slot>& Slots() const { return slots; }
    // The animation with this name, or null.
    const Animation* FindAnimation(std::string_view name) const;
    // The index of a bone or slot; -1 for an unknown name.
    int32_t FindBone(std::string_view name) const;
    int32_t FindSlot(std::string_view name) const;
    float DefaultMix() const { return defaultMix; }
    float MixBetween(const std::string& from, const std::string& to) const;

private:
    friend class SkeletonReader;

    Ref<Texture> picture;
    std::vector<Bone> bones;
    std::vector<Slot> slots;
    std::vector<Animation> animations;
    float defaultMix = 0;
    std::map<std::pair<std::string, std::string>, float> mixes;
};

}  // namespace platform
