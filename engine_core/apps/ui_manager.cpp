#include "engine_core/apps/ui_manager.h"

#include "platform/animation/tween.h"
#include "platform/objects/component_class.h"

namespace engine_core::apps {

COMPONENT(UIManager, uiCamera, launchScreenCanvas, backgroundImage, downloadingUI, modalManager, frontModalManager,
          toastManager, pageFrontUICanvas, nonDrawingTouchGuard, smallLoadingUI, screenTransitionUI, pictureStatus)
EXECUTION_ORDER(UIManager, -100)

void UIManager::OnCreated() {
    SingletonComponentBase::OnCreated();
    ResetTouchGuardAndLoading();
}

void UIManager::ResetTouchGuardAndLoading() {
    smallLoading.Clear();
    if (nonDrawingTouchGuard) nonDrawingTouchGuard->ForceClose();
    if (smallLoadingUI) smallLoadingUI->ForceClose();
    if (screenTransitionUI) screenTransitionUI->ForceClose();
}

ScopedHold UIManager::EnableTouchGuard() const {
    return nonDrawingTouchGuard ? nonDrawingTouchGuard->Open() : ScopedHold();
}
bool UIManager::IsActiveTouchGuard() const {
    return nonDrawingTouchGuard && nonDrawingTouchGuard->IsActive();
}

ScopedHold UIManager::OpenSmallLoadingUIWithoutTouchGuard() const {
    return smallLoadingUI ? smallLoadingUI->Open() : ScopedHold();
}
void UIManager::ShowSmallLoading(bool isOn) {
    loadingGuard = isOn ? EnableTouchGuard() : ScopedHold();
    loadingSign = isOn ? OpenSmallLoadingUIWithoutTouchGuard() : ScopedHold();
}

Task<> UIManager::OpenScreenTransitionUIAsync(bool showSmallLoading) {
    ScopedHold guard = showSmallLoading ? OpenSmallLoadingUI() : EnableTouchGuard();
    if (screenTransitionUI) co_await screenTransitionUI->OpenAsync();
}
Task<> UIManager::CloseScreenTransitionUIAsync(bool showSmallLoading) {
    ScopedHold guard = showSmallLoading ? OpenSmallLoadingUI() : EnableTouchGuard();
    if (screenTransitionUI) co_await screenTransitionUI->CloseAsync();
}
bool UIManager::IsScreenTransitionClosed() const {
    auto isClosed = [](const Link<common_ui::LoadingUI>& cover) { return !cover || cover->IsClosed(); };
    return isClosed(screenTransitionUI) && isClosed(smallLoadingUI);
}

void UIManager::OpenLaunchScreen() {
    if (launchScreenCanvas) launchScreenCanvas->Owner().SetActive(true);
}
void UIManager::CloseLaunchScreen() {
    if (launchScreenCanvas) launchScreenCanvas->Owner().SetActive(false);
}

Task<> UIManager::ShowDownloadingAsync(CancellationToken token) {
    if (downloadingUI) co_await downloadingUI->ShowAsync(token);
}
void UIManager::SetDownloadingProgress(float progress) {
    if (downloadingUI) downloadingUI->SetProgress(progress);
}
void UIManager::HideDownloading() {
    if (downloadingUI) downloadingUI->Hide();
}

void UIManager::SetBackground(Ref<Sprite> sprite) {
    if (!backgroundImage) return;
    backgroundImage->Owner().SetActive(bool(sprite));
    if (!sprite) return;
    backgroundImage->SetSprite(sprite);
    backgroundImage->SetColor(colors::White);
}

Task<> UIManager::ChangeBackgroundColorAsync(Color color, float durationSeconds, CancellationToken token) {
    if (!backgroundImage) co_return;
    auto change = tweens::Tint(*backgroundImage, color, durationSeconds);
    co_await change->SetEase(Ease::Linear).Wait(token);
}

void UIManager::MovePageUIToPageFrontLayer(Ref<SceneObject> uiInstance, Ref<SceneObject> linkedParentObject) {
    if (!uiInstance) throw ArgumentNullError("uiInstance");
    SceneObject* front = &pageFrontUICanvas->Owner();
    if (uiInstance->Parent() == front) return;
    uiInstance->SetParent(front);
    LinkTo(*uiInstance, linkedParentObject);
}

void UIManager::LinkTo(SceneObject& object, const Ref<SceneObject>& linkedParentObject) {
    if (!linkedParentObject) return;
    const Component& owner = object.GetTransform();
    linkedParentObject->Destroyed().Subscribe(owner, [&object](Unit) {
        object.SetActive(false);
        Destroy(&object);
    });
    linkedParentObject->Enabled().Subscribe(owner, [&object](Unit) { object.SetActive(true); });
    linkedParentObject->Disabled().Subscribe(owner, [&object](Unit) { object.SetActive(false); });
}

}  // namespace engine_core::apps
