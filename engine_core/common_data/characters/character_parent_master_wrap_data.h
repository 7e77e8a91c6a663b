#pragma once

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/master_data/characters/parents.h"

namespace engine_core::master_data {
class LevelRewardPrizeMasterObject;
}

namespace engine_core::common_data {

// The entries about a character in the library.
enum class CharacterProfileType : int64_t { Reading = 1, VoiceActor = 3, SelfIntroduction = 8 };

// A person in the library. Several characters can show the same person, and he is the one whose trust grows.
class CharacterParentMasterWrapData
    : public MasterWrapData<CharacterParentMasterWrapData, master_data::CharaParentMasterObject> {
public:
    using MasterWrapData::MasterWrapData;

    int64_t ParentMId() const { return Row().parentMCharaId; }
    std::string Name() const { return ServerText(Row().name); }
    // The text is empty if the profile tells nothing of that kind.
    std::string ProfileText(CharacterProfileType type) const;
    int64_t SortNumber() const { return Row().sortNumber; }
    const List<int64_t>& ChildPlainCharacterMIdList() const { return Row().mCharaIdList; }

    // The sum of all trust that is needed to reach a level. No value for levels that don't exist.
    Optional<int64_t> GetTotalTrustExp(int64_t trustLevel) const;
    // The reward for this level; null without one.
    Ref<const master_data::LevelRewardPrizeMasterObject> GetTrustLevelReward(int64_t trustLevel) const;
};

}  // namespace engine_core::common_data
