#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::common_data {

// A skill of any kind, in the form in which icons, rows and windows show it.
struct SkillData {
    enum class Kind : uint8_t {
        Training,
        Battle,
        // Practice cards that come into the hand during a training, and items that can be used there.
        ExerciseCard,
        BoardItem,
    };
    // The frame of the skill's row, which tells its rank: normal skills by their rarity, unique ones, and those of a
    // vice-captain.
    enum class Frame : uint8_t { Plain, Bronze, Silver, Gold, Unique, HighestUnique, Second };

    Kind kind = Kind::Training;
    int64_t iconId = 0;
    std::string name;
    std::string description;
    std::string value;  // with its unit: "Lv.3", "+12%"
    bool isMaxLevel = false;
    bool isGain = false;  // the skill has just become better, or would become so
    Frame frame = Frame::Plain;
    bool isOpening = false;  // the row shows how the skill's lock opens
    bool isActivating = false;  // the skill works with the present hand of a training
    bool isBoost = false;  // the skill only works in certain scenarios
    // The level that the owner has to reach for the skill; 0 once he has reached it.
    int64_t unlockOwnerLevel = 0;

    // Whether the skill was drawn and stays the same when the player draws again.
    bool isKept = false;
    // How the skill compares to the one in its place before another draw.
    enum class Redraw : uint8_t { None, Same, Better, Worse, Other };
    Redraw redraw = Redraw::None;
    // Practice cards that it brings into trainings, by their ids.
    List<int64_t> exerciseCardMIds = List<int64_t>::Empty();
    // The character, the scene card or the piece of equipment to which these practice cards belong.
    int64_t exerciseCardOwnerMId = 0;

    bool IsLocked() const { return unlockOwnerLevel > 0; }
    // Whether the skill is new, and not only better than before.
    bool IsNew() const { return isGain && value.empty(); }
};

// A group of skills with a common heading, such as their owner or the place for which they are.
struct SkillGroup {
    std::string heading;
    List<SkillData> skills;
    bool isMarked = false;
    // The player's character, scene card or equipment with these skills; null if they belong to something else.
    Ref<Object> owner = {};
};

}  // namespace engine_core::common_data
