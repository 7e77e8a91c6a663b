#include "engine_core/networking/endpoints/gift_box.h"
#include "sandbox/missions.h"
#include "sandbox/possessions.h"

using namespace sandbox;

namespace {

constexpr int32_t HistoryPageSize = 20;

// All gifts for which the test is true.
template <class Test>
void Receive(Call& call, Test isMeant) {
    Player& player = *call.player;
    auto left = List<networking::GiftUnreceived>::Empty();
    int32_t before = player.gifts.Count();
    for (const auto& gift : std::exchange(player.gifts, {})) {
        if (!isMeant(gift)) {
            left.Add(gift);
            continue;
        }
        Give(call, gift.prizeJson);
        player.receivedGifts.Insert(0, {call.Date(call.now), gift.message, gift.prizeJson});
    }
    player.gifts = std::move(left);
    if (player.gifts.Count() < before) CountDeed(call, Deed::GiftReceived);
}

}  // namespace

ANSWER(GiftBoxGetGiftList) {
    reply.giftList = call.player->gifts;
}

ANSWER(GiftBoxReceive) {
    Receive(call, [&](const networking::GiftUnreceived& gift) { return gift.uGiftBoxId == post.uGiftBoxId; });
    reply.unreceivedGiftCount = call.player->gifts.Count();
}

ANSWER(GiftBoxReceiveAll) {
    Receive(call, [](const networking::GiftUnreceived&) { return true; });
}

ANSWER(GiftBoxGetGiftHistoryList) {
    const auto& gifts = call.player->receivedGifts;
    reply.maxPage = std::max(1, (gifts.Count() + HistoryPageSize - 1) / HistoryPageSize);
    reply.giftList = List<networking::GiftReceived>::Empty();
    int64_t first = (std::clamp<int64_t>(post.page, 1, reply.maxPage) - 1) * HistoryPageSize;
    for (int64_t i = first; i < std::min<int64_t>(first + HistoryPageSize, gifts.Count()); ++i) {
        reply.giftList.Add(gifts[static_cast<int32_t>(i)]);
    }
}
