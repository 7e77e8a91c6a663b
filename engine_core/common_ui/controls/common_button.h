#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/sounds/sound_type.h"
#include "framework/ui/orn_button.h"
#include "framework/ui/scroll_cancel_handler.h"

namespace engine_core::common_ui {

// The button of every screen. It sounds, and a click on one holds off clicks on all others for a moment, so that nobody
// opens two things at once.
class CommonButton : public OrnButton, public IScrollCancelHandler {
public:
    Maybe<SceneObject> badgeObject;
    sounds::SfxCueSheetType clickSfxSheetType = sounds::SfxCueSheetType::Button;
    std::string clickSfxCueName = "Sfx_CommonNormal";
    sounds::SfxCueSheetType longTapSfxSheetType = sounds::SfxCueSheetType::Button;
    std::string longTapSfxCueName = "Sfx_CommonNormal";
    // Whether long taps sound, and clicks that no code listens to. Those that code listens to always sound.
    bool isPlayOnTrigger = true;
    // Ignores further fingers while one touches the button.
    bool disableMultiTouch = false;
    // Seconds that must have passed since the last click on any button.
    float throttleDuration = 0.2f;

    // Clicks that are not too near to another one, each with its sound.
    Stream<> OnClickAsObservable() const;
    // A long tap stops the drag of the list that the button lies in.
    Stream<> OnLongTapAsObservable() const;
    Stream<> OnScrollCancelRequestedAsObservable() const override { return scrollCancelRequested.Of(*this); }

    void PlayClickSfx() const;
    void PlayLongTapSfx() const;
    void SetBadgeActive(bool isActive);

    // The listeners that a template gives to the click, for who calls them in place of the button.
    List<std::function<void()>> GetAllPersistentEvent() const;
    // The listeners that are stored in the layout. While they are disabled, only those in the code hear of a click.
    void EnableAllPersistentListener();
    void DisableAllPersistentListener();

    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnPointerClick(PointerEvent& event) override;

protected:
    void OnTriggerLongTap() override;

private:
    bool IsIgnored(const PointerEvent& event) const;
    // False if another click is too near.
    bool TakeClick() const;

    mutable Optional<Stream<>> onClickShared;
    ComponentEvent<> scrollCancelRequested;
    List<BoundListener> disabledListeners;
};

}  // namespace engine_core::common_ui
