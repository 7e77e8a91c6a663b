#include "engine_core/common_data/decks/training_deck_locks.h"

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/equipment/user_assist_equipment_data.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/decks/deck_formats.h"
#include "engine_core/master_data/master_manager.h"

namespace engine_core::common_data {

namespace {

Optional<TrainingDeckPlaceLock> FindLock(LockTargetContentType content) {
    if (User().ContentLockStatusData().IsUnlocked(content)) return {};
    return TrainingDeckPlaceLock{UnlockConditionOf(content), UnlockConditionDetailOf(content)};
}

}  // namespace

Optional<TrainingDeckPlaceLock> FindSceneCardPlaceLock(int32_t place) {
    using enum LockTargetContentType;
    constexpr std::array Contents = {TrainingDeckSceneCardSlot1, TrainingDeckSceneCardSlot2,
                                     TrainingDeckSceneCardSlot3};
    // All further places are always open.
    return place < static_cast<int32_t>(Contents.size()) ? FindLock(Contents.at(place))
                                                         : Optional<TrainingDeckPlaceLock>();
}

Optional<TrainingDeckPlaceLock> FindEquipmentPlaceLock(int32_t place, const Ref<UserPlainCharacterData>& trainee) {
    if (auto lock = FindLock(LockTargetContentType::TrainingDeckAssistEquipmentSlots)) return lock;
    auto slots =
        Tables().DeckFormatSlotMaster().FindSlots(DeckType::TrainingSupportBooster, ConditionCardType::AssistEquipment);
    if (!trainee || place >= slots.Count() || trainee->CurrentLevel().Value() >= slots[place]->traineeMinLevel)
        return {};
    std::string condition =
        Texts().CommonMessage().FormatUnlockConditionByTrainingCharacterShort(slots[place]->traineeMinLevel);
    return TrainingDeckPlaceLock{condition, condition};
}

List<Ref<UserAssistEquipmentData>> GetWorkingEquipment(const TrainingSupportDeck& boosterDeck,
                                                       const Ref<UserPlainCharacterData>& trainee) {
    auto working = List<Ref<UserAssistEquipmentData>>::Empty();
    const auto& equipment = boosterDeck.Equipment();
    for (int32_t i = 0; i < equipment.Count(); ++i) {
        if (equipment[i] && !FindEquipmentPlaceLock(i, trainee)) working.Add(equipment[i]);
    }
    return working;
}

List<TrainingSkillData> GetEquipmentSkills(const TrainingSupportDeck& boosterDeck,
                                           const Ref<UserPlainCharacterData>& trainee) {
    auto skills = List<TrainingSkillData>::Empty();
    for (const auto& piece : GetWorkingEquipment(boosterDeck, trainee)) skills.AddRange(piece->GetAllSkillDataList());
    return skills;
}

}  // namespace engine_core::common_data
