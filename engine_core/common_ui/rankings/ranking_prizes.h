#pragma once

#include "engine_core/common_ui/rewards/prize_json_scroll.h"
#include "engine_core/networking/records/rankings/rankings.h"
#include "platform/ui/image.h"

namespace engine_core::common_ui {

// The picture of a place in a ranking: its number, on a medal for the first three, or a dash for none.
class RankingImageUI : public Component {
public:
    void SetRanking(int64_t rank);
    // Shows a range of places, from the best to the worst, in the frame of the worst.
    void SetRewardRanking(const networking::RankingPrize& band);

private:
    void Show(int64_t frameOf, const std::string& places);

    Link<Image> frame;
    Link<OrnTextUI> placeText;
};

// The prizes for a range of places.
struct RankingBand {
    networking::RankingPrize prize;
    // Whether the player, or his club, is on one of these places.
    bool isOwn = false;

    // `ownRank` is 0 without a place.
    static List<RankingBand> ListOf(const List<networking::RankingPrize>& prizes, int64_t ownRank);
};

// If the prizes don't fit into the row, the player can scroll through them.
class RankingBandScrollItem : public ScrollItemBase<RankingBand> {
protected:
    void SetDataProtected(const RankingBand& band, CancellationToken rxToken) override;

private:
    Link<RankingImageUI> rankingImageUI;
    Link<PrizeJsonScroll> prizes;
    Link<SceneObject> ownFrame;
};
// Shows prizes from a reply or from a table:
//
//     bands->SetItemDataList(RankingBand::ListOf(reply.rankingPrizeList, reply.myRank));
class RankingBandScroll : public SelectablePoolScrollGridBase<RankingBandScrollItem, RankingBand> {};

}  // namespace engine_core::common_ui
