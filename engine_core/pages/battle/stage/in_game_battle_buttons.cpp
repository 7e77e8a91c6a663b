/*
 * Connects the buttons for log, skipping and speed with their actions. The speed itself lives in
 * BattleSpeedManager: a tap only sets it there, and the display follows the manager's event, so it
 * also follows changes made elsewhere.
 */
#include "engine_core/pages/battle/stage/in_game_battle_buttons.h"

#include "engine_core/common_ui/modals/notices.h"
#include "engine_core/pages/battle/battle_speed_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(InGameBattleSkillLogButtonUI, skillLogButton)
COMPONENT(InGameBattleSkipButtonUI, skipButton)
COMPONENT(InGameBattleSpeedButtonUI, speedButton, speedGroups)

void InGameBattleSkipButtonUI::OnSkipButtonClicked(std::function<void()> skip) {
    OnTap(skipButton, [skip = std::move(skip)](CancellationToken token) {
        // The coroutine gets `skip` as a parameter, not as a capture. Its frame then owns a copy,
        // which lasts while the question is open, even if the handler is replaced.
        return [](std::function<void()> skip, CancellationToken token) static -> Task<> {
            if (co_await common_ui::OpenInGameBattleSkipConfirmationModalAsync(token)) skip();
        }(skip, std::move(token));
    });
}

void InGameBattleSpeedButtonUI::OnFirstFrame() {
    ShowSpeed();
    BattleSpeedManager::Instance()->OnSpeedRateChanged().Subscribe(*this, [this](Unit) { ShowSpeed(); });
    OnTap(speedButton, [this] {
        // With three groups, index 2 leads back to 0. The lower bound of 1 avoids a division by
        // zero when there are no groups.
        auto speed = BattleSpeedManager::Instance();
        speed->SetSpeedRateByIndex((speed->CurrentSpeedRateIndex() + 1) % std::max(speedGroups.Count(), 1), false);
    });
}

void InGameBattleSpeedButtonUI::ShowSpeed() {
    int32_t current = BattleSpeedManager::Instance()->CurrentSpeedRateIndex();
    for (int32_t i = 0; i < speedGroups.Count(); ++i) speedGroups[i]->SetActive(i == current);
}

}  // namespace engine_core::pages
