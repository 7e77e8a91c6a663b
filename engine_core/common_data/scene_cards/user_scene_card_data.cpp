/*
 * Builds scene cards from the server's records and refuses records of other cards. The constructor
 * for training supports and CreateUnobtainedData both fill a CharaV2Base first, so they pass the
 * same check. The table takes its changes from the item container of replies.
 */
#include "engine_core/common_data/scene_cards/user_scene_card_data.h"

#include "engine_core/common_data/training/exercise_card_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/records/characters/training_supports.h"

namespace engine_core::common_data {

using networking::CharaV2Base;

DEFINE_USER_DATA(SceneCardDataTable, UserSceneCardDataTable)

UserSceneCardData::UserSceneCardData(const CharaV2Base& record) : UserCardData(record) {
    // Because of this check, SceneCardData can wrap the id later without testing it.
    if (!CanWrap(record.mCharaId)) {
        throw InvalidOperationError("Card " + std::to_string(record.mCharaId) + " is no scene card");
    }
}

UserSceneCardData::UserSceneCardData(const networking::TrainingSupport& support)
    : UserSceneCardData(CharaV2Base{.id = support.trainerId,
                                    .mCharaId = support.mCharaId,
                                    .level = support.level,
                                    .newLiberationLevel = support.newLiberationLevel}) {}

Ref<UserSceneCardData> UserSceneCardData::CreateUnobtainedData(int64_t sceneCardMId) {
    // Only the card's kind and level are given; the record's own id keeps its default, as the
    // player has no such card.
    return New<UserSceneCardData>(CharaV2Base{.mCharaId = sceneCardMId, .level = 1});
}

const Ref<SceneCardMasterWrapData>& UserSceneCardData::SceneCardData() const {
    // Made on the first call and kept, which is why the member is mutable.
    if (!sceneCardData) sceneCardData = New<SceneCardMasterWrapData>(CharacterMId());
    return sceneCardData;
}

CharacterStatus UserSceneCardData::GetTrainingCardStatus() const {
    // The highest possible number serves as the level, so the card's own level has no influence.
    return GetExerciseCardStatus(CharacterMId(), std::numeric_limits<int64_t>::max());
}

Ref<UserSceneCardData> UserSceneCardData::CreateChangeLevelData(int64_t level) const {
    return New<UserSceneCardData>(RecordAtLevel(level));
}

void UserSceneCardDataTable::UpdateDataFromApiResponseBase(const networking::AppAPIResponseBase& response) {
    // A reply without an item container leaves the table as it is.
    if (response.itemContainer) Apply(response.itemContainer->chara);
}

}  // namespace engine_core::common_data
