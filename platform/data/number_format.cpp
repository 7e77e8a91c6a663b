/*
 * Writes a number as text by a pattern and the signs of a culture. `DecimalDigits` holds the
 * number as decimal digits and the position of the point, so rounding and scaling work on digits
 * and not on binary fractions: 12.5 is "125" with point 2, and 0.05 is "5" with point -1.
 * `FormatDigits` chooses between the short form, the standard patterns and a custom pattern. They
 * rely on the form that `Round` leaves behind: no zeros at the end, and a zero without digits or
 * sign.
 */
#include "platform/data/number_format.h"

#include <charconv>

namespace platform::detail {
namespace {

// Writes the digits before the point, at least `least` of them.
std::string WholePart(const DecimalDigits& number, int32_t least, bool grouped, const Culture& culture) {
    std::string text;
    int32_t next = culture.firstGroup;
    // Places count from the ones, which are place 0. With `least` 3, the number 7 begins at place
    // 2 and becomes "007".
    for (int32_t place = std::max(number.point, least) - 1; place >= 0; place--) text += number.At(place);
    if (!grouped || next <= 0) return text;
    // Goes from right to left, so that an inserted separator doesn't move the positions still to
    // come. With groups of 3, "1234567" gets one at 4, then at 1. The loop ends before 0, so none
    // comes first.
    for (auto end = static_cast<int32_t>(text.size()) - next; end > 0; end -= culture.otherGroups) {
        text.insert(static_cast<size_t>(end), culture.groupSeparator);
    }
    return text;
}

std::string Fixed(DecimalDigits number, int32_t decimals, bool grouped, const Culture& culture) {
    // Rounding comes before the sign and the whole part because it can change both: with one
    // decimal 9.99 becomes 10.0, and with two decimals -0.001 becomes 0.00 without a minus.
    number.Round(decimals);
    std::string text = number.isNegative ? culture.minus : "";
    text += WholePart(number, 1, grouped, culture);
    if (decimals > 0) text += culture.decimalPoint;
    for (int32_t i = 1; i <= decimals; i++) text += number.At(-i);
    return text;
}

std::string Shortest(const DecimalDigits& number, bool isInteger, const Culture& culture) {
    auto count = static_cast<int32_t>(number.digits.size());
    // 0.0001 has point -3 and is written in full, while 0.00001 has point -4 and becomes "1E-05".
    // A zero has point 0 and also goes this way, so the code below can count on a first digit.
    if (isInteger || (number.point > -4 && number.point <= 15)) {
        return Fixed(number, std::max(0, count - number.point), false, culture);
    }
    std::string text = number.isNegative ? culture.minus : "";
    text += number.digits[0];
    if (count > 1) text += culture.decimalPoint + number.digits.substr(1);
    // One digit stands before the point here, so the exponent is one less than `point`: digits
    // "15" with point -5 give "1.5E-06".
    int32_t exponent = number.point - 1;
    std::string digits = std::to_string(std::abs(exponent));
    return text + (exponent < 0 ? "E-" : "E+") + (digits.size() < 2 ? "0" : "") + digits;
}

// One of the patterns between semicolons, prepared for use.
struct CustomPattern {
    struct Piece {
        enum Kind { Digit, Point, Literal } kind;
        std::string text;
    };
    std::vector<Piece> pieces;
    int32_t wholePlaces = 0;  // the places for digits before the point
    int32_t leastWhole = 0;  // how many digits are always written before the point
    int32_t decimals = 0;  // the places after the point
    // How many decimals are written even if they are zeros: 1 for "0.0#".
    int32_t leastDecimals = 0;
    int32_t shift = 0;  // by how many places % and commas move the point
    bool grouped = false;

    CustomPattern(std::string_view pattern, const Culture& culture);
    std::string Apply(DecimalDigits number, const Culture& culture) const;
};

CustomPattern::CustomPattern(std::string_view pattern, const Culture& culture) {
    bool behindPoint = false;
    int32_t commas = 0;
    auto addLiteral = [&](std::string_view text) { pieces.push_back({Piece::Literal, std::string(text)}); };
    for (size_t i = 0; i < pattern.size(); i++) {
        char sign = pattern[i];
        switch (sign) {
            case '0':
            case '#':
                // A comma means grouping once another digit place follows it before the point, as
                // in "#,##0". Until then it is just counted, because directly before the point it
                // scales instead.
                if (commas > 0 && !behindPoint) grouped = true;
                commas = 0;
                pieces.push_back({Piece::Digit, {}});
                if (behindPoint) {
                    decimals++;
                    if (sign == '0') leastDecimals = decimals;
                } else {
                    wholePlaces++;
                    // From the first 0 on, a # counts as well, so "#0#" writes at least two
                    // digits.
                    if (sign == '0' || leastWhole > 0) leastWhole++;
                }
                break;
            case ',':
                if (wholePlaces > 0 && !behindPoint) commas++;
                break;
            case '.':
                if (behindPoint) break;
                behindPoint = true;
                // Each of these commas divides by 1000. The count is reset so that the end of the
                // constructor doesn't subtract them again.
                shift -= 3 * std::exchange(commas, 0);
                pieces.push_back({Piece::Point, {}});
                break;
            case '%':
                shift += 2;
                addLiteral(culture.percent);
                break;
            case '\'':
            case '"': {
                // Looks for the same sign that opened the quote, so the other kind can stand
                // inside it.
                size_t end = pattern.find(sign, i + 1);
                if (end == std::string_view::npos) throw FormatError("A quote has no end: " + std::string(pattern));
                addLiteral(pattern.substr(i + 1, end - i - 1));
                i = end;
                break;
            }
            case '\\':
                if (++i == pattern.size()) throw FormatError("Nothing follows the \\ of " + std::string(pattern));
                addLiteral(pattern.substr(i, 1));
                break;
            default: addLiteral(pattern.substr(i, 1));
        }
    }
    // Without a point, commas behind the last digit place scale too: "0," writes 12000 as 12.
    shift -= 3 * commas;
}

std::string CustomPattern::Apply(DecimalDigits number, const Culture& culture) const {
    // The shift comes before rounding, since the decimals are those of the number as shown: 0.256
    // in "0%" becomes 25.6, then 26.
    if (!number.digits.empty()) number.point += shift;
    number.Round(decimals);
    // If there are more digits than places, the first place gets all the others.
    int32_t left = std::max(number.point, leastWhole);
    // `Round` has cut the zeros at the end, so the difference is the number of decimals that are
    // left: 1.25 in "0.0##" gets two.
    int32_t lastDecimal = std::max(leastDecimals, static_cast<int32_t>(number.digits.size()) - number.point);
    int32_t wholeSeen = 0;
    int32_t decimalsSeen = 0;
    bool behindPoint = false;
    std::string text;
    auto put = [&](int32_t place) {
        text += number.At(place);
        // `place` is also the number of digits that still follow. With a first group of 3 and
        // others of 2, separators come after places 5 and 3: "12,34,567".
        int32_t beyond = place - culture.firstGroup;
        if (grouped && place > 0 && (beyond == 0 || (beyond > 0 && beyond % culture.otherGroups == 0))) {
            text += culture.groupSeparator;
        }
    };
    for (const Piece& piece : pieces) {
        if (piece.kind == Piece::Literal) {
            text += piece.text;
        } else if (piece.kind == Piece::Point) {
            behindPoint = true;
            // The point is left out if no decimal follows, so 3 in "0.#" is "3".
            if (lastDecimal > 0 && decimals > 0) text += culture.decimalPoint;
        } else if (behindPoint) {
            if (++decimalsSeen <= lastDecimal) text += number.At(-decimalsSeen);
        } else {
            int32_t place = wholePlaces - ++wholeSeen;
            if (wholeSeen == 1) {
                // For 12345 in "#-##", the first place is 2. It writes places 4 and 3 before its
                // own, which gives "123-45".
                for (int32_t extra = left - 1; extra > place; extra--) put(extra);
            }
            if (place < left) put(place);
        }
    }
    return text;
}

std::string Custom(const DecimalDigits& number, std::string_view pattern, const Culture& culture) {
    std::vector<std::string_view> sections;
    char quote = 0;
    size_t start = 0;
    for (size_t i = 0; i <= pattern.size(); i++) {
        // The round after the last character adds the last section, so there is at least one, even
        // if it is empty.
        if (i == pattern.size() || (pattern[i] == ';' && !quote)) {
            sections.push_back(pattern.substr(start, i - start));
            start = i + 1;
        } else if (quote) {
            if (pattern[i] == quote) quote = 0;
        } else if (pattern[i] == '\\' && i + 1 < pattern.size()) {
            i++;
        } else if (pattern[i] == '\'' || pattern[i] == '"') {
            quote = pattern[i];
        }
    }

    // Tests for zero as the pattern would show the number: 0.004 is zero in "0.00", but not in
    // "0.00%".
    auto isZeroIn = [&](const CustomPattern& custom) {
        DecimalDigits rounded = number;
        rounded.point += custom.shift;
        rounded.Round(custom.decimals);
        return rounded.digits.empty();
    };
    bool isNegative = number.isNegative;
    CustomPattern custom(isNegative && sections.size() > 1 && !sections[1].empty() ? sections[1] : sections[0],
                         culture);
    if (isZeroIn(custom)) {
        custom = CustomPattern(sections.size() > 2 && !sections[2].empty() ? sections[2] : sections[0], culture);
        // A number that is shown as zero has no minus, even if it was slightly below zero.
        isNegative = false;
    }
    // If negative numbers have a pattern of their own, it contains the sign.
    bool showMinus = isNegative && (sections.size() < 2 || sections[1].empty());
    return (showMinus ? culture.minus : "") + custom.Apply(number, culture);
}

}  // namespace

DecimalDigits DecimalDigits::Parse(std::string_view text) {
    DecimalDigits number;
    if (text.starts_with('-')) {
        number.isNegative = true;
        text.remove_prefix(1);
    }
    int32_t exponent = 0;
    if (size_t e = text.find('e'); e != std::string_view::npos) {
        // `from_chars` reads a minus but not a plus, so the plus is skipped here.
        std::string_view digits = text.substr(text[e + 1] == '+' ? e + 2 : e + 1);
        std::from_chars(digits.data(), digits.data() + digits.size(), exponent);
        text = text.substr(0, e);
    }
    size_t point = std::min(text.find('.'), text.size());
    // "1.25e+03" has its point at 1 and the exponent 3, so "125" gets point 4, which is 1250.
    number.point = static_cast<int32_t>(point) + exponent;
    number.digits = text.substr(0, point);
    if (point < text.size()) number.digits += text.substr(point + 1);
    size_t zeros = std::min(number.digits.find_first_not_of('0'), number.digits.size());
    number.digits.erase(0, zeros);
    number.point -= static_cast<int32_t>(zeros);
    // With so many decimals this isn't meant to round, but to cut the zeros at the end and bring a
    // zero into its usual form.
    number.Round(1 << 20);
    return number;
}

DecimalDigits DecimalDigits::Of(double value) {
    char text[40];
    // One digit and 14 decimals make 15 digits, which hides binary errors: 0.1 + 0.2 gives 0.3.
    return Parse({text, std::to_chars(text, std::end(text), value, std::chars_format::scientific, 14).ptr});
}

DecimalDigits DecimalDigits::Of(float value) {
    char text[40];
    return Parse({text, std::to_chars(text, std::end(text), value, std::chars_format::scientific, 6).ptr});
}

void DecimalDigits::Round(int32_t decimals) {
    int32_t kept = point + decimals;
    if (kept < static_cast<int32_t>(digits.size())) {
        // If `kept` is negative, the first digit cut off is a zero before the stored ones, so
        // nothing is rounded up.
        bool up = kept >= 0 && digits[kept] >= '5';
        digits.resize(static_cast<size_t>(std::max(kept, 0)));
        if (up) {
            while (!digits.empty() && digits.back() == '9') digits.pop_back();
            // Nines that carry become zeros, which aren't stored. If no digit is left, the carry
            // is a new first digit: 0.7 without decimals becomes "1" with point 1.
            if (digits.empty()) {
                digits = "1";
                point++;
            } else {
                digits.back()++;
            }
        }
    }
    digits.resize(digits.find_last_not_of('0') + 1);
    if (digits.empty()) {
        point = 0;
        isNegative = false;
    }
}

std::string FormatDigits(DecimalDigits number, bool isInteger, std::string_view pattern, const Culture& culture) {
    if (pattern.empty()) return Shortest(number, isInteger, culture);
    // Clears the bit that distinguishes small ASCII letters from capitals, so "n2" is the same as
    // "N2".
    char kind = static_cast<char>(pattern[0] & ~0x20);
    std::string_view digits = pattern.substr(1);
    bool isStandard = kind >= 'A' && kind <= 'Z' && digits.size() <= 2 &&
                      digits.find_first_not_of("0123456789") == std::string_view::npos;
    if (!isStandard) return Custom(number, pattern, culture);

    // Stays -1 if no digits follow the letter, so that "N" gets two decimals but "N0" none.
    int32_t count = -1;
    std::from_chars(digits.data(), digits.data() + digits.size(), count);
    switch (kind) {
        case 'D':
            if (!isInteger) break;
            // The minus isn't counted among the digits: -42 with "D5" is "-00042".
            return (number.isNegative ? culture.minus : "") + WholePart(number, std::max(count, 1), false, culture);
        case 'N': return Fixed(number, count < 0 ? 2 : count, true, culture);
        case 'F': return Fixed(number, count < 0 ? 2 : count, false, culture);
        case 'G':
            if (count <= 0) return Shortest(number, isInteger, culture);
    }
    throw FormatError("Numbers of this kind have no pattern " + std::string(pattern));
}

}  // namespace platform::detail
