#include "app/stand_in_adverts.h"

#include "engine_core/common_ui/modals/system_confirmation_modal.h"
#include "engine_core/utilities/language_utility.h"
#include "platform/loop/frame_loop.h"
#include "sandbox/local_text.h"

namespace app {

using namespace platform;
using namespace engine_core::common_ui;
using engine_core::utilities::LanguageUtility;
using sandbox::LocalText;

namespace {

constexpr double Length = 5;

const LocalText Adverts[] = {
    {"港のパン屋さん\n焼きたてのカモメパン、朝6時から！",
     "The Harbor Bakery\nFresh seagull buns from six in the morning!"},
    {"灯台カフェ\n勝った日は、ココアが一杯無料。", "The Lighthouse Café\nWon today? Your cocoa is on us."},
    {"波止場スポーツ\nどんな雨でも止まるグローブ。", "Pier Sports\nGloves that hold in any rain."}};

}  // namespace

Task<> StandInAdverts::Initialize(std::string, CancellationToken) {
    co_return;
}

void StandInAdverts::Load() {
    isLoaded = true;
    Available().Send({});
}

void StandInAdverts::Show() {
    Detach(Play());
}

Task<> StandInAdverts::Play() {
    isLoaded = false;
    const std::string language = LanguageUtility::GetCurrentLanguageCodeForAPI();
    const AdReward reward{"stand-in", {"stand-in-" + std::to_string(++shownCount)}};
    const std::string text = Adverts[shownCount % std::size(Adverts)].In(language);
    Opened().Send(reward.info);
    Ref<framework::ModalWindow> window = co_await OpenWindow<SystemConfirmationModal>(
        {.title = LocalText{"広告（練習用）", "Ad (stand-in)"}.In(language),
         .content = text,
         .buttons = {{.text = LocalText{"閉じる（ごほうびなし）", "Close without the reward"}.In(language)}}},
        {.stack = WindowStack::Front});
    Task<Optional<int32_t>> closed = WaitForAnswer<SystemConfirmationModal>(window, {});
    auto modal = As<SystemConfirmationModal>(window);
    double end = Clock::RealTime() + Length;
    int32_t shown = 0;
    while (!closed.IsDone() && modal && Clock::RealTime() < end) {
        auto left = static_cast<int32_t>(std::ceil(end - Clock::RealTime()));
        if (std::exchange(shown, left) != left) modal->messageText->SetPlainText(text + "\n\n" + std::to_string(left));
        co_await NextFrame();
    }
    if (!closed.IsDone() && modal) co_await modal->CloseAsync();
    // If the player has closed the advert with its button, he hasn't seen the end and gets no reward.
    if (!co_await std::move(closed)) Rewarded().Send(reward);
    Closed().Send(reward.info);
}

}  // namespace app
