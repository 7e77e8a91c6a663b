#pragma once

#include "engine_core/networking/records/gacha/gacha.h"
#include "sandbox/call.h"

// The lotteries of sandbox/world/lotteries.json.
namespace sandbox {

struct LotteryContent {
    int64_t id = 0;
    int64_t weight = 1;  // in a crate: how many there are
    bool isFeatured = false;
    List<networking::PrizeJsonWrap> prizes;
};
RECORD(LotteryContent, id, weight, isFeatured, prizes)

// Prizes that are equally rare.
struct LotteryFrame {
    int64_t id = 0;
    LocalText name;
    int64_t permyriad = 0;
    // The frame has either all cards with this number of stars, with exceptions, or these cards, or the contents that
    // are written out. The id of a card is also the id of its content.
    int64_t stars = 0;
    List<int64_t> except;
    List<int64_t> cards;
    List<LotteryContent> contents;
};
RECORD(LotteryFrame, id, name, permyriad, stars, except, cards, contents)

struct LotteryTable {
    std::string key;
    LocalText name;
    List<LotteryFrame> frames;
};
RECORD(LotteryTable, key, name, frames)

// The number of prizes in a draw that come from this table. During a chance time another table takes its place.
struct LotteryShare {
    std::string table;
    std::string rushTable;
    int64_t count = 1;
};
RECORD(LotteryShare, table, rushTable, count)

struct LotteryDiscount {
    int64_t id = 0;  // 0 if there is no discount
    LocalText description;
    int64_t price = 0;
    int64_t times = 1;
    int64_t cycle = 0;
};
RECORD(LotteryDiscount, id, description, price, times, cycle)

struct LotteryDraw {
    int64_t id = 0;  // 0 if the lottery has no such draw
    int64_t price = 0;
    List<LotteryShare> shares;
    LotteryDiscount discount;
    List<networking::TopSubPoint> subPoints;
    int64_t mAdRewardId = 0;

    int64_t PrizeCount() const;
};
RECORD(LotteryDraw, id, price, shares, discount, subPoints, mAdRewardId)

// A choice for the player: some of a frame's contents. Together they are then as likely as all others in the frame.
struct LotteryChoiceElement {
    int64_t id = 0;
    LocalText name;
    int64_t frameId = 0;
    int64_t count = 1;
};
RECORD(LotteryChoiceElement, id, name, frameId, count)

struct LotteryChoice {
    int64_t id = 0;
    List<LotteryChoiceElement> elements;
};
RECORD(LotteryChoice, id, elements)

// A chance time can break out with each draw.
struct LotteryRush {
    int64_t id = 0;
    int64_t permyriad = 0;
    int64_t minutes = 0;  // 0 for as long as the lottery goes
    int64_t effectNumber = 1;
    int64_t imageNumber = 1;
    LocalText description;
};
RECORD(LotteryRush, id, permyriad, minutes, effectNumber, imageNumber, description)

// The contents of the crates with these numbers.
struct LotteryCrate {
    int64_t from = 1;
    int64_t to = 1;
    List<LotteryContent> contents;
};
RECORD(LotteryCrate, from, to, contents)

struct Lottery {
    int64_t id = 0;
    int64_t type = 1;  // 2: paid with tickets
    int64_t priority = 0;
    int64_t disableType = 1;
    LocalText name;
    LocalText description;
    std::string detailUrl;
    int64_t mPointId = 1;
    // The lottery begins anew after this number of days. With 0 it never ends.
    int64_t days = 0;
    // If set, the lottery is open only for this number of days after a player has begun.
    int64_t firstDays = 0;
    int64_t limit = 0;  // the most prizes for each player; 0 for no limit
    int64_t storeMPointId = 0;  // each prize comes with one of these points
    int64_t mCommonStoreCategoryId = 0;
    // If set, each prize can be drawn again under this row of `gacha_retry`. The player gets nothing until he has
    // decided.
    int64_t retryId = 0;
    LotteryDraw single;
    LotteryDraw multi;
    LotteryChoice choice;
    LotteryRush rush;
    List<LotteryCrate> crates;

    bool IsComingSoon() const { return disableType == 2; }
    bool IsCrate() const { return !crates.IsEmpty(); }
    const LotteryDraw* Find(int64_t categoryId) const;
    // The present round of the lottery. Limits count what was drawn in it.
    platform::DateTime StartAt(const Call& call) const;
    platform::DateTime EndAt(const Call& call) const;
    bool IsListed(const Call& call) const { return call.now < EndAt(call); }
};
RECORD(Lottery, id, type, priority, disableType, name, description, detailUrl, mPointId, days, firstDays, limit,
       storeMPointId, mCommonStoreCategoryId, retryId, single, multi, choice, rush, crates)

const List<Lottery>& Lotteries();
const LotteryTable& FindLotteryTable(std::string_view key);
// The lottery with this id. Refuses lotteries that are closed.
const Lottery& OpenLottery(const Call& call, int64_t id);

}  // namespace sandbox
