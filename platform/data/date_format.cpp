/*
 * Writes dates and time spans by a pattern, and reads dates back with English names. TakePiece
 * cuts a pattern into letters and literal text for both directions. FormatDate and FormatTimeSpan
 * append to a text piece by piece, while TakeDate removes what it matches from the front of the
 * text and stores the numbers in a Found. Only when the reading is done does Found::ToDate fill in
 * missing parts and check the ranges. ParseExact does this for one pattern, and Parse tries a list
 * of them, first for the date and then for the time. Text that doesn't match gives no value, but a
 * malformed pattern raises a FormatError.
 */
#include <charconv>

#include "platform/data/format.h"
#include "platform/data/text.h"

namespace platform {
namespace {

// One piece of a date pattern: a letter with its repetitions, or literal text.
struct Piece {
    // Zero marks literal text, which is empty for a lone %.
    char letter = 0;
    int32_t count = 0;
    std::string_view text;
};

// Removes the piece from the front of the pattern, which must not be empty. The piece's text is a
// view into the pattern's memory, so it mustn't outlive it.
Piece TakePiece(std::string_view& pattern) {
    char first = pattern[0];
    auto take = [&](size_t skipped, size_t length, size_t taken) {
        Piece piece{0, 0, pattern.substr(skipped, length)};
        pattern.remove_prefix(taken);
        return piece;
    };
    if (first == '\'' || first == '"') {
        size_t end = pattern.find(first, 1);
        if (end == std::string_view::npos) throw FormatError("A quote has no end: " + std::string(pattern));
        // For 'at' the closing quote is at index 3, so the text has 2 characters from index 1, and
        // 4 are removed.
        return take(1, end - 1, end + 1);
    }
    if (first == '\\') {
        if (pattern.size() < 2) throw FormatError("Nothing follows the \\ of a date pattern");
        return take(1, 1, 2);
    }
    // A % before a single letter makes a custom pattern of it, and has no other meaning.
    if (first == '%') return take(0, 0, 1);
    if (std::string_view("yMdHhmsfFt").find(first) == std::string_view::npos) return take(0, 1, 1);
    // A run up to the end of the pattern gives npos here, which min turns into the remaining
    // length.
    size_t count = std::min(pattern.find_first_not_of(first), pattern.size());
    Piece piece = take(0, count, count);
    return {first, static_cast<int32_t>(count), piece.text};
}

// Pads with zeros but doesn't cut: 7 with 2 digits gives "07", and 2024 with 3 digits gives
// "2024".
void AppendNumber(std::string& text, int64_t value, int32_t digits) {
    std::string number = std::to_string(value);
    text.append(static_cast<size_t>(std::max(0, digits - static_cast<int32_t>(number.size()))), '0').append(number);
}

void AppendFraction(std::string& text, int64_t ticks, int32_t digits) {
    if (digits > 7) throw FormatError("A second has 7 digits behind the point at most");
    int64_t fraction = std::abs(ticks % TimeSpan::perSecond);
    // Drops digits without rounding. For 3 digits, 1,234,567 ticks are divided four times and give
    // 123; 500,000 ticks give 50, which is then padded to "050".
    for (int32_t i = digits; i < 7; i++) fraction /= 10;
    AppendNumber(text, fraction, digits);
}

// Hours 0 and 12 both give 12, and 13 gives 1.
int32_t HalfDayHour(int32_t hour) {
    return hour % 12 == 0 ? 12 : hour % 12;
}

// The parts of a date that have been read so far.
struct Found {
    // Zero means that the part wasn't read. TakeDate rejects a year, month or day of zero, so the
    // two can't be confused.
    int32_t year = 0, month = 0, day = 0;
    int32_t hour = 0, minute = 0, second = 0;
    int32_t fraction = 0;  // ticks
    // The index in Culture::halfDays, 0 for AM and 1 for PM, or -1 if the text had neither.
    int32_t halfDay = -1;

    Optional<DateTime> ToDate() const {
        int32_t hours = hour;
        if (halfDay >= 0) {
            if (hour < 1 || hour > 12) return {};
            // 12 AM becomes 0, 12 PM becomes 12, and 9 PM becomes 21.
            hours = hour % 12 + halfDay * 12;
        }
        // A time without a date means today.
        DateTime today = year || month || day ? DateTime() : DateTime::Now();
        // If only some parts are there, the year defaults to the current one, and month and day to
        // 1. "2024-05" is thus 1 May 2024.
        int32_t theYear = year ? year : month || day ? DateTime::Now().Year() : today.Year();
        int32_t theMonth = month ? month : year || day ? 1 : today.Month();
        int32_t theDay = day ? day : year || month ? 1 : today.Day();
        // The month must be checked first, because DaysInMonth raises an error for 13. These
        // checks turn impossible dates such as 30 February into an empty result instead of an
        // exception from the constructor.
        if (theMonth > 12 || theDay > DateTime::DaysInMonth(theYear, theMonth)) return {};
        if (hours > 23 || minute > 59 || second > 59) return {};
        return DateTime(theYear, theMonth, theDay, hours, minute, second) + TimeSpan(fraction);
    }
};

// Takes at most `most` digits and leaves the rest for the next piece, which lets "yyyyMMdd" split
// "20240501". If there are fewer than `least`, text and value stay unchanged.
bool TakeNumber(std::string_view& text, int32_t least, int32_t most, int32_t& value) {
    size_t digits = std::min(text.find_first_not_of("0123456789"), text.size());
    digits = std::min(digits, static_cast<size_t>(most));
    if (digits < static_cast<size_t>(least)) return false;
    std::from_chars(text.data(), text.data() + digits, value);
    text.remove_prefix(digits);
    return true;
}

// The index of the name with which the text starts, in upper or lower case. -1 if there is none.
template <size_t count>
int32_t TakeName(std::string_view& text, const std::array<std::string, count>& names) {
    for (size_t i = 0; i < count; i++) {
        if (!EqualsIgnoringCase(text.substr(0, names[i].size()), names[i])) continue;
        text.remove_prefix(names[i].size());
        return static_cast<int32_t>(i);
    }
    return -1;
}

// Reads the parts of the pattern from the front of the text, and removes them. A number that has a single letter in the
// pattern may have one digit or two.
bool TakeDate(std::string_view& text, std::string_view pattern, Found& found) {
    const Culture& english = Culture::Invariant();
    while (!pattern.empty()) {
        auto [letter, count, literal] = TakePiece(pattern);
        // One letter accepts one or two digits, two letters need exactly two.
        auto number = [&](int32_t& value) { return TakeNumber(text, std::min(count, 2), 2, value); };
        bool matches = false;
        switch (letter) {
            case 0:
                matches = text.starts_with(literal);
                if (matches) text.remove_prefix(literal.size());
                break;
            case 'y':
                matches = count <= 2 ? number(found.year) : TakeNumber(text, count, count, found.year);
                // Two digits mean 1930 to 2029: 29 becomes 2029, and 30 becomes 1930.
                if (matches && count <= 2) found.year += found.year < 30 ? 2000 : 1900;
                matches = matches && found.year > 0;
                break;
            case 'M':
                // TakeName's -1 for an unknown name becomes 0 here, which the next line rejects.
                if (count > 2) found.month = TakeName(text, count == 3 ? english.shortMonths : english.months) + 1;
                matches = (count > 2 || number(found.month)) && found.month > 0;
                break;
            case 'd':
                if (count > 2) {
                    // The weekday is only removed from the text. It isn't stored, so it has no
                    // influence on the date.
                    matches = TakeName(text, count == 3 ? english.shortDays : english.days) >= 0;
                } else {
                    matches = number(found.day) && found.day > 0;
                }
                break;
            case 'H':
            case 'h': matches = number(found.hour); break;
            case 'm': matches = number(found.minute); break;
            case 's': matches = number(found.second); break;
            case 't': matches = (found.halfDay = TakeName(text, english.halfDays)) >= 0; break;
            default: {
                // `f` needs exactly this many digits, `F` allows fewer.
                size_t before = text.size();
                matches = TakeNumber(text, letter == 'f' ? count : 0, count, found.fraction);
                // Scales the digits to ticks by how many were read: "789" is multiplied by 10 four
                // times and gives 7,890,000 ticks, or 0.789 seconds.
                for (size_t digits = before - text.size(); digits < 7; digits++) found.fraction *= 10;
            }
        }
        if (!matches) return false;
    }
    return true;
}

}  // namespace

std::string FormatDate(DateTime value, std::string_view pattern, const Culture& culture) {
    if (pattern.empty()) pattern = "MM/dd/yyyy HH:mm:ss";
    std::string text;
    while (!pattern.empty()) {
        auto [letter, count, literal] = TakePiece(pattern);
        switch (letter) {
            case 0:
                if (literal == "/") {
                    text += culture.dateSeparator;
                } else if (literal == ":") {
                    text += culture.timeSeparator;
                } else {
                    text += literal;
                }
                break;
            // 2024 gives "24" with "yy" and "2024" with "yyyy".
            case 'y': AppendNumber(text, count <= 2 ? value.Year() % 100 : value.Year(), count); break;
            case 'M': {
                auto month = static_cast<size_t>(value.Month());
                if (count > 2) {
                    text += (count == 3 ? culture.shortMonths : culture.months)[month - 1];
                } else {
                    AppendNumber(text, value.Month(), count);
                }
                break;
            }
            case 'd':
                if (count > 2) {
                    // DayOfWeek counts from Sunday = 0, the order of the name arrays.
                    text += (count == 3 ? culture.shortDays : culture.days)[static_cast<size_t>(value.DayOfWeek())];
                } else {
                    AppendNumber(text, value.Day(), count);
                }
                break;
            // Further repetitions of the letter add no more zeros than two digits need.
            case 'H': AppendNumber(text, value.Hour(), std::min(count, 2)); break;
            case 'h': AppendNumber(text, HalfDayHour(value.Hour()), std::min(count, 2)); break;
            case 'm': AppendNumber(text, value.Minute(), std::min(count, 2)); break;
            case 's': AppendNumber(text, value.Second(), std::min(count, 2)); break;
            case 't': text += culture.halfDays[value.Hour() < 12 ? 0 : 1]; break;
            default: AppendFraction(text, value.Ticks(), count);
        }
    }
    return text;
}

// An empty pattern gives a sign, the days if there are any, and the time: "-1.02:03:04". Other
// patterns work on the absolute amount and write no sign.
std::string FormatTimeSpan(TimeSpan value, std::string_view pattern) {
    std::string text;
    TimeSpan amount = value.Absolute();
    if (pattern.empty()) {
        if (value < TimeSpan()) text += '-';
        if (amount.Days() != 0) text += std::to_string(amount.Days()) + ".";
        // The pattern passed here isn't empty, so the recursion ends after one step.
        return text +
               FormatTimeSpan(amount, amount.Ticks() % TimeSpan::perSecond ? "hh\\:mm\\:ss\\.fffffff" : "hh\\:mm\\:ss");
    }
    while (!pattern.empty()) {
        // Must be read before TakePiece removes the mark, since quoted and bare literals look the
        // same in the piece.
        bool isQuoted = pattern[0] == '\\' || pattern[0] == '\'' || pattern[0] == '"' || pattern[0] == '%';
        auto [letter, count, literal] = TakePiece(pattern);
        switch (letter) {
            case 'd': AppendNumber(text, amount.Days(), count); break;
            case 'h': AppendNumber(text, amount.Hours(), count); break;
            case 'm': AppendNumber(text, amount.Minutes(), count); break;
            case 's': AppendNumber(text, amount.Seconds(), count); break;
            case 'f': AppendFraction(text, amount.Ticks(), count); break;
            default:
                if (!isQuoted) throw FormatError("A time span pattern must quote \"" + std::string(literal) + "\"");
                text += literal;
        }
    }
    return text;
}

Optional<DateTime> DateTime::ParseExact(std::string_view text, std::string_view pattern) {
    Found found;
    // Text left over after the pattern also counts as a mismatch.
    if (!TakeDate(text, pattern, found) || !text.empty()) return {};
    return found.ToDate();
}

Optional<DateTime> DateTime::Parse(std::string_view text) {
    text = Trim(text);
    Found date;
    std::string_view rest = text;
    auto takeFirst = [&](std::initializer_list<std::string_view> patterns, Found& found) {
        for (std::string_view pattern : patterns) {
            // Works on copies, so a pattern that fails halfway leaves nothing behind for the next
            // one. The copy starts with what is already found, which lets the time join the date.
            Found tried = found;
            std::string_view left = rest;
            // The pattern doesn't match if it ends in the middle of a number.
            if (!TakeDate(left, pattern, tried) || (!left.empty() && left[0] >= '0' && left[0] <= '9')) continue;
            found = tried;
            rest = left;
            return true;
        }
        return false;
    };
    // The first match wins, so the order matters: "yyyy-M" before "yyyy-M-d" would take "2024-5"
    // from "2024-5-1" and leave "-1". With slashes and the year last, the month comes first.
    bool hasDate = takeFirst({"yyyy-M-d", "yyyy/M/d", "yyyy.M.d", "M/d/yyyy", "M-d-yyyy", "d MMMM yyyy", "d MMM yyyy",
                              "MMMM d, yyyy", "MMM d, yyyy", "yyyy-M", "yyyy/M"},
                             date);
    if (rest.empty()) return hasDate ? date.ToDate() : Optional<DateTime>();
    if (hasDate) {
        if (rest[0] != ' ' && rest[0] != 'T') return {};
        rest = Trim(rest.substr(1));
    }
    // The patterns with tt come first, because "H:m" would accept "9:30 PM" and leave " PM" over.
    // For the same reason the fraction is tried before plain seconds.
    if (!takeFirst({"h:m:s tt", "h:m tt", "H:m:s.FFFFFFF", "H:m:s", "H:m"}, date)) return {};
    // The Z changes nothing, as a DateTime has no time zone.
    if (!rest.empty() && rest != "Z") return {};
    return date.ToDate();
}

}  // namespace platform
