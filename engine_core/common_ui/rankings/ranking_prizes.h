#pragma once

#include "engine_core/common_ui/rewards/prize_json_scroll.h"
#include "engine_core/networking/records/rankings/rankings.h"
#include "platform/ui/image.h"

namespace engine_core::common_ui {

// The picture of a place in a ranking: a medal for the first three, a number for the others, a dash for none.
class RankingImageUI : public Component {
public:
    void SetRanking(int64_t rank);
    // From the best to the worst of its places, in the frame of the worst.
    void SetRewardRanking(const networking::RankingPrize& band);

private:
    void Show(int64_t frameOf, const std::string& place, const std::string& best, const std::string& worst);

    Link<Image> frame;
    Link<SceneObject> medal;
    Link<OrnTextUI> placeText;
    Link<OrnTextUI> bestText;
    Link<OrnTextUI> worstText;
};

// What some places of a ranking bring.
struct RankingBand {
    networking::RankingPrize prize;
    // The player, or his club, stands there.
    bool isOwn = false;

    // Rank 0 is none.
    static List<RankingBand> ListOf(const List<networking::RankingPrize>& prizes, int64_t ownRank);
};

// Where there are more prizes than it has room for, they can be leafed through.
class RankingBandScrollItem : public ScrollItemBase<RankingBand> {
protected:
    void SetDataProtected(const RankingBand& band, CancellationToken rxToken) override;

private:
    Link<RankingImageUI> rankingImageUI;
    Link<PrizeJsonScroll> prizes;
    Link<SceneObject> ownFrame;
};
// Prizes of the server and of the tables alike:
//
//     bands->SetItemDataList(RankingBand::ListOf(reply.rankingPrizeList, reply.myRank));
class RankingBandScroll : public SelectablePoolScrollGridBase<RankingBandScrollItem, RankingBand> {};

}  // namespace engine_core::common_ui
