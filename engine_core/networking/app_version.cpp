#include "engine_core/networking/app_version.h"

#include "platform/data/number.h"
#include "platform/data/text.h"

namespace engine_core::networking {

AppVersion::AppVersion(const std::string& text) {
    List<std::string> numbers = Split(text, ".");
    if (numbers.size() < 2 || numbers.size() > parts.size()) throw FormatError("No version: " + text);
    for (size_t i = 0; i < numbers.size(); ++i) {
        parts[i] = ParseInteger<int32_t>(numbers[i]).ValueOr(-1);
        if (parts[i] < 0) throw FormatError("No version: " + text);
    }
}

}  // namespace engine_core::networking
