/*
 * Merges prizes of type point or charaPiece that agree in type, mPointId and pieceMCharaId: two
 * entries of 500 and 300 for the same point become one of 800, at the place of the first.
 */
#include "engine_core/networking/prize_sums.h"

namespace engine_core::networking {

List<PrizeJsonWrap> AddUp(const List<PrizeJsonWrap>& prizes) {
    auto sums = List<PrizeJsonWrap>::Empty();
    for (const PrizeJsonWrap& prize : prizes) {
        const bool isCounted = prize.type == "point" || prize.type == "charaPiece";
        PrizeJsonWrap* sum = !isCounted ? nullptr : sums.Find([&](const PrizeJsonWrap& each) {
            return each.type == prize.type && each.args.mPointId == prize.args.mPointId &&
                   each.args.pieceMCharaId == prize.args.pieceMCharaId;
        });
        // For other types sum is null, so even equal ones each get an entry.
        if (!sum) {
            sums.Add(prize);
            continue;
        }
        sum->args.value += prize.args.value;
        sum->args.valueOriginal += prize.args.valueOriginal;
    }
    return sums;
}

}  // namespace engine_core::networking
