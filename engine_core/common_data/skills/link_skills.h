#pragma once

#include "engine_core/common_data/skills/skill_data.h"
#include "engine_core/networking/records/characters/combinations.h"

namespace engine_core::common_data {

// A bonus for characters and scene cards that belong together. It grows by steps, each for a level that all of them
// must have reached. Made of what the player has at that time.
struct LinkSkill {
    enum class Kind : uint8_t {
        Battle,  // while they play together
        Training,  // while they train together
        Collection,  // for good, once the player has opened a step
    };
    struct Step {
        int64_t order = 0;
        int64_t requiredLevel = 0;
        List<SkillData> skills;
    };

    Kind kind = Kind::Battle;
    int64_t mId = 0;
    List<int64_t> memberMIds;
    List<Step> steps;  // in their order
    int64_t lowestMemberLevel = 0;  // 0 while the player lacks one
    int64_t openedOrder = 0;  // the last step that the player has opened

    // Those that are out, in the order of their table.
    static List<LinkSkill> FindAll(Kind kind);

    bool IsActive(const Step& step) const {
        return kind == Kind::Collection ? step.order <= openedOrder : step.requiredLevel <= lowestMemberLevel;
    }
    int32_t ActiveStepCount() const;
    // The next step, by the server.
    bool CanUnlock() const;
    // All that the steps do; what the members' levels don't allow yet is locked.
    List<SkillData> Display() const;
};

// The steps that the player has opened.
class UserLinkSkillData {
public:
    int64_t OpenedOrder(int64_t collectionMId) const;
    void Update(const List<networking::CombinationOpenedMinimum>& opened);

private:
    std::map<int64_t, int64_t> openedOrders;
};

}  // namespace engine_core::common_data
