#pragma once

#include "engine_core/common_data/characters/character_status.h"
#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/skills/battle_skill_data.h"
#include "engine_core/common_data/training/brought_by_cards.h"
#include "engine_core/common_data/training/exercise_type.h"
#include "engine_core/master_data/training/cards.h"

namespace engine_core::networking {
struct TrainingCard;
}

namespace engine_core::common_data {

// A practice card, as it comes into the hand during a training.
class ExerciseCardMasterWrapData
    : public MasterWrapData<ExerciseCardMasterWrapData, master_data::TrainingCardMasterObject> {
public:
    using MasterWrapData::MasterWrapData;

    // The card's description, including the statuses that it trains.
    std::string Description() const;
    int64_t Rarity() const { return Row().rarity; }
    bool IsHighRarity() const { return Rarity() > 0; }
    common_data::ExerciseType ExerciseType() const {
        return static_cast<common_data::ExerciseType>(Row().practiceType);
    }
    int64_t ImageId() const { return Row().imageId; }
};

// A practice card together with its owner: a character, a scene card, a piece of equipment, or nobody.
class OwnedExerciseCardData : public BroughtByCard {
public:
    OwnedExerciseCardData(int64_t exerciseCardMId, int64_t ownerMId, int64_t unlockOwnerLevel = 0,
                          int64_t currentOwnerLevel = 0);
    // A card in a running training. Call `CanWrap` first, since the server's tables may be newer.
    explicit OwnedExerciseCardData(const networking::TrainingCard& card);
    // For cards of equipment: 0 if all pieces of this kind bring it, otherwise the card's number among those that were
    // drawn with the piece.
    int32_t subNumber = 0;

    static bool CanWrap(int64_t exerciseCardMId) { return ExerciseCardMasterWrapData::CanWrap(exerciseCardMId); }

    const ExerciseCardMasterWrapData& MasterData() const { return *masterData; }
    common_data::ExerciseType ExerciseType() const { return exerciseType; }
    std::string ExerciseName() const;
    // Skills that playing it can teach.
    List<OwnedBattleSkillData> RewardSkills() const;

    // All practice cards that a card brings at any level, for an owner of this level.
    static List<Ref<OwnedExerciseCardData>> ListOf(int64_t ownerMId, int64_t ownerLevel);
    // Practice cards that the card brings at the later level but not before.
    static List<Ref<OwnedExerciseCardData>> ListOfNew(int64_t ownerMId, int64_t beforeLevel, int64_t afterLevel);

private:
    Ref<ExerciseCardMasterWrapData> masterData;
    common_data::ExerciseType exerciseType;
};

// The owner of a card in the hand of a training. Only characters and scene cards count as owners; otherwise this is 0.
int64_t OwnerInHand(int64_t cardMId);

// The statuses that all cards of an owner of this level raise together.
CharacterStatus GetExerciseCardStatus(int64_t ownerMId, int64_t ownerLevel);

}  // namespace engine_core::common_data
