#include "tools/debug/json_view.h"

namespace tools::debug {

std::string WithLines(std::string_view json) {
    std::string text;
    size_t depth = 0;
    bool isInText = false;
    auto beginLine = [&] { text.append("\n").append(depth * 2, ' '); };
    for (size_t i = 0; i < json.size(); ++i) {
        char sign = json[i];
        char next = i + 1 < json.size() ? json[i + 1] : '\0';
        if (sign == '"') isInText = !isInText;
        if (isInText && sign == '\\') {
            text.append({sign, next});
            ++i;
        } else if (isInText) {
            text += sign;
        } else if ((sign == '{' && next == '}') || (sign == '[' && next == ']')) {
            text.append({sign, next});
            ++i;
        } else if (sign == '{' || sign == '[') {
            text += sign;
            ++depth;
            beginLine();
        } else if (sign == '}' || sign == ']') {
            if (depth > 0) --depth;
            beginLine();
            text += sign;
        } else if (sign == ',') {
            text += sign;
            beginLine();
        } else if (sign == ':') {
            text += ": ";
        } else if (sign > ' ') {
            text += sign;
        }
    }
    return text;
}

}  // namespace tools::debug
