#include "platform/objects/component.h"

#include "platform/objects/lifecycle.h"

namespace platform {

Component::Component() : owner(std::exchange(Lifecycle::ownerOfNext, nullptr)) {}

Component::~Component() = default;

SceneObject& Component::Owner() const {
    if (!owner) ThrowMissingReference();
    return *owner;
}

Transform& Component::GetTransform() const {
    return Owner().GetTransform();
}

const std::string& Component::Name() const {
    return Owner().Name();
}

void Component::SetEnabled(bool value) {
    SceneObject& object = Owner();
    if (enabled == value) return;
    enabled = value;
    if (!value) {
        Lifecycle::TurnOff(*this);
    } else if (object.IsActiveInHierarchy() && !object.IsTemplate() && !IsDestroyed()) {
        Lifecycle::TurnOn(*this);
    }
}

bool Component::IsActiveAndEnabled() const {
    return enabled && owner && owner->IsActiveInHierarchy();
}

CancellationToken Component::DestroyToken() const {
    if (!owner) return destroySource ? destroySource->Token() : CancellationToken::Cancelled();
    if (!destroySource) destroySource.emplace();
    return destroySource->Token();
}

void Component::OnUpdate() {
    updates = false;
}

void Component::OnLateUpdate() {
    updatesLate = false;
}

}  // namespace platform
