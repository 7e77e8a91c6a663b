#include "engine_core/common_ui/controls/content_lock_target_ui.h"

#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/screen/sorting_layer_type.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(ContentLockTargetUI, lockObject, lockTargetContentTypeList)
COMPONENT(ContentUnlockedTapHighlightUI, tutorialTapEffect)

void ContentLockTargetUI::OnEnabled() {
    CancelOverrideSortingLayer();
    const auto& status = User().ContentLockStatusData();
    bool isOpen = false;
    for (common_data::LockTargetContentType type : lockTargetContentTypeList) isOpen |= status.IsUnlocked(type);
    SetLockActive(!isOpen);
}

void ContentLockTargetUI::SetLockActive(bool isActive) {
    if (lockObject) lockObject->SetActive(isActive);
}

void ContentLockTargetUI::PrioritiseSortingLayer() {
    Ref<Canvas> canvas = Owner().GetOrAdd<Canvas>();
    canvas->sortingLayer = NameOf(SortingLayerType::PageFront);
    canvas->order = 1;
    canvas->overridesSorting = true;
}

void ContentLockTargetUI::CancelOverrideSortingLayer() {
    if (Ref<Canvas> canvas = Get<Canvas>()) canvas->overridesSorting = false;
}

void ContentUnlockedTapHighlightUI::SetTapEffect(Ref<ContentLockTargetUI> targetUI) {
    target = targetUI;
    Owner().SetActive(true);
    targetUI->PrioritiseSortingLayer();
    targetUI->SetLockActive(false);
    if (tutorialTapEffect) {
        auto& rectangle = static_cast<RectTransform&>(targetUI->GetTransform());
        Rect area = rectangle.WorldRect();
        tutorialTapEffect->GetTransform().SetPosition(
            {area.x + area.width / 2, area.y + area.height / 2, rectangle.Position().z});
        tutorialTapEffect->SetActive(true);
    }
    Ref<CommonButton> button = targetUI->LockContentButton();
    button->DisableAllPersistentListener();
    button->OnClickAsObservable().Subscribe(*this, [this](Unit) { OnClickUnlockButton(); });
}

void ContentUnlockedTapHighlightUI::OnClickUnlockButton() {
    if (IsDestroyed()) return;
    Destroy(&Owner());
    for (const std::function<void()>& act : target->LockContentButton()->GetAllPersistentEvent()) act();
}

void ContentUnlockedTapHighlightUI::OnDestroyed() {
    if (!target) return;
    target->CancelOverrideSortingLayer();
    target->LockContentButton()->EnableAllPersistentListener();
}

}  // namespace engine_core::common_ui
