#include "engine_core/master_data/battles/formations.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(BattleContributionPoint)
DEFINE_MASTER_TABLE(BattleFbCharaPositionMatching)
DEFINE_MASTER_TABLE(BattleFbDeckFormation)
DEFINE_MASTER_TABLE(BattleFbDeckFormationSlot)
DEFINE_MASTER_TABLE(BattleFbPosition)
DEFINE_MASTER_TABLE(BattleFbPositionDefenceArea)
DEFINE_MASTER_TABLE(BattleFbPositionRank)
DEFINE_MASTER_TABLE(BattleTag)
DEFINE_MASTER_TABLE(BattleTagCategory)
DEFINE_MASTER_TABLE(BattleWarField)

}  // namespace engine_core::master_data
