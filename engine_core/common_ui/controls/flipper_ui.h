#pragma once

#include "engine_core/common_ui/controls/common_button.h"

namespace engine_core::common_ui {

// Two arrows that turn to the previous and the next page. A swipe over their area and a timer can do the same. This
// control doesn't know the pages: it only reports that the player wants to turn.
class FlipperUI : public Component, public PointerDownHandler, public PointerUpHandler, public PointerClickHandler {
public:
    Maybe<CommonButton> previousButton;
    Maybe<CommonButton> nextButton;
    bool enableInput = true;
    bool enableSwipe = false;
    // The length that a swipe needs, in units of the canvas.
    float swipeThreshold = 100;
    // Turns to the next page by itself, when nobody has turned for this many seconds.
    bool enableAutoFlip = false;
    float autoFlipDuration = 5;

    Stream<> OnRequestPrevious() const { return requestedPrevious.Of(*this); }
    Stream<> OnRequestNext() const { return requestedNext.Of(*this); }
    Stream<> OnTapContents() const { return tappedContents.Of(*this); }

    // True from the beginning of a touch until a swipe has ended. After a mere tap it stays true.
    bool IsSwiping() const { return isSwiping; }
    void SetIsSwiping(bool value) { isSwiping = value; }
    // Shows the arrows for a series of pages with two ends: at the first and last page one arrow is hidden.
    void ShowPage(int32_t page, int32_t pageCount);
    void SetShowHide(bool isShow) { Owner().SetActive(isShow); }

    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnPointerClick(PointerEvent& event) override;

protected:
    void OnCreated() override;
    void OnUpdate() override;

private:
    void Request(const ComponentEvent<>& direction);
    float SwipeOf(const PointerEvent& event) const;

    ComponentEvent<> requestedPrevious;
    ComponentEvent<> requestedNext;
    ComponentEvent<> tappedContents;
    bool isSwiping = false;
    float secondsOfPage = 0;
};

}  // namespace engine_core::common_ui
