#include "engine_core/pages/shop/subscription_ui.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/economy/billing_rewards.h"
#include "engine_core/master_data/master_manager.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using apps::AppTime;
using common_data::ServerText;

COMPONENT(HomeSubscriptionButton, remainTimeText, button)
COMPONENT(SubscriptionModal, passes, passPart, emptyText, closeButton)

namespace {

struct Pass {
    Ref<const master_data::LoginPassMasterObject> row;
    DateTime endAt;
};

// The player's running passes, the one that ends first in front.
List<Pass> RunningPasses() {
    const auto& tags = User().TagDataList();
    auto running = List<Pass>::Empty();
    for (const auto& row : Tables().LoginPassMaster().FindAll([](auto&) { return true; })) {
        auto tag = std::ranges::find_if(tags, [&](const networking::NativeApiTag& each) {
            return each.adminTagId == row->adminTagId && each.ExpireAtDateTime() > AppTime::Now();
        });
        if (tag != tags.end()) running.Add({row, tag->ExpireAtDateTime()});
    }
    std::ranges::stable_sort(running, {}, &Pass::endAt);
    return running;
}

}  // namespace

bool IsPassRunning(int64_t packId) {
    return RunningPasses().Any([packId](const Pass& pass) { return pass.row->mBillingRewardBonusId == packId; });
}

void HomeSubscriptionButton::OnCreated() {
    OnTap(button, [](CancellationToken token) { return common_ui::Open<SubscriptionModal>({}, token); });
}

void HomeSubscriptionButton::ShowNow() {
    List<Pass> passes = RunningPasses();
    button->Owner().SetActive(!passes.IsEmpty());
    if (passes.IsEmpty()) return;
    std::string text = localizations::ParamUnitAndFormatTable::FormatDateTimeRemaining(
        passes.First().endAt, AppTime::Now(), -1, Texts().ParamUnitAndFormat().UntilEndFormat());
    if (remainTimeText->Text() != text) remainTimeText->SetPlainText(text);
}

Task<> SubscriptionModal::OnPreOpen() {
    const auto& texts = Texts().ParamUnitAndFormat();
    List<Pass> running = RunningPasses();
    emptyText->SetActive(running.IsEmpty());
    for (const Pass& pass : running) {
        SceneObject& part = passes->Add(passPart);
        part.Find("Title")->Get<OrnTextUI>()->SetText(ServerText(pass.row->name));
        part.Find("Description")->Get<OrnTextUI>()->SetText(ServerText(pass.row->description));
        part.Find("End")->Get<OrnTextUI>()->SetPlainText(
            Format(texts.DateToFormat(), FormatDate(pass.endAt, texts.FormatExpirationDate())));
    }
    OnTap(closeButton, [this] { CloseModal(); });
    co_return;
}

}  // namespace engine_core::pages
