#include "platform/text/text_layout.h"

#include <unicode/ubidi.h>
#include <unicode/utf16.h>

#include <numeric>

#include "platform/text/string_tables.h"

namespace platform {
namespace {

using Cluster = ShapedText::Cluster;
using Kind = ShapedText::Kind;

// With this tolerance, a text fits into a box of exactly its own size, in spite of rounding errors.
constexpr float Tolerance = 0.01f;
// Pictures in a text extend as far below the line as Japanese letters do.
constexpr float SpriteDescent = 0.12f;

// The lines of a text at one size.
class Breaker {
public:
    struct Line {
        int32_t first;
        int32_t end;
        float width = 0;
        float ascent = 0;
        float descent = 0;
        float baseline = 0;
    };
    // The lengths of one span at this size.
    struct SpanSize {
        float em;
        float raise;
    };

    Breaker(const ShapedText& text, const TextStyle& style, float width, float size)
        : text(text), style(style), width(width), size(size) {
        auto emOf = [size](const TextLength& length) {
            return length.unit == TextLength::Unit::None ? size : std::max(0.0f, length.In(size, size));
        };
        for (const TextSpan& span : text.marked.spans) {
            spans.push_back({emOf(span.size), span.raise.length.In(emOf(span.raise.size), 0)});
        }
        BreakLines();
        PlaceLines();
    }

    float WidthOf(const Cluster& cluster) const {
        const TextSpan& span = text.marked.spans[cluster.span];
        float em = EmOf(cluster);
        switch (cluster.kind) {
            case Kind::NewLine: return 0;
            case Kind::Gap: return span.gap.In(em, 0);
            case Kind::Sprite: return SpriteSize(span.sprite, em).x + style.characterSpacing;
            default: return cluster.advance * em + (cluster.isJoined ? 0 : style.characterSpacing);
        }
    }
    float EmOf(const Cluster& cluster) const { return spans[cluster.span].em; }
    float RaiseOf(const Cluster& cluster) const { return spans[cluster.span].raise; }

    Vector2 SpriteSize(int32_t index, float em) const {
        if (!style.sprites || index >= style.sprites->sprites.Count()) return {};
        const Ref<Sprite>& sprite = style.sprites->sprites[index];
        return sprite ? Vector2(em * sprite->Size().x / sprite->Size().y, em) : Vector2();
    }

    bool Fits(Vector2 box) const {
        return !hasBrokenWord && total.x <= box.x + Tolerance && total.y <= box.y + Tolerance;
    }

    std::vector<Line> lines;
    Vector2 total;

private:
    const Cluster& At(int32_t index) const { return text.clusters[index]; }

    void BreakLines() {
        auto count = static_cast<int32_t>(text.clusters.size());
        int32_t start = 0;
        float x = 0;
        for (int32_t i = 0; i < count; ++i) {
            const Cluster& cluster = At(i);
            if (cluster.kind == Kind::NewLine) {
                EndLine(start, i);
                start = i + 1;
                x = 0;
                continue;
            }
            float step = WidthOf(cluster);
            while (style.wrap && cluster.kind != Kind::Blank && x + step > width + style.characterSpacing + Tolerance &&
                   i > start) {
                int32_t end = EndOfLine(start, i);
                EndLine(start, end);
                start = end;
                x = 0;
                for (int32_t moved = start; moved < i; ++moved) x += WidthOf(At(moved));
            }
            x += step;
        }
        EndLine(start, count);
    }

    // The end of a line if there is room until `room`. If a single word is longer than that, it has to be divided, in
    // the worst case exactly there.
    int32_t EndOfLine(int32_t start, int32_t room) {
        const std::vector<ShapedText::Break>& breaks = text.Breaks();
        Optional<int32_t> lastLetter;
        for (int32_t i = room; i > start; --i) {
            if (breaks[i] == ShapedText::Break::Phrase) return i;
            if (breaks[i] == ShapedText::Break::Letter && !lastLetter) lastLetter = i;
        }
        hasBrokenWord = true;
        return lastLetter.ValueOr(room);
    }

    void EndLine(int32_t first, int32_t end) {
        Line line = {first, end};
        const FontFace& face = text.font->MainFace();
        float x = 0;
        auto include = [&](const SpanSize& span) {
            line.ascent = std::max(line.ascent, face.Ascent() * span.em + span.raise);
            line.descent = std::max(line.descent, face.Descent() * span.em - span.raise);
        };
        for (int32_t i = first; i < end; ++i) {
            const Cluster& cluster = At(i);
            x += WidthOf(cluster);
            // Blanks at the end of a line don't count.
            if (cluster.kind != Kind::Blank) line.width = x;
            if (cluster.kind != Kind::Gap) include(spans[cluster.span]);
        }
        line.width = std::max(0.0f, line.width - (line.width != 0 ? style.characterSpacing : 0));
        if (line.ascent == 0)
            include(first < static_cast<int32_t>(text.clusters.size()) ? spans[At(first).span] : spans.back());
        lines.push_back(line);
    }

    void PlaceLines() {
        float y = 0;
        for (size_t i = 0; i < lines.size(); ++i) {
            Line& line = lines[i];
            if (i == 0) {
                y = -line.ascent;
            } else {
                const Line& before = lines[i - 1];
                float usual = before.descent + line.ascent;
                const TextLength& height = LineHeightOf(line);
                y -= (height.unit == TextLength::Unit::None ? usual : height.In(size, usual)) + style.lineSpacing;
            }
            line.baseline = y;
            total.x = std::max(total.x, line.width);
        }
        if (!text.clusters.empty()) total.y = lines.back().descent - y;
    }

    const TextLength& LineHeightOf(const Line& line) const {
        auto index = static_cast<size_t>(line.first);
        const std::vector<TextSpan>& all = text.marked.spans;
        return index < text.clusters.size() ? all[text.clusters[index].span].lineHeight : all.back().lineHeight;
    }

    const ShapedText& text;
    const TextStyle& style;
    float width;
    float size;
    std::vector<SpanSize> spans;
    bool hasBrokenWord = false;
};

// The largest size at which the text fits, in steps of half a unit.
float ChooseSize(const ShapedText& text, const TextStyle& style, Vector2 box) {
    if (!style.autoSize) return style.size;
    auto fits = [&](float size) { return Breaker(text, style, box.x, size).Fits(box); };
    if (fits(style.sizeMax)) return style.sizeMax;
    float low = style.sizeMin, high = style.sizeMax;
    while (high - low > 0.5f) {
        float middle = (low + high) / 2;
        (fits(middle) ? low : high) = middle;
    }
    return std::max(style.sizeMin, std::floor(low * 2) / 2);
}

class Placer {
public:
    Placer(std::shared_ptr<const ShapedText> shaped, const TextStyle& style, Vector2 box)
        : style(style), fontSize(ChooseSize(*shaped, style, box)), breaker(*shaped, style, box.x, fontSize) {
        result->shaped = std::move(shaped);
        result->sprites = style.sprites;
        result->size = breaker.total;
        result->fontSize = fontSize;
        if (box.x >= TextLayout::Endless) box.x = breaker.total.x;
        if (box.y >= TextLayout::Endless) box.y = breaker.total.y;
        PlaceLines(box);
    }

    std::shared_ptr<const TextLayout> Result() { return result; }

private:
    float Top(float height) const {
        const FontFace& face = result->shaped->font->MainFace();
        float first = breaker.lines.front().baseline;
        switch (style.vertical) {
            case VerticalAlignment::Top: return height;
            case VerticalAlignment::Middle: return (height + breaker.total.y) / 2;
            case VerticalAlignment::Bottom: return breaker.total.y;
            case VerticalAlignment::Baseline: return height / 2 - first;
            case VerticalAlignment::Midline: return height / 2 - first - face.CapHeight() * fontSize * 0.37f;
            case VerticalAlignment::Capline: return height / 2 - first - face.CapHeight() * fontSize;
        }
        return height;
    }

    void PlaceLines(Vector2 box) {
        const ShapedText& text = *result->shaped;
        result->characters.resize(text.clusters.size());
        result->glyphs.reserve(text.glyphs.size());
        float top = Top(box.y);
        for (const Breaker::Line& line : breaker.lines) {
            float free = box.x - line.width, left = 0;
            if (style.horizontal == HorizontalAlignment::Center) left = free / 2;
            if (style.horizontal == HorizontalAlignment::Right) left = free;
            result->lines.push_back(
                {top + line.baseline, line.ascent, line.descent, left, line.width, line.first, line.end - line.first});
            PlaceLine(line, left, top + line.baseline, StretchOf(line, free));
            auto end = static_cast<size_t>(line.end);
            if (end >= text.clusters.size() || text.clusters[end].kind != Kind::NewLine) continue;
            result->characters[end] = {text.clusters[end].start, '\n', static_cast<int32_t>(result->lines.size()) - 1,
                                       text.clusters[end].span, left + line.width};
        }
    }

    // How much wider each blank becomes if the line has to fill the box.
    float StretchOf(const Breaker::Line& line, float free) const {
        const std::vector<Cluster>& clusters = result->shaped->clusters;
        bool isLast = line.end >= static_cast<int32_t>(clusters.size()) || clusters[line.end].kind == Kind::NewLine;
        if (style.horizontal != HorizontalAlignment::Justified || isLast || free <= 0) return 0;
        int32_t blanks = 0, inner = 0;
        for (int32_t i = line.first; i < line.end; ++i) {
            if (clusters[i].kind == Kind::Blank) {
                ++blanks;
            } else {
                inner = blanks;
            }
        }
        return inner > 0 ? free / static_cast<float>(inner) : 0;
    }

    std::vector<int32_t> SeenOrder(const Breaker::Line& line) const {
        std::span clusters = std::span(result->shaped->clusters).subspan(line.first, line.end - line.first);
        std::vector<int32_t> order(clusters.size());
        std::iota(order.begin(), order.end(), 0);
        auto isPlain = [](const Cluster& cluster) { return cluster.level == 0 && cluster.paragraphLevel == 0; };
        if (std::ranges::all_of(clusters, isPlain)) return order;
        std::vector<UBiDiLevel> levels(clusters.size());
        bool isEnd = true;
        for (size_t i = clusters.size(); i-- > 0;) {
            isEnd = isEnd && clusters[i].kind == Kind::Blank;
            levels[i] = isEnd ? clusters[i].paragraphLevel : clusters[i].level;
        }
        ubidi_reorderVisual(levels.data(), static_cast<int32_t>(levels.size()), order.data());
        return order;
    }

    void PlaceLine(const Breaker::Line& line, float left, float baseline, float stretch) {
        const ShapedText& text = *result->shaped;
        auto lineIndex = static_cast<int32_t>(result->lines.size()) - 1;
        std::vector<int32_t> order = SeenOrder(line);
        float x = left;
        // In a right-to-left line, the blanks at its end are placed to the left of the box.
        for (int32_t place : order) {
            const Cluster& cluster = text.clusters[line.first + place];
            if (cluster.kind != Kind::Blank || !(cluster.paragraphLevel & 1)) break;
            x -= breaker.WidthOf(cluster);
        }
        for (int32_t place : order) {
            int32_t index = line.first + place;
            const Cluster& cluster = text.clusters[index];
            float em = breaker.EmOf(cluster);
            Vector2 origin = {x, baseline + breaker.RaiseOf(cluster)};
            int32_t end = cluster.start;
            char16_t lead = text.marked.text[end];
            char32_t code = lead;
            if (U16_IS_LEAD(lead) && static_cast<size_t>(end) + 1 < text.marked.text.size()) {
                code =
                    static_cast<char32_t>(U16_GET_SUPPLEMENTARY(lead, text.marked.text[static_cast<size_t>(end) + 1]));
            }
            float width = breaker.WidthOf(cluster) + (cluster.kind == Kind::Blank ? stretch : 0);
            auto firstGlyph = static_cast<int32_t>(result->glyphs.size());
            if (cluster.kind == Kind::Sprite) {
                int32_t sprite = text.marked.spans[cluster.span].sprite;
                Vector2 size = breaker.SpriteSize(sprite, em);
                if (size.x > 0)
                    result->glyphs.push_back({nullptr, 0, origin - Vector2(0, SpriteDescent * em), em, sprite, size});
            } else if (cluster.kind == Kind::Letter) {
                AddGlyphs(cluster, origin, em);
            }
            result->characters[index] = {cluster.start,
                                         code,
                                         lineIndex,
                                         cluster.span,
                                         x,
                                         width,
                                         firstGlyph,
                                         static_cast<int32_t>(result->glyphs.size()) - firstGlyph};
            x += width;
        }
    }

    void AddGlyphs(const Cluster& cluster, Vector2 origin, float em) {
        for (int32_t i = 0; i < cluster.glyphCount; ++i) {
            const ShapedText::Glyph& glyph = result->shaped->glyphs[cluster.firstGlyph + i];
            result->glyphs.push_back({glyph.face, glyph.glyph, origin + glyph.offset * em, em});
            origin.x += glyph.advance * em;
        }
    }

    const TextStyle& style;
    float fontSize;
    Breaker breaker;
    std::shared_ptr<TextLayout> result = std::make_shared<TextLayout>();
};

// A text with its last layouts for different styles and boxes.
class KnownText {
public:
    explicit KnownText(std::shared_ptr<const ShapedText> shaped) : shaped(std::move(shaped)) {}

    std::shared_ptr<const TextLayout> Layout(const TextStyle& style, Vector2 box) {
        auto isWanted = [&](const Entry& entry) { return entry.box == box && entry.style == style; };
        auto found = std::ranges::find_if(layouts, isWanted);
        if (found != layouts.end()) return found->layout;
        if (layouts.size() >= MostLayouts) layouts.erase(layouts.begin());
        return layouts.emplace_back(style, box, Placer(shaped, style, box).Result()).layout;
    }

private:
    struct Entry {
        TextStyle style;
        Vector2 box;
        std::shared_ptr<const TextLayout> layout;
    };
    static constexpr size_t MostLayouts = 8;

    std::shared_ptr<const ShapedText> shaped;
    std::vector<Entry> layouts;
};

// The texts that were used recently. When `young` is full, it replaces `old`.
class KnownTexts {
public:
    KnownText& Get(std::string_view text, const TextStyle& style) {
        std::string key = KeyOf(text, style);
        if (auto found = young.find(key); found != young.end()) return found->second;
        if (young.size() >= Half) old = std::exchange(young, {});
        if (auto found = old.find(key); found != old.end()) return young.insert(old.extract(found)).position->second;
        return young.try_emplace(std::move(key), ShapedText::Make(text, style)).first->second;
    }

private:
    // The key contains everything that influences the letters. The font's address is unique, because the texts keep
    // their fonts alive.
    static std::string KeyOf(std::string_view text, const TextStyle& style) {
        std::string key;
        constexpr size_t LengthOfStyle = 24;
        key.reserve(text.size() + LengthOfStyle);
        const Font* font = style.font.get();
        key.append(reinterpret_cast<const char*>(&font), sizeof font);
        key += style.markup ? 'm' : ' ';
        key += style.keepNumbers ? 'n' : ' ';
        key += style.rightToLeft ? 'r' : ' ';
        key += StringTables::SelectedLocale();
        key += '\0';
        key += text;
        return key;
    }

    // This is more than a screen shows. A larger cache would be slower, because it would fill the processor's own
    // cache.
    static constexpr size_t Half = 200;
    std::unordered_map<std::string, KnownText> young;
    std::unordered_map<std::string, KnownText> old;
};

}  // namespace

std::shared_ptr<const TextLayout> TextLayout::Get(std::string_view text, const TextStyle& style, Vector2 box) {
    static auto* known = new KnownTexts();
    return known->Get(text, style).Layout(style, box);
}

Vector2 TextLayout::Measure(std::string_view text, const TextStyle& style, float width) {
    return Get(text, style, {width, Endless})->size;
}

int32_t TextLayout::CursorAt(Vector2 position) const {
    if (characters.empty()) return 0;
    int32_t line = 0;
    while (line + 1 < static_cast<int32_t>(lines.size()) && position.y < lines[line].baseline - lines[line].descent) {
        ++line;
    }
    int32_t cursor = lines[line].firstCharacter;
    float nearest = std::numeric_limits<float>::max();
    int32_t result = static_cast<int32_t>(Text().size());
    for (size_t i = static_cast<size_t>(cursor); i < characters.size() && characters[i].line == line; ++i) {
        const Character& character = characters[i];
        int32_t next = i + 1 < characters.size() ? characters[i + 1].index : static_cast<int32_t>(Text().size());
        int32_t left = character.index, right = next;
        if (shaped->clusters[i].level & 1) std::swap(left, right);
        for (auto [x, index] : {std::pair(character.x, left), std::pair(character.x + character.width, right)}) {
            if (character.code == '\n' && index == next) continue;
            if (std::abs(position.x - x) >= nearest) continue;
            nearest = std::abs(position.x - x);
            result = index;
        }
    }
    return result;
}

}  // namespace platform
