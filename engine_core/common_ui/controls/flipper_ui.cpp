#include "engine_core/common_ui/controls/flipper_ui.h"

#include "engine_core/sounds/sound_managers.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"
#include "platform/ui/canvas.h"

namespace engine_core::common_ui {

COMPONENT(FlipperUI, previousButton, nextButton, enableInput, enableSwipe, swipeThreshold, enableAutoFlip,
          autoFlipDuration)

namespace {

void PlaySwipeSfx(const Link<CommonButton>& button) {
    if (button) return button->PlayClickSfx();
    sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Button, "Sfx_Arrow");
}

}  // namespace

void FlipperUI::OnCreated() {
    if (previousButton)
        previousButton->OnClickAsObservable().Subscribe(*this, [this](Unit) { Request(requestedPrevious); });
    if (nextButton) nextButton->OnClickAsObservable().Subscribe(*this, [this](Unit) { Request(requestedNext); });
}

void FlipperUI::ShowPage(int32_t page, int32_t pageCount) {
    if (previousButton) previousButton->Owner().SetActive(page > 0);
    if (nextButton) nextButton->Owner().SetActive(page < pageCount - 1);
}

void FlipperUI::Request(const ComponentEvent<>& direction) {
    secondsOfPage = 0;
    direction.Send();
}

void FlipperUI::OnUpdate() {
    if (!enableAutoFlip) return;
    secondsOfPage += static_cast<float>(Clock::DeltaTime());
    if (secondsOfPage >= autoFlipDuration) Request(requestedNext);
}

void FlipperUI::OnPointerDown(PointerEvent&) {
    if (enableInput) isSwiping = true;
}

float FlipperUI::SwipeOf(const PointerEvent& event) const {
    Ref<Canvas> canvas = Canvas::RootOf(Owner());
    return (event.position.x - event.pressPosition.x) / (canvas ? canvas->ScaleFactor() : 1);
}

void FlipperUI::OnPointerUp(PointerEvent& event) {
    if (!enableInput || !enableSwipe) return;
    float way = SwipeOf(event);
    if (std::abs(way) <= swipeThreshold) return;
    bool isForwards = way < 0;
    isSwiping = false;
    PlaySwipeSfx(isForwards ? nextButton : previousButton);
    Request(isForwards ? requestedNext : requestedPrevious);
}

void FlipperUI::OnPointerClick(PointerEvent&) {
    // The end of a swipe is no tap.
    if (isSwiping) tappedContents.Send();
}

}  // namespace engine_core::common_ui
