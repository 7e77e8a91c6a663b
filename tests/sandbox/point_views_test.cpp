/*
 * Fills views for points and rankings with fixed data and compares the texts, styles and active
 * parts that a player would see. Each test creates its view by name with Show, hands it values,
 * and reads the result back from the labels below it. The payment test must first put an exchange
 * row and two point counts into the shared tables, since the view takes no counts as arguments.
 * Two tests also let frames pass and save a picture.
 */
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_point_data.h"
#include "engine_core/common_ui/points/payment_ui.h"
#include "engine_core/common_ui/points/possession_point_preview_ui.h"
#include "engine_core/common_ui/rankings/ranking_prizes.h"
#include "engine_core/master_data/economy/point_exchanges.h"
#include "engine_core/master_data/master_manager.h"
#include "tests/sandbox/shown_views.h"

namespace engine_core::common_ui {
namespace {

using networking::RankingPrize;

class PointViews : public ShownViews {
protected:
    // The visible texts below an object, from top to bottom.
    static std::string TextsOf(const Component& view) {
        // Empty labels are left out, so a hidden number adds no stray space. Labels "250", "" and
        // "→" give "250 →".
        std::string texts;
        for (const auto& label : view.Owner().GetAllInChildren<Label>()) {
            if (label->Text().empty()) continue;
            texts += (texts.empty() ? "" : " ") + label->Text();
        }
        return texts;
    }
    // The count comes in as an answer of the server would bring it. The point must already have an
    // entry in the table, as the result of GetData is used unchecked.
    static void Have(int64_t pointMId, int64_t count) {
        User().PointDataTable().GetData(pointMId)->UpdateDataFromApiResponse({pointMId, count});
    }
};

TEST_F(PointViews, TheFirstThreePlacesAreMedals) {
    auto picture = Show<RankingImageUI>("RankingImageUI");
    Ref<Image> frame = picture->Owner().Get<Image>();
    struct Case {
        int64_t best, worst;
        std::string style, texts;
    };
    // The worst place of a band decides its medal: 2–3 is framed as place 3, and 4–12345 as an
    // ordinary place. A band of one place shows a single number, and place 0 means no place.
    for (const Case& each : {Case{1, 1, "place-1", "1"}, Case{2, 3, "place-3", "2–3"}, Case{4, 4, "place", "4"},
                             Case{4, 12345, "place", "4–12345"}, Case{0, 0, "place", "-"}}) {
        picture->SetRewardRanking({each.best, each.worst, {}});
        EXPECT_EQ(frame->Style(), each.style);
        EXPECT_EQ(TextsOf(*picture), each.texts);
    }
    picture->SetRanking(-1);
    EXPECT_EQ(TextsOf(*picture), "-");
}

TEST_F(PointViews, BandsOfPrizesFrameOnesOwnAndLeafThroughMany) {
    // Points 1 and 2 take turns with rising values, so three prizes are 100 of point 1, 200 of
    // point 2 and 300 of point 1.
    auto prizes = [](int32_t count) {
        auto list = List<networking::PrizeJsonWrap>::Empty();
        for (int32_t i = 0; i < count; ++i) {
            networking::PrizeJsonWrap& prize = list.emplace_back();
            prize.type = "point";
            prize.args.mPointId = i % 2 + 1;
            prize.args.value = 100 * (i + 1);
        }
        return list;
    };
    auto bands = Show<RankingBandScroll>("RankingBandScroll");
    // The own place 57 lies between 4 and 100, so only the fourth row is framed. Five prizes still
    // fit in a row and seven don't, so only the first row gets an arrow.
    bands->SetItemDataList(RankingBand::ListOf(
        {{1, 1, prizes(7)}, {2, 2, prizes(5)}, {3, 3, prizes(3)}, {4, 100, prizes(2)}, {101, 12345, prizes(1)}}, 57));
    Frames(30);
    SavePicture("ranking_bands");
    std::string own, arrows;
    for (const auto& row : bands->Owner().GetAllInChildren<RankingBandScrollItem>()) {
        own += row->Owner().Find("Own")->IsActiveSelf() ? "o" : ".";
        arrows += row->Owner().Find("Arrows")->Find("Next")->IsActiveSelf() ? ">" : ".";
    }
    EXPECT_EQ(own, "...o.");
    EXPECT_EQ(arrows, ">....");
}

TEST_F(PointViews, APaymentTellsWhoPaysWhatAndWhatIsMissing) {
    constexpr int64_t Gems = 1, Tickets = 101;
    master_data::PointAlternativeMasterValueObject row;
    row.id = 1;
    row.mPointId = Gems;
    row.mPointIdAlternative = Tickets;
    row.useType = 999;
    row.startAt = "2020-01-01 00:00:00";
    row.endAt = "2099-06-01 12:00:00";
    Tables().PointAlternativeMaster().UpdateLocalData(New<master_data::PointAlternativeMasterObject>(row));
    Have(Gems, 250);
    Have(Tickets, 100);
    auto payment = Show<PaymentUI>("PaymentUI");
    // Only the beginning of the texts is compared, as other labels follow the counts.
    auto check = [&](common_data::PointPayment shares, const common_data::PointAmounts& price,
                     const std::string& numbers) {
        payment->Show(shares);
        EXPECT_EQ(payment->Price(), price);
        EXPECT_TRUE(TextsOf(*payment).starts_with(numbers)) << TextsOf(*payment);
    };
    // Without the alternative, 200 of 250 gems leave 50. A price of 300 can't be paid, so no later
    // count appears.
    check({Gems, 200, false}, {{Gems, 200}}, "250 → 50");
    check({Gems, 300, false}, {{Gems, 300}}, "250");
    // With the alternative, tickets are spent first and gems pay the rest: 300 takes all 100
    // tickets and 200 gems. At 400 the gems' share of 300 exceeds the 250 there are, so the later
    // count of the tickets disappears as well.
    check({Gems, 80}, {{Tickets, 80}}, "100 → 20");
    check({Gems, 300}, {{Gems, 200}, {Tickets, 100}}, "100 → 0");
    Frames(10);
    SavePicture("payment");
    check({Gems, 400}, {{Gems, 300}, {Tickets, 100}}, "100");
}

TEST_F(PointViews, APreviewShowsTheLaterCountAlone) {
    auto preview = Show<PossessionPointPreviewUI>("PossessionPointPreviewUI");
    preview->SetPreview(700, 1000);
    EXPECT_EQ(TextsOf(*preview), "700 → 1,000");
    preview->SetPreviewAfterOnly(-200);
    EXPECT_EQ(TextsOf(*preview), "-200");
    preview->SetPossessionCountUI(500);
    EXPECT_EQ(TextsOf(*preview), "500");
}

}  // namespace
}  // namespace engine_core::common_ui
