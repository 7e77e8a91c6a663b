/*
 * Builds the letters of a label from the theme's style and the label's own settings, as late as
 * possible. Setters store their value and call `Changed`, which clears `isComposed` and asks for a
 * new layout. `Compose` then merges everything into the mutable `body`, and the functions that
 * measure, place or prepare the letters call it first. `Prepare` has to run before `Draw`, because
 * `Draw` is const and uses `body` as it finds it.
 */
#include "platform/ui/label.h"

#include "platform/data/text.h"
#include "platform/loop/frame_loop.h"
#include "platform/math/records.h"
#include "platform/objects/component_class.h"
#include "platform/text/string_tables.h"
#include "platform/ui/theme.h"

namespace platform {

COMPONENT(Label, text, table, key, style, fontSize, bold, horizontal, vertical, padding, wrap, shortens, markup,
          keepNumbers, autoSize, sizeMin, sizeMax, characterSpacing, lineSpacing, outline, outlineColor, shadowColor,
          shadowOffset, gradient, marquee, sprites)

namespace {

// This number changes when the texts of bound labels may have changed.
int32_t LocaleVersion() {
    // The first call subscribes, and later calls only read the number. A bound label compares it
    // with the one that it kept in `localeVersion`, so it also notices a change that happened
    // while it was inactive.
    static int32_t version = 0;
    static const Subscription subscription = StringTables::LocaleChanged().Subscribe([](Unit) {
        ++version;
        // Inactive labels are updated when they are next used.
        for (const Ref<Label>& label : World::FindAll<Label>()) {
            // This only asks for a new layout. The text itself is read again because `Compose`
            // sees a different version.
            if (label->IsBound()) Layout::MarkChanged(*label);
        }
    });
    return version;
}

// Each letter takes time, and a server can send millions.
std::string_view WithoutEndlessRest(std::string_view text) {
    // The limit counts UTF-16 units, not bytes. It applies to measured texts as well as shown
    // ones.
    constexpr int32_t MostLetters = 30'000;
    return Utf16Prefix(text, MostLetters);
}

}  // namespace

std::string Label::Text() const {
    return IsBound() ? StringTable::Named(table).Text(key) : text;
}

void Label::SetText(std::string value) {
    // A bound label must not return here even if `text` is equal, because `table` and `key` still
    // have to be cleared.
    if (!IsBound() && text == value) return;
    text = std::move(value);
    table.clear();
    key.clear();
    Changed();
}

// The old `text` stays but is ignored while there is a key. Binding to an empty key therefore
// shows it again, since `IsBound` looks only at `key`.
void Label::Bind(std::string newTable, std::string newKey) {
    table = std::move(newTable);
    key = std::move(newKey);
    Changed();
}

void Label::SetStyle(std::string name) {
    style = std::move(name);
    Changed();
}

void Label::SetFontSize(float value) {
    if (fontSize && *fontSize == value) return;
    fontSize = value;
    Changed();
}

void Label::SetAutoSize(float smallest, float largest) {
    autoSize = true;
    sizeMin = smallest;
    sizeMax = largest;
    Changed();
}

void Label::SetAlignment(HorizontalAlignment newHorizontal, VerticalAlignment newVertical) {
    horizontal = newHorizontal;
    vertical = newVertical;
    Changed();
}

void Label::SetWrap(bool value) {
    wrap = value;
    Changed();
}

void Label::SetShortens(bool value) {
    shortens = value;
    Changed();
}

void Label::SetMarkup(bool value) {
    markup = value;
    Changed();
}

void Label::SetMarquee(bool value) {
    marquee = value;
    Changed();
}

TextStyle Label::GetTextStyle() const {
    Compose();
    return body.Style();
}

// Afterwards the size and the line spacing count as the label's own, so a later `SetStyle` no
// longer changes them. If `value.font` is null, the font still comes from `bold` or the theme.
void Label::SetTextStyle(const TextStyle& value) {
    font = value.font;
    fontSize = value.size;
    autoSize = value.autoSize;
    sizeMin = value.sizeMin;
    sizeMax = value.sizeMax;
    horizontal = value.horizontal;
    vertical = value.vertical;
    wrap = value.wrap;
    shortens = value.shortens;
    characterSpacing = value.characterSpacing;
    lineSpacing = value.lineSpacing;
    markup = value.markup;
    keepNumbers = value.keepNumbers;
    sprites = value.sprites;
    Changed();
}

TextLook Label::GetTextLook() const {
    Compose();
    // `Compose` stores the colour with an alpha of 1, so the real opacity has to be put back.
    TextLook look = body.Look();
    look.color = GetColor();
    return look;
}

void Label::SetTextLook(const TextLook& value) {
    color = value.color;
    ownGradient = value.gradient;
    outline = value.outline;
    outlineColor = value.outlineColor;
    shadowOffset = value.shadowOffset;
    shadowColor = value.shadowColor;
    Changed();
}

Color Label::GetColor() const {
    return color ? *color : Theme::Current().TypeOf(style).look.color;
}

// Nothing is composed here, so several setters in a row cost only one `Compose`.
void Label::Changed() {
    isComposed = false;
    Layout::MarkChanged(*this);
}

// Later assignments win: first the theme, then the label's settings, then `AdjustStyle` of a
// derived class. `isComposed` is set before the virtual functions are called, so an override that
// reads the label's style doesn't start `Compose` again.
void Label::Compose() const {
    int32_t version = IsBound() ? LocaleVersion() : 0;
    if (isComposed && localeVersion == version) return;
    isComposed = true;
    localeVersion = version;
    const Theme::Type& type = Theme::Current().TypeOf(style);
    TextStyle shown = type.style;
    // A font that code has set replaces the choice by `bold`, so it has to come second.
    if (bold) shown.font = *bold ? Font::Bold() : Font::Regular();
    if (font) shown.font = font;
    if (fontSize) shown.size = *fontSize;
    shown.autoSize = autoSize;
    shown.sizeMin = sizeMin;
    shown.sizeMax = sizeMax;
    shown.horizontal = horizontal;
    shown.vertical = vertical;
    shown.wrap = wrap;
    shown.shortens = shortens;
    shown.characterSpacing = characterSpacing;
    if (lineSpacing) shown.lineSpacing = *lineSpacing;
    shown.markup = markup;
    shown.keepNumbers = keepNumbers;
    shown.sprites = sprites;
    AdjustStyle(shown);
    body.SetStyle(shown);

    TextLook look = type.look;
    // The opacity is applied when the label is drawn, so fading doesn't build the letters again.
    look.color = GetColor().WithAlpha(1);
    // The label's own colour removes the theme's gradient, which would otherwise still tint the
    // letters. A named gradient replaces that result, and one set by code replaces both.
    if (color) look.gradient = {};
    if (const TextGradient* preset = gradient.empty() ? nullptr : TextGradient::Find(gradient)) look.gradient = *preset;
    if (ownGradient) look.gradient = ownGradient;
    if (outline) look.outline = *outline;
    if (outlineColor) look.outlineColor = *outlineColor;
    if (shadowColor) look.shadowColor = *shadowColor;
    if (shadowOffset) look.shadowOffset = *shadowOffset;
    body.SetLook(look);
    body.marquee.isEnabled = marquee;
    // The text is cut after `ShownText`, so the limit also holds for what a derived class adds.
    body.SetText(std::string(WithoutEndlessRest(ShownText(Text()))));
}

// The given text doesn't pass through `ShownText`. A derived label that changes its text has to
// pass the changed one to get a matching size.
Vector2 Label::Measure(std::string_view other, float width) const {
    Compose();
    return body.PreferredSize(WithoutEndlessRest(other), width);
}

const TextLayout& Label::GetTextLayout() {
    Compose();
    // `Update` has to come before `Layout()` is read. A scale of 1 is used while `BuiltScale()`
    // isn't above 0.
    body.Update(TextArea(), BuiltScale() > 0 ? BuiltScale() : 1);
    return *body.Layout();
}

TextBody& Label::Body() {
    Compose();
    return body;
}

// The -1 values mean that the label has no wish, and the layout skips them. Sizes are rounded up
// so that the last letter keeps its room: a text 100.25 wide with 5 of padding on both sides asks
// for 111. The height of a wrapped text depends on the present width, so the horizontal pass has
// to come first.
LayoutSize Label::WantedSize(Axis axis) const {
    Compose();
    Vector2 around = padding.Size();
    if (axis == Axis::Horizontal) return {-1, std::ceil(body.PreferredSize().x + around.x), -1};
    // The text will have this width when it is drawn.
    float width = wrap ? TextArea().width : TextLayout::Endless;
    return {-1, std::ceil(body.PreferredSize(width).y + around.y), -1};
}

// Padding larger than the rectangle gives a size of 0, not a negative one: a width of 20 with 15
// on the left and 10 on the right leaves 0.
Rect Label::TextArea() const {
    Rect area = Rectangle().GetRect();
    return {area.x + padding.left, area.y + padding.bottom, std::max(area.width - padding.left - padding.right, 0.0f),
            std::max(area.height - padding.top - padding.bottom, 0.0f)};
}

void Label::Prepare(float pixelsPerUnit) {
    UpdateMaterial();
    // The colour may come from the theme and change without a call of `Changed`, so it is compared
    // here. Both sides have an alpha of 1, and so a change of opacity alone doesn't compose the
    // label again.
    if (Color shown = GetColor().WithAlpha(1); shown != body.Look().color) isComposed = false;
    Compose();
    if (TakeDirty()) body.MarkDirty();
    if (body.Update(TextArea(), SteadyScale(pixelsPerUnit))) CountBuild();
}

void Label::Draw(DrawList& list, const Matrix& placement, Color tint) const {
    DrawStyle drawn;
    drawn.material = ShownMaterial();
    // The opacities are multiplied: a tint of 0.5 and a label colour of 0.5 draw the letters at
    // 0.25.
    drawn.tint = tint.WithAlpha(tint.a * GetColor().a);
    body.Draw(list, placement, drawn);
}

void Label::OnUpdate() {
    if (marquee) body.Advance(static_cast<float>(Clock::DeltaTime()));
}

}  // namespace platform
