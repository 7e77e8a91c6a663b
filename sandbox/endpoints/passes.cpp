#include "sandbox/passes.h"

#include "engine_core/master_data/economy/billing_rewards.h"
#include "engine_core/networking/endpoints/home.h"
#include "engine_core/networking/endpoints/user.h"
#include "sandbox/gifts.h"
#include "sandbox/master_data.h"
#include "sandbox/possessions.h"
#include "sandbox/shop/packs.h"

using namespace sandbox;
using engine_core::master_data::LoginPassMasterContainer;
using platform::DateTime;

namespace {

struct WelcomePass {
    framework::ServerDate endAt;
    framework::ServerDate paidAt;
};
RECORD(WelcomePass, endAt, paidAt)
PLAYER_PART(WelcomePass, "welcome_pass")

struct BoughtPass {
    int64_t loginPassId = 0;
    framework::ServerDate passEndAt;
    framework::ServerDate passPaidAt;
};
RECORD(BoughtPass, loginPassId, passEndAt, passPaidAt)
struct BoughtPasses {
    List<BoughtPass> passes;
};
RECORD(BoughtPasses, passes)
PLAYER_PART(BoughtPasses, "passes")

constexpr int64_t WelcomePassId = 1;

// The pass that each new player has for his first week.
const WelcomePass& PassOf(Call& call) {
    if (!call.player->Get<WelcomePass>().endAt.Date()) {
        call.player->Edit<WelcomePass>() = {call.Date(call.now.AddDays(7)), call.Date(call.now.Date())};
    }
    return call.player->Get<WelcomePass>();
}

// Sends the gems of all days since the last payment, up to today or the end of the pass. On its last day they can be
// had at any hour. False if none are due.
bool PayUntilToday(Call& call, int64_t loginPassId, const framework::ServerDate& endAt,
                   const framework::ServerDate& paidAt, LocalText message) {
    constexpr int64_t Gems = 1;
    const DateTime lastDay = std::min(endAt.Or(DateTime::Min()), call.now).Date();
    const int64_t days = (lastDay - paidAt.Or(call.now).Date()).Days();
    if (days <= 0) return false;
    auto pass = Table<LoginPassMasterContainer>().FindData(loginPassId);
    if (!pass) return false;  // A row that is missing may come back.
    networking::PrizeJsonWrap gems{.type = "point"};
    gems.args.mPointId = Gems;
    gems.args.value = pass->pointDaily * days;
    SendGift(call, {std::move(message)}, {gems});
    return true;
}

void PayBoughtPasses(Call& call) {
    for (int32_t i = 0; i < call.player->Get<BoughtPasses>().passes.Count(); ++i) {
        const BoughtPass bought = call.player->Get<BoughtPasses>().passes[i];
        if (PayUntilToday(call, bought.loginPassId, bought.passEndAt, bought.passPaidAt,
                          {"パス：毎日のジェム", "Your pass: daily gems"}))
            call.player->Edit<BoughtPasses>().passes[i].passPaidAt = call.Date(call.now.Date());
    }
}

}  // namespace

List<networking::NativeApiTag> sandbox::TagsOf(Call& call) {
    List<networking::NativeApiTag> tags{{.adminTagId = WelcomePassId, .expireAt = PassOf(call).endAt}};
    for (const BoughtPass& bought : call.player->Get<BoughtPasses>().passes) {
        auto pass = Table<LoginPassMasterContainer>().FindData(bought.loginPassId);
        if (pass && bought.passEndAt.Or(call.now) > call.now) tags.Add({pass->adminTagId, bought.passEndAt});
    }
    return tags;
}

bool sandbox::HasTag(Call& call, const List<int64_t>& ids) {
    return TagsOf(call).Any(
        [&](const auto& tag) { return ids.Contains(tag.adminTagId) && tag.ExpireAtDateTime() > call.now; });
}

void sandbox::BeginPass(Call& call, int64_t packId, int64_t days) {
    // What the last pass still owes.
    PayBoughtPasses(call);
    bool isKnown = false;
    for (const auto& pass : Table<LoginPassMasterContainer>().Values()) {
        if (pass.mBillingRewardBonusId != packId) continue;
        isKnown = true;
        auto& passes = call.player->Edit<BoughtPasses>().passes;
        BoughtPass* running = passes.Find(&BoughtPass::loginPassId, pass.id);
        if (!running) running = &passes.Add({.loginPassId = pass.id});
        // The pass brings gems from the next day on: those of the first day are in the pack.
        running->passPaidAt = call.Date(call.now.Date());
        DateTime start = std::max(running->passEndAt.Or(call.now), call.now);
        running->passEndAt = call.Date(start.AddDays(static_cast<double>(days)));
    }
    // The purchase stays in the store, and arrives once the table has this pass.
    if (!isKnown) RefusePack();
    call.Changes().tagObj = TagsOf(call);
}

ADD_TO_ANSWER(UserGetData) {
    call.Changes().tagObj = TagsOf(call);
}

ADD_TO_ANSWER(HomeGetData) {
    const WelcomePass& pass = PassOf(call);
    if (PayUntilToday(call, WelcomePassId, pass.endAt, pass.paidAt,
                      {"ウェルカムパス：毎日のジェム", "Welcome Pass: daily gems"}))
        call.player->Edit<WelcomePass>().paidAt = call.Date(call.now.Date());
    PayBoughtPasses(call);
}
