#pragma once

#include <string>
#include <string_view>

namespace platform {

// Small texts that are kept between runs. Each has a key. For the main thread.
//
// Changes are saved by `Flush`, and when the application pauses or ends.
class Preferences {
public:
    static bool Has(const std::string& key);
    static std::string Get(const std::string& key, std::string fallback = {});
    static void Set(const std::string& key, std::string value);
    static void Delete(const std::string& key);
    static void DeleteAll();
    static void Flush();
};

}  // namespace platform
