#pragma once

#include "engine_core/networking/records/gifts.h"
#include "sandbox/call.h"
#include "sandbox/days_past.h"

namespace sandbox {

struct Gifts {
    List<networking::GiftUnreceived> gifts;
    List<networking::GiftReceived> receivedGifts;  // newest first
    DaysPast giftDays;
};
RECORD(Gifts, gifts, receivedGifts, giftDays)
PLAYER_PART(Gifts, "gifts")

// Something arrives in the player's gift box: a gift for each prize.
void SendGift(Call& call, std::string message, List<networking::PrizeJsonWrap> prizes);
void SendWelcomeGifts(Call& call);
// Gifts that wait: one that is left too long is lost.
List<networking::GiftUnreceived> WaitingGifts(const Call& call);

}  // namespace sandbox
