#include "app/best_team.h"

#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/decks/formation_auto_build.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/master_data/battles/formations.h"
#include "engine_core/master_data/characters/abilities.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/characters/ranks.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/app_api_records.h"
#include "sandbox/client_tables.h"
#include "sandbox/possessions.h"

namespace app {

using namespace engine_core;
using namespace engine_core::common_data;
using sandbox::Fill;

List<networking::WrapperIntList> BestTeamOf(const sandbox::Player& player) {
    constexpr int64_t FirstFormation = 1;
    Fill(Tables().CharaMaster());
    Fill(Tables().AbilityMaster());
    Fill(Tables().AbilityCombinationMaster());
    Fill(Tables().AbilityEffectMaster());
    Fill(Tables().CharaRankMaster());
    Fill(Tables().BattleFbDeckFormationSlotMaster());
    Fill(Tables().BattleFbPositionMaster());
    Fill(Tables().BattleFbPositionRankMaster());
    Fill(Tables().BattleFbCharaPositionMatchingMaster());
    networking::AppAPIResponseBase reply;
    reply.itemContainer.Emplace().charaVariable = player.Get<sandbox::TrainedCharacters>().trainedCharacters;
    UserDataManager::ReleaseInstance();
    User().UpdateFromEveryReply(reply);

    auto members = List<networking::WrapperIntList>::Empty();
    {
        Formation empty;
        empty.SetFormation(FirstFormation);
        auto best = BuildBestFormation(empty, User().TrainedCharacterDataTable().DataList());
        if (best) members = best->MemberList();
    }
    UserDataManager::ReleaseInstance();
    master_data::MasterManager::ReleaseInstance();
    return members;
}

}  // namespace app
