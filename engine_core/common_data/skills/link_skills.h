#pragma once

#include "engine_core/common_data/skills/skill_data.h"
#include "engine_core/networking/records/characters/combinations.h"

namespace engine_core::common_data {

struct TrainingDeckData;

// A bonus for characters and scene cards that belong together. It grows in steps, and each step needs a certain level
// of all members. The object has the state at the time when it was made.
struct LinkSkill {
    enum class Kind : uint8_t {
        Battle,  // works in matches in which all members play
        Training,  // works in trainings in which all members take part
        Collection,  // always works, once the player has opened a step
    };
    struct Member {
        int64_t mId = 0;  // a character or a scene card
        int64_t level = 0;  // 0 if the player doesn't have the card
        bool isActivator = false;  // the member who uses the skill in a match
    };
    struct Step {
        int64_t order = 0;
        int64_t requiredLevel = 0;
        List<SkillData> skills;
        // Link skills for trainings consist of these effects: their types, and a value for each.
        List<int64_t> types;
        List<int64_t> values;
    };

    Kind kind = Kind::Battle;
    int64_t mId = 0;
    List<Member> members;
    List<Step> steps;  // in their order
    int64_t lowestMemberLevel = 0;  // 0 if the player lacks a member
    int64_t openedOrder = 0;  // the last step that the player has opened

    // All link skills of released members, in the order of their table.
    static List<LinkSkill> FindAll(Kind kind);
    // The link skills that work with these cards. The map has the level of each card.
    static List<LinkSkill> FindActive(Kind kind, const std::map<int64_t, int64_t>& levelsByCard);
    // The link skills that work with this deck. Collections work with every deck.
    static List<LinkSkill> FindActive(Kind kind, const TrainingDeckData& deck);
    // The collections that somebody has opened.
    static List<LinkSkill> FindOpened(const List<networking::CombinationOpenedMinimum>& opened);

    bool IsActive(const Step& step) const {
        return kind == Kind::Collection ? step.order <= openedOrder : step.requiredLevel <= lowestMemberLevel;
    }
    int32_t ActiveStepCount() const;
    // The step that works now, or the first one if none does yet. Each step replaces the one before.
    const Step& CurrentStep() const { return steps[std::max(ActiveStepCount() - 1, 0)]; }
    // How many steps the player could open now, one after the other.
    int32_t UnlockableStepCount() const;
    bool CanUnlock() const { return UnlockableStepCount() > 0; }
};

// The sum of all effects that these link skills have in trainings.
List<SkillData> SumOfEffects(const List<LinkSkill>& active);

// The steps that the player has opened.
class UserLinkSkillData {
public:
    // False until the first reply has named the steps.
    bool IsKnown() const { return isKnown; }
    int64_t OpenedOrder(int64_t collectionMId) const;
    void Update(const List<networking::CombinationOpenedMinimum>& opened);

private:
    bool isKnown = false;
    std::map<int64_t, int64_t> openedOrders;
};

}  // namespace engine_core::common_data
