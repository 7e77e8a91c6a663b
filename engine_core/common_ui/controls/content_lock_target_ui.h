#pragma once

#include "engine_core/common_ui/badges/news_badge.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_data {
enum class LockTargetContentType : int64_t;
}

namespace engine_core::common_ui {

// Belongs on a button that leads to something which may still be locked. A cover lies over the button until one of its
// contents is open. When a content has just been opened, the home page points at this button, and so does each page on
// the way:
//
//     + ContentLockTargetUI  lockObject=Cover  conditionText=Cover/Text  lockTargetContentTypeList=[Guild]
class ContentLockTargetUI : public NewsViewBase {
public:
    Maybe<SceneObject> lockObject;
    // The condition for opening it, as text on the cover.
    Maybe<OrnTextUI> conditionText;
    List<common_data::LockTargetContentType> lockTargetContentTypeList =
        List<common_data::LockTargetContentType>::Empty();

    // The first visible button on this screen that leads to the content; null if there is none.
    static Ref<ContentLockTargetUI> Find(const SceneObject& screen, common_data::LockTargetContentType content);

    Ref<CommonButton> LockContentButton() const { return Get<CommonButton>(); }
    // Whether the button is locked. A button without a cover never is: this component then only points at it.
    bool IsLocked() const;
    // If the content is locked, tells the player how it opens. False if it is open, or if there is no text about it:
    // then the button should lead on.
    Task<bool> TellIfLocked(CancellationToken token) const;
    Vector3 Middle() const;
    // Raises the object above the whole page until the returned hold is released.
    [[nodiscard]] ScopedHold PrioritiseSortingLayer() { return raisings.Take(); }

protected:
    void ShowNews() override;

private:
    void SetRaised(bool isRaised);

    Holds raisings{[this](bool isRaised) { SetRaised(isRaised); }};
};

// Points at a button that was locked until now. The first tap works as a normal tap on the button, and removes this.
class ContentUnlockedTapHighlightUI : public Component {
public:
    // The effect that is shown over the middle of the button.
    Maybe<SceneObject> tutorialTapEffect;

    void SetTapEffect(Ref<ContentLockTargetUI> targetUI);

protected:
    void OnDestroyed() override { raising.Release(); }

private:
    ScopedHold raising;
};

}  // namespace engine_core::common_ui
