#include "engine_core/pages/main/content_unlocked_ui.h"

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/connectors/content_lock_api_connector.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using common_data::LockTargetContentType;
using common_ui::ContentLockTargetUI;

COMPONENT(ContentUnlockedUI, unLockedContentsText, uiTransitionAnimator, tapInducingEffect)

Task<> ContentUnlockedUI::AnnounceAsync(List<int64_t> systemNumbers, CancellationToken token) {
    auto unannounced = List<LockTargetContentType>::Empty();
    std::vector<Ref<const master_data::SystemLockMasterObject>> announced;
    for (int64_t number : systemNumbers) {
        auto row = Tables().SystemLockMaster().FindFirst([&](const auto& each) { return each.systemNumber == number; });
        if (row && row->showsEffect != 0) announced.push_back(row);
        if (row && row->showsEffect == 0) unannounced.Add(LockTargetContentType(number));
    }
    std::ranges::stable_sort(announced, std::greater(), [](const auto& row) { return row->priority; });
    co_await networking::ContentLockAPIConnector::CallUpdateViewedSystemEffectListApiAsync(unannounced, token);
    for (const auto& row : announced) {
        Ref<Canvas> screen = Canvas::RootOf(Owner());
        auto target = ContentLockTargetUI::Find(screen->Owner(), LockTargetContentType(row->systemNumber));
        if (target) co_return co_await PlayEffectAsync(row, target, token);
    }
}

Task<> ContentUnlockedUI::PlayEffectAsync(Ref<const master_data::SystemLockMasterObject> content,
                                          Ref<ContentLockTargetUI> target, CancellationToken token) {
    // The player's data are loaded again, because whatever has unlocked the feature has changed as well, such as his
    // rank.
    co_await networking::UserGetDataAPI::ConnectAsync({}, token);
    // The pages on the way to the new feature point at it, too.
    User().ContentLockStatusData().UpdateHighlightingContentType(LockTargetContentType(content->systemNumber));
    std::string name = common_data::ServerText(content->name);
    unLockedContentsText->SetText(Texts().CommonMessage().FormatContentsUnlock(name));

    ScopedHold showing = showings.Take(), raising = target->PrioritiseSortingLayer();
    tapInducingEffect->GetTransform().SetPosition(target->Middle());
    bool isTouched = false;
    SubscriptionBag touches;
    target->LockContentButton()->OnClickAsObservable().Subscribe(touches, [&](Unit) { isTouched = true; });
    co_await uiTransitionAnimator->OpenAsync(token);
    co_await WaitUntil([&] { return isTouched; }, token);
    co_await uiTransitionAnimator->CloseAsync(token);
}

}  // namespace engine_core::pages
