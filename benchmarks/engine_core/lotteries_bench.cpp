#include <malloc.h>

#include "benchmarks/engine_core/veteran.h"
#include "benchmarks/figure.h"
#include "engine_core/common_ui/modals/window.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/networking/endpoints/shop.h"
#include "engine_core/pages/gacha/gacha_windows.h"
#include "engine_core/pages/shop/purchases.h"
#include "platform/ui/pointers.h"

namespace {

using namespace engine_core;
using benchmarks::Veteran;

constexpr int64_t Scouting = 1;

// The time from the tap until the lottery's picture is visible.
double MillisecondsToLotteries() {
    Veteran veteran;
    // The first visit loads templates and pictures. Later ones already have them, so only the second visit is measured.
    Veteran::Run(GoToGacha({.focusGachaSettingMId = Scouting}));
    Veteran::Run(veteran.tour->See("GachaPage/Draws"));
    Veteran::Run(GoHome());
    Veteran::Run(veteran.tour->See("HomePage"));
    double start = Clock::RealTime();
    Task<> way = GoToGacha({.focusGachaSettingMId = Scouting});
    while (!Pointers::Find("GachaPage/Draws")) Veteran::PlayFrame();
    double passed = (Clock::RealTime() - start) * 1000;
    Veteran::Run(way);
    return passed;
}

// Draws ten prizes, and calls `play` for each frame until the player can leave the result. He waits a second between
// two touches.
template <class Play>
void DrawTen(const Veteran& veteran, Play play) {
    Veteran::Run(veteran.tour->Tap("GachaPage/Multi/Button"));
    Veteran::Run(veteran.tour->Tap("GachaExecuteConfirmationModal/Execute"));
    while (!Pointers::Find("Films/Everywhere", true)) Veteran::PlayFrame();
    while (!Pointers::Find("GachaResultPage/Buttons/Back", true)) {
        for (int32_t frame = 0; frame < 60; ++frame) play();
        for (const char* next : {"Films/Everywhere", "Multi/Everywhere", "SystemImageModal/Close"}) {
            Ref<SceneObject> object = Pointers::Find(next, true);
            if (object) Veteran::Run(TestPointer::Tap(TestPointer::MiddleOf(*object)));
        }
    }
}

// The longest frames of the film, and while ten prizes are opened. There is no window, so the work of the graphics card
// isn't counted.
struct LongestFrames {
    double film = 0;
    double prizes = 0;

    static const LongestFrames& OfADraw() {
        static const LongestFrames frames;
        return frames;
    }

private:
    LongestFrames() {
        Veteran veteran;
        Veteran::Run(GoToGacha({.focusGachaSettingMId = Scouting}));
        bool isOpening = false;
        DrawTen(veteran, [&] {
            isOpening |= !Pointers::Find("Films/Everywhere", true);
            double start = Clock::RealTime();
            Veteran::PlayFrame();
            double& longest = isOpening ? prizes : film;
            longest = std::max(longest, (Clock::RealTime() - start) * 1000);
        });
    }
};

// The memory that twenty results in a row leave behind, including pictures on the graphics card.
double MegabytesOfManyResults() {
    Veteran veteran;
    Veteran::Run(GoToGacha({.focusGachaSettingMId = Scouting}));
    auto draw = [&](int32_t times) {
        for (int32_t i = 0; i < times; ++i) {
            DrawTen(veteran, Veteran::PlayFrame);
            Veteran::Run(veteran.tour->Tap("GachaResultPage/Buttons/Back"));
            Veteran::Run(veteran.tour->See("GachaPage/Draws"));
        }
        for (int32_t i = 0; i < 60; ++i) Veteran::PlayFrame();
        return static_cast<double>(mallinfo2().uordblks) +
               static_cast<double>(RenderDevice::Current().Counts().textureBytes);
    };
    // A card's pictures stay in memory as long as the scene. After this many draws, nearly all cards and letters have
    // been shown.
    double before = draw(120);
    return (draw(20) - before) / (1 << 20);
}

// The time until a window is visible. The second time counts, because the first one also loads the template.
template <class TWindow>
double MillisecondsToOpen(const common_ui::ArgumentsOf<TWindow>& arguments, const std::string& closeButton) {
    double passed = 0;
    for (int32_t time = 0; time < 2; ++time) {
        CancellationSource window;
        double start = Clock::RealTime();
        auto answer = common_ui::Open<TWindow>(arguments, {.closesWithCaller = true}, window.Token());
        while (!Pointers::Find(closeButton)) Veteran::PlayFrame();
        passed = (Clock::RealTime() - start) * 1000;
        while (!Pointers::Find(closeButton, true)) Veteran::PlayFrame();
        window.Cancel();
        while (Pointers::Find(closeButton)) Veteran::PlayFrame();
    }
    return passed;
}

constexpr int32_t Many = 300;

double MillisecondsToOpenManyRates() {
    networking::PrizeJsonWrap prize;
    prize.type = "point";
    prize.args.mPointId = prize.args.value = 1;
    networking::Qnd5ComponentsSimpleGachaProbabilityFrame frame;
    for (int32_t i = 0; i < Many; ++i) frame.contentList.Add({.id = i + 1, .percentage = 0.1, .prizeList = {prize}});
    networking::ProbabilityTable table{.count = 1, .frameGroupList = {{.count = Many, .frameList = {frame}}}};
    Veteran veteran;
    return MillisecondsToOpen<pages::GachaProbabilityDetailModal>({table}, "GachaProbabilityDetailModal/Close");
}

double MillisecondsToOpenManyPacks() {
    Veteran veteran;
    auto reply = networking::ShopGetBillingRewardBonusListAPI::ConnectAsync({}, {});
    Veteran::Run(reply);
    constexpr int64_t Sold = 105;
    auto all = reply.Result().billingRewardBonusList;
    common_data::Pack pack = *all.Find(&networking::BillingRewardBonusDetail::mBillingRewardBonusId, Sold);
    auto packs = List<common_data::Pack>::Empty();
    for (int32_t i = 0; i < Many; ++i) {
        pack.mBillingRewardBonusId = Sold + i;
        packs.Add(pack);
    }
    return MillisecondsToOpen<pages::ShopPackModal>(
        {common_data::PackShelves(packs, false, List<int64_t>::Empty()), ShopTopSheetType::Limited, pack.imageNumber},
        "ShopPackModal/Close");
}

const benchmarks::Factor page("lotteries/milliseconds_to_page", 150, MillisecondsToLotteries);
const benchmarks::Factor film("lotteries/longest_frame_of_a_film", 50, [] { return LongestFrames::OfADraw().film; });
const benchmarks::Factor prizes("lotteries/longest_frame_of_ten_prizes", 16,
                                [] { return LongestFrames::OfADraw().prizes; });
const benchmarks::Factor memory("lotteries/megabytes_after_20_results", 10, MegabytesOfManyResults);
const benchmarks::Factor rates("lotteries/milliseconds_to_300_rates", 100, MillisecondsToOpenManyRates);
const benchmarks::Factor packs("shop/milliseconds_to_300_packs", 100, MillisecondsToOpenManyPacks);

}  // namespace
