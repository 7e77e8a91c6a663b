/*
 * Finds dictionary keys inside longer texts and replaces them. Both public searches call Index
 * first, which fills the sorted list if it is empty, and then run KeysAtStart from each position
 * of the text. ReplaceKeys collects its hits before it changes anything, so only keys of the
 * original text count.
 */
#include "engine_core/localizations/language_dictionary.h"

#include "platform/data/text.h"

namespace engine_core::localizations {

void LanguageDictionary::Index() const {
    if (!sorted.empty()) return;
    sorted.reserve(entries.size());
    int32_t order = 0;
    for (const auto& [key, text] : entries) {
        // An empty key must stay out, because KeysAtStart reads the first character of each key.
        // It still uses up a place in the order.
        if (!key.empty()) sorted.push_back({key, &text, order});
        ++order;
    }
    std::sort(sorted.begin(), sorted.end(), [](const Candidate& a, const Candidate& b) { return a.key < b.key; });
}

template <class Found>
void LanguageDictionary::KeysAtStart(std::string_view text, Found found) const {
    // Narrows the keys down, one character of the text after the other.
    auto first = sorted.begin();
    auto last = sorted.end();
    for (size_t i = 0; i < text.size(); ++i) {
        // Bytes are compared as unsigned, which is how the keys were sorted. With signed values,
        // non-ASCII keys would break the binary search.
        auto here = [i](const Candidate& candidate) { return static_cast<uint8_t>(candidate.key[i]); };
        auto wanted = static_cast<uint8_t>(text[i]);
        first = std::partition_point(first, last, [&](const Candidate& c) { return here(c) < wanted; });
        last = std::partition_point(first, last, [&](const Candidate& c) { return here(c) == wanted; });
        // A key that ends here comes before longer keys.
        if (first != last && first->key.size() == i + 1) found(*first++);
        // With the keys a, ab and b, the text abc reports a, then ab, and stops here.
        if (first == last) return;
    }
}

bool LanguageDictionary::HasKeyIn(std::string_view text) const {
    Index();
    bool any = false;
    for (size_t at = 0; at < text.size() && !any; ++at) {
        KeysAtStart(text.substr(at), [&](const Candidate&) { any = true; });
    }
    return any;
}

std::string LanguageDictionary::ReplaceKeys(std::string text) const {
    Index();
    std::vector<Candidate> candidates;
    for (size_t at = 0; at < text.size(); ++at) {
        KeysAtStart(std::string_view(text).substr(at), [&](const Candidate& found) { candidates.push_back(found); });
    }
    std::sort(candidates.begin(), candidates.end(), [](const Candidate& a, const Candidate& b) {
        int32_t lengthA = Utf16Length(a.key);
        int32_t lengthB = Utf16Length(b.key);
        return lengthA != lengthB ? lengthA > lengthB : a.order < b.order;
    });
    const std::string* previous = nullptr;
    for (const Candidate& candidate : candidates) {
        // A key found at several positions gives equal candidates, which the sorting puts side by
        // side. Replacing once covers them all.
        if (std::exchange(previous, candidate.text) == candidate.text) continue;
        text = ReplaceAll(text, candidate.key, *candidate.text);
    }
    return text;
}

}  // namespace engine_core::localizations
