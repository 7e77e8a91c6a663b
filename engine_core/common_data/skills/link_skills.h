#pragma once

#include "engine_core/common_data/skills/skill_data.h"
#include "engine_core/networking/records/characters/combinations.h"

namespace engine_core::common_data {

struct TrainingDeckData;

// A bonus for characters and scene cards that belong together. It grows by steps, each for a level that all of them
// must have reached. Made of what the player has at that time.
struct LinkSkill {
    enum class Kind : uint8_t {
        Battle,  // while they play together
        Training,  // while they train together
        Collection,  // for good, once the player has opened a step
    };
    struct Member {
        int64_t mId = 0;  // a character or a scene card
        int64_t level = 0;  // 0 if the player lacks it
        bool isActivator = false;  // sets it off in a match
    };
    struct Step {
        int64_t order = 0;
        int64_t requiredLevel = 0;
        List<SkillData> skills;
        // Link skills of trainings are made of these: types of effects with their values.
        List<int64_t> types;
        List<int64_t> values;
    };

    Kind kind = Kind::Battle;
    int64_t mId = 0;
    List<Member> members;
    List<Step> steps;  // in their order
    int64_t lowestMemberLevel = 0;  // 0 while the player lacks one
    int64_t openedOrder = 0;  // the last step that the player has opened

    // Link skills that are out, in the order of their table.
    static List<LinkSkill> FindAll(Kind kind);
    // Link skills that work where these cards come together, by their levels.
    static List<LinkSkill> FindActive(Kind kind, const std::map<int64_t, int64_t>& levelsByCard);
    // Collections work in every deck.
    static List<LinkSkill> FindActive(Kind kind, const TrainingDeckData& deck);
    // Collections as somebody has opened them.
    static List<LinkSkill> FindOpened(const List<networking::CombinationOpenedMinimum>& opened);

    bool IsActive(const Step& step) const {
        return kind == Kind::Collection ? step.order <= openedOrder : step.requiredLevel <= lowestMemberLevel;
    }
    int32_t ActiveStepCount() const;
    // The step that works now, or the first one if none does yet. Each step replaces the one before.
    const Step& CurrentStep() const { return steps[std::max(ActiveStepCount() - 1, 0)]; }
    // Steps that the player could open now, one after the other.
    int32_t UnlockableStepCount() const;
    bool CanUnlock() const { return UnlockableStepCount() > 0; }
};

// The effects that they bring to trainings together.
List<SkillData> SumOfEffects(const List<LinkSkill>& active);

// The steps that the player has opened.
class UserLinkSkillData {
public:
    // Replies tell it; before the first nobody knows.
    bool IsKnown() const { return isKnown; }
    int64_t OpenedOrder(int64_t collectionMId) const;
    void Update(const List<networking::CombinationOpenedMinimum>& opened);

private:
    bool isKnown = false;
    std::map<int64_t, int64_t> openedOrders;
};

}  // namespace engine_core::common_data
