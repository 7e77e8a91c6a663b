#pragma once

#include "engine_core/common_data/characters/card_master_wrap_data.h"
#include "engine_core/common_data/characters/user_card_data.h"

namespace engine_core::networking {
struct AppAPIResponseBase;
struct TrainingSupport;
}  // namespace engine_core::networking

namespace engine_core::common_data {

// A moment of the game's world on a card, to collect and to take into trainings.
class SceneCardMasterWrapData : public CardMasterWrapData<SceneCardMasterWrapData> {
public:
    using CardMasterWrapData::CardMasterWrapData;
    static bool IsOfKind(const master_data::CharaMasterObject& row) { return row.IsSceneCard(); }

    std::string PieceName() const { return PieceNameOf(Name()); }
    std::string PieceRubyName() const { return PieceNameOf(RubyName()); }
};

// A scene card as a player has it.
class UserSceneCardData : public UserCardData {
public:
    static bool CanWrap(int64_t sceneCardMId) { return SceneCardMasterWrapData::CanWrap(sceneCardMId); }

    explicit UserSceneCardData(const networking::CharaV2Base& record);
    // The card as somebody has taken it into a training.
    explicit UserSceneCardData(const networking::TrainingSupport& support);
    static Ref<UserSceneCardData> CreateUnobtainedData(int64_t sceneCardMId);

    const Ref<SceneCardMasterWrapData>& SceneCardData() const;

    // The statuses of all practice cards that it brings, at any of its levels.
    CharacterStatus GetTrainingCardStatus() const;

    // A copy of the card at another level. It isn't below its present one, and not above the highest one that it can
    // reach now.
    Ref<UserSceneCardData> CreateChangeLevelData(int64_t level) const;

private:
    mutable Ref<SceneCardMasterWrapData> sceneCardData;
};

class UserSceneCardDataTable : public UserCardDataTable<UserSceneCardData> {
public:
    void UpdateDataFromApiResponseBase(const networking::AppAPIResponseBase& response);
};

}  // namespace engine_core::common_data
