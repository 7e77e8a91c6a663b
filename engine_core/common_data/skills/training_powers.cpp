#include "engine_core/common_data/skills/training_powers.h"

#include "engine_core/common_data/skills/training_skill_data.h"
#include "engine_core/common_data/training/board_item_data.h"
#include "engine_core/common_data/training/exercise_card_data.h"
#include "engine_core/common_data/training/training_event_skills.h"
#include "engine_core/localizations/localization_manager.h"

namespace engine_core::common_data {

namespace {

SkillData Display(const OwnedTrainingBoardItemData& item) {
    return {.kind = SkillData::Kind::BoardItem,
            .iconId = item.MasterData().ImageId(),
            .name = item.MasterData().Name(),
            .description = item.MasterData().Description(),
            .unlockOwnerLevel = item.IsLocked() ? item.UnlockOwnerLevel() : 0};
}

List<SkillData> Display(const List<EventRewardBattleSkillData>& taught, int64_t level) {
    auto skills = List<SkillData>::Empty();
    for (const EventRewardBattleSkillData& each : taught) skills.Add(each.Display(level));
    // Those that can be learned now, then the next ones.
    std::ranges::stable_sort(skills, {}, &SkillData::unlockOwnerLevel);
    return skills;
}

}  // namespace

SkillData Display(const OwnedExerciseCardData& card) {
    std::string description = card.MasterData().Description();
    for (const OwnedBattleSkillData& taught : card.RewardSkills()) {
        SkillData skill = taught.Display();
        description += (description.empty() ? "" : "\n") + ("・" + skill.name) + "  " + skill.value;
    }
    return {.kind = SkillData::Kind::ExerciseCard,
            .iconId = card.MasterData().ImageId(),
            .name = card.ExerciseName(),
            .description = description,
            .unlockOwnerLevel = card.IsLocked() ? card.UnlockOwnerLevel() : 0};
}

List<SkillGroup> TrainingPowersOf(int64_t cardMId, int64_t level) {
    const auto& texts = Texts().Button();
    auto skills = List<SkillData>::Empty(), items = List<SkillData>::Empty();
    for (const TrainingSkillData& skill : GetTrainingSkillDataList(cardMId, level)) skills.Add(skill.Display());
    for (const auto& item : OwnedTrainingBoardItemData::ListOf(cardMId, level)) items.Add(Display(*item));
    List<SkillGroup> groups = {{texts.TrainingSkill(), skills},
                               {texts.TrainingBoardItem(), items},
                               {texts.SkillAcquire(), Display(FindStorySkills(cardMId), level)},
                               {texts.SkillInstruction(), Display(FindCoachSkills(cardMId), level)}};
    groups.RemoveAll([](const SkillGroup& group) { return group.skills.IsEmpty(); });
    return groups;
}

List<SkillData> NewTrainingPowers(int64_t cardMId, int64_t beforeLevel, int64_t afterLevel) {
    auto powers = List<SkillData>::Empty();
    for (const TrainingSkillData& skill : GetAcquirableTrainingSkillDataList(cardMId, beforeLevel, afterLevel))
        powers.Add(skill.Display());
    for (const auto& card : OwnedExerciseCardData::ListOfNew(cardMId, beforeLevel, afterLevel))
        powers.Add(Display(*card));
    for (const auto& item : OwnedTrainingBoardItemData::ListOfNew(cardMId, beforeLevel, afterLevel))
        powers.Add(Display(*item));
    return powers;
}

}  // namespace engine_core::common_data
