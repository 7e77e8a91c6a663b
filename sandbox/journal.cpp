#include "sandbox/journal.h"

#include <filesystem>

#include "platform/data/text.h"
#include "platform/device/disk.h"
#include "platform/device/files.h"

namespace sandbox {

using namespace platform;

namespace {

constexpr const char* Current = "journal";
constexpr const char* Last = "last_journal";

Changes ReadAll(const std::string& path) {
    Changes all;
    if (!Files::Exists(path)) return all;
    const std::string text = Files::ReadText(path);
    for (size_t start = 0; start < text.size();) {
        const size_t end = std::min(text.find('\n', start), text.size());
        const std::string_view line = std::string_view(text).substr(start, end - start);
        start = end + 1;
        if (line.empty()) continue;
        try {
            // Where a power cut has left a hole there are zeros.
            if (line.find('\0') != line.npos) throw FormatError(path + " has a hole");
            auto changes = ReadJson<Changes>(line, path);
            for (const auto& [owner, parts] : changes.parts) {
                for (const auto& [name, json] : parts) all.parts.GetOrAdd(owner).Set(name, json);
            }
            for (int64_t id : changes.deletedPlayers) {
                all.parts.Remove(std::to_string(id));
                all.deletedPlayers.Add(id);
            }
        } catch (const FormatError& error) {
            // The last one: the server was killed while it wrote, and nobody has heard that the call had happened.
            Log::Warning("Sandbox: a call that isn't whole: " + error.Text());
        }
    }
    return all;
}

}  // namespace

Journal::Journal(const std::string& folder) : path(folder.empty() ? "" : Files::Join(folder, Current)) {}

// A line begins with its break: what was cut off before it spoils no other.
void Journal::Add(const Changes& changes) {
    if (!path.empty()) Disk::Append(path, '\n' + WriteJson(changes));
}

bool Journal::IsLong() const {
    constexpr int64_t Longest = 8'000'000;
    return !path.empty() && Files::Size(path) > Longest;
}

Changes Journal::Read() const {
    return ReadAll(path);
}

void Journal::End() {
    if (!Files::Exists(path)) return;
    const std::filesystem::path folder = std::filesystem::path(path).parent_path();
    std::filesystem::rename(path, folder / Last);
    Disk::Sync(folder.string());
}

Optional<JsonText> Journal::FindWritten(const std::string& ownerFolder, std::string_view part) {
    const std::filesystem::path folder(ownerFolder);
    const Changes last = ReadAll((folder.parent_path() / Last).string());
    const PartTexts* parts = last.parts.Find(folder.filename().string());
    const JsonText* text = parts ? parts->Find(std::string(part)) : nullptr;
    return text ? Optional(*text) : Optional<JsonText>();
}

}  // namespace sandbox
