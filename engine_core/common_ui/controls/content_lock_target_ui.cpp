#include "engine_core/common_ui/controls/content_lock_target_ui.h"

#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/modals/notices.h"
#include "engine_core/common_ui/screen/sorting_layer_type.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(ContentLockTargetUI, lockObject, conditionText, lockTargetContentTypeList)
COMPONENT(ContentUnlockedTapHighlightUI, tutorialTapEffect)

Ref<ContentLockTargetUI> ContentLockTargetUI::Find(const SceneObject& screen,
                                                   common_data::LockTargetContentType content) {
    Ref<Canvas> canvas = Canvas::RootOf(screen);
    Rect sight = static_cast<RectTransform&>(canvas->GetTransform()).WorldRect();
    for (const Ref<ContentLockTargetUI>& each : screen.GetAllInChildren<ContentLockTargetUI>()) {
        Vector3 middle = each->Middle();
        if (each->lockTargetContentTypeList.Contains(content) && sight.Contains({middle.x, middle.y})) return each;
    }
    return nullptr;
}

bool ContentLockTargetUI::IsLocked() const {
    const auto& status = User().ContentLockStatusData();
    return lockObject && !lockTargetContentTypeList.Any([&](auto content) { return status.IsUnlocked(content); });
}

Task<bool> ContentLockTargetUI::TellIfLocked(CancellationToken token) const {
    if (!IsLocked() || common_data::UnlockConditionOf(lockTargetContentTypeList.First()).empty()) co_return false;
    co_await OpenContentUnlockGuideModalAsync(lockTargetContentTypeList.First(), std::move(token));
    co_return true;
}

Vector3 ContentLockTargetUI::Middle() const {
    const auto& rectangle = static_cast<const RectTransform&>(GetTransform());
    Rect area = rectangle.WorldRect();
    return {area.x + area.width / 2, area.y + area.height / 2, rectangle.Position().z};
}

void ContentLockTargetUI::ShowNews() {
    if (lockObject) lockObject->SetActive(IsLocked());
    if (conditionText && !lockTargetContentTypeList.IsEmpty())
        conditionText->SetText(common_data::UnlockConditionOf(lockTargetContentTypeList.First()));
}

void ContentLockTargetUI::SetRaised(bool isRaised) {
    if (IsDestroyed()) return;
    Ref<Canvas> canvas = Owner().GetOrAdd<Canvas>();
    canvas->sortingLayer = NameOf(SortingLayerType::PageFront);
    canvas->order = 1;
    canvas->overridesSorting = isRaised;
}

void ContentUnlockedTapHighlightUI::SetTapEffect(Ref<ContentLockTargetUI> targetUI) {
    Owner().SetActive(true);
    raising = targetUI->PrioritiseSortingLayer();
    if (tutorialTapEffect) {
        tutorialTapEffect->GetTransform().SetPosition(targetUI->Middle());
        tutorialTapEffect->SetActive(true);
    }
    targetUI->LockContentButton()->OnClickAsObservable().Subscribe(*this, [this](Unit) { Destroy(&Owner()); });
}

}  // namespace engine_core::common_ui
