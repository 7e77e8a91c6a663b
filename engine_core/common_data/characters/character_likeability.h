#pragma once

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/master_data/characters/parents.h"
#include "platform/tasks/task.h"

namespace engine_core::common_data {

class UserPointData;

// The rules by which a character becomes fond of a player who gives him presents.
class CharacterLikeabilityMasterWrapData
    : public MasterWrapData<CharacterLikeabilityMasterWrapData, master_data::CharaLikeabilityRewardMasterObject> {
public:
    using MasterWrapData::MasterWrapData;
    // Null for a character who takes no presents.
    static Ref<CharacterLikeabilityMasterWrapData> OfCharacter(int64_t characterMId);

    // The id of the rewards for its levels.
    int64_t LevelRewardMId() const { return Row().mLevelRewardId; }
    // The points for an ordinary present.
    int64_t BaseRate() const { return Row().baseRate; }

    struct Progress {
        int64_t level = 0;
        int64_t points = 0;  // the points since the present level began
        int64_t neededPoints = 0;  // from this level to the next, 0 at the highest

        double Rate() const { return neededPoints > 0 ? static_cast<double>(points) / neededPoints : 1; }
    };
    Progress ProgressAt(int64_t totalPoints) const;
    int64_t MaxLevel() const;

    // The presents that the player owns and this character takes, sorted by the id of their points.
    List<Ref<UserPointData>> AcceptedPresents() const;
};

// Asks the server how much each character has liked all his presents together. Characters without presents are missing.
Task<std::map<int64_t, int64_t>> LoadLikeability(CancellationToken token);

}  // namespace engine_core::common_data
