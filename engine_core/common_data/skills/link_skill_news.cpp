#include "engine_core/common_data/skills/link_skill_news.h"

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/save_data/local_save_manager.h"
#include "engine_core/save_data/seen_ids.h"

namespace engine_core::common_data {

using save_data::LocalSaveManager;
using save_data::SeenIds;

namespace {

SeenIds Seen(LinkSkill::Kind kind) {
    save_data::LocalSaveData& save = LocalSaveManager::SaveData();
    switch (kind) {
        case LinkSkill::Kind::Battle: return SeenIds(save.BattleLinkSkillSaveData.LinkSkillBattleMIdString);
        case LinkSkill::Kind::Training: return SeenIds(save.TrainingLinkSkillSaveData.LinkSkillTrainingMIdString);
        case LinkSkill::Kind::Collection: break;
    }
    return SeenIds(save.CollectionLinkSkillLocalSaveData.LinkSkillCollectionMIdString);
}

// A collection can only be new to the player once he has opened one of its steps.
bool IsNews(const LinkSkill& skill) {
    return skill.kind != LinkSkill::Kind::Collection || skill.openedOrder > 0;
}

}  // namespace

bool HasNewLinkSkills(LinkSkill::Kind kind) {
    if (kind == LinkSkill::Kind::Collection && !User().LinkSkillData().IsKnown()) return false;
    SeenIds seen = Seen(kind);
    return LinkSkill::FindAll(kind).Any(
        [&](const LinkSkill& skill) { return skill.CanUnlock() || (IsNews(skill) && !seen.Contains(skill.mId)); });
}

void MarkLinkSkillsAsSeen(LinkSkill::Kind kind) {
    auto ids = List<int64_t>::Empty();
    for (const LinkSkill& skill : LinkSkill::FindAll(kind)) {
        if (IsNews(skill)) ids.Add(skill.mId);
    }
    Seen(kind).Add(ids);
}

}  // namespace engine_core::common_data
