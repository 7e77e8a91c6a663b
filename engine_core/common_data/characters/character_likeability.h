#pragma once

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/master_data/characters/parents.h"
#include "platform/tasks/task.h"

namespace engine_core::common_data {

class UserPointData;

// How a character grows fond of the player: by presents.
class CharacterLikeabilityMasterWrapData
    : public MasterWrapData<CharacterLikeabilityMasterWrapData, master_data::CharaLikeabilityRewardMasterObject> {
public:
    using MasterWrapData::MasterWrapData;
    // None for somebody who takes no presents.
    static Ref<CharacterLikeabilityMasterWrapData> OfCharacter(int64_t characterMId);

    // What its levels bring.
    int64_t LevelRewardMId() const { return Row().mLevelRewardId; }
    // What an ordinary present is worth.
    int64_t BaseRate() const { return Row().baseRate; }

    struct Progress {
        int64_t level = 0;
        int64_t points = 0;  // within the level
        int64_t neededPoints = 0;  // from this level to the next, 0 at the highest

        double Rate() const { return neededPoints > 0 ? static_cast<double>(points) / neededPoints : 1; }
    };
    Progress ProgressAt(int64_t totalPoints) const;
    int64_t MaxLevel() const;

    // Of the player's presents those that this character takes, by the ids of the points.
    List<Ref<UserPointData>> AcceptedPresents() const;
};

// Asks the server what all presents were worth to each character so far. Who isn't there has got none.
Task<std::map<int64_t, int64_t>> LoadLikeability(CancellationToken token);

}  // namespace engine_core::common_data
