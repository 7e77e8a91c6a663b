#include "engine_core/pages/battle/in_game_single_battle_start_page.h"

#include "engine_core/in_games/battle/battle_event_dispatcher.h"
#include "engine_core/pages/battle/stage/battle_figure.h"
#include "engine_core/pages/battle/stage/in_game_battle_field_radar_ui.h"
#include "engine_core/pages/battle/stage/in_game_battle_field_world_radar.h"
#include "engine_core/sounds/sound_managers.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(InGameSingleBattleStartPage, versusCutIn, nextButton)

Task<PageResult> InGameSingleBattleStartPage::OnPreOpen() {
    OnTap(nextButton, [] { in_games::BattleEventDispatcher::Instance().OnBattleStartCallback(); });
    sounds::MusicManager::Instance()->Play(sounds::MusicCueSheetType::Battle, "Music_BattleInGameSingle");
    co_await versusCutIn->PrepareAsync(RxToken());
    co_return PageResult::Success;
}

Task<PageResult> InGameSingleBattleStartPage::OnAfterFadeIn() {
    Detach(versusCutIn->PlayAsync(DestroyToken()));
    // The figures are loaded while the player looks at his opponents.
    Detach(BattleFigure::PrepareAsync(DestroyToken()));
    if (!InGameBattleFieldRadarUI::IsFlat()) Detach(InGameBattleFieldWorldRadar::PrepareAsync(DestroyToken()));
    co_return PageResult::Success;
}

}  // namespace engine_core::pages
