#include "engine_core/master_data/characters/parents.h"
#include "engine_core/master_data/economy/missions_and_logins.h"
#include "engine_core/networking/endpoints/chara_library.h"
#include "engine_core/networking/endpoints/home.h"
#include "sandbox/master_data.h"
#include "sandbox/possessions.h"

namespace sandbox {

using engine_core::master_data::CharaParentMasterValueObject;
using engine_core::master_data::LevelRewardPrizeMasterValueObject;
using networking::CharaParentBase;

// How much the people of the game trust a player. Whom it doesn't name begins at level 1.
struct Trust {
    List<CharaParentBase> trustList;
};
RECORD(Trust, trustList)
PLAYER_PART(Trust, "trust")

namespace {

bool HasPrize(const CharaParentBase& trust) {
    return trust.trustLevelRead < trust.trustLevel;
}

bool HasAnyPrize(const Call& call) {
    return std::ranges::any_of(call.player->Get<Trust>().trustList, HasPrize);
}

}  // namespace

ANSWER(CharaLibraryGetCharaParentList) {
    reply.charaParentList = List<CharaParentBase>::Empty();
    for (const auto& parent : MasterData::Get().Rows<CharaParentMasterValueObject>("chara_parent")) {
        CharaParentBase trust{.parentMCharaId = parent.parentMCharaId, .trustLevel = 1, .trustLevelRead = 1};
        if (const auto* own =
                FindBy(call.player->Get<Trust>().trustList, &CharaParentBase::parentMCharaId, parent.parentMCharaId))
            trust = *own;
        trust.hasTrustPrize = HasPrize(trust);
        reply.charaParentList.Add(trust);
    }
}

ADD_TO_ANSWER(HomeGetData) {
    reply.hasTrustPrize = HasAnyPrize(call);
}

// Those of all levels that the player hasn't seen.
ANSWER(CharaLibraryReceivePrize) {
    auto parents = MasterData::Get().Rows<CharaParentMasterValueObject>("chara_parent");
    auto prizes = MasterData::Get().Rows<LevelRewardPrizeMasterValueObject>("level_reward_prize");
    for (CharaParentBase& trust : call.player->Edit<Trust>().trustList) {
        const auto* parent = FindBy(parents, &CharaParentMasterValueObject::parentMCharaId, trust.parentMCharaId);
        if (!parent || !post.parentMCharaIdList.Contains(trust.parentMCharaId)) continue;
        for (const auto& prize : prizes) {
            if (prize.mLevelRewardId == parent->mLevelRewardIdTrust && prize.level > trust.trustLevelRead &&
                prize.level <= trust.trustLevel)
                Give(call, prize.prizeJson);
        }
        trust.trustLevelRead = trust.trustLevel;
    }
    reply.hasTrustPrize = HasAnyPrize(call);
}

}  // namespace sandbox
