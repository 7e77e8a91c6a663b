#include "engine_core/common_ui/controls/count_down_ui.h"
#include "engine_core/common_ui/controls/device_status_ui.h"
#include "engine_core/common_ui/controls/running_number.h"
#include "tests/platform/ui/ui_test.h"

namespace engine_core::common_ui {
namespace {

class SmallDisplaysTest : public platform::UiTest {};

TEST_F(SmallDisplaysTest, CountDownShowsWholeSecondsAndIsGoneAfterThem) {
    Ref<CountDownUI> text = Add("text", root, {0, 0, 100, 50})->Add<CountDownUI>();
    text->Owner().SetActive(false);
    Task<> first = text->CountDownAsync(9, {});
    Frame(2);
    EXPECT_EQ(text->Text(), "9");
    Task<> second = text->CountDownAsync(1.5f, {});
    Frame(2);
    EXPECT_TRUE(first.IsDone());
    EXPECT_EQ(text->Text(), "2");
    Frame(45);
    EXPECT_EQ(text->Text(), "1");
    EXPECT_TRUE(text->Owner().IsActiveSelf());
    Frame(60);
    EXPECT_TRUE(second.IsDone());
    EXPECT_FALSE(text->Owner().IsActiveSelf());
}

TEST_F(SmallDisplaysTest, ANumberThatRisesAgainGoesOnFromWhatItShows) {
    Ref<OrnTextUI> text = Add("number", root, {0, 0, 100, 50})->Add<OrnTextUI>();
    Ref<RunningNumber> number = text->Owner().Add<RunningNumber>();
    number->valueText = text;
    number->format = [](int64_t value) { return std::to_string(value); };
    number->SetValue(0);
    int shown = 0;
    for (int64_t target : {1000, 1010}) {
        number->RunTo(target);
        for (int i = 0; i < 12; ++i) {
            Frame(1);
            int now = std::stoi(text->Text());
            EXPECT_GE(now, shown);
            shown = now;
        }
    }
    Frame(60);
    EXPECT_FALSE(number->IsRunning());
    EXPECT_EQ(text->Text(), "1010");
}

TEST_F(SmallDisplaysTest, DeviceStatusTellsTheBatteryWhereThereIsOne) {
    const DeviceInfo before = Device::Info();
    Ref<DeviceStatusUI> status = Add("status", root, {0, 0, 100, 50})->Add<DeviceStatusUI>();
    status->timeText = Add("time", root, {0, 0, 100, 50})->Add<OrnTextUI>();
    status->batteryText = Add("battery", root, {0, 0, 100, 50})->Add<OrnTextUI>();
    status->batteryGauge = Add("gauge", root, {0, 0, 100, 50})->Add<Image>();
    DeviceInfo device = before;
    device.battery = 0.5f;
    Device::Simulate(device);
    status->Refresh();
    EXPECT_EQ(status->batteryText->Text(), "50");
    EXPECT_EQ(status->batteryGauge->FillAmount(), 0.5f);
    device.battery = -1;
    Device::Simulate(device);
    status->Refresh();
    EXPECT_FALSE(status->batteryText->Owner().IsActiveSelf());
    Device::Simulate(before);
}

}  // namespace
}  // namespace engine_core::common_ui
