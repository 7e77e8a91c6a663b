/*
 * Reads practice cards from the master tables, alone or joined to the card that brings them. An
 * owned card is built either from ids and levels, with its practice type taken from the table, or
 * from the record of a running training, whose own type then counts. Lists by owner go through the
 * shared helpers for things that a card brings, while the sum of statuses scans the same owner
 * table itself.
 */
#include "engine_core/common_data/training/exercise_card_data.h"

#include "engine_core/extensions/enum_extensions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/records/training/cards.h"
#include "platform/data/format.h"

namespace engine_core::common_data {

using master_data::MasterManager;
using master_data::TrainingCardCharaMasterValueObject;

int64_t OwnerInHand(int64_t cardMId) {
    // An id without a row in the table gives 0 too.
    auto owner = Tables().CharaMaster().FindData(cardMId);
    return owner && (owner->IsPlainCharacter() || owner->IsSceneCard()) ? cardMId : 0;
}

std::string ExerciseCardMasterWrapData::Description() const {
    std::string description = ServerText(Row().description);
    // A card without a level row shows its text alone.
    auto level = Tables().TrainingCardLevelMaster().FindByCardMid(MId());
    if (!level) return description;
    auto status = CharacterStatus::Of(*level);
    // The first status starts a new line and later ones follow after two spaces. Gains of 1200 and
    // 30 read as "+1,200" and "+30", each after its name.
    std::string separator = "\n";
    for (CharacterStatusType type : extensions::CharacterStatusDisplayOrder()) {
        // The separator stays as it is here, so the line break goes to the first status that is
        // really shown.
        if (status[type] <= 0) continue;
        description += separator + Texts().CharacterStatus().GetStatusName(type) + Format(" {0:+#,0}", status[type]);
        separator = "  ";
    }
    return description;
}

OwnedExerciseCardData::OwnedExerciseCardData(int64_t exerciseCardMId, int64_t ownerMId, int64_t unlockOwnerLevel,
                                             int64_t currentOwnerLevel)
    : BroughtByCard(ownerMId, unlockOwnerLevel, currentOwnerLevel),
      masterData(New<ExerciseCardMasterWrapData>(exerciseCardMId)),
      exerciseType(masterData->ExerciseType()) {}

OwnedExerciseCardData::OwnedExerciseCardData(const networking::TrainingCard& card)
    : BroughtByCard(card.mCharaId),
      masterData(New<ExerciseCardMasterWrapData>(card.mTrainingCardId)),
      exerciseType(static_cast<common_data::ExerciseType>(card.practiceType)) {}

std::string OwnedExerciseCardData::ExerciseName() const {
    return Texts().Training().GetExerciseName(exerciseType);
}

List<OwnedBattleSkillData> OwnedExerciseCardData::RewardSkills() const {
    using Row = master_data::TrainingCardRewardAbilityMasterValueObject;
    auto skills = List<networking::WrapperIntList>::Empty();
    for (const Row& row : Tables().TrainingCardRewardAbilityMaster().RowsBy(&Row::mTrainingCardId, masterData->MId())) {
        // Each inner list is a pair, the skill's id first and then its level.
        skills.Add({{row.abilityId, row.abilityLevel}});
    }
    return OwnedBattleSkillData::ListOf(skills);
}

List<Ref<OwnedExerciseCardData>> OwnedExerciseCardData::ListOf(int64_t ownerMId, int64_t ownerLevel) {
    return BroughtBy<OwnedExerciseCardData>(Tables().TrainingCardCharaMaster(),
                                            &TrainingCardCharaMasterValueObject::mTrainingCardId, ownerMId, ownerLevel);
}

List<Ref<OwnedExerciseCardData>> OwnedExerciseCardData::ListOfNew(int64_t ownerMId, int64_t beforeLevel,
                                                                  int64_t afterLevel) {
    return BroughtSince(beforeLevel, ListOf(ownerMId, afterLevel));
}

CharacterStatus GetExerciseCardStatus(int64_t ownerMId, int64_t ownerLevel) {
    CharacterStatus sum;
    for (const auto& row :
         Tables().TrainingCardCharaMaster().RowsBy(&TrainingCardCharaMasterValueObject::mCharaId, ownerMId)) {
        // The owner's own level is included: a row of level 20 counts at 20, but not at 19.
        if (row.level > ownerLevel) continue;
        auto level = Tables().TrainingCardLevelMaster().FindByCardMid(row.mTrainingCardId);
        // Cards without a level row add nothing, and a card that is listed in two rows counts
        // twice.
        if (level) sum = sum + CharacterStatus::Of(*level);
    }
    return sum;
}

}  // namespace engine_core::common_data
