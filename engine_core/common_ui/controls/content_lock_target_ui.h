#pragma once

#include "engine_core/common_ui/controls/common_button.h"

namespace engine_core::common_data {
enum class LockTargetContentType : int64_t;
}

namespace engine_core::common_ui {

// A button that leads to something which may still be locked. A cover lies over it until one of its contents is open.
class ContentLockTargetUI : public Component {
public:
    Maybe<SceneObject> lockObject;
    List<common_data::LockTargetContentType> lockTargetContentTypeList =
        List<common_data::LockTargetContentType>::Empty();

    Ref<CommonButton> LockContentButton() const { return Get<CommonButton>(); }
    void SetLockActive(bool isActive);
    // Above the whole page, and back.
    void PrioritiseSortingLayer();
    void CancelOverrideSortingLayer();

protected:
    void OnEnabled() override;
};

// Points at a button that was locked until now. The first tap on it does what the button does, and ends this.
class ContentUnlockedTapHighlightUI : public Component {
public:
    // Lies over the button's middle.
    Maybe<SceneObject> tutorialTapEffect;

    void SetTapEffect(Ref<ContentLockTargetUI> targetUI);

protected:
    // The button is as it was, also if nobody touched it.
    void OnDestroyed() override;

private:
    void OnClickUnlockButton();

    Link<ContentLockTargetUI> target;
};

}  // namespace engine_core::common_ui
