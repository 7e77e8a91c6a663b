#include "sandbox/local_text.h"

#include <map>
#include <unordered_map>

#include "platform/data/json.h"
#include "platform/device/files.h"

namespace sandbox {

using namespace platform;

namespace {

using Wordings = std::unordered_map<std::string, std::string>;

std::map<std::string, Wordings, std::less<>> ReadWordings() {
    std::map<std::string, Wordings, std::less<>> languages;
    const std::string folder = "sandbox/texts";
    for (const std::string& file : Files::FileNames(folder)) {
        std::string path = Files::Join(folder, file);
        Wordings& wordings = languages[file.substr(0, file.find('.'))];
        for (const auto& [en, wording] : ReadJson<JsonValue::Object>(Files::ReadText(path), path)) {
            wordings.emplace(en, wording.Get<std::string>());
        }
    }
    return languages;
}

}  // namespace

const std::string& LocalText::In(std::string_view language) const {
    static const auto languages = ReadWordings();
    if (language == "ja") return ja;
    auto wordings = languages.find(language);
    if (wordings == languages.end()) return en;
    auto wording = wordings->second.find(en);
    return wording == wordings->second.end() ? en : wording->second;
}

}  // namespace sandbox
