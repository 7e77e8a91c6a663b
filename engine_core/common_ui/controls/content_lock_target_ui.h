#pragma once

#include "engine_core/common_ui/badges/news_badge.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_data {
enum class LockTargetContentType : int64_t;
}

namespace engine_core::common_ui {

// A button that leads to something which may still be locked. A cover lies over it until one of its contents is open.
// Once that has happened the home page points at it, and so does each page on the way:
//
//     + ContentLockTargetUI  lockObject=Cover  conditionText=Cover/Text  lockTargetContentTypeList=[Guild]
class ContentLockTargetUI : public NewsViewBase {
public:
    Maybe<SceneObject> lockObject;
    // The condition for opening it, as text on the cover.
    Maybe<OrnTextUI> conditionText;
    List<common_data::LockTargetContentType> lockTargetContentTypeList =
        List<common_data::LockTargetContentType>::Empty();

    // The first one in sight that leads to the content, or none.
    static Ref<ContentLockTargetUI> Find(const SceneObject& screen, common_data::LockTargetContentType content);

    Ref<CommonButton> LockContentButton() const { return Get<CommonButton>(); }
    // Without a cover the content doesn't count as locked here: then this only points the way to it.
    bool IsLocked() const;
    // True once the player has been told how it opens. Where nothing tells that, what lies behind is the better answer.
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

// Points at a button that was locked until now. The first tap on it does what the button does, and ends this.
class ContentUnlockedTapHighlightUI : public Component {
public:
    // Lies over the button's middle.
    Maybe<SceneObject> tutorialTapEffect;

    void SetTapEffect(Ref<ContentLockTargetUI> targetUI);

protected:
    void OnDestroyed() override { raising.Release(); }

private:
    ScopedHold raising;
};

}  // namespace engine_core::common_ui
