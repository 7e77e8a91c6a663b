#pragma once

#include "engine_core/networking/records/gifts.h"
#include "sandbox/call.h"
#include "sandbox/days_past.h"

namespace sandbox {

// What a gift says, in the language of whoever reads it. A value can be a text of the tables.
struct GiftWords {
    LocalText text;
    List<std::string> values = List<std::string>::Empty();
};
RECORD(GiftWords, text, values)

// Those that came before gifts had words have a message.
struct WaitingGift : networking::GiftUnreceived {
    GiftWords words;
};
RECORD_DERIVED(WaitingGift, networking::GiftUnreceived, words)
struct TakenGift : networking::GiftReceived {
    GiftWords words;
};
RECORD_DERIVED(TakenGift, networking::GiftReceived, words)

struct Gifts {
    List<WaitingGift> gifts;
    List<TakenGift> receivedGifts;  // newest first
    DaysPast giftDays;
};
RECORD(Gifts, gifts, receivedGifts, giftDays)
PLAYER_PART(Gifts, "gifts")

// Something arrives in the player's gift box: a gift for each prize.
void SendGift(Call& call, GiftWords words, List<networking::PrizeJsonWrap> prizes);
void SendWelcomeGifts(Call& call);
// Gifts that wait: one that is left too long is lost.
List<networking::GiftUnreceived> WaitingGifts(const Call& call);

}  // namespace sandbox
