#include "platform/text/text_body.h"

#include "platform/data/text.h"
#include "platform/text/glyph_cache.h"
#include "platform/text/scripts.h"

namespace platform {

void TextBody::SetText(std::string value) {
    if (text == value) return;
    text = std::move(value);
    marquee.ReturnToHead();
    isDirty = true;
}

void TextBody::SetStyle(const TextStyle& value) {
    if (style == value) return;
    style = value;
    isDirty = true;
}

void TextBody::SetLook(const TextLook& value) {
    if (look == value) return;
    look = value;
    isDirty = true;
}

bool TextBody::Advance(float seconds) {
    if (!IsMarqueeRunning()) return false;
    bool isAtEnd = marquee.position >= 1;
    if ((isAtEnd || marquee.position <= 0) && marquee.rested < marquee.rest) {
        marquee.rested += seconds;
        return false;
    }
    marquee.rested = 0;
    marquee.position = isAtEnd ? 0 : std::min(marquee.position + seconds * marquee.speed / overflow, 1.0f);
    return true;
}

std::shared_ptr<const TextLayout> TextBody::Shortened(std::shared_ptr<const TextLayout> whole) const {
    constexpr float Tolerance = 0.5f;
    auto fits = [&](const TextLayout& shown) {
        return shown.size.x <= box.width + Tolerance && shown.size.y <= box.height + Tolerance;
    };
    if (fits(*whole) || (style.markup && text.find('<') != std::string::npos)) return whole;
    // Searches for the longest beginning that fits together with "…". If not even one letter fits, the whole text
    // stays.
    std::shared_ptr<const TextLayout> best = whole;
    for (size_t low = 0, high = whole->characters.size(); low < high;) {
        size_t middle = (low + high) / 2;
        std::string beginning(Utf16Prefix(text, whole->characters[middle].index));
        std::shared_ptr<const TextLayout> shown = TextLayout::Get(beginning + "…", style, box.Size());
        if (fits(*shown)) {
            best = shown;
            low = middle + 1;
        } else {
            high = middle;
        }
    }
    return best;
}

bool TextBody::Update(const Rect& newBox, float pixelsPerUnit) {
    int32_t version = GlyphCache::Shared().Version();
    if (!isDirty && box == newBox && scale == pixelsPerUnit && glyphVersion == version) return false;
    isDirty = false;
    box = newBox;
    scale = pixelsPerUnit;

    layout = TextLayout::Get(text, style, box.Size());
    if (style.shortens) layout = Shortened(layout);
    overflow = 0;
    if (marquee.isEnabled) {
        // A moving line isn't broken, and starts with its beginning.
        TextStyle running = style;
        running.wrap = false;
        runsRight = HasRightToLeft(text);
        std::shared_ptr<const TextLayout> line = TextLayout::Get(text, running, box.Size());
        overflow = std::max(0.0f, line->size.x - box.width);
        if (overflow > 0) {
            running.horizontal = runsRight ? HorizontalAlignment::Right : HorizontalAlignment::Left;
            line = TextLayout::Get(text, running, box.Size());
        }
        layout = line;
    }
    picture = TextPicture::Make(*layout, look, box.Min(), pixelsPerUnit);
    // Creating the picture may have cleared the glyph cache, if there is a new device.
    glyphVersion = GlyphCache::Shared().Version();
    generated.Reset();
    if (!listeners.empty()) {
        generated = picture;
        std::vector<Entry> called = listeners;
        for (const Entry& entry : called) entry.listener(picture);
    }
    for (TextMesh& mesh : picture.meshes) mesh.mesh.SetNewNumber();
    return true;
}

void TextBody::Draw(DrawList& list, const Matrix& placement, const DrawStyle& drawStyle) const {
    if (!IsMarqueeRunning()) {
        picture.Draw(list, placement, look, drawStyle);
        return;
    }
    float way = overflow * marquee.position;
    list.PushClip(box, placement);
    picture.Draw(list, placement * Matrix::Translation({runsRight ? way : -way, 0}), look, drawStyle);
    list.PopClip();
}

int TextBody::AddListener(Listener listener) {
    listeners.push_back({++lastListener, std::move(listener)});
    isDirty = true;
    return lastListener;
}

void TextBody::RemoveListener(int listener) {
    isDirty |= std::erase_if(listeners, [&](const Entry& entry) { return entry.number == listener; }) > 0;
}

}  // namespace platform
