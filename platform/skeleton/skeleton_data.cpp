/*
 * Turns the text of a skeleton into checked data and answers questions about them. A reader
 * resolves names to indices while it fills the lists, so playback works with numbers, and bad
 * input ends in a format error instead of half-filled data. Bones, slots and attachments refer to
 * each other by their place in these lists, which therefore must not be reordered later. Two
 * further parts work on the finished data: one packs the attachments into a single bitmap and
 * notes where each one went, the other evaluates the curves of an animation at a given time.
 */
#include "platform/skeleton/skeleton_data.h"

#include <fmt/format.h>

#include "platform/data/json.h"

namespace platform {
namespace {

// Searches from the front, so the first of several items with the same name wins. Returns -1 if
// there is none.
template <class Items>
int32_t IndexByName(const Items& items, std::string_view name) {
    for (size_t i = 0; i < items.size(); ++i) {
        if (items[i].name == name) return static_cast<int32_t>(i);
    }
    return -1;
}

}  // namespace

// Fills the data that it is given and keeps only references to them and to the source name, so
// both have to outlive it.
class SkeletonReader {
public:
    SkeletonReader(SkeletonData& data, const std::string& source) : data(data), source(source) {}

    // The order matters: slots look up bones, attachments look up slots, and animations look up
    // bones, so each list has to be complete before the next one is read.
    void Read(const SkeletonText& text) {
        for (const auto& bone : text.bones) ReadBone(bone);
        for (const auto& slot : text.slots) data.slots.push_back({slot.name, Bone(slot.bone), -1, {}});
        for (const auto& attachment : text.attachments) ReadAttachment(attachment);
        // Setup attachments can only be resolved now that the slots have their attachments. One
        // slot was added for each slot text, so the same index fits both lists.
        for (size_t i = 0; i < data.slots.size(); ++i) {
            const std::string& setup = text.slots[i].attachment;
            SkeletonData::Slot& slot = data.slots[i];
            slot.setup = IndexByName(slot.attachments, setup);
            if (slot.setup < 0 && !setup.empty()) Fail("an unknown attachment", setup);
        }
        for (const auto& animation : text.animations) ReadAnimation(animation);
        data.defaultMix = static_cast<float>(text.mix);
        // If a pair is listed twice, the later time replaces the earlier one.
        for (const auto& mix : text.mixes) data.mixes[{mix.from, mix.to}] = static_cast<float>(mix.seconds);
    }

private:
    void ReadBone(const SkeletonBoneText& text) {
        SkeletonData::Bone bone;
        bone.name = text.name;
        // The bone is not in the list yet, so a parent always has a smaller index than its
        // children. A bone that names itself or a later one as parent is rejected.
        bone.parent = text.parent.empty() ? -1 : Bone(text.parent);
        // The values follow the order of `Property`. The text has no scale for the setup pose, so
        // both scales are 1.
        bone.setup = {static_cast<float>(text.rotation), static_cast<float>(text.x), static_cast<float>(text.y), 1, 1};
        data.bones.push_back(std::move(bone));
    }

    void ReadAttachment(const SkeletonAttachmentText& text) {
        int32_t slot = data.FindSlot(text.slot);
        if (slot < 0) Fail("an unknown slot", text.slot);
        SkeletonData::Attachment attachment;
        attachment.name = text.name;
        auto width = static_cast<float>(text.width), height = static_cast<float>(text.height);
        // Goes from the center to the corner: x = 10 with a width of 40 gives an area from -10 to
        // 30.
        attachment.area = {static_cast<float>(text.x) - width / 2, static_cast<float>(text.y) - height / 2, width,
                           height};
        attachment.shape = {.radius = static_cast<float>(text.radius),
                            .top = ColorOf(text.color),
                            .bottom = ColorOf(text.shade.empty() ? text.color : text.shade)};
        data.slots[slot].attachments.push_back(std::move(attachment));
    }

    void ReadAnimation(const SkeletonAnimationText& text) {
        SkeletonData::Animation animation;
        animation.seconds = static_cast<float>(text.seconds);
        // Written as a negation so that NaN fails too. Playback divides by this length and wraps
        // looped time with it, so it must not be zero.
        if (!(animation.seconds > 0)) Fail("no time for an animation", text.names.IsEmpty() ? "" : text.names[0]);
        for (const SkeletonMotionText& motion : text.bones) {
            int32_t bone = Bone(motion.bone);
            // The index becomes the `Property` below, so this order has to match the enum.
            const List<double>* curves[] = {&motion.rotation, &motion.x, &motion.y, &motion.scaleX, &motion.scaleY};
            for (size_t i = 0; i < std::size(curves); ++i) {
                const List<double>& pairs = *curves[i];
                // No curve is stored without keys, because `At` reads the first or last key
                // without checking.
                if (pairs.IsEmpty()) continue;
                if (pairs.size() % 2 != 0) Fail("a time without a value for", motion.bone);
                SkeletonData::Curve curve{bone, static_cast<SkeletonData::Property>(i), {}};
                // Times and values alternate: 0, 5, 1, 8 becomes the keys (0, 5) and (1, 8). Times
                // have to rise strictly, since `At` takes the first later key as the end of the
                // present part.
                for (size_t k = 0; k < pairs.size(); k += 2) {
                    curve.keys.push_back({static_cast<float>(pairs[k]), static_cast<float>(pairs[k + 1])});
                    if (k > 0 && pairs[k] <= pairs[k - 2]) Fail("times out of order for", motion.bone);
                }
                animation.curves.push_back(std::move(curve));
            }
        }
        // Each name gets its own copy of the same curves, so a lookup needs no table of aliases.
        for (const std::string& name : text.names) {
            animation.name = name;
            data.animations.push_back(animation);
        }
    }

    int32_t Bone(const std::string& name) const {
        int32_t index = data.FindBone(name);
        if (index < 0) Fail("an unknown bone", name);
        return index;
    }

    Color ColorOf(const std::string& text) const {
        Optional<Color> color = Color::Parse(text);
        if (!color) Fail("no colour", text);
        return *color;
    }

    // Puts the source first, as in "hero.json: an unknown bone: arm". Since it never returns,
    // callers can use the index or color right after their check.
    [[noreturn]] void Fail(std::string_view what, std::string_view name) const {
        throw FormatError(fmt::format("{}: {}: {}", source, what, name));
    }

    SkeletonData& data;
    const std::string& source;
};

Ref<SkeletonData> SkeletonData::Parse(std::string_view text, const std::string& source) {
    auto data = New<SkeletonData>();
    SkeletonReader(*data, source).Read(ReadJson<SkeletonText>(text, source));
    return data;
}

// Works in two passes, because the height of the bitmap, which the texture coordinates need, is
// known only after the layout. Both passes have to visit the attachments in the same order, as
// `places` is matched by a running index.
Bitmap SkeletonData::DrawAttachments(float scale, const Draw& draw) {
    constexpr int32_t Width = 512, Gap = 2;
    // The attachments are placed in rows.
    std::vector<Rect> places;
    Vector2 next = {Gap, Gap};
    float rowHeight = 0;
    for (Slot& slot : slots) {
        for (Attachment& attachment : slot.attachments) {
            Vector2 size = {std::ceil(attachment.area.width * scale), std::ceil(attachment.area.height * scale)};
            // With 300 pixels used, a width of 220 needs 300 + 220 + 2 = 522 and moves to a new
            // row. That row starts below the highest attachment of the present one.
            if (next.x + size.x + Gap > Width) {
                next = {Gap, next.y + rowHeight + Gap};
                rowHeight = 0;
            }
            places.emplace_back(next.x, next.y, size.x, size.y);
            next.x += size.x + Gap;
            rowHeight = std::max(rowHeight, size.y);
        }
    }
    auto height = static_cast<int32_t>(next.y + rowHeight) + Gap;

    Painter painter(Width, height, Width);
    size_t index = 0;
    for (Slot& slot : slots) {
        for (Attachment& attachment : slot.attachments) {
            const Rect& place = places[index++];
            attachment.uv = {place.x / Width, place.y / static_cast<float>(height), place.width / Width,
                             place.height / static_cast<float>(height)};
            // The clip keeps a drawing that exceeds its area from running into its neighbors.
            Painter::Clip clip(painter, Outline::Rectangle(place));
            // The offset brings the area's corner to the corner of its place. With an area from
            // -10, a scale of 2 and a place at 2 it is 22, and -10 * 2 + 22 is 2 again.
            Painter::Space space(painter, place.Min() - attachment.area.Min() * scale, scale);
            draw(painter, slot.name, attachment.name);
        }
    }
    return painter.Take();
}

// Holds the first value before the first key and the last value after the last one. Between the
// keys (0, 10) and (2, 30), time 0.5 gives a share of 0.25, which is eased to 0.15625, so the
// result is 13.125.
float SkeletonData::Curve::At(float time) const {
    auto next = std::find_if(keys.begin(), keys.end(), [&](Vector2 key) { return key.x > time; });
    if (next == keys.begin()) return keys.front().y;
    if (next == keys.end()) return keys.back().y;
    // The checks above guarantee a key on both sides. The time is not before this key and is less
    // than the next one, so the division below has a positive divisor.
    Vector2 before = next[-1];
    // The movement is slow at the beginning and end of each part.
    float share = (time - before.x) / (next->x - before.x);
    return Mix(before.y, next->y, share * share * (3 - 2 * share));
}

// The pointer leads into the list of this object, so whoever keeps it also has to keep a reference
// to the data.
const SkeletonData::Animation* SkeletonData::FindAnimation(std::string_view name) const {
    int32_t index = IndexByName(animations, name);
    return index < 0 ? nullptr : &animations[index];
}

int32_t SkeletonData::FindBone(std::string_view name) const {
    return IndexByName(bones, name);
}

int32_t SkeletonData::FindSlot(std::string_view name) const {
    return IndexByName(slots, name);
}

// The direction counts: a time from one animation to another says nothing about the way back.
float SkeletonData::MixBetween(const std::string& from, const std::string& to) const {
    auto found = mixes.find({from, to});
    return found == mixes.end() ? defaultMix : found->second;
}

}  // namespace platform
