#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/component.h"

namespace framework {
class ScrollGrid;
}

namespace engine_core::utilities {

// Makes a short swipe turn the page of a grid. Without this the player has to swipe over half a page.
class ScrollGridSwipe : public Component {
public:
    Link<ScrollGrid> scrollGrid;
    // The share of an item's size that a swipe has to cover.
    float percentageRequiredMove = 0.25f;

protected:
    void OnCreated() override;

private:
    // The position in the list, as a share of the whole length.
    float Position() const;
    void EndDrag();

    float dragBeginPosition = 0;
    int32_t beginPageIndex = 0;
};

}  // namespace engine_core::utilities
