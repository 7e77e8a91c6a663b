#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace platform {

// For JSON files that people write. While this object lives, a mistake in a value doesn't end the reader on its thread:
// it reports the mistake and leaves out this value. It also reports members that nothing has. A text that isn't JSON at
// all still raises an error.
class JsonMistakes {
public:
    struct Mistake {
        int32_t line = 0;  // counted from 1
        std::string path;  // "packs[3].price"
        std::string problem;
    };
    using Report = std::function<void(const Mistake&)>;

    explicit JsonMistakes(Report report);
    ~JsonMistakes();
    JsonMistakes(const JsonMistakes&) = delete;

private:
    const Report report;
    const Report* outer;
};

// The line of a value by its JSON Pointer, "/packs/3/price". 0 if the text has no such value.
int32_t LineInJson(std::string_view text, std::string_view pointer);

}  // namespace platform
