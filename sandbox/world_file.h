#pragma once

#include <functional>
#include <mutex>

#include "sandbox/mistakes.h"

namespace sandbox {

// Names the mistakes in all files of sandbox/world. The server calls this at its start, before a player meets them.
void CheckWorldFiles();

// A file of sandbox/world that has to be checked, with a function that reads it and names its mistakes.
class CheckedFile {
public:
    CheckedFile(const char* name, std::function<void(const std::string& path)> check);
    CheckedFile(const CheckedFile&) = delete;

protected:
    const std::string path;
};

//     const WorldFile<News> news("news.json");
template <class T>
class WorldFile : public CheckedFile {
public:
    explicit WorldFile(const char* name) : CheckedFile(name, Load) {}

    // The file as it is now.
    T Read() const { return Load(path); }
    // The file as it was when it was first needed.
    const T& Get() const {
        std::call_once(isRead, [this] { content = Read(); });
        return content;
    }

private:
    static T Load(const std::string& path) { return ReadWritten<T>(path).ValueOr({}); }

    mutable std::once_flag isRead;
    mutable T content;
};

}  // namespace sandbox
