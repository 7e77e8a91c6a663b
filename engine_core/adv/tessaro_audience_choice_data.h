#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::adv {

// The fans in the stands, whom a player may ask a few times in a training how they would choose.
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
    // A player who has asked them in this event sees their answer again for nothing.
    bool isDisplayed = false;

    // Asks the server for the fans' advice. Answers with how often the player has done so.
    std::function<Task<int64_t>(CancellationToken)> ask;

    // The choices' shares in percent, in their order: eight fans vote, each for a whole choice. What lowers the combat
    // power counts as the smallest gain.
    List<int32_t> Votes() const;
    bool CanAsk() const { return isDisplayed || count < maxCount; }
};

}  // namespace engine_core::adv
