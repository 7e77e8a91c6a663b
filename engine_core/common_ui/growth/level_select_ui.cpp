/*
 * Keeps the selected level within the range and publishes it through afterLevel. The four buttons
 * and Initialize all go through Select, so the limits, the texts and the button states are handled
 * in one place.
 */
#include "engine_core/common_ui/growth/level_select_ui.h"

#include "engine_core/localizations/localization_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(LevelSelectUI, currentLevelText, afterLevelText, minLevelButton, levelDownButton, levelUpButton,
          maxLevelButton)

void LevelSelectUI::OnCreated() {
    OnTap(minLevelButton, [this] { Select(range.currentLevel + 1); });
    OnTap(levelDownButton, [this] { Select(afterLevel.Value() - 1); });
    OnTap(levelUpButton, [this] { Select(afterLevel.Value() + 1); });
    // A second touch leads beyond what the player can pay for.
    OnTap(maxLevelButton,
          [this] { Select(afterLevel.Value() < range.maxAvailableLevel ? range.maxAvailableLevel : range.maxLevel); });
}

void LevelSelectUI::Initialize(Range newRange) {
    // The range must be in place before Select, which clamps against it.
    range = newRange;
    Select(range.currentLevel + 1);
}

void LevelSelectUI::Select(int64_t level) {
    // With levels 10 to 40, a request for 50 gives 40 and one for 5 gives 11. The lower bound
    // wins: a card already at 40 gets 41, so users must ask IsMaxLevel before they use the
    // selected level.
    int64_t selected = std::max(range.currentLevel + 1, std::min(level, range.maxLevel));
    const auto& texts = Texts().ParamUnitAndFormat();
    currentLevelText->SetPlainText(texts.FormatGrowthLevel(range.currentLevel, range.maxLevel));
    afterLevelText->SetPlainText(texts.FormatGrowthLevel(selected, range.maxLevel, IsMaxLevel()));
    for (const auto& button : {minLevelButton, levelDownButton})
        button->SetInteractable(selected > range.currentLevel + 1);
    for (const auto& button : {levelUpButton, maxLevelButton}) button->SetInteractable(selected < range.maxLevel);
    // Comes last, so subscribers find the texts and buttons already up to date.
    afterLevel.Set(selected);
}

}  // namespace engine_core::common_ui
