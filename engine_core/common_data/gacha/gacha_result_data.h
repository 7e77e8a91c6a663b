#pragma once

#include "engine_core/common_data/gacha/gacha_setting_data.h"
#include "engine_core/common_data/rewards/reward_data.h"
#include "engine_core/networking/records/item_container.h"

namespace engine_core::networking {
struct GachaPendingFixAPIResponse;
struct GachaPendingRetryAPIResponse;
}  // namespace engine_core::networking

namespace engine_core::common_data {

// One prize of a lottery may be drawn again, for a price that can change with each try.
struct GachaRedraw {
    int64_t triedCount = 0;
    Optional<int64_t> limit;  // none for as often as one likes
    int64_t pointMId = 0;
    int64_t price = 0;

    explicit GachaRedraw(const networking::GachaPendingFrame& frame);
    bool IsLeft() const { return !limit || triedCount < *limit; }
};

// A prize in one place of a result.
struct GachaPrize {
    // Empty if this version of the game doesn't know it: the player has it all the same.
    List<RewardData> contents;
    Optional<GachaRedraw> redraw;

    explicit GachaPrize(const List<networking::PrizeJsonWrap>& prizes) : contents(RewardData::ListOf(prizes)) {}

    int64_t Rarity() const { return contents.IsEmpty() ? 0 : contents[0].rarity.ValueOr(0); }
    // 1 to 3: how it comes out.
    int64_t Grade() const { return std::clamp<int64_t>(Rarity(), 1, 3); }
    bool IsRare() const { return Rarity() >= 3; }
    bool IsNew() const { return !contents.IsEmpty() && contents[0].isNew; }
    // A character who is rare or new shows himself in a film; one who is both can't be skipped.
    bool HasAppearance() const;
    bool CanSkipAppearance() const { return !IsRare() || !IsNew(); }
};

// The film of a draw: two cuts that tell by their numbers how good the prizes are.
struct GachaMovie {
    enum class Frame : int64_t { Low = 1, Middle, High };

    std::array<int64_t, 2> cuts = {1, 1};

    GachaMovie() = default;
    explicit GachaMovie(const List<int64_t>& productionNumbers);
    Frame FrameType() const;
};

// What a draw has brought. It may wait for the player to keep it or to draw parts of it again.
class GachaResultData : public Object {
public:
    GachaResultData(Ref<GachaSettingData> gacha, const GachaDraw& draw,
                    const networking::GachaExecuteAPIResponse& response);
    // One that was left undecided. Its lottery may have ended since: then there is neither.
    GachaResultData(Ref<GachaSettingData> gacha, const networking::GachaPendingInfo& pending,
                    const Optional<GachaDraw>& draw = {});

    const Ref<GachaSettingData>& Gacha() const { return gacha; }
    const Optional<GachaDraw>& Draw() const { return draw; }
    const List<GachaPrize>& Prizes() const { return prizes; }
    const GachaMovie& Movie() const { return movie; }
    // Chance times that have begun or ended with this draw.
    const List<networking::RushRushCategoryInfo>& Rushes() const { return rushes; }
    // Prizes that were sold at once for lack of room.
    const Optional<networking::NativeApiAutoSell>& AutoSell() const { return autoSell; }
    bool CanShowReview() const { return canShowReview; }
    // How many marks of the lottery's own store the player had, and has now.
    int64_t MarksBefore() const { return marksBefore; }
    int64_t MarksAfter() const { return marksAfter; }
    void SetMarks(int64_t before, int64_t after) { marksBefore = before, marksAfter = after; }

    // 0 once it is the player's.
    int64_t PendingUId() const { return pendingUId; }
    bool IsPending() const { return pendingUId != 0; }
    bool IsPendingExpired() const;
    bool HasAnyRedraw() const;

    // The place of the prize that has changed; -1 if the server names one that isn't there.
    int32_t UpdateAfterRedraw(const networking::GachaPendingRetryAPIResponse& response);
    void UpdateAfterFix(const networking::GachaPendingFixAPIResponse& response);

private:
    void TakePending(const networking::GachaPendingInfo& pending);

    Ref<GachaSettingData> gacha;
    Optional<GachaDraw> draw;
    List<GachaPrize> prizes = List<GachaPrize>::Empty();
    GachaMovie movie;
    List<networking::RushRushCategoryInfo> rushes = List<networking::RushRushCategoryInfo>::Empty();
    Optional<networking::NativeApiAutoSell> autoSell;
    bool canShowReview = false;
    int64_t marksBefore = 0;
    int64_t marksAfter = 0;
    int64_t pendingUId = 0;
    DateTime pendingExpiresAt;
};

}  // namespace engine_core::common_data
