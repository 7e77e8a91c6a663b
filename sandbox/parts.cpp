#include "sandbox/parts.h"

#include "platform/data/number.h"

namespace sandbox {

using namespace platform;

namespace {

std::string NameOf(const Part& part, int64_t number) {
    return number == 0 ? part.name : part.name + ('/' + std::to_string(number));
}

}  // namespace

void PartOwner::Store() const {
    for (const auto& [key, slot] : slots) {
        const auto& [part, number] = key;
        if (slot.isRemoved)
            store->Remove(id, NameOf(*part, number));
        else if (slot.edited.has_value())
            store->Write(id, NameOf(*part, number), part->write(slot.edited));
    }
}

void PartOwner::Accept() {
    for (auto& [key, slot] : slots) {
        if (slot.edited.has_value()) slot.kept = std::exchange(slot.edited, {});
        slot.isRemoved = false;
    }
    isEdited = false;
}

void PartOwner::Undo() {
    if (!std::exchange(isEdited, false)) return;
    for (auto& [key, slot] : slots) {
        slot.edited.reset();
        slot.isRemoved = false;
    }
}

const std::any& PartOwner::Current(const Part& part, int64_t number) const {
    Slot& slot = slots[{&part, number}];
    if (slot.edited.has_value()) return slot.edited;
    if (!slot.kept.has_value()) {
        const std::string name = NameOf(part, number);
        const bool isStored = number == 0 || store->Has(id, name);
        slot.kept = part.read(isStored ? store->Read(id, name) : "{}", name);
    }
    return slot.kept;
}

std::any& PartOwner::Editable(const Part& part, int64_t number) {
    const std::any& current = Current(part, number);
    Slot& slot = slots[{&part, number}];
    if (!slot.edited.has_value()) slot.edited = current;
    slot.isRemoved = false;
    isEdited = true;
    return slot.edited;
}

void PartOwner::Remove(const Part& part, int64_t number) {
    Slot& slot = slots[{&part, number}];
    slot.edited = part.read("{}", part.name);
    slot.isRemoved = true;
    isEdited = true;
}

std::set<int64_t> PartOwner::NumbersOf(const Part& part) const {
    std::set<int64_t> numbers;
    const std::string folder = part.name + std::string("/");
    for (const std::string& name : store->NamesOf(id)) {
        if (name.starts_with(folder)) numbers.insert(ParseInteger(name.substr(folder.size())).ValueOr(0));
    }
    for (const auto& [key, slot] : slots) {
        if (key.first != &part) continue;
        if (slot.isRemoved)
            numbers.erase(key.second);
        else if (slot.edited.has_value())
            numbers.insert(key.second);
    }
    return numbers;
}

void PartOwner::Begin(const Part& part, std::any begun) {
    part.begin(begun, id);
    slots[{&part, 0}].edited = std::move(begun);
    isEdited = true;
}

void PartOwner::BeginMissing(const Part& part, bool isLost) {
    Begin(part, Begun(part));
    if (!isLost) return;
    Log::Warning("Sandbox: " + std::to_string(id) + "/" + part.name + " is missing, and begins anew");
    if (part.beginAnew) part.beginAnew(slots[{&part, 0}].edited);
}

}  // namespace sandbox
