#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/characters/enhancements.h"
#include "engine_core/master_data/characters/parents.h"
#include "engine_core/master_data/economy/missions_and_logins.h"
#include "engine_core/networking/endpoints/chara_library.h"
#include "engine_core/networking/endpoints/home.h"
#include "sandbox/master_data.h"
#include "sandbox/possessions.h"
#include "sandbox/trust.h"

namespace sandbox {

using namespace engine_core::master_data;
using networking::CharaParentBase;

namespace {

CharaParentBase Stranger(int64_t parentMCharaId) {
    return {.parentMCharaId = parentMCharaId, .trustLevel = 1, .trustLevelRead = 1};
}

bool HasPrize(const CharaParentBase& trust) {
    return trust.trustLevelRead < trust.trustLevel;
}

bool HasAnyPrize(const Call& call) {
    return std::ranges::any_of(call.player->Get<Trust>().trustList, HasPrize);
}

}  // namespace

void GainTrust(Call& call, const List<int64_t>& characterIds, int64_t value) {
    for (int64_t characterId : characterIds) {
        auto card = Table<CharaMasterContainer>().FindData(characterId);
        auto parent = card ? Table<CharaParentMasterContainer>().FindByParentMId(card->parentMCharaId) : nullptr;
        if (!parent) continue;
        auto& all = call.player->Edit<Trust>().trustList;
        CharaParentBase* trust = all.Find(&CharaParentBase::parentMCharaId, parent->parentMCharaId);
        if (!trust) trust = &all.Add(Stranger(parent->parentMCharaId));
        trust->trustExp += value;
        trust->trustLevel =
            Table<EnhanceLevelMasterContainer>().FindReached(parent->mEnhanceIdTrust, trust->trustExp)->level;
    }
}

ANSWER(CharaLibraryGetCharaParentList) {
    reply.charaParentList = List<CharaParentBase>::Empty();
    for (const auto& parent : Table<CharaParentMasterContainer>().Values()) {
        CharaParentBase trust = Stranger(parent.parentMCharaId);
        if (const auto* own =
                call.player->Get<Trust>().trustList.Find(&CharaParentBase::parentMCharaId, parent.parentMCharaId))
            trust = *own;
        trust.hasTrustPrize = HasPrize(trust);
        reply.charaParentList.Add(trust);
    }
}

ADD_TO_ANSWER(HomeGetData) {
    reply.hasTrustPrize = HasAnyPrize(call);
}

// Returns the prizes of all levels that the player hasn't seen yet.
ANSWER(CharaLibraryReceivePrize) {
    for (CharaParentBase& trust : call.player->Edit<Trust>().trustList) {
        auto parent = Table<CharaParentMasterContainer>().FindByParentMId(trust.parentMCharaId);
        if (!parent || !post.parentMCharaIdList.Contains(trust.parentMCharaId)) continue;
        for (const auto& prize : Table<LevelRewardPrizeMasterContainer>().RowsBy(
                 &LevelRewardPrizeMasterValueObject::mLevelRewardId, parent->mLevelRewardIdTrust)) {
            if (trust.trustLevelRead < prize.level && prize.level <= trust.trustLevel) Give(call, prize.prizeJson);
        }
        trust.trustLevelRead = trust.trustLevel;
    }
    reply.hasTrustPrize = HasAnyPrize(call);
}

}  // namespace sandbox
