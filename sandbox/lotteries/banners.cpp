#include "sandbox/lotteries/banners.h"

#include "sandbox/lotteries/drawing.h"

namespace sandbox {
namespace {

constexpr int64_t Treasures = 1, Equipment = 7, Tickets = 999;
constexpr int64_t FirstCharacter = 10'000'000, FirstSceneCard = 20'000'000;

}  // namespace

int64_t BannerOf(const Call& call, const Lottery& lottery) {
    constexpr int64_t PaidByTickets = 2;
    if (lottery.type == PaidByTickets) return Tickets;
    if (lottery.IsCrate()) return Treasures;
    bool hasEquipment = false;
    for (const DrawingTable& table : TablesOf(call, lottery, lottery.single.id != 0 ? lottery.single : lottery.multi)) {
        for (const DrawingFrame& frame : table.frames) {
            auto codes = List<int64_t>::Empty();
            for (const LotteryContent& content : frame.contents) {
                hasEquipment |= content.prizes[0].args.variableTrainerMCharaId != 0;
                int64_t id = content.prizes[0].args.mCharaId;
                if (FirstCharacter < id && id < FirstSceneCard) {
                    codes.Add((id - FirstCharacter) / 1000 * 10 + id % 10);
                }
            }
            if (codes.IsEmpty()) continue;
            // Lotteries with the same prizes show different people, and each of them only once.
            constexpr int64_t Step = 11, Forms = 10;
            auto people = List<int64_t>::Empty();
            int64_t number = 0;
            for (int32_t i = 0; i < codes.Count() && people.Count() < 3; ++i) {
                int64_t code = codes[(lottery.id * Step + i) % codes.Count()];
                if (people.Contains(code / Forms)) continue;
                people.Add(code / Forms);
                number = number * 1000 + code;
            }
            return number;
        }
    }
    return hasEquipment ? Equipment : Treasures;
}

}  // namespace sandbox
