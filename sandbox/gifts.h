#pragma once

#include "engine_core/networking/records/gifts.h"
#include "sandbox/call.h"
#include "sandbox/days_past.h"

namespace sandbox {

// The message of a gift, shown in the reader's language. Its values can be texts of the game's tables.
struct GiftWords {
    LocalText text;
    List<std::string> values = List<std::string>::Empty();
};
RECORD(GiftWords, text, values)

// Gifts that were stored without words have a plain message.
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

// Puts a gift for each prize into the player's gift box.
void SendGift(Call& call, GiftWords words, List<networking::PrizeJsonWrap> prizes);
void SendWelcomeGifts(Call& call);
// The gifts that the player can still take. Gifts expire after some time.
List<networking::GiftUnreceived> WaitingGifts(const Call& call);

}  // namespace sandbox
