#pragma once

#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/battle_team_side_type.h"

namespace engine_core::in_games {

// The input of a battle, for use by replies and the battle scene. The functions return null or nothing if there is no
// such entry.
class SingleBattleData {
public:
    explicit SingleBattleData(BattleInput clientData) : clientData(std::move(clientData)) {
        if (!this->clientData) throw ArgumentNullError("apiObject");
    }

    const BattleInput& ClientData() const { return clientData; }
    int64_t RandomSeed() const { return clientData->seedNum; }
    float BattleSecond() const { return static_cast<float>(clientData->battleSecond); }
    BattleTeamSideType PlayerTeamSide() const { return clientData->GetPlayerTeamSide(); }

    // All sides except for `Left` count as the right side.
    List<const networking::BattleV2Chara*> GetTeamCharacters(BattleTeamSideType side) const {
        return clientData->GetTeamCharacters(side == BattleTeamSideType::Left ? side : BattleTeamSideType::Right);
    }
    const networking::BattleV2Chara* FindCharacterById(int64_t characterId) const {
        return clientData->charaList.Find([=](const auto& each) { return each.id == characterId; });
    }
    const networking::BattleV2Ability* FindAbilityById(int64_t abilityId) const {
        return clientData->abilityList.Find([=](const auto& each) { return each.id == abilityId; });
    }
    const networking::BattleV2Player* GetPlayer(BattleTeamSideType side) const { return clientData->GetPlayer(side); }
    const networking::BattleV2Group* GetGroup(BattleTeamSideType side) const {
        return clientData->groupList.Find(
            [=](const auto& each) { return each.groupIndex == static_cast<int64_t>(side); });
    }

private:
    BattleInput clientData;
};

}  // namespace engine_core::in_games
