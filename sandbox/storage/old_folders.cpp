#include "sandbox/storage/old_folders.h"

#include "platform/data/number.h"
#include "platform/device/files.h"
#include "sandbox/player.h"
#include "sandbox/storage/repair.h"
#include "sandbox/world.h"

namespace sandbox {

using namespace platform;

namespace {

constexpr const char* WorldFolder = "world";
constexpr const char* Journal = "journal";
constexpr const char* LastJournal = "last_journal";

// The changes of one call, which are a line of the journal.
struct Changes {
    OrderedMap<std::string, OrderedMap<std::string, JsonText>> parts;  // by the folders of their owners
    List<int64_t> deletedPlayers;
};
RECORD(Changes, parts, deletedPlayers)

Changes ReadJournal(const std::string& path) {
    Changes all;
    if (!Files::Exists(path)) return all;
    const std::string text = Files::ReadText(path);
    for (size_t start = 0; start < text.size();) {
        const size_t end = std::min(text.find('\n', start), text.size());
        const std::string_view line = std::string_view(text).substr(start, end - start);
        start = end + 1;
        if (line.empty()) continue;
        try {
            // After a power cut a line can contain zeros, where data are missing.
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
            // The server was killed while it wrote the last line. Nobody has got an answer to that call, so it can be
            // dropped.
            Log::Warning("Sandbox: a call that isn't whole: " + error.Text());
        }
    }
    return all;
}

bool IsPart(const Part& part, std::string_view json, const std::string& source) {
    // A text that names no member of the part is damaged, even if it can be read as JSON.
    const bool isNamed = std::ranges::any_of(part.record().Fields(), [&](const FieldInfo& field) {
        return json.find('"' + std::string(field.name) + '"') != json.npos;
    });
    try {
        if (isNamed) part.read(json, source);
    } catch (const FormatError&) {
        return false;
    }
    return isNamed;
}

}  // namespace

bool HasOldFolders(const std::string& folder) {
    return Files::Exists(Files::Join(folder, Journal)) || Files::FolderNames(folder).Any([](const std::string& name) {
        return name == WorldFolder || ParseInteger(name);
    });
}

void TakeOldFolders(PartStore& store, const std::string& folder) {
    const Changes newest = ReadJournal(Files::Join(folder, Journal));
    const Changes last = ReadJournal(Files::Join(folder, LastJournal));
    std::set<std::string> owners;
    for (const std::string& owner : Files::FolderNames(folder)) owners.insert(owner);
    for (const auto& [owner, parts] : newest.parts) owners.insert(owner);
    for (int64_t id : newest.deletedPlayers) owners.erase(std::to_string(id));

    // Takes the newest undamaged text, from the journal or from a file.
    auto take = [&](int64_t id, const std::string& owner, const Part& part) {
        List<std::pair<std::string, std::string>> texts;  // with their sources
        auto addFrom = [&](const Changes& changes, const char* journal) {
            const auto* parts = changes.parts.Find(owner);
            if (const JsonText* json = parts ? parts->Find(part.name) : nullptr) texts.Add({json->text, journal});
        };
        addFrom(newest, Journal);
        const std::string file = Files::Join(Files::Join(folder, owner), part.name);
        for (const std::string& path : {file + ".json", file + ".copy"}) {
            if (Files::Exists(path)) texts.Add({Files::ReadText(path), path});
        }
        addFrom(last, LastJournal);
        for (const auto& [json, source] : texts) {
            if (!IsPart(part, json, source)) continue;
            store.Write(id, part.name, json);
            return;
        }
    };
    for (const std::string& owner : owners) {
        if (owner == WorldFolder) {
            for (const WorldPart* part : WorldPart::All()) take(WorldId, owner, *part);
        } else if (auto id = ParseInteger(owner)) {
            for (const PlayerPart* part : PlayerPart::All()) take(*id, owner, *part);
        }
    }
    BeginLostParts(store);
}

}  // namespace sandbox
