#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/taps.h"

namespace engine_core::common_ui {

// Lets the player choose a level: the next one, the highest that he can pay for now, or the highest of all.
class LevelSelectUI : public Component, public TapTarget {
public:
    struct Range {
        int64_t currentLevel = 0;
        int64_t maxLevel = 0;
        int64_t maxAvailableLevel = 0;
    };
    // Begins with the next level.
    void Initialize(Range newRange);

    bool IsMaxLevel() const { return range.currentLevel >= range.maxLevel; }
    const Property<int64_t>& AfterLevel() const { return afterLevel; }

protected:
    void OnCreated() override;

private:
    void Select(int64_t level);

    Link<OrnTextUI> currentLevelText;
    Link<OrnTextUI> afterLevelText;
    Link<CommonButton> minLevelButton;
    Link<CommonButton> levelDownButton;
    Link<CommonButton> levelUpButton;
    Link<CommonButton> maxLevelButton;

    Range range;
    Property<int64_t> afterLevel;
};

}  // namespace engine_core::common_ui
