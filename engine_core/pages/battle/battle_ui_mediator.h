#pragma once

#include "engine_core/in_games/battle/battle_instance.h"
#include "engine_core/pages/battle/battle_conductor.h"

namespace engine_core::pages {

class BattleStage;
class InGameBattleFieldRadarUI;
class InGameBattleFooterUI;
class InGameBattleHeaderUI;
class InGameBattleLogUI;
class InGameSkillEffectObject;
class SkillClipsUI;

// The parts of a match's screen. They find each other here.
class BattleUIMediator : public in_games::BattleInstance<BattleUIMediator> {
public:
    BattleUIMediator() { SetInstance(this); }

    Link<InGameBattleLogUI> logUI;
    Link<InGameBattleHeaderUI> headerUI;
    Link<InGameBattleFooterUI> footerUI;
    Link<InGameBattleFieldRadarUI> radarUI;
    Link<BattleStage> stage;
    Link<InGameSkillEffectObject> skillEffect;
    Link<SkillClipsUI> skillClips;
    bool isLogPutAway = false;  // by the player, for the rest of the match and its replays
    int64_t traineeId = 0;  // the id of the character whom the player trains; 0 in other matches
    const Ref<BattleConductor> conductor = New<BattleConductor>();

    // Shows or hides the log and the footer.
    void SetVisibleLowerElements(bool isVisible) const;
};

// The conductor of the match that is shown.
inline BattleConductor& Conductor() {
    return *BattleUIMediator::Instance().conductor;
}

}  // namespace engine_core::pages
