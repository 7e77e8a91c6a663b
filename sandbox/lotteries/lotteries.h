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
    // All cards with so many stars, but for some; or these; or whatever is written out. The id of a card is the one of
    // its content.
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

// So many prizes of a draw come from this table; another one takes its place in a chance time.
struct LotteryShare {
    std::string table;
    std::string rushTable;
    int64_t count = 1;
};
RECORD(LotteryShare, table, rushTable, count)

struct LotteryDiscount {
    int64_t id = 0;  // 0 without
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

// What the player may choose: some of a frame's contents. Together they then come as often as all others of it.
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

// What lies in the crates with these numbers.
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
    // It begins anew each so many days; 0 never ends.
    int64_t days = 0;
    // Only for a coach's first days.
    int64_t firstDays = 0;
    int64_t limit = 0;  // so many prizes for each player
    int64_t storeMPointId = 0;  // one of these comes with each prize
    int64_t mCommonStoreCategoryId = 0;
    // Each prize can be drawn again by this row of `gacha_retry`; until the player decides, nothing is his.
    int64_t retryId = 0;
    LotteryDraw single;
    LotteryDraw multi;
    LotteryChoice choice;
    LotteryRush rush;
    List<LotteryCrate> crates;

    bool IsComingSoon() const { return disableType == 2; }
    bool IsCrate() const { return !crates.IsEmpty(); }
    const LotteryDraw* Find(int64_t categoryId) const;
    // When what is counted now has begun, and when it ends.
    platform::DateTime StartAt(const Call& call) const;
    platform::DateTime EndAt(const Call& call) const;
    bool IsListed(const Call& call) const { return call.now < EndAt(call); }
};
RECORD(Lottery, id, type, priority, disableType, name, description, detailUrl, mPointId, days, firstDays, limit,
       storeMPointId, mCommonStoreCategoryId, retryId, single, multi, choice, rush, crates)

const List<Lottery>& Lotteries();
const LotteryTable& FindLotteryTable(std::string_view key);
// Those that can't be drawn from any more are refused.
const Lottery& OpenLottery(const Call& call, int64_t id);

}  // namespace sandbox
