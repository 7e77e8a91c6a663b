#include "sandbox/link_skills.h"

#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/characters/combinations.h"
#include "engine_core/networking/endpoints/combination.h"
#include "sandbox/master_data.h"
#include "sandbox/missions.h"
#include "sandbox/possessions.h"
#include "sandbox/system_locks.h"

namespace sandbox {

using namespace engine_core::master_data;
using networking::CombinationOpenedMinimum;

namespace {

// Whether the next step can be opened: all members must have the level that it asks for.
bool CanOpen(const Player& player, int64_t combinationId, int64_t opened) {
    auto combination = Table<CombinationMasterContainer>().FindData(combinationId);
    if (!combination) return false;
    auto next = Table<CombinationProgressMasterContainer>().FindFirst([&](const auto& step) {
        return step.mCombinationProgressGroupId == combination->mCombinationProgressGroupId && step.level == opened;
    });
    auto members = Table<CombinationCharaMasterContainer>().RowsBy(&CombinationCharaMasterValueObject::mCombinationId,
                                                                   combinationId);
    return next && std::ranges::all_of(members, [&](const auto& member) {
               // Characters who aren't released yet aren't needed.
               if (!Table<CharaMasterContainer>().Contains(member.mCharaId)) return true;
               const auto& characters = player.Get<Characters>().characters;
               const auto* own = characters.Find(&networking::CharaV2Base::mCharaId, member.mCharaId);
               return own && own->level >= next->conditionValueSub;
           });
}

Refusal NotYet() {
    return {{"まだ解放できません。", "It can't be unlocked yet."}};
}

void CheckLock(const Call& call) {
    if (!IsUnlocked(*call.player, engine_core::common_data::LockTargetContentType::LinkSkillCollection)) throw NotYet();
}

CombinationOpenedMinimum OpenNext(Call& call, int64_t combinationId) {
    auto& all = call.player->Edit<LinkSkills>().openedLinkSkills;
    CombinationOpenedMinimum* link = all.Find(&CombinationOpenedMinimum::mCombinationId, combinationId);
    if (!CanOpen(*call.player, combinationId, link ? link->progressLevel : 0)) throw NotYet();
    if (!link) link = &all.Add({.mCombinationId = combinationId});
    ++link->progressLevel;
    CountDeed(call, Deed::LinkSkill);
    return *link;
}

}  // namespace

// Only the highest opened step of each collection counts.
networking::CombinationStatusTrainingBase EffectsOfCollections(const Player& player) {
    std::map<int64_t, int64_t> sums;
    for (const auto& step : Table<CombinationTrainingStatusMasterContainer>().Values()) {
        const auto& opened = player.Get<LinkSkills>().openedLinkSkills;
        const auto* link = opened.Find(&CombinationOpenedMinimum::mCombinationId, step.mCombinationId);
        if (!link || link->progressLevel != step.progressLevel) continue;
        for (int32_t i = 0; i < step.typeList.Count(); ++i) sums[step.typeList[i]] += step.valueList[i];
    }
    networking::CombinationStatusTrainingBase total;
    for (auto [type, value] : sums) {
        total.typeList.Add(type);
        total.valueList.Add(value);
    }
    return total;
}

ANSWER(CombinationGetListOpened) {
    reply.openedList = call.player->Get<LinkSkills>().openedLinkSkills;
}

ANSWER(CombinationGetTrainingBuff) {
    reply.statusTrainingBase = EffectsOfCollections(*call.player);
}

ANSWER(CombinationProgress) {
    CheckLock(call);
    reply.openedList = {OpenNext(call, post.mCombinationId)};
    reply.statusTrainingBase = EffectsOfCollections(*call.player);
}

ANSWER(CombinationProgressBulk) {
    CheckLock(call);
    for (int64_t id : post.mCombinationIdList) reply.openedList.Add(OpenNext(call, id));
    reply.statusTrainingBase = EffectsOfCollections(*call.player);
}

}  // namespace sandbox
