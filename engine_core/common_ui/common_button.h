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
    Link<SceneObject> badgeObject;
    sounds::SfxCueSheetType clickSfxSheetType = sounds::SfxCueSheetType::Button;
    std::string clickSfxCueName = "Sfx_CommonNormal";
    sounds::SfxCueSheetType longTapSfxSheetType = sounds::SfxCueSheetType::Button;
    std::string longTapSfxCueName = "Sfx_CommonNormal";
    // Of long taps, and of the clicks of a button whose stream nobody asked for.
    bool isPlayOnTrigger = true;
    // Only the first touch counts.
    bool disableMultiTouch = false;
    // Seconds that must have passed since the last click on any button.
    float throttleDuration = 0.2f;

    // The clicks that count, each with its sound.
    Stream<> OnClickAsObservable() const;
    // Each long tap first makes the list around the button rest.
    Stream<> OnLongTapAsObservable() const;
    Stream<> OnScrollCancelRequestedAsObservable() const override { return scrollCancelRequested.Of(*this); }

    void PlayClickSfx() const;
    void PlayLongTapSfx() const;
    void SetBadgeActive(bool isActive);

    // What scene data bound to the click, to be called by hand.
    List<std::function<void()>> GetAllPersistentEvent() const;
    // A locked button keeps them for later.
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
