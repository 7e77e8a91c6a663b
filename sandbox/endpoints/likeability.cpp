#include "engine_core/master_data/characters/enhancements.h"
#include "engine_core/master_data/characters/parents.h"
#include "engine_core/master_data/economy/missions_and_logins.h"
#include "engine_core/master_data/economy/points.h"
#include "engine_core/networking/endpoints/chara_likeability.h"
#include "sandbox/master_data.h"
#include "sandbox/missions.h"
#include "sandbox/possessions.h"

namespace sandbox {

using namespace engine_core::master_data;

namespace {

// How much a character has liked all his presents together.
struct Fondness {
    int64_t mCharaId = 0;
    int64_t exp = 0;
};
RECORD(Fondness, mCharaId, exp)

struct Likeability {
    List<Fondness> fondness;
};
RECORD(Likeability, fondness)
PLAYER_PART(Likeability, "likeability")

const CharaLikeabilityRewardMasterValueObject* TasteOf(int64_t characterId) {
    auto rows = Table<CharaLikeabilityRewardMasterContainer>().RowsBy(
        &CharaLikeabilityRewardMasterValueObject::mCharaId, characterId);
    return rows.IsEmpty() ? nullptr : &*rows.begin();
}

int64_t LevelAt(const CharaLikeabilityRewardMasterValueObject& taste, int64_t exp) {
    return Table<EnhanceLevelMasterContainer>().FindReached(taste.mEnhanceId, exp)->level;
}

// The value of a present to a character. Everybody has his favorites.
int64_t WorthOf(const CharaLikeabilityRewardMasterValueObject& taste, int64_t pointId) {
    for (const auto& [line] : taste.pointCorrectionRateList) {
        if (line[0] == pointId) return line[1];
    }
    return taste.baseRate;
}

}  // namespace

ANSWER(CharaLikeabilityGetList) {
    reply.likabilityList = List<WrapperIntList>::Empty();
    for (const auto& [characterId, exp] : call.player->Get<Likeability>().fondness) {
        if (const auto* taste = TasteOf(characterId))
            reply.likabilityList.Add({{characterId, LevelAt(*taste, exp), exp}});
    }
}

ANSWER(CharaLikeabilityGrowthByPoint) {
    const auto* taste = TasteOf(post.mCharaId);
    auto present = Table<PointMasterContainer>().FindData(post.mPointId);
    const auto& characters = call.player->Get<Characters>().characters;
    if (!taste || !present || post.value < 1 || !taste->mPointCategoryIdList.Contains(present->mPointCategoryId) ||
        !characters.Find(&networking::CharaV2Base::mCharaId, post.mCharaId))
        throw Refusal{{"プレゼントを贈れませんでした。", "The present couldn't be given."}};
    AddPoints(call, post.mPointId, -post.value);
    CountDeed(call, Deed::Present, 0, post.value);

    auto& all = call.player->Edit<Likeability>().fondness;
    Fondness* fondness = all.Find(&Fondness::mCharaId, post.mCharaId);
    if (!fondness) fondness = &all.Add({post.mCharaId});
    reply.mCharaId = post.mCharaId;
    reply.rate = WorthOf(*taste, post.mPointId);
    reply.beforeExp = fondness->exp;
    reply.beforeLevel = LevelAt(*taste, fondness->exp);
    fondness->exp += reply.rate * post.value;
    reply.exp = fondness->exp;
    reply.level = LevelAt(*taste, fondness->exp);
    for (const auto& prize : Table<LevelRewardPrizeMasterContainer>().RowsBy(
             &LevelRewardPrizeMasterValueObject::mLevelRewardId, taste->mLevelRewardId)) {
        if (reply.beforeLevel < prize.level && prize.level <= reply.level) Give(call, prize.prizeJson);
    }
}

}  // namespace sandbox
