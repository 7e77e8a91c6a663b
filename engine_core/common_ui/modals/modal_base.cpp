/*
 * Runs the steps of opening, reopening and closing a window, with hooks for derived windows before
 * and after the transition. The steps themselves are final, so derived windows act through the
 * hooks. A window without an animator goes through the same steps, but for the transition and
 * `OnActive`, which the animator calls.
 */
#include "engine_core/common_ui/modals/modal_base.h"

#include "engine_core/navigation/news.h"
#include "engine_core/navigation/places.h"
#include "framework/core/type_name.h"
#include "platform/objects/component_class.h"
#include "platform/services/crash_log_service.h"
#include "platform/ui/pointers.h"

namespace engine_core::common_ui {

using Modal = ModalBase<>;
COMPONENT(Modal, skipAnimation)
using StretchModal = StretchModalBase<>;
COMPONENT(StretchModal, frame, limitWidth, limitHeight)
COMPONENT(WayOut)
COMPONENT(ModalCloseButton)

void ModalBase<>::OnClickAndroidBackKey() {
    for (const Ref<WayOut>& way : Owner().GetAllInChildren<WayOut>()) {
        Ref<CommonButton> button = way->Button();
        // Returning here limits one key press to one button.
        if (button->IsInteractable() && Pointers::Reaches(button->Owner())) return button->Click();
    }
}

void ModalBase<>::OnBeginOpen() {
    CrashLogService::Instance().SendEvent(TypeName(typeid(*this)));
}

Ref<UITransitionAnimator> ModalBase<>::TransitionAnimator() const {
    return skipAnimation ? Ref<UITransitionAnimator>() : Get<UITransitionAnimator>();
}

Task<> ModalBase<>::OnOpen() {
    OnBeginOpen();
    if (Ref<UITransitionAnimator> animator = TransitionAnimator()) {
        co_await animator->OpenAsync(DestroyToken(), {.onActive = [this] { OnActive(); }});
    }
    OnOpened();
    // Detached, so that opening ends without waiting for this task.
    Detach(ReachPlace(TypeName(typeid(*this)), DestroyToken()));
}

Task<> ModalBase<>::OnPreClose() {
    OnBeginClose();
    News::Refresh();
    Ref<UITransitionAnimator> animator = TransitionAnimator();
    // By now the close hook has run and the news are refreshed, whether or not a transition
    // follows.
    if (!animator || !Owner().IsActiveInHierarchy()) co_return;
    try {
        co_await animator->CloseAsync(DestroyToken());
    } catch (const CancelledError&) {
        // Another window may have covered this one meanwhile: a hidden window closes without a transition.
        if (IsDestroyed()) throw;
    }
}

Task<bool> ModalBase<>::OnPreReopen() {
    co_return OnBeginReopen();
}

void StretchModalBase<>::OnActive() {
    // Released first, so that the fitter doesn't set the height again after it is limited below.
    frame->SetVertical(ContentSizeFitter::Fit::Released);
    auto& rectangle = static_cast<RectTransform&>(frame->GetTransform());
    Vector2 size = rectangle.Size();
    // With the default limits, 1200 x 900 becomes 1000 x 900.
    rectangle.SetSize({std::min(size.x, limitWidth), std::min(size.y, limitHeight)});
}

void ModalCloseButton::OnCreated() {
    Button()->OnClickAsObservable().Subscribe(*this, [this](Unit) { GetInParent<ModalWindow>()->Close(); });
}

}  // namespace engine_core::common_ui
