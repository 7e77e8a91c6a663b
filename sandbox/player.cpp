#include "sandbox/player.h"

#include <filesystem>
#include <mutex>

#include "platform/device/files.h"

namespace sandbox {

using namespace platform;

namespace {

constexpr const char* Starter = "sandbox/world/starter.json";
// What a call changes in several files. Once this one is on the disk the call has happened. When all the others are
// written it gets another name, and stays for whatever a power cut has taken from them.
constexpr const char* Changes = "changes";
constexpr const char* LastChanges = "last_changes";

using PartTexts = OrderedMap<std::string, JsonText>;
PartTexts ReadChanges(const std::string& path) {
    return Files::Exists(path) ? ReadJson<PartTexts>(Files::ReadText(path), path) : PartTexts();
}

std::vector<const PlayerPart*>& Parts() {
    static std::vector<const PlayerPart*> parts;
    return parts;
}

// The part as the file has it. Everybody begins with a copy of it.
std::any ReadOnce(const PlayerPart& part, const std::string& file) {
    static std::mutex mutex;
    static std::map<std::pair<std::string, const PlayerPart*>, std::any> known;
    std::lock_guard lock(mutex);
    std::any& begun = known[{file, &part}];
    if (!begun.has_value()) begun = part.read(Files::ReadText(file), file);
    return begun;
}

}  // namespace

PlayerPart::PlayerPart(const char* name, const RecordInfo& (*record)(),
                       std::any (*read)(std::string_view json, std::string_view source),
                       void (*begin)(std::any& part, int64_t playerId), std::string (*write)(const std::any& part))
    : name(name), record(record), read(read), begin(begin), write(write) {
    Parts().push_back(this);
}

const std::vector<const PlayerPart*>& PlayerPart::All() {
    return Parts();
}

Player::Player(int64_t id, std::string folder) : id(id), folder(std::move(folder)) {
    const std::string changes = PathOf(Changes);
    if (this->folder.empty()) return;
    try {
        unwritten = ReadChanges(changes);
        Spread();
    } catch (const FormatError& error) {
        // The parts themselves are whole. It stays for whoever wants to look into it.
        Log::Warning("Sandbox: put aside: " + error.Text());
        std::error_code failure;
        std::filesystem::rename(changes, changes + ".damaged", failure);
    }
}

void Player::BeginWith(const std::string& file) {
    for (const PlayerPart* part : PlayerPart::All()) {
        std::any& begun = slots[part].edited = ReadOnce(*part, file);
        part->begin(begun, id);
    }
}

void Player::Restore(std::string_view json, std::string_view source) {
    auto members = ReadJson<JsonValue::Object>(json, source);
    for (const PlayerPart* part : PlayerPart::All()) {
        bool isNamed = std::ranges::any_of(
            part->record().Fields(), [&](const FieldInfo& field) { return members.Contains(std::string(field.name)); });
        if (isNamed) slots[part].edited = part->read(json, source);
    }
}

const std::any& Player::Current(const PlayerPart& part) const {
    Slot& slot = slots[&part];
    if (slot.edited.has_value()) return slot.edited;
    if (!slot.kept.has_value()) slot.kept = Read(part);
    return slot.kept;
}

std::any& Player::Editable(const PlayerPart& part) {
    const std::any& current = Current(part);
    std::any& edited = slots[&part].edited;
    if (!edited.has_value()) edited = current;
    return edited;
}

std::any Player::Read(const PlayerPart& part) const {
    if (const JsonText* newest = unwritten.Find(std::string(part.name))) return part.read(newest->text, part.name);
    std::exception_ptr damage;
    for (const std::string& path : {PathOf(part.name), CopyOf(part.name)}) {
        if (folder.empty() || !Files::Exists(path)) continue;
        try {
            return part.read(Files::ReadText(path), path);
        } catch (const FormatError& error) {
            Log::Warning("Sandbox: a damaged file: " + error.Text());
            damage = std::current_exception();
        }
    }
    if (damage) {
        const PartTexts last = ReadChanges(PathOf(LastChanges));
        if (const JsonText* newest = last.Find(std::string(part.name))) return part.read(newest->text, part.name);
        std::rethrow_exception(damage);
    }
    // A feature that is younger than the player.
    std::any begun = ReadOnce(part, Starter);
    part.begin(begun, id);
    return begun;
}

bool Player::IsEdited() const {
    return std::ranges::any_of(slots, [](const auto& entry) { return entry.second.edited.has_value(); });
}

void Player::Keep() {
    if (!folder.empty()) {
        PartTexts changes = unwritten;
        for (auto& [part, slot] : slots) {
            if (slot.edited.has_value()) changes.Set(part->name, {part->write(slot.edited)});
        }
        Files::Write(PathOf(Changes), WriteJson(changes));
        unwritten = std::move(changes);
    }
    for (auto& [part, slot] : slots) {
        if (slot.edited.has_value()) slot.kept = std::exchange(slot.edited, {});
    }
    Spread();
}

void Player::Undo() {
    for (auto& [part, slot] : slots) slot.edited.reset();
}

std::string Player::PathOf(std::string_view name) const {
    return Files::Join(folder, std::string(name) + ".json");
}

std::string Player::CopyOf(std::string_view name) const {
    return Files::Join(folder, std::string(name) + ".copy");
}

void Player::Spread() {
    try {
        for (const auto& [name, json] : unwritten) {
            Files::Write(PathOf(name), json.text, false);
            Files::Write(CopyOf(name), json.text, false);
        }
        if (unwritten.Count() > 0) std::filesystem::rename(PathOf(Changes), PathOf(LastChanges));
        unwritten.Clear();
    } catch (const std::exception& error) {
        Log::Warning("Sandbox: still to be written: " + std::string(error.what()));
    }
}

}  // namespace sandbox
