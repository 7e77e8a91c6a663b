#include "engine_core/adv/adv_text.h"

#include "platform/data/number.h"
#include "platform/data/text.h"

namespace engine_core::adv {

AdvText::AdvText(std::string_view written) {
    std::string text = ReplaceAll(written, "\\n", "\n");
    shown.reserve(text.size());
    for (size_t at = 0; at < text.size();) {
        size_t end = text[at] == '<' ? text.find('>', at) : std::string::npos;
        if (end != std::string::npos) {
            ReadTag(std::string_view(text).substr(at, end + 1 - at));
            at = end + 1;
            continue;
        }
        // The following bytes of a letter don't count, and neither does the sign that protects a quote.
        if ((text[at] & 0xC0) != 0x80 && !std::string_view(text).substr(at).starts_with("¥")) {
            constexpr uint8_t FirstOfWideOnes = 0xE3;  // letters from U+3000 on begin with this byte or a higher one
            ++length;
            wideLetters += static_cast<uint8_t>(text[at]) >= FirstOfWideOnes;
        }
        shown += text[at++];
    }
}

void AdvText::ReadTag(std::string_view tag) {
    constexpr std::string_view begin = "<spd=", end = "</spd>";
    if (tag.starts_with(begin)) {
        Optional<double> speed = ParseDouble(tag.substr(begin.size(), tag.size() - begin.size() - 1));
        stretches.push_back({length, std::numeric_limits<int32_t>::max(), static_cast<float>(speed.ValueOr(1))});
    } else if (tag == end) {
        auto open = std::find_if(stretches.rbegin(), stretches.rend(), [](const Stretch& stretch) {
            return stretch.to == std::numeric_limits<int32_t>::max();
        });
        if (open != stretches.rend()) open->to = length;
    } else {
        shown += tag;
    }
}

float AdvText::SpeedAt(int32_t letter) const {
    auto inside = std::find_if(stretches.rbegin(), stretches.rend(),
                               [&](const Stretch& stretch) { return letter >= stretch.from && letter < stretch.to; });
    return inside == stretches.rend() ? 1 : inside->speed;
}

}  // namespace engine_core::adv
