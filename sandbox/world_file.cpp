#include "sandbox/world_file.h"

#include "sandbox/master_data.h"

namespace sandbox {

using namespace platform;

namespace {

using Check = std::function<void(const std::string& path)>;

std::map<std::string, Check>& Checks() {
    static std::map<std::string, Check> checks;
    return checks;
}

}  // namespace

CheckedFile::CheckedFile(const char* name, Check check) : path(std::string("sandbox/world/") + name) {
    Checks()[path] = std::move(check);
}

void CheckWorldFiles() {
    for (const auto& [path, check] : Checks()) {
        check(path);
        const std::string text = Files::ReadText(path);
        JsonValue content;
        try {
            content = ReadJson<JsonValue>(text);
        } catch (const Error&) {
            continue;  // that is named already
        }
        MasterData::Get().Ids().FindLost(content, [&](const std::string& pointer, const std::string& mistake) {
            NameMistake(path + ":" + std::to_string(LineInJson(text, pointer)) + ": " + mistake, AddRow);
        });
    }
}

}  // namespace sandbox
