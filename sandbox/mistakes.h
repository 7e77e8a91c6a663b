#pragma once

#include "platform/data/json_mistakes.h"
#include "platform/device/json_files.h"

// Mistakes in the files that people write for the server, in sandbox/master and sandbox/world. They don't keep the game
// from starting: only what is wrong is left out.
namespace sandbox {

inline constexpr const char* LeftOut = "Correct this. Until then, it is left out.";
inline constexpr const char* AddRow = "Correct the number, or add the row.";

// Names a mistake in the log, once, and says what to do. `what` begins with the file and its line.
void NameMistake(std::string what, const std::string& advice = LeftOut);
void NameMistake(const std::string& file, const platform::JsonMistakes::Mistake& mistake);
// All mistakes that were named since the start of the program.
platform::List<std::string> NamedMistakes();

// The text of a file that isn't JSON, without the rows that are broken, as far as each row has a line of its own. Names
// them, or the problem if it is elsewhere.
std::string WithoutBrokenRows(const std::string& path, const std::string& problem = {});

// Reads a file that people write. If it isn't JSON, there is no value. With `isWhole`, this only costs the broken rows,
// and `isWhole` is false then. Only tables may lose single rows: other files count theirs, or draw among them.
template <class T>
platform::Optional<T> ReadWritten(const std::string& path, bool* isWhole = nullptr) {
    platform::JsonMistakes mistakes([&](const auto& mistake) { NameMistake(path, mistake); });
    try {
        return platform::ReadJsonFile<T>(path);
    } catch (const platform::Error& error) {
        if (isWhole) {
            *isWhole = false;
            try {
                return platform::ReadJson<T>(WithoutBrokenRows(path, error.Text()), path);
            } catch (const platform::Error&) {
            }
        }
        NameMistake(error.Text(), "Correct this. Until then, the whole file is left out.");
        return {};
    }
}

}  // namespace sandbox
