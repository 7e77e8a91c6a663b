/*
 * Collects the signs, group sizes and names that a locale uses from ICU, and hands them out as
 * shared, constant objects. Describe fills a Culture for one locale, and Of keeps the result by
 * tag under a lock, so that later requests for the tag get the same object. Invariant is written
 * out by hand and doesn't need ICU. Device and SetDevice share one atomic pointer to the culture
 * that is in use. No culture is removed while the program runs, so references to them can be kept.
 */
#include "platform/data/culture.h"

#include <unicode/dcfmtsym.h>
#include <unicode/decimfmt.h>
#include <unicode/dtfmtsym.h>
#include <unicode/smpdtfmt.h>

#include <mutex>

namespace platform {
namespace {

std::string ToText(const icu::UnicodeString& units) {
    std::string text;
    units.toUTF8String(text);
    return text;
}

// Stops at the end of the shorter list, so names that ICU doesn't supply stay empty. With first =
// 1, names[0] gets found[1], which skips the empty entry of the weekdays and puts Sunday at index
// 0.
template <size_t count>
void Take(std::array<std::string, count>& names, const icu::UnicodeString* found, int32_t foundCount, int32_t first) {
    for (int32_t i = 0; i < static_cast<int32_t>(count) && first + i < foundCount; i++) {
        names[i] = ToText(found[first + i]);
    }
}

// The separator between the numbers of a short date or time.
std::string SeparatorIn(const icu::DateFormat* format, std::string fallback) {
    // The cast also gives null for a null format, so a failed creation ends in the fallback, too.
    auto* simple = dynamic_cast<const icu::SimpleDateFormat*>(format);
    if (!simple) return fallback;
    icu::UnicodeString pattern;
    simple->toPattern(pattern);
    // The first sign in the pattern counts: "dd.MM.yy" gives ".", and "h:mm a" gives ":".
    for (int32_t i = 0; i < pattern.length(); i++) {
        char16_t unit = pattern[i];
        if (unit == '/' || unit == '.' || unit == '-' || unit == ':') return std::string(1, static_cast<char>(unit));
    }
    return fallback;
}

Culture Describe(const icu::Locale& locale) {
    UErrorCode status = U_ZERO_ERROR;
    Culture culture;

    // We always write the digits 0 to 9, so we need the signs that belong to them.
    icu::Locale latin = locale;
    latin.setKeywordValue("numbers", "latn", status);
    icu::DecimalFormatSymbols signs(latin, status);
    using Symbols = icu::DecimalFormatSymbols;
    culture.decimalPoint = ToText(signs.getSymbol(Symbols::kDecimalSeparatorSymbol));
    culture.groupSeparator = ToText(signs.getSymbol(Symbols::kGroupingSeparatorSymbol));
    culture.minus = ToText(signs.getSymbol(Symbols::kMinusSignSymbol));
    culture.percent = ToText(signs.getSymbol(Symbols::kPercentSymbol));
    std::unique_ptr<icu::NumberFormat> numbers(icu::NumberFormat::createInstance(latin, status));
    if (auto* decimal = dynamic_cast<icu::DecimalFormat*>(numbers.get())) {
        culture.firstGroup = decimal->getGroupingSize();
        int32_t others = decimal->getSecondaryGroupingSize();
        // ICU reports no positive second size if all groups are equal. Then the first size applies
        // to the others, while a pattern for 12,34,567 gives 3 and 2.
        culture.otherGroups = others > 0 ? others : culture.firstGroup;
    }

    std::unique_ptr<icu::DateFormat> date(icu::DateFormat::createDateInstance(icu::DateFormat::kShort, locale));
    std::unique_ptr<icu::DateFormat> time(icu::DateFormat::createTimeInstance(icu::DateFormat::kShort, locale));
    culture.dateSeparator = SeparatorIn(date.get(), "/");
    culture.timeSeparator = SeparatorIn(time.get(), ":");

    icu::DateFormatSymbols names(locale, status);
    using Names = icu::DateFormatSymbols;
    int32_t count = 0;
    // The array belongs to `names`, so its texts must be copied before this function returns. Each
    // call also sets the count anew.
    const icu::UnicodeString* found = names.getMonths(count, Names::FORMAT, Names::WIDE);
    Take(culture.months, found, count, 0);
    found = names.getMonths(count, Names::FORMAT, Names::ABBREVIATED);
    Take(culture.shortMonths, found, count, 0);
    // ICU's list of weekdays starts with an empty name.
    found = names.getWeekdays(count, Names::FORMAT, Names::WIDE);
    Take(culture.days, found, count, 1);
    found = names.getWeekdays(count, Names::FORMAT, Names::ABBREVIATED);
    Take(culture.shortDays, found, count, 1);
    found = names.getAmPmStrings(count);
    Take(culture.halfDays, found, count, 0);
    return culture;
}

// Null until the first call of Device or SetDevice.
std::atomic<const Culture*> deviceCulture = nullptr;

}  // namespace

const Culture& Culture::Invariant() {
    static const Culture culture = [] {
        Culture invariant;
        invariant.months = {"January", "February", "March",     "April",   "May",      "June",
                            "July",    "August",   "September", "October", "November", "December"};
        invariant.days = {"Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"};
        for (size_t i = 0; i < 12; i++) invariant.shortMonths[i] = invariant.months[i].substr(0, 3);
        for (size_t i = 0; i < 7; i++) invariant.shortDays[i] = invariant.days[i].substr(0, 3);
        invariant.halfDays = {"AM", "PM"};
        return invariant;
    }();
    return culture;
}

const Culture& Culture::Of(std::string_view locale) {
    static std::mutex gate;
    // The map holds pointers, and the comparison std::less<> lets find take a string_view without
    // making a string. Keys are the tags as passed, so "fr-CA" and "fr_CA" have separate entries.
    static std::map<std::string, std::unique_ptr<Culture>, std::less<>> known;
    // Held while Describe runs, too, so two threads can't both build the same tag.
    std::lock_guard lock(gate);
    auto found = known.find(locale);
    if (found == known.end()) {
        std::string tag(locale);
        auto culture = std::make_unique<Culture>(Describe(icu::Locale::createCanonical(tag.c_str())));
        found = known.emplace(std::move(tag), std::move(culture)).first;
    }
    return *found->second;
}

const Culture& Culture::Device() {
    if (const Culture* culture = deviceCulture.load(std::memory_order_acquire)) return *culture;
    // A machine without a language, such as a server, also has no preferred formats.
    std::string_view system = icu::Locale::getDefault().getName();
    const Culture& culture = system.empty() || system.find("POSIX") != system.npos ? Invariant() : Of(system);
    const Culture* none = nullptr;
    // If another thread has set a culture since the load above, the exchange fails and that
    // culture stays. The pointer is therefore read again for the result.
    deviceCulture.compare_exchange_strong(none, &culture, std::memory_order_acq_rel);
    return *deviceCulture;
}

void Culture::SetDevice(std::string_view locale) {
    // The release order pairs with the acquire in Device: a thread that sees the pointer also sees
    // the finished culture.
    deviceCulture.store(locale.empty() ? &Invariant() : &Of(locale), std::memory_order_release);
}

}  // namespace platform
