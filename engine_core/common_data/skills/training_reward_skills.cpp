/*
 * Lists the battle skills that trainings can teach, each with the highest level that the given
 * characters, scene cards and equipment offer. The search gathers the practice cards of these
 * owners, reduces their rewards to one best level per skill id and then walks the skill table, so
 * a skill that nobody teaches still appears, with level 0. The list goes through FilterAndSort
 * with the player's saved settings, which calls back into the sorter below for the filter and the
 * keys.
 */
#include "engine_core/common_data/skills/training_reward_skills.h"

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/equipment/user_assist_equipment_data.h"
#include "engine_core/common_data/scene_cards/user_scene_card_data.h"
#include "engine_core/common_data/training/exercise_card_data.h"
#include "engine_core/localizations/param_unit_and_format_table.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/save_data/sort_filter_save_data.h"

namespace engine_core::common_data {

using save_data::TrainingRewardBattleSkillPlayerType;

namespace {

using Cards = List<Ref<OwnedExerciseCardData>>;

// Characters and scene cards share this because both have a character id and a current level.
// Equipment hands out its cards itself and doesn't come through here.
template <class TOwner>
void AddCardsOf(const List<Ref<TOwner>>& owners, Cards& cards) {
    for (const Ref<TOwner>& owner : owners) {
        if (owner) cards.AddRange(OwnedExerciseCardData::ListOf(owner->CharacterMId(), owner->CurrentLevel().Value()));
    }
}

}  // namespace

SkillData TrainingRewardBattleSkill::Display() const {
    SkillData data = OwnedBattleSkillData(skill->MId(), level).Display();
    // Level 0 isn't a real level, so the unit and a dash replace the number.
    if (!IsAcquirable()) data.value = localizations::ParamUnitAndFormatTable().LevelUnit() + "-";
    return data;
}

List<TrainingRewardBattleSkill> FindTrainingRewardSkills(const List<Ref<UserPlainCharacterData>>& characters,
                                                         const List<Ref<UserSceneCardData>>& sceneCards,
                                                         const List<Ref<UserAssistEquipmentData>>& equipment) {
    Cards cards;
    AddCardsOf(characters, cards);
    AddCardsOf(sceneCards, cards);
    for (const auto& piece : equipment) {
        if (piece) cards.AddRange(piece->GetExerciseCardDataList());
    }
    std::map<int64_t, int64_t> levels;
    for (const auto& card : cards) {
        // Locked cards don't count: a skill that only they teach stays at level 0.
        if (card->IsLocked()) continue;
        for (const OwnedBattleSkillData& reward : card->RewardSkills()) {
            // A new entry starts at 0, so the first reward sets it. Rewards of levels 2, 5 and 3
            // for one skill leave 5.
            int64_t& level = levels[reward.Skill().MId()];
            level = std::max(level, reward.Level());
        }
    }

    auto skills = List<TrainingRewardBattleSkill>::Empty();
    for (const auto& row : Tables().AbilityMaster().Values()) {
        // Hidden skills are left out even if a card teaches them.
        if (!row.displayFlg) continue;
        auto taught = levels.find(row.id);
        skills.Add({New<BattleSkillMasterWrapData>(row.id), taught == levels.end() ? 0 : taught->second});
    }
    return FilterAndSort<TrainingRewardBattleSkillSorter>(
        skills, save_data::TrainingRewardBattleSkillSortFilterData(), {},
        [](const TrainingRewardBattleSkill& reward) -> const TrainingRewardBattleSkill& { return reward; });
}

bool CanLearn(const PlainCharacterMasterWrapData& character, const BattleSkillMasterWrapData& skill) {
    using master_data::AbilityMasterValueObject;
    // Every position but the keeper's counts as field player.
    return skill.Row().IsFor(character.IsTrainingPlayerPositionGK() ? AbilityMasterValueObject::GoalKeeper
                                                                    : AbilityMasterValueObject::FieldPlayer);
}

bool TrainingRewardBattleSkillSorter::Passes(const TrainingRewardBattleSkill& reward,
                                             const save_data::TrainingRewardBattleSkillFilterData& filter) {
    // Both groups must pass, but one matching choice within a group is enough.
    return Accepts(filter.RarityList, reward.skill->Rarity()) &&
           (filter.PlayerTypeList.IsEmpty() ||
            filter.PlayerTypeList.Any([&](auto playerType) { return IsFor(*reward.skill, playerType); }));
}

SortKeys TrainingRewardBattleSkillSorter::KeysOf(const TrainingRewardBattleSkill& reward,
                                                 const save_data::TrainingRewardBattleSkillSortData& sort) {
    // The id stands for the age of a skill. In descending order ids 5 and 9 become -6 and -10, so
    // 9 comes first. As the last key it also settles ties in rarity.
    int64_t newness = Ordered(reward.skill->MId(), sort.SortOrderType);
    if (sort.SortPriorityType == save_data::TrainingRewardBattleSkillSortPriorityType::ImplementationOrder)
        return {newness};
    return {Ordered(reward.skill->Rarity(), sort.SortOrderType), newness};
}

bool TrainingRewardBattleSkillSorter::IsFor(const BattleSkillMasterWrapData& skill,
                                            TrainingRewardBattleSkillPlayerType playerType) {
    // The number of the saved choice goes to the row unchanged, so this enum has to use the same
    // numbers as the player positions that CanLearn passes.
    return skill.Row().IsFor(static_cast<int64_t>(playerType));
}

}  // namespace engine_core::common_data
