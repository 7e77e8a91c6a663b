#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::common_data {

// A skill as icons, rows and windows show it, whatever kind it is.
struct SkillData {
    enum class Kind : uint8_t {
        Training,
        Battle,
        // What cards put into the hand of a training, and what can be used there.
        ExerciseCard,
        BoardItem,
    };
    // Its rank, as rows show it: normal skills by their rarity, unique ones, and those of a vice-captain.
    enum class Frame : uint8_t { Plain, Bronze, Silver, Gold, Unique, HighestUnique, Second };

    Kind kind = Kind::Training;
    int64_t iconId = 0;
    std::string name;
    std::string description;
    std::string value;  // with its unit: "Lv.3", "+12%"
    bool isMaxLevel = false;
    bool isGain = false;  // it has just become better, or would
    Frame frame = Frame::Plain;
    bool isOpening = false;  // its lock springs open
    // Set while its owner hasn't reached the level that it takes.
    int64_t unlockOwnerLevel = 0;

    // Drawn, and left as it is by another draw.
    bool isKept = false;
    // What another draw has made of its place: the same skill with another value, or another skill.
    enum class Redraw : uint8_t { None, Same, Better, Worse, Other };
    Redraw redraw = Redraw::None;
    // Practice cards that it brings into trainings, by their ids.
    List<int64_t> exerciseCardMIds = List<int64_t>::Empty();

    bool IsLocked() const { return unlockOwnerLevel > 0; }
    // Not only better than before.
    bool IsNew() const { return isGain && value.empty(); }
};

// Skills with what they have in common: who has them, or what they take.
struct SkillGroup {
    std::string heading;
    List<SkillData> skills;
    bool isMarked = false;
    // The player's character, scene card or piece of equipment that has them; none for others.
    Ref<Object> owner = {};
};

}  // namespace engine_core::common_data
