#include "engine_core/master_data/characters/ranks.h"
#include "engine_core/networking/endpoints/chara_variable.h"
#include "sandbox/master_data.h"
#include "sandbox/possessions.h"

using namespace sandbox;
using namespace engine_core::master_data;

ANSWER(CharaVariableLock) {
    auto& characters = call.player->Edit<TrainedCharacters>().trainedCharacters;
    SetLocked(Owned(characters, post.id), post.onFlg == 1, call.Changes().charaVariable);
}

// The list has all favorites. Characters that aren't in it are unlocked.
ANSWER(CharaVariableLockBulk) {
    auto& characters = call.player->Edit<TrainedCharacters>().trainedCharacters;
    for (int64_t id : post.idList) Owned(characters, id);
    for (auto& character : characters)
        SetLocked(character, post.idList.Contains(character.id), call.Changes().charaVariable);
}

ANSWER(CharaVariableSell) {
    const auto& characters = call.player->Get<TrainedCharacters>().trainedCharacters;
    std::map<int64_t, int64_t> gains;
    for (int64_t id : post.idList) {
        int64_t rank = Owned(characters, id).rank;
        for (const auto& price :
             Table<CharaRankPointMasterContainer>().RowsBy(&CharaRankPointMasterValueObject::rankNumber, rank)) {
            gains[price.mPointId] += price.value;
        }
    }
    LoseTrainedCharacters(call, post.idList);
    for (auto [pointId, value] : gains) AddPoints(call, pointId, value);
    reply.deleteCharaIdList = post.idList;
}
