#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::adv {

// The fans in the stands. During a training a player may ask them a few times which choice they would make.
class TessaroAudienceData : public Object {
public:
    // A choice, and what it would add to the combat power.
    struct Choice {
        int64_t choiceNo = 0;
        int64_t combatPowerIncrease = 0;
    };
    List<Choice> choices;
    int64_t count = 0;
    int64_t maxCount = 0;
    // Whether the player has asked in this event already. He then sees the answer again without paying.
    bool isDisplayed = false;

    // Asks the server for the fans' advice. Answers with how often the player has done so.
    std::function<Task<int64_t>(CancellationToken)> ask;

    // The shares of the choices in percent, in the same order. Eight fans vote, and the more a choice would raise the
    // combat power, the more of them vote for it. A choice that lowers it counts as the smallest gain.
    List<int32_t> Votes() const;
    bool CanAsk() const { return isDisplayed || count < maxCount; }
};

}  // namespace engine_core::adv
