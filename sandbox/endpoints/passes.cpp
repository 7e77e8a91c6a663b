#include "sandbox/passes.h"
#include "engine_core/networking/endpoints/home.h"
#include "engine_core/networking/endpoints/user.h"
#include "sandbox/gifts.h"

using namespace sandbox;

namespace {

struct WelcomePass {
    framework::ServerDate endAt;
    framework::ServerDate paidAt;
};
RECORD(WelcomePass, endAt, paidAt)
PLAYER_PART(WelcomePass, "welcome_pass")

// Each coach has it for the first week.
const WelcomePass& PassOf(Call& call) {
    if (!call.player->Get<WelcomePass>().endAt.Date()) {
        call.player->Edit<WelcomePass>() = {call.Date(call.now.AddDays(7)), call.Date(call.now.Date())};
    }
    return call.player->Get<WelcomePass>();
}

}  // namespace

List<networking::NativeApiTag> sandbox::TagsOf(Call& call) {
    return {{.adminTagId = 1, .expireAt = PassOf(call).endAt}};
}

ADD_TO_ANSWER(UserGetData) {
    call.Changes().tagObj = TagsOf(call);
}

ADD_TO_ANSWER(HomeGetData) {
    const WelcomePass& pass = PassOf(call);
    if (pass.endAt.Or(call.now) <= call.now || pass.paidAt.Or(call.now) >= call.now.Date()) return;
    call.player->Edit<WelcomePass>().paidAt = call.Date(call.now.Date());
    networking::PrizeJsonWrap gems{.type = "point"};
    gems.args.mPointId = 1;
    gems.args.value = 30;
    SendGift(call, call.In({"ウェルカムパス：今日のジェム", "Welcome Pass: today's gems"}), {gems});
}
