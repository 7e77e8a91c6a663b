#pragma once

#include "engine_core/in_games/battle/battle_instance.h"

namespace engine_core::pages {

class BattleStage;
class InGameBattleFieldRadarUI;
class InGameBattleFooterUI;
class InGameBattleHeaderUI;
class InGameBattleLogUI;

// The parts of the match's screen, for each other.
class BattleUIMediator : public in_games::BattleInstance<BattleUIMediator> {
public:
    BattleUIMediator() { SetInstance(this); }

    Link<InGameBattleLogUI> logUI;
    Link<InGameBattleHeaderUI> headerUI;
    Link<InGameBattleFooterUI> footerUI;
    Link<InGameBattleFieldRadarUI> radarUI;
    Link<BattleStage> stage;
};

}  // namespace engine_core::pages
