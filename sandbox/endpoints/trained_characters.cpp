#include "engine_core/master_data/characters/ranks.h"
#include "engine_core/networking/endpoints/chara_variable.h"
#include "sandbox/master_data.h"
#include "sandbox/possessions.h"

using namespace sandbox;
using engine_core::master_data::CharaRankPointMasterValueObject;

ANSWER(CharaVariableLock) {
    auto& characters = call.player->Edit<TrainedCharacters>().trainedCharacters;
    SetLocked(Owned(call, characters, post.id), post.onFlg == 1, call.Changes().charaVariable);
}

// The list is the whole set of favourites.
ANSWER(CharaVariableLockBulk) {
    auto& characters = call.player->Edit<TrainedCharacters>().trainedCharacters;
    for (int64_t id : post.idList) Owned(call, characters, id);
    for (auto& character : characters)
        SetLocked(character, post.idList.Contains(character.id), call.Changes().charaVariable);
}

ANSWER(CharaVariableSell) {
    auto prices = MasterData::Get().Rows<CharaRankPointMasterValueObject>("chara_rank_point");
    const auto& characters = call.player->Get<TrainedCharacters>().trainedCharacters;
    std::map<int64_t, int64_t> gains;
    for (int64_t id : post.idList) {
        auto* price = FindBy(prices, &CharaRankPointMasterValueObject::rankNumber, Owned(call, characters, id).rank);
        if (price) gains[price->mPointId] += price->value;
    }
    LoseTrainedCharacters(call, post.idList);
    for (auto [pointId, value] : gains) AddPoints(call, pointId, value);
    reply.deleteCharaIdList = post.idList;
}
