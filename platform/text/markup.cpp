#include "platform/text/markup.h"

#include <unicode/utf16.h>
#include <unicode/utf8.h>

#include <charconv>

namespace platform {
namespace {

constexpr char16_t Object = 0xFFFC;
// No tag is longer than this, so after a single "<" the search for ">" can end here.
constexpr size_t LongestTag = 128;

Optional<TextLength> ReadLength(std::string_view text) {
    using Unit = TextLength::Unit;
    if (text.empty()) return {};
    bool isAdded = text[0] == '+' || text[0] == '-';
    std::string_view digits = text[0] == '+' ? text.substr(1) : text;
    TextLength length = {0, Unit::Plain};
    auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), length.value);
    if (error != std::errc() || !std::isfinite(length.value)) return {};
    std::string_view unit = digits.substr(static_cast<size_t>(end - digits.data()));
    if (unit == "em") {
        length.unit = Unit::Em;
    } else if (unit == "%") {
        length.unit = Unit::Percent;
    } else if (!unit.empty() && unit != "px") {
        return {};
    } else if (isAdded) {
        length.unit = Unit::Added;
    }
    return length;
}

class Reader {
public:
    MarkedText Read(std::string_view text, bool withTags) {
        result.spans.push_back({});
        auto length = static_cast<int32_t>(text.size());
        for (int32_t i = 0; i < length;) {
            if (withTags && text[i] == '<') {
                std::string_view rest = text.substr(static_cast<size_t>(i) + 1, LongestTag);
                size_t end = rest.find_first_of("<>");
                if (end != std::string_view::npos && rest[end] == '>' && ReadTag(rest.substr(0, end))) {
                    i += static_cast<int32_t>(end) + 2;
                    continue;
                }
            }
            UChar32 code = 0;
            U8_NEXT(text.data(), i, length, code);
            Append(code < 0 ? 0xFFFD : code);
        }
        return std::move(result);
    }

private:
    void Append(UChar32 code) {
        if (code == '\r') return;
        if (code == '\t') code = ' ';
        if (code <= 0xFFFF) {
            result.text.push_back(static_cast<char16_t>(code));
        } else {
            result.text.push_back(U16_LEAD(code));
            result.text.push_back(U16_TRAIL(code));
        }
    }

    // The span that begins at the present position. It is created if necessary.
    TextSpan& Span() {
        auto here = static_cast<int32_t>(result.text.size());
        if (result.spans.back().start != here) {
            TextSpan next = result.spans.back();
            next.start = here;
            next.gap = {};
            next.sprite = -1;
            result.spans.push_back(next);
        }
        return result.spans.back();
    }

    // Adds an object that takes the place of one character.
    void AppendObject(TextLength gap, int32_t sprite) {
        TextSpan& span = Span();
        span.gap = gap;
        span.sprite = sprite;
        result.text.push_back(Object);
        Span();
    }

    template <class T>
    void Open(std::vector<T>& stack, T TextSpan::* member, T value) {
        TextSpan& span = Span();
        stack.push_back(span.*member);
        span.*member = std::move(value);
    }
    template <class T>
    void Close(std::vector<T>& stack, T TextSpan::* member) {
        if (stack.empty()) return;
        Span().*member = std::move(stack.back());
        stack.pop_back();
    }

    // Reads a tag. False if it isn't one of the known tags.
    bool ReadTag(std::string_view tag) {
        bool closes = tag.starts_with('/');
        if (closes) tag.remove_prefix(1);
        size_t equals = tag.find('=');
        std::string_view name = tag.substr(0, equals);
        std::string_view value = equals == std::string_view::npos ? "" : tag.substr(equals + 1);
        while (name.ends_with(' ')) name.remove_suffix(1);
        if (value.size() >= 2 && value.front() == '"' && value.back() == '"') value = value.substr(1, value.size() - 2);
        return closes ? ReadEnd(name) : ReadStart(name, value);
    }

    bool ReadStart(std::string_view name, std::string_view value) {
        if (name == "br" || name == "br/" || name == "br /") {
            Append('\n');
            return true;
        }
        if (name == "nobr") {
            Span().noBreak = true;
            return true;
        }
        if (name == "color") {
            Optional<Color> color = Color::Parse(value);
            if (!color) return false;
            Open(colors, &TextSpan::color, color);
            Span().alpha = {};
            return true;
        }
        if (name == "alpha") {
            Optional<Color> color =
                value.size() == 3 ? Color::Parse("#000000" + std::string(value.substr(1))) : Optional<Color>();
            if (!color) return false;
            Span().alpha = color->a;
            return true;
        }
        if (name == "gradient") {
            const TextGradient* preset = TextGradient::Find(std::string(value));
            Open(gradients, &TextSpan::gradient, preset ? Optional<TextGradient>(*preset) : Optional<TextGradient>());
            return true;
        }
        if (name == "sprite" || name == "sprite index") {
            int32_t index = -1;
            auto [end, error] = std::from_chars(value.data(), value.data() + value.size(), index);
            if (error != std::errc() || end != value.data() + value.size() || index < 0) return false;
            AppendObject({}, index);
            return true;
        }
        Optional<TextLength> length = ReadLength(value);
        if (!length) return false;
        if (name == "size") {
            Open(sizes, &TextSpan::size, *length);
        } else if (name == "voffset") {
            Open(raises, &TextSpan::raise, {*length, Span().size});
        } else if (name == "line-height") {
            Open(lineHeights, &TextSpan::lineHeight, *length);
        } else if (name == "space") {
            AppendObject(*length, -1);
        } else {
            return false;
        }
        return true;
    }

    bool ReadEnd(std::string_view name) {
        if (name == "color") {
            Close(colors, &TextSpan::color);
            Span().alpha = {};
        } else if (name == "gradient") {
            Close(gradients, &TextSpan::gradient);
        } else if (name == "size") {
            Close(sizes, &TextSpan::size);
        } else if (name == "voffset") {
            Close(raises, &TextSpan::raise);
        } else if (name == "line-height") {
            Close(lineHeights, &TextSpan::lineHeight);
        } else if (name == "nobr") {
            Span().noBreak = false;
        } else if (name == "alpha") {
            Span().alpha = {};
        } else {
            return false;
        }
        return true;
    }

    MarkedText result;
    std::vector<Optional<Color>> colors;
    std::vector<Optional<TextGradient>> gradients;
    std::vector<TextLength> sizes;
    std::vector<TextRaise> raises;
    std::vector<TextLength> lineHeights;
};

std::map<std::string, TextGradient>& Gradients() {
    static auto* gradients = new std::map<std::string, TextGradient>();
    return *gradients;
}

}  // namespace

void TextGradient::Set(const std::string& name, const TextGradient& gradient) {
    Gradients()[name] = gradient;
}

const TextGradient* TextGradient::Find(const std::string& name) {
    auto found = Gradients().find(name);
    return found == Gradients().end() ? nullptr : &found->second;
}

float TextLength::In(float em, float whole) const {
    switch (unit) {
        case Unit::Em: return value * em;
        case Unit::Percent: return value / 100 * whole;
        case Unit::Added: return whole + value;
        default: return value;
    }
}

MarkedText ReadMarkup(std::string_view text, bool withTags) {
    return Reader().Read(text, withTags);
}

}  // namespace platform
