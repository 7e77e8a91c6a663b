#pragma once

#include <functional>
#include <string>

#include "platform/text/text_mesh.h"

namespace platform {

// Lets a line that is wider than its box run through it sideways, until its end has been read, again and again.
struct Marquee {
    bool isEnabled = false;
    // Units a second, and the rest at the head and at the end, in seconds.
    float speed = 60;
    float rest = 1.5f;

    // The share of the way that has passed.
    float position = 0;
    float rested = 0;

    void ReturnToHead() { position = rested = 0; }
};

// A text with all its settings, kept ready to be drawn: what labels on canvases and texts in the world share. It is
// built again only when something that matters has changed.
class TextBody {
public:
    using Listener = std::function<void(TextPicture&)>;

    // As it was set, tags included.
    const std::string& Text() const { return text; }
    void SetText(std::string value);
    const TextStyle& Style() const { return style; }
    void SetStyle(const TextStyle& value);
    const TextLook& Look() const { return look; }
    void SetLook(const TextLook& value);

    Marquee marquee;
    bool IsMarqueeRunning() const { return marquee.isEnabled && overflow > 0; }
    // False if it needs no drawing: nothing runs.
    bool Advance(float seconds);

    // The next `Update` builds again, whatever has changed.
    void MarkDirty() { isDirty = true; }
    // Builds the letters if need be; true if they are new.
    bool Update(const Rect& box, float pixelsPerUnit);
    void Draw(DrawList& list, const Matrix& placement, const DrawStyle& style = {}) const;

    // The size it wants in that width, and the size another text would want.
    Vector2 PreferredSize(float width = TextLayout::Endless) const { return TextLayout::Measure(text, style, width); }
    Vector2 PreferredSize(std::string_view other, float width = TextLayout::Endless) const {
        return TextLayout::Measure(other, style, width);
    }

    // None before the first `Update`.
    const std::shared_ptr<const TextLayout>& Layout() const { return layout; }
    // As it will be drawn.
    const TextPicture& Picture() const { return picture; }
    // As it was built, before listeners changed it.
    const TextPicture& Generated() const { return generated ? *generated : picture; }

    // Called with each new picture, before it is drawn, and may change it. Whoever changes the number of corners calls
    // `RebuildTriangles` on their mesh.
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
    // What a marquee has to run, and where to.
    float overflow = 0;
    bool runsRight = false;
    std::shared_ptr<const TextLayout> layout;
    TextPicture picture;
    Optional<TextPicture> generated;
    std::vector<Entry> listeners;
    int lastListener = 0;
};

}  // namespace platform
