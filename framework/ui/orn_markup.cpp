#include "framework/ui/orn_markup.h"

#include <charconv>

namespace framework {
namespace {

constexpr std::string_view Escape = "¥", RubyEnd = "</r>";

std::string Number(float value) {
    std::array<char, 64> digits;
    auto [end, error] = std::to_chars(digits.begin(), digits.end(), value, std::chars_format::fixed);
    return std::string(digits.begin(), end);
}

std::string Space(float em) {
    return "<space=" + Number(em) + "em>";
}

class Reader {
public:
    Reader(const OrnMarkup& markup, std::string_view text) : markup(markup), text(text) {}

    std::string Read() {
        output.reserve(text.size() + 64);
        if (markup.ruby) WritePrologue();
        while (at < text.size()) {
            if (text.substr(at).starts_with(Escape)) {
                at += Escape.size();
                // Adds a whole character, which can consist of several bytes.
                if (at < text.size()) output += text[at++];
                while (at < text.size() && (text[at] & 0xC0) == 0x80) output += text[at++];
                continue;
            }
            ReadOne(text[at++]);
        }
        // If a tag has no end, it is normal text.
        if (replacement) Target() += "{" + *std::exchange(replacement, {});
        if (tag) output += "<" + *tag;
        return std::move(output);
    }

private:
    // The text to which normal characters are added. Within a tag this is the tag itself.
    std::string& Target() { return tag ? *tag : output; }

    void ReadOne(char letter) {
        if (letter == '"') return;
        if (letter == '<' && !replacement) {
            if (tag) output += "<" + *tag;
            tag.emplace();
        } else if (letter == '>' && tag && !replacement) {
            EndTag(*std::exchange(tag, {}));
        } else if (letter == '{' && markup.replace) {
            if (replacement) Target() += "{" + *replacement;
            replacement.emplace();
        } else if (letter == '}' && replacement) {
            EndReplacement(*std::exchange(replacement, {}));
        } else {
            (replacement ? *replacement : Target()) += letter;
        }
    }

    void EndTag(const std::string& raw) {
        size_t equals = raw.find('=');
        std::string_view name = std::string_view(raw).substr(0, equals);
        if (markup.ruby && name == "r") {
            WriteRuby(equals == std::string::npos ? "" : raw.substr(equals + 1));
        } else if (markup.ruby && name == "/r") {
            output += "</nobr>";
        } else if (equals == raw.size() - 1 && name != "r") {
            output += "<" + std::string(name) + ">";
        } else {
            output += "<" + raw + ">";
        }
    }

    void EndReplacement(const std::string& raw) {
        size_t colon = raw.find(':');
        std::map<std::string, std::string> arguments;
        std::string_view rest = colon == std::string::npos ? "" : std::string_view(raw).substr(colon + 1);
        while (!rest.empty()) {
            std::string_view piece = rest.substr(0, rest.find(','));
            rest.remove_prefix(std::min(piece.size() + 1, rest.size()));
            size_t equals = piece.find('=');
            bool hasOne = equals != std::string_view::npos && piece.find('=', equals + 1) == std::string_view::npos;
            arguments.emplace(piece.substr(0, equals), hasOne ? piece.substr(equals + 1) : "");
        }
        Optional<std::string> result = markup.replace(raw.substr(0, colon), arguments);
        Target() += result ? *result : "{" + raw + "}";
    }

    std::string RubySize() const { return std::to_string(static_cast<int32_t>(markup.ruby->scale * 100)) + "%"; }

    // Adds an invisible raised letter, which makes room above the first line.
    void WritePrologue() {
        output += "<line-height=" + Number(markup.ruby->lineHeight) + "em><voffset=1em><alpha=#00><size=" + RubySize() +
                  ">_</size><alpha=#ff></voffset>" + Space(-markup.ruby->widthOf("_") * markup.ruby->scale);
    }

    // Writes the reading of a word above it, centered, and then returns to the beginning of the word.
    void WriteRuby(const std::string& reading) {
        const OrnMarkup::Ruby& ruby = *markup.ruby;
        std::string_view word = text.substr(at, text.substr(at).find(RubyEnd));
        float readingWidth = ruby.widthOf(reading) * ruby.scale;
        float start = (ruby.widthOf(word) - readingWidth) / 2;
        output += "<nobr><voffset=1em>" + Space(start) + "<size=" + RubySize() + ">" + reading + "</size></voffset>" +
                  Space(-(readingWidth + start + ruby.characterSpacing / 2));
    }

    const OrnMarkup& markup;
    std::string_view text;
    size_t at = 0;
    std::string output;
    // The beginning of a tag or a replacement that hasn't ended yet.
    std::optional<std::string> tag;
    std::optional<std::string> replacement;
};

}  // namespace

std::string OrnMarkup::Read(std::string_view text) const {
    if (text.empty()) return {};
    bool hasTags = text.find_first_of("<\"{") != std::string_view::npos || text.find(Escape) != std::string_view::npos;
    return hasTags || ruby ? Reader(*this, text).Read() : std::string(text);
}

}  // namespace framework
