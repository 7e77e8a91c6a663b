#include "sandbox/parts.h"

namespace sandbox {

using namespace platform;

void PartOwner::Store() const {
    for (const auto& [part, slot] : slots) {
        if (slot.edited.has_value()) store->Write(id, part->name, part->write(slot.edited));
    }
}

void PartOwner::Accept() {
    for (auto& [part, slot] : slots) {
        if (slot.edited.has_value()) slot.kept = std::exchange(slot.edited, {});
    }
    isEdited = false;
}

void PartOwner::Undo() {
    if (!std::exchange(isEdited, false)) return;
    for (auto& [part, slot] : slots) slot.edited.reset();
}

const std::any& PartOwner::Current(const Part& part) const {
    Slot& slot = slots[&part];
    if (slot.edited.has_value()) return slot.edited;
    if (!slot.kept.has_value()) slot.kept = part.read(store->Read(id, part.name), part.name);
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

void PartOwner::BeginMissing(const Part& part, bool isLost) {
    Begin(part, Begun(part));
    if (!isLost) return;
    Log::Warning("Sandbox: " + std::to_string(id) + "/" + part.name + " is missing, and begins anew");
    if (part.beginAnew) part.beginAnew(slots[&part].edited);
}

}  // namespace sandbox
