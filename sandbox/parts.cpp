#include "sandbox/parts.h"

#include <filesystem>

#include "platform/device/files.h"
#include "sandbox/journal.h"

namespace sandbox {

using namespace platform;

namespace {

// Something else, or what a disk has made of it, names no member at all.
void CheckMembers(const Part& part, std::string_view json, std::string_view source) {
    const auto& fields = part.record().Fields();
    bool isNamed = std::ranges::any_of(
        fields, [&](const FieldInfo& field) { return json.find('"' + std::string(field.name) + '"') != json.npos; });
    if (!isNamed) throw FormatError(std::string(source) + " holds nothing of " + part.name);
}

}  // namespace

PartTexts PartOwner::Edited() const {
    PartTexts texts;
    for (const auto& [part, slot] : slots) {
        if (slot.edited.has_value()) texts.Set(part->name, {part->write(slot.edited)});
    }
    return texts;
}

void PartOwner::Accept(const PartTexts& edited) {
    for (auto& [part, slot] : slots) {
        if (slot.edited.has_value()) slot.kept = std::exchange(slot.edited, {});
    }
    isEdited = false;
    if (!folder.empty()) AddUnwritten(edited);
}

void PartOwner::Undo() {
    if (!std::exchange(isEdited, false)) return;
    for (auto& [part, slot] : slots) slot.edited.reset();
}

void PartOwner::AddUnwritten(const PartTexts& texts) {
    for (const auto& [name, json] : texts) unwritten.Set(name, json);
}

void PartOwner::Write(List<std::string>& written) const {
    for (const auto& [name, json] : unwritten) {
        for (const std::string& path : {PathOf(name), CopyOf(name)}) {
            Files::Write(path, json.text, false);
            written.Add(path);
        }
    }
    if (unwritten.Count() > 0) written.Add(folder);
}

const std::any& PartOwner::Current(const Part& part) const {
    Slot& slot = slots[&part];
    if (slot.edited.has_value()) return slot.edited;
    if (!slot.kept.has_value()) slot.kept = Read(part);
    return slot.kept;
}

std::any& PartOwner::Editable(const Part& part) {
    const std::any& current = Current(part);
    std::any& edited = slots[&part].edited;
    if (!edited.has_value()) edited = current;
    isEdited = true;
    return edited;
}

void PartOwner::Begin(const Part& part, std::any begun) {
    part.begin(begun, id);
    slots[&part].edited = std::move(begun);
    isEdited = true;
}

std::any PartOwner::Read(const Part& part) const {
    if (const JsonText* newest = unwritten.Find(std::string(part.name))) return part.read(newest->text, part.name);
    std::exception_ptr damage;
    auto tryRead = [&](const std::string& text, const std::string& source) -> std::any {
        try {
            CheckMembers(part, text, source);
            std::any read = part.read(text, source);
            // Whatever was damaged is written anew.
            if (damage) unwritten.Set(part.name, {text});
            return read;
        } catch (const FormatError& error) {
            Log::Warning("Sandbox: a damaged file: " + error.Text());
            damage = std::current_exception();
            return {};
        }
    };
    const bool isStored = Files::FolderExists(folder);
    for (const std::string& path : {PathOf(part.name), CopyOf(part.name)}) {
        if (!isStored || !Files::Exists(path)) continue;
        if (std::any read = tryRead(Files::ReadText(path), path); read.has_value()) return read;
    }
    if (damage) {
        if (auto last = Journal::FindWritten(folder, part.name)) {
            if (std::any read = tryRead(last->text, part.name); read.has_value()) return read;
        }
        if (!part.beginAnew) std::rethrow_exception(damage);
        // It stays for whoever wants to look into it.
        std::error_code failure;
        std::filesystem::rename(PathOf(part.name), PathOf(part.name) + ".damaged", failure);
    }
    // Without a damage it is younger than its owner, or somebody has taken its file away.
    if (isStored) Log::Message("Sandbox: " + PathOf(part.name) + " is missing, and begins anew");
    std::any begun = Begun(part);
    part.begin(begun, id);
    if (damage) part.beginAnew(begun);
    if (isStored) unwritten.Set(part.name, {part.write(begun)});
    return begun;
}

std::string PartOwner::PathOf(std::string_view name) const {
    return Files::Join(folder, std::string(name) + ".json");
}

std::string PartOwner::CopyOf(std::string_view name) const {
    return Files::Join(folder, std::string(name) + ".copy");
}

}  // namespace sandbox
