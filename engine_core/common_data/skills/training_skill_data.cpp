/*
 * Turns rows of the training status table into the skills that a card has in trainings at a given
 * level. A row holds either one unique skill that bundles its effects or a set of normal skills
 * with one effect each. ParseTrainingSkillDataList converts a row and stamps the owner and both
 * levels on the result, from which IsLocking follows. The functions after it choose the rows, so
 * that an effect appears once, with its present strength or as a locked preview.
 */
#include "engine_core/common_data/skills/training_skill_data.h"

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/skills/training_effect.h"
#include "engine_core/master_data/characters/training_statuses.h"
#include "engine_core/master_data/master_manager.h"

namespace engine_core::common_data {

using master_data::CharaTrainingStatusMasterObject;
using Row = Ref<const CharaTrainingStatusMasterObject>;

namespace {

const master_data::CharaTrainingStatusMasterContainer& Rows() {
    return Tables().CharaTrainingStatusMaster();
}

TrainingSkillData UniqueSkill(const CharaTrainingStatusMasterObject& row) {
    TrainingSkillData skill{.kind = TrainingSkillData::Kind::Unique, .name = ServerText(row.uniqueName), .iconId = 10};
    for (const TrainingEffect& effect : TrainingEffect::ListOf(row.typeList, row.valueList)) {
        // The break goes in front of every effect but the first, so the text doesn't end with one.
        if (!skill.description.empty()) skill.description += "<br>";
        skill.description += effect.Name() + " " + effect.ValueWithUnit();
        // Types and values grow together, so the same index belongs to the same effect in both
        // lists.
        skill.types.Add(effect.Type());
        skill.values.Add(effect.Value());
    }
    return skill;
}

// The skill with the given type, or none.
const TrainingSkillData* FindByType(const List<TrainingSkillData>& skills, int64_t type) {
    return skills.Find([&](const TrainingSkillData& skill) { return skill.types.Contains(type); });
}

}  // namespace

// The order of the types doesn't matter. The counts must match because the search runs in one
// direction only: without that test, a skill with types 1 and 2 would equal another with just type
// 1.
bool TrainingSkillData::IsSameSkill(const TrainingSkillData& other) const {
    return kind == other.kind && ownerMId == other.ownerMId && types.Count() == other.types.Count() &&
           std::ranges::all_of(other.types, [&](int64_t type) { return types.Contains(type); });
}

// The rarity number serves directly as the frame, so it is held within 0 to 3: a rarity of 5 gets
// frame 3. Normal skills keep rarity 0 and get frame 0.
SkillData TrainingSkillData::Display() const {
    // Drawn skills are bronze, silver or golden.
    auto frame = kind == Kind::Unique ? SkillData::Frame::Unique
                                      : static_cast<SkillData::Frame>(std::clamp<int64_t>(rarityMId, 0, 3));
    // An open skill reports unlock level 0, whatever level it opened at. Only drawn skills that
    // the next draw leaves in place are marked as kept.
    return {.kind = SkillData::Kind::Training,
            .iconId = iconId,
            .name = name,
            .description = description,
            .value = valueWithUnit,
            .frame = frame,
            .unlockOwnerLevel = IsLocking() ? unlockOwnerLevel : 0,
            .isKept = kind == Kind::Lottery && !isReloadOverwrite,
            .exerciseCardMIds = exerciseCardMIds,
            .exerciseCardOwnerMId = ownerMId};
}

// A unique row gives exactly one skill, which GetTrainingUniqueSkillData relies on when it takes
// the first.
List<TrainingSkillData> ParseTrainingSkillDataList(const CharaTrainingStatusMasterObject& row, int64_t ownerLevel) {
    auto skills = List<TrainingSkillData>::Empty();
    if (row.isUnique) {
        skills.Add(UniqueSkill(row));
    } else {
        for (const TrainingEffect& effect : TrainingEffect::ListOf(row.typeList, row.valueList)) {
            skills.Add({.name = effect.Name(),
                        .description = effect.Description(),
                        .valueWithUnit = effect.ValueWithUnit(),
                        .iconId = effect.IconId(),
                        .types = {effect.Type()},
                        .values = {effect.Value()}});
            // A card id of 0 means that the effect brings no card.
            if (int64_t card = effect.ExerciseCardMId()) skills.Last().exerciseCardMIds.Add(card);
        }
    }
    // The unlock level comes from the row and the current one from the caller, so a row of level
    // 30 parsed for an owner of level 20 gives locked skills.
    for (TrainingSkillData& skill : skills) {
        skill.ownerMId = row.mCharaId;
        skill.currentOwnerLevel = ownerLevel;
        skill.unlockOwnerLevel = row.level;
    }
    return skills;
}

// Walks all normal rows to find where each effect first appears, then takes its strength from the
// row that the card has reached. If an effect has value 5 in the row of level 1 and 10 in the
// reached row of level 20, the result has one entry with 10, in the place of the first.
List<TrainingSkillData> GetTrainingNormalSkillDataList(int64_t cardMId, int64_t level) {
    auto skills = List<TrainingSkillData>::Empty();
    Row reached = Rows().FindUnlockedData(cardMId, level, false);
    if (!reached) return skills;
    List<TrainingSkillData> current = ParseTrainingSkillDataList(*reached, level);
    List<int64_t> seen;
    for (const Row& row : Rows().FindDataOf(cardMId, false)) {
        for (const TrainingSkillData& first : ParseTrainingSkillDataList(*row, level)) {
            int64_t type = first.types.First();
            // Only the first row with a type counts, so the rows have to come in the order of
            // their levels for a locked skill to show the level at which it opens.
            if (seen.Contains(type)) continue;
            seen.Add(type);
            if (first.IsLocking()) {
                skills.Add(first);
            } else if (const TrainingSkillData* now = FindByType(current, type)) {
                // An open effect that the reached row no longer contains is dropped.
                skills.Add(*now);
            }
        }
    }
    return skills;
}

// If no unique row is open yet, the card's first one stands in, and its level makes it show as
// locked. The result is empty only for a card without unique rows.
Optional<TrainingSkillData> GetTrainingUniqueSkillData(int64_t cardMId, int64_t level) {
    Row row = Rows().FindUnlockedData(cardMId, level, true);
    if (!row) {
        List<Row> all = Rows().FindDataOf(cardMId, true);
        if (all.IsEmpty()) return {};
        row = all.First();
    }
    return ParseTrainingSkillDataList(*row, level).First();
}

List<TrainingSkillData> GetTrainingSkillDataList(int64_t cardMId, int64_t level) {
    List<TrainingSkillData> skills = GetTrainingNormalSkillDataList(cardMId, level);
    if (auto unique = GetTrainingUniqueSkillData(cardMId, level)) skills.Add(*unique);
    return skills;
}

List<TrainingSkillData> GetAcquirableTrainingSkillDataList(int64_t cardMId, int64_t level, int64_t afterLevel) {
    List<TrainingSkillData> skills = GetTrainingSkillDataList(cardMId, level);
    // Keeps what opens after the present level and up to the later one. From level 10 to 20, a
    // skill that opens at 15 stays, while those of 10 and 25 go. Skills that merely get stronger
    // are already open and go too.
    skills.RemoveAll(
        [&](const TrainingSkillData& skill) { return !skill.IsLocking() || skill.unlockOwnerLevel > afterLevel; });
    return skills;
}

}  // namespace engine_core::common_data
