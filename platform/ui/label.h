#pragma once

#include "platform/text/text_body.h"
#include "platform/text/text_reference.h"
#include "platform/ui/graphic.h"
#include "platform/ui/layout.h"

namespace platform {

// A text on a canvas. A style of the theme defines its look. Settings of the label itself replace those of the style.
class Label : public Graphic, public LayoutSource {
public:
    Label() { raycastTarget = false; }

    // The text as it was set, which may differ from the visible one.
    std::string Text() const;
    // Sets a text. The label then no longer shows an entry of a text table.
    void SetText(std::string value);

    // Shows an entry of a text table, always in the present language.
    void Bind(std::string newTable, std::string newKey);
    void Bind(const TextReference& entry) { Bind(entry.table, entry.key); }
    bool IsBound() const { return !key.empty(); }

    void SetStyle(std::string name);
    // All settings at once. Those that are set replace the style's.
    TextStyle GetTextStyle() const;
    void SetTextStyle(const TextStyle& value);
    TextLook GetTextLook() const;
    void SetTextLook(const TextLook& value);

    void SetFontSize(float value);
    // Chooses the largest size between the two that fits the rectangle.
    void SetAutoSize(float smallest, float largest);
    void SetAlignment(HorizontalAlignment newHorizontal, VerticalAlignment newVertical);
    void SetWrap(bool value);
    // Sets whether a text that doesn't fit ends in "…".
    void SetShortens(bool value);
    // Sets whether tags are read. Switch it off for names, chat and everything else that players type.
    void SetMarkup(bool value);
    Color GetColor() const override;

    // Sets whether a line that is too long moves sideways until it has been read.
    void SetMarquee(bool value);
    bool IsMarqueeRunning() const { return body.IsMarqueeRunning(); }
    float MarqueePosition() const { return body.marquee.position; }
    void ReturnMarqueeToHead() { body.marquee.ReturnToHead(); }

    // The size of a text with the label's settings. Without a width, it is as wide as necessary.
    Vector2 Measure(std::string_view text, float width = TextLayout::Endless) const;
    // The places of the letters in the rectangle. They are updated first if necessary.
    const TextLayout& GetTextLayout();

    // The letters as they are drawn. Listeners can change them.
    TextBody& Body();

    LayoutSize WantedSize(Axis axis) const override;

protected:
    // Derived labels can change the text and the way it is drawn.
    virtual std::string ShownText(std::string shown) const { return shown; }
    virtual void AdjustStyle(TextStyle&) const {}
    // Derived labels call this when the results of these functions have changed.
    void Changed();

    void Prepare(float pixelsPerUnit) override;
    void Draw(DrawList& list, const Matrix& placement, Color tint) const override;
    void OnUpdate() override;

private:
    void Compose() const;
    // The rectangle without its padding.
    Rect TextArea() const;

    std::string text;
    std::string table;
    std::string key;
    std::string style = "body";
    Optional<float> fontSize;
    Optional<bool> bold;
    HorizontalAlignment horizontal = HorizontalAlignment::Left;
    VerticalAlignment vertical = VerticalAlignment::Top;
    Padding padding;
    bool wrap = true;
    bool shortens = false;
    bool markup = true;
    bool keepNumbers = true;
    bool autoSize = false;
    float sizeMin = 18;
    float sizeMax = 72;
    float characterSpacing = 0;
    Optional<float> lineSpacing;
    Optional<float> outline;
    Optional<Color> outlineColor;
    Optional<Color> shadowColor;
    Optional<Vector2> shadowOffset;
    std::string gradient;
    bool marquee = false;
    Ref<SpriteFont> sprites;

    // Only code can set these.
    Ref<Font> font;
    Optional<TextGradient> ownGradient;

    mutable TextBody body;
    mutable bool isComposed = false;
    // The version of the text tables when the text was read.
    mutable int32_t localeVersion = 0;
};

}  // namespace platform
