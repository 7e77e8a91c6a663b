/*
 * Measures and places the children of rows, columns and grids, one axis at a time. Measuring
 * combines the children's sizes with the padding; arranging takes the size that the group's
 * rectangle already has and divides it among the same list of children. Rows and columns use one
 * helper for a child's size in both steps, so that the two agree. A flexible grid derives its rows
 * from its present width, so the horizontal axis has to be arranged before the height is measured.
 */
#include "platform/ui/layout_groups.h"

#include "platform/math/records.h"
#include "platform/objects/component_class.h"

namespace platform {

COMPONENT(LayoutGroup, padding, alignment)
COMPONENT(LinearLayoutGroup, spacing, controlsWidth, controlsHeight, expandsWidth, expandsHeight, isReversed)
COMPONENT(HorizontalLayoutGroup)
COMPONENT(VerticalLayoutGroup)
COMPONENT(GridLayoutGroup, cellSize, spacing, fillsColumnsFirst, constraint, constraintCount)

namespace {

float Along(Vector2 size, Axis axis) {
    return axis == Axis::Horizontal ? size.x : size.y;
}

bool TakesRoom(const LayoutSize& size) {
    return size.minimum > 0 || size.preferred > 0 || size.flexible > 0;
}

}  // namespace

LayoutSize LayoutGroup::WantedSize(Axis axis) const {
    // Nested groups ask each other for their sizes many times, so these are remembered for one pass.
    Measured& known = measured[static_cast<size_t>(axis)];
    // Between passes the number is 0, so nothing is reused and each call measures again.
    if (Layout::Pass() == 0 || known.pass != Layout::Pass()) known = {Layout::Pass(), Measure(axis)};
    return known.size;
}

List<RectTransform*> LayoutGroup::Children() const {
    List<RectTransform*> children;
    for (const Ref<SceneObject>& child : Owner().Children()) {
        // Only the child's own flag counts, so a group can still be measured while an object above
        // it is inactive.
        if (child->IsDestroyed() || !child->IsActiveSelf()) continue;
        Ref<LayoutElement> element = child->Get<LayoutElement>();
        if (element && element->IsEnabled() && element->ignoresLayout) continue;
        if (auto* rectangle = dynamic_cast<RectTransform*>(&child->GetTransform())) children.Add(rectangle);
    }
    return children;
}

float LayoutGroup::PaddingOf(Axis axis) const {
    return axis == Axis::Horizontal ? padding.left + padding.right : padding.top + padding.bottom;
}

float LayoutGroup::AlignmentOn(Axis axis) const {
    auto place = static_cast<int32_t>(alignment);
    // The enum lists three places per row, and this depends on its order. LowerCenter is 7: 7 % 3
    // = 1 gives 0.5 across, 7 / 3 = 2 gives 1 down.
    return static_cast<float>(axis == Axis::Horizontal ? place % 3 : place / 3) / 2;
}

float LayoutGroup::StartFor(Axis axis, float size) const {
    float room = Along(Rectangle().Size(), axis) - PaddingOf(axis);
    // If the content is larger than the room, the difference is negative, and centered content
    // sticks out equally on both sides.
    return PaddingBefore(axis) + (room - size) * AlignmentOn(axis);
}

void LayoutGroup::Place(RectTransform& child, Axis axis, float position, Optional<float> size) {
    Vector2 min = child.AnchorMin(), max = child.AnchorMax(), delta = child.SizeDelta();
    Vector2 place = child.AnchoredPosition();
    Vector2 scale = child.LocalScale().Xy();
    float own = size ? *size : Along(child.Size(), axis);
    if (axis == Axis::Horizontal) {
        // With equal anchors, the size delta is the size itself. The other axis keeps its values.
        min.x = max.x = 0;
        delta.x = own;
        place.x = position + own * child.Pivot().x * scale.x;
    } else {
        min.y = max.y = 1;
        delta.y = own;
        // Y grows upward, but the position counts down from the top. Position 10, height 40, pivot
        // 0.5 and scale 1 give -10 - 20 = -30.
        place.y = -position - own * (1 - child.Pivot().y) * scale.y;
    }
    child.SetAnchors(min, max);
    child.SetSizeDelta(delta);
    child.SetAnchoredPosition(place);
}

LayoutSize LinearLayoutGroup::SizeOf(const RectTransform& child, Axis axis) const {
    LayoutSize size;
    if (Controls(axis)) {
        const SceneObject& object = child.Owner();
        size = {Layout::MinimumSize(object, axis), Layout::PreferredSize(object, axis),
                Layout::FlexibleSize(object, axis)};
    } else {
        float own = Along(child.Size(), axis);
        size = {own, own, 0};
    }
    if (axis == Axis::Horizontal ? expandsWidth : expandsHeight) size.flexible = std::max(size.flexible, 1.0f);
    return size;
}

LayoutSize LinearLayoutGroup::Measure(Axis axis) const {
    LayoutSize total = {0, 0, 0};
    // Stays 0 until the first child that takes room, so gaps are only counted between such
    // children: 30 and 50 with spacing 10 give 90.
    float gap = 0;
    for (RectTransform* child : Children()) {
        LayoutSize size = SizeOf(*child, axis);
        if (axis == direction) {
            if (!TakesRoom(size)) continue;
            total.minimum += size.minimum + gap;
            total.preferred += size.preferred + gap;
            total.flexible += size.flexible;
            gap = spacing;
        } else {
            total.minimum = std::max(total.minimum, size.minimum);
            total.preferred = std::max(total.preferred, size.preferred);
            total.flexible = std::max(total.flexible, size.flexible);
        }
    }
    total.minimum += PaddingOf(axis);
    total.preferred = std::max(total.preferred + PaddingOf(axis), total.minimum);
    return total;
}

void LinearLayoutGroup::Arrange(Axis axis) {
    float whole = Along(Rectangle().Size(), axis), room = whole - PaddingOf(axis);
    List<RectTransform*> children = Children();
    if (axis != direction) {
        for (RectTransform* child : children) {
            LayoutSize size = SizeOf(*child, axis);
            float most = size.flexible > 0 ? room : size.preferred;
            // The minimum wins even over the room, so a child can stick out. Minimum 20, preferred
            // 80 and room 50 give 50.
            float taken = std::max(size.minimum, std::min(room, most));
            if (Controls(axis)) {
                Place(*child, axis, StartFor(axis, taken), taken);
            } else {
                Place(*child, axis, StartFor(axis, Along(child->Size(), axis)));
            }
        }
        return;
    }

    LayoutSize total = WantedSize(axis);
    float surplus = whole - total.preferred;
    float position = PaddingBefore(axis), share = 0;
    if (surplus > 0 && total.flexible > 0) {
        // With 300 available, 200 preferred and flexible values of 1 and 3, the share is 25, and
        // the children grow by 25 and 75.
        share = surplus / total.flexible;
    } else if (surplus > 0) {
        position = StartFor(axis, total.preferred - PaddingOf(axis));
    }
    // If there isn't enough space, all are reduced toward their minimum by the same fraction.
    float between = total.preferred - total.minimum;
    // Minimum 100, preferred 200 and 120 available give 0.2. If both sums are equal, 1 avoids a
    // division by zero.
    float grown = between > 0 ? std::clamp((whole - total.minimum) / between, 0.0f, 1.0f) : 1;
    if (isReversed) std::reverse(children.begin(), children.end());
    for (RectTransform* child : children) {
        LayoutSize size = SizeOf(*child, axis);
        float taken = Mix(size.minimum, size.preferred, grown) + size.flexible * share;
        if (Controls(axis)) {
            Place(*child, axis, position, taken);
        } else {
            Place(*child, axis, position + (taken - Along(child->Size(), axis)) * AlignmentOn(axis));
        }
        // This has to be the same test as in Measure, or the children would no longer fill the
        // measured size.
        if (TakesRoom(size)) position += taken + spacing;
    }
}

int32_t GridLayoutGroup::ColumnsThatFit() const {
    float room = Rectangle().Size().x - PaddingOf(Axis::Horizontal);
    // The last column has no gap after it, so one gap is added to the room: 320 wide with cells of
    // 100 and gaps of 10 gives 330 / 110 = 3.
    return std::max(1, static_cast<int32_t>((room + spacing.x + 0.001f) / std::max(cellSize.x + spacing.x, 0.001f)));
}

std::pair<int32_t, int32_t> GridLayoutGroup::Cells(int32_t count) const {
    int32_t fixed = std::max(constraintCount, 1);
    // Rounds up: 7 children in 3 columns need (7 + 2) / 3 = 3 rows. No children need 0.
    auto others = [&](int32_t each) { return (count + each - 1) / each; };
    if (constraint == Constraint::Rows) return {others(fixed), std::min(fixed, count)};
    int32_t columns = constraint == Constraint::Columns ? fixed : ColumnsThatFit();
    return {std::min(columns, count), others(columns)};
}

LayoutSize GridLayoutGroup::Measure(Axis axis) const {
    int32_t count = Children().Count();
    auto sizeOf = [&](int32_t cells) {
        float cell = Along(cellSize, axis), gap = Along(spacing, axis);
        return PaddingOf(axis) + (cells > 0 ? static_cast<float>(cells) * (cell + gap) - gap : 0);
    };
    if (axis == Axis::Vertical) {
        float size = sizeOf(Cells(count).second);
        return {size, size, -1};
    }
    if (constraint != Constraint::Flexible) {
        float size = sizeOf(Cells(count).first);
        return {size, size, -1};
    }
    // One column is enough as a minimum; the preferred width makes the grid about square. 10
    // children ask for 4 columns, and none ask only for the padding.
    return {sizeOf(std::min(count, 1)), sizeOf(static_cast<int32_t>(std::ceil(std::sqrt(count)))), -1};
}

void GridLayoutGroup::Arrange(Axis axis) {
    List<RectTransform*> children = Children();
    auto [columns, rows] = Cells(children.Count());
    int32_t cells = axis == Axis::Horizontal ? columns : rows;
    float cell = Along(cellSize, axis), step = cell + Along(spacing, axis);
    float start = StartFor(axis, static_cast<float>(cells) * step - Along(spacing, axis));
    for (size_t i = 0; i < children.size(); ++i) {
        auto index = static_cast<int32_t>(i);
        int32_t across = fillsColumnsFirst ? index / rows : index % columns;
        int32_t down = fillsColumnsFirst ? index % rows : index / columns;
        Place(*children[i], axis, start + static_cast<float>(axis == Axis::Horizontal ? across : down) * step, cell);
    }
}

}  // namespace platform
