#pragma once

#include <functional>
#include <string>

#include "platform/text/text_mesh.h"

namespace platform {

// If a line is wider than its box, this moves it sideways until its end has been visible, again and again.
struct Marquee {
    bool isEnabled = false;
    // The speed in units per second, and the pause at the beginning and end in seconds.
    float speed = 60;
    float rest = 1.5f;

    // The present position, as a fraction of the whole distance.
    float position = 0;
    float rested = 0;

    void ReturnToHead() { position = rested = 0; }
};

// A text with all its settings, ready to be drawn. Labels on canvases and texts in the world both use it. It is only
// built again when something relevant has changed.
class TextBody {
public:
    using Listener = std::function<void(TextPicture&)>;

    // The text as it was set, with its tags.
    const std::string& Text() const { return text; }
    void SetText(std::string value);
    const TextStyle& Style() const { return style; }
    void SetStyle(const TextStyle& value);
    const TextLook& Look() const { return look; }
    void SetLook(const TextLook& value);

    Marquee marquee;
    bool IsMarqueeRunning() const { return marquee.isEnabled && overflow > 0; }
    // Advances the marquee. False if nothing moves.
    bool Advance(float seconds);

    // Makes the next `Update` build the letters again, even if nothing has changed.
    void MarkDirty() { isDirty = true; }
    // Builds the letters if necessary. True if they are new.
    bool Update(const Rect& box, float pixelsPerUnit);
    void Draw(DrawList& list, const Matrix& placement, const DrawStyle& style = {}) const;

    // The size that this text or another one would need at this width.
    Vector2 PreferredSize(float width = TextLayout::Endless) const { return TextLayout::Measure(text, style, width); }
    Vector2 PreferredSize(std::string_view other, float width = TextLayout::Endless) const {
        return TextLayout::Measure(other, style, width);
    }

    // The layout, or null before the first `Update`.
    const std::shared_ptr<const TextLayout>& Layout() const { return layout; }
    // The letters as they are drawn.
    const TextPicture& Picture() const { return picture; }
    // The letters as they were built, before listeners changed them.
    const TextPicture& Generated() const { return generated ? *generated : picture; }

    // The function gets each new picture before it is drawn, and may change it. If it changes the number of corners, it
    // has to call `RebuildTriangles` on their mesh.
    int AddListener(Listener listener);
    void RemoveListener(int listener);

private:
    struct Entry {
        int number;
        Listener listener;
    };

    std::shared_ptr<const TextLayout> Shortened(std::shared_ptr<const TextLayout> whole) const;

    std::string text;
    TextStyle style;
    TextLook look;
    bool isDirty = true;
    Rect box;
    float scale = 0;
    int32_t glyphVersion = 0;
    // The distance that a marquee moves, and its direction.
    float overflow = 0;
    bool runsRight = false;
    std::shared_ptr<const TextLayout> layout;
    TextPicture picture;
    Optional<TextPicture> generated;
    std::vector<Entry> listeners;
    int lastListener = 0;
};

}  // namespace platform
