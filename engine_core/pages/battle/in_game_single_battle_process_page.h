#pragma once

#include "engine_core/pages/battle/in_game_single_battle_root_page_manager.h"
#include "engine_core/pages/page_base.h"

namespace engine_core::pages {

class BattleStage;
class InGameBattleFieldRadarUI;
class InGameBattleFooterUI;
class InGameBattleHeaderUI;
class InGameBattleLogUI;
class InGameSkillEffectObject;
class SkillClipsUI;

struct InGameSingleBattleProcessPageArgs {
    int32_t replayIndex = -1;
};
PAGE(InGameSingleBattlePageType::InGameSingleBattleProcess, InGameSingleBattleProcessPageArgs)

// The page on which a match is played. With arguments it shows a single scene that the player wants to watch again.
class InGameSingleBattleProcessPage
    : public PageBase<InGameSingleBattleRootPageManager, InGameSingleBattleProcessPageArgs> {
public:
    // Each match and each replay gets a new page.
    InGameSingleBattleProcessPage() { isDestroyOnClosed = true; }

    Link<InGameBattleLogUI> logUI;
    Link<InGameBattleHeaderUI> headerUI;
    Link<InGameBattleFooterUI> footerUI;
    Link<InGameBattleFieldRadarUI> radarUI;
    Link<BattleStage> stage;
    Link<InGameSkillEffectObject> skillEffect;
    Link<SkillClipsUI> skillClips;

protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnAfterFadeIn() override;
    Task<PageResult> OnPreClose() override;
    void OnDestroyed() override;

private:
    void PrepareReplay(int32_t index) const;
};

}  // namespace engine_core::pages
