#include "sandbox/mistakes.h"

#include <mutex>

#include "platform/data/text.h"

namespace sandbox {

namespace {

struct Named {
    std::mutex mutex;
    platform::List<std::string> texts;
};

Named& All() {
    static Named named;
    return named;
}

}  // namespace

void NameMistake(std::string what, const std::string& advice) {
    if (what.ends_with('.')) what.pop_back();
    const std::string text = what + ". " + advice;
    {
        std::lock_guard lock(All().mutex);
        if (All().texts.Contains(text)) return;
        All().texts.Add(text);
    }
    platform::Log::Warning(text);
}

void NameMistake(const std::string& file, const platform::JsonMistakes::Mistake& mistake) {
    NameMistake(file + ":" + std::to_string(mistake.line) + ": " + mistake.path + ": " + mistake.problem);
}

std::string WithoutBrokenRows(const std::string& path, const std::string& problem) {
    std::string whole;
    size_t comma = std::string::npos;  // behind the last row, if nothing has followed it yet
    bool isNamed = problem.empty();
    int32_t number = 0;
    for (std::string& line : platform::Split(platform::Files::ReadText(path), "\n")) {
        ++number;
        std::string row(platform::Trim(line));
        if (row.ends_with(',')) row.pop_back();
        if (row.starts_with('{') && row.ends_with('}')) {
            try {
                platform::ReadJson<platform::JsonValue::Object>(row);
                comma = whole.size() + row.size();
                line = row + ",";
            } catch (const platform::Error& error) {
                NameMistake(path, {number, "the row", error.Text().substr(error.Text().find(": ") + 2)});
                isNamed = true;
                line.clear();
            }
        } else if (!row.empty()) {
            if (comma != std::string::npos) whole[comma] = ' ';
            comma = std::string::npos;
        }
        whole += line + "\n";
    }
    if (!isNamed) NameMistake(problem, "Correct this.");
    return whole;
}

platform::List<std::string> NamedMistakes() {
    std::lock_guard lock(All().mutex);
    return All().texts;
}

}  // namespace sandbox
