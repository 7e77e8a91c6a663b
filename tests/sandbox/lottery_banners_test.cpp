#include <gmock/gmock.h>

#include "engine_core/networking/endpoints/gacha.h"
#include "tests/sandbox/test_client.h"

using namespace sandbox;
using namespace engine_core::networking;

// The number of a banner has three digits for each character.
TEST(LotteryBanners, ShowOnlyWhoCanCome) {
    Server server;
    Client client(server);
    client.LogIn();
    int32_t shown = 0;
    for (const TopSetting& lottery : client.Ask<GachaGetListAPIResponse>("gacha/getList").settingList) {
        constexpr int64_t Tickets = 999;
        if (lottery.designNumber < 100 || lottery.designNumber == Tickets) continue;
        auto rates = client.Ask<GachaProbabilityDetailAPIResponse>(
            "gacha/probabilityDetail", R"({"mGachaSettingId":)" + std::to_string(lottery.id) + "}");
        std::set<int64_t> prizes;
        for (const auto& table : rates.probabilityInfo.tableList) {
            for (const auto& group : table.frameGroupList) {
                for (const auto& frame : group.frameList) {
                    for (const auto& content : frame.contentList) prizes.insert(content.prizeList[0].args.mCharaId);
                }
            }
        }
        for (int64_t number = lottery.designNumber; number > 0; number /= 1000, ++shown) {
            int64_t code = number % 1000;
            EXPECT_THAT(prizes, testing::Contains(10'000'000 + code / 10 * 1000 + code % 10)) << lottery.name;
        }
    }
    EXPECT_GE(shown, 4);
}
