#pragma once

#include "engine_core/common_ui/images/loading_status_ui.h"
#include "engine_core/common_ui/modals/modal_managers.h"
#include "engine_core/common_ui/screen/downloading_ui.h"
#include "engine_core/common_ui/screen/loading_ui.h"
#include "engine_core/common_ui/toasts.h"
#include "framework/core/singleton_component_base.h"
#include "platform/ui/canvas.h"
#include "platform/ui/image.h"

namespace engine_core::apps {

// Everything that lies above or behind the pages of all scenes: background, windows, toasts, loading signs, and the
// covers between scenes. It begins with the first scene and stays until the game ends.
class UIManager : public SingletonComponentBase<UIManager> {
public:
    UIManager() { dontDestroy = true; }

    // These are set in the first scene. Each of them can be missing.
    Link<Camera> uiCamera;
    Link<Canvas> launchScreenCanvas;
    Link<Image> backgroundImage;
    Link<common_ui::DownloadingUI> downloadingUI;
    Link<common_ui::ModalManager> modalManager;
    Link<common_ui::FrontModalManager> frontModalManager;
    Link<common_ui::ToastManager> toastManager;
    Link<Canvas> pageFrontUICanvas;
    Link<common_ui::TouchGuard> nonDrawingTouchGuard;
    Link<common_ui::LoadingUI> smallLoadingUI;
    Link<common_ui::LoadingUI> screenTransitionUI;
    // The sign on pictures that are loading. Each picture shows a copy of it.
    Link<common_ui::LoadingStatusUI> pictureStatus;

    void Initialize() { ResetTouchGuardAndLoading(); }
    // Ends all touch guards, loading signs and covers, whoever holds them.
    void ResetTouchGuardAndLoading();

    // Ignores touches as long as the result is held. Only windows that open after this call can be touched.
    [[nodiscard]] ScopedHold EnableTouchGuard() const;
    bool IsActiveTouchGuard() const;
    // Show a loading sign, alone or together with a touch guard.
    [[nodiscard]] ScopedHold OpenSmallLoadingUI() const { return smallLoading.Take(); }
    [[nodiscard]] ScopedHold OpenSmallLoadingUIWithoutTouchGuard() const;
    // The cover over the screen while scenes and pages change. It disappears when everybody who has opened it has
    // closed it again.
    Task<> OpenScreenTransitionUIAsync(bool showSmallLoading);
    Task<> CloseScreenTransitionUIAsync(bool showSmallLoading);
    bool IsScreenTransitionClosed() const;

    void OpenLaunchScreen();
    void CloseLaunchScreen();

    Task<> ShowDownloadingAsync(CancellationToken token);
    void SetDownloadingProgress(float progress);
    void HideDownloading();

    // Sets the picture behind the pages. Null hides it.
    void SetBackground(Ref<Sprite> sprite);
    void HideBackground() { SetBackground(nullptr); }
    // Fades the background to this color. If canceled, it keeps the color of that moment.
    Task<> ChangeBackgroundColorAsync(Color color, float durationSeconds, CancellationToken token);

    // Moves an object in front of all pages. If there is a `linkedParentObject`, this object is shown, hidden and
    // destroyed together with it.
    void MovePageUIToPageFrontLayer(Ref<SceneObject> uiInstance, Ref<SceneObject> linkedParentObject);
    template <class T>
    Ref<T> CreatePageFrontUI(const Ref<T>& uiPrefab, const Ref<SceneObject>& linkedParentObject) {
        if (!uiPrefab.get()) throw ArgumentNullError("uiPrefab");
        Ref<T> created = Copy(uiPrefab, &pageFrontUICanvas->Owner());
        LinkTo(created->Owner(), linkedParentObject);
        return created;
    }

protected:
    void OnCreated() override;

private:
    static void LinkTo(SceneObject& object, const Ref<SceneObject>& linkedParentObject);
    void ShowSmallLoading(bool isOn);

    Holds smallLoading{[this](bool isOn) { ShowSmallLoading(isOn); }};
    ScopedHold loadingGuard;
    ScopedHold loadingSign;
};

}  // namespace engine_core::apps
