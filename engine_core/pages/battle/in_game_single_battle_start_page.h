#pragma once

#include "engine_core/pages/battle/in_game_single_battle_root_page_manager.h"
#include "engine_core/pages/battle/stage/in_game_battle_versus_cut_in_ui.h"
#include "engine_core/pages/page_base.h"

namespace engine_core::pages {

// The page before the kick-off.
class InGameSingleBattleStartPage : public PageBase<InGameSingleBattleRootPageManager> {
public:
    Link<InGameBattleVersusCutInUI> versusCutIn;
    Link<common_ui::CommonButton> nextButton;

protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnAfterFadeIn() override;
};

}  // namespace engine_core::pages
