#include "engine_core/pages/page_base.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "engine_core/apps/app_manager.h"
#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/modals/notices.h"
#include "engine_core/extensions/animator_extensions.h"
#include "engine_core/navigation/news.h"
#include "engine_core/navigation/places.h"
#include "engine_core/networking/connectors/content_lock_api_connector.h"
#include "engine_core/pages/i_root_page_manager.h"
#include "framework/api/try_request.h"
#include "framework/core/type_name.h"
#include "framework/ui/scroll_grid.h"
#include "platform/objects/component_class.h"
#include "platform/services/crash_log_service.h"

namespace engine_core::pages {

using framework::PageResult;

COMPONENT(PageBackButtonMarker)
using AnyPage = PageBase<>;
COMPONENT(AnyPage, disableAndroidBackKey, pageBackground, waitUntilPageOpened)

namespace {

// Remembers how far the player has scrolled the lists of a page. Lists with pages and endless lists keep their own
// position.
class ListPositions {
public:
    explicit ListPositions(const Component& page) {
        for (const Ref<ScrollGrid>& list : page.Owner().GetAllInChildren<ScrollGrid>(true)) {
            if (!list->IsPaging() && !list->isLoop) positions.push_back({list, list->GetScrollValueNormalized()});
        }
    }
    void BeginAnew() const {
        for (const auto& [list, position] : positions) {
            list->SetScrollValueNormalized(list->CanHorizontalScroll() ? 0 : 1, false);
        }
    }
    void Restore() const {
        for (const auto& [list, position] : positions) {
            if (list) list->SetScrollValueNormalized(position, true);
        }
    }

private:
    std::vector<std::pair<Link<ScrollGrid>, float>> positions;
};

// Shows a loading sign while the old page is still visible. If the player is asked something, the sign is hidden.
Task<> ShowLoading(CancellationToken token) {
    Ref<IRootPageManager> pages = apps::AppManager::Instance()->CurrentIRootPageManager();
    if (!pages || !pages->ShowsPagesLoading()) co_return;
    Ref<apps::UIManager> ui = apps::UIManager::Instance();
    auto isAsked = [ui, before = ui->modalManager->GetTopModalWindow()] {
        Ref<ModalWindow> now = ui->modalManager->GetTopModalWindow();
        return (now && now != before) || ui->frontModalManager->GetTopModalWindow();
    };
    while (true) {
        co_await WaitWhile(isAsked, token);
        ScopedHold loading = ui->OpenSmallLoadingUI();
        co_await WaitUntil(isAsked, token);
    }
}

}  // namespace

PageBase<>::PageBase() = default;
PageBase<>::~PageBase() = default;

Ref<Animator> PageBase<>::PageAnimator() const {
    return Get<Animator>();
}

Task<PageResult> PageBase<>::CallOnPreOpen() {
    ForgetTaps();
    BeginOpenPeriod();
    CrashLogService::Instance().SendEvent(TypeName(typeid(*this)));
    ListPositions left(*this);
    bool isNew = TransitionType() == PageTransitionType::OpenPage;
    if (isNew) left.BeginAnew();
    RenewableSource opening;
    Detach(ShowLoading(opening.Renew(DestroyToken())));
    PageResult result = co_await OnPreOpen();
    opening.Cancel();
    if (!isNew) left.Restore();
    for (const Ref<PageBackButtonMarker>& marker : Owner().GetAllInChildren<PageBackButtonMarker>(true)) {
        OnTap(marker->Button(), [this](CancellationToken token) { return PrevPageAsync(token); });
    }
    co_return result;
}

Task<PageResult> PageBase<>::CallOnPreClose() {
    bool mayAsk = !apps::AppManager::Instance()->IsProcessingReturnToTitle();
    if (mayAsk && HasChanges() && !co_await AskToDiscard(DestroyToken())) co_return PageResult::Cancel;
    co_return co_await OnPreClose();
}

Task<bool> PageBase<>::AskToDiscard(CancellationToken token) {
    return common_ui::OpenConfirmationClearDeckBuildModalAsync(std::move(token));
}

Task<PageResult> PageBase<>::CallOnBeforeFadeIn() {
    News::Refresh();
    apps::UIManager::Instance()->SetBackground(pageBackground);
    if (Ref<Animator> animator = PageAnimator()) {
        if (waitUntilPageOpened) {
            co_await extensions::SetTriggerAsync(animator, "Open", DestroyToken());
        } else {
            animator->SetTrigger("Open");
        }
    }
    co_await SetTapHighlightUIAsync(DestroyToken());
    co_return co_await OnBeforeFadeIn();
}

// The tutorial learns of the page while touches are still blocked, so that the player can't be faster. The opening
// doesn't wait until the tutorial has finished.
Task<PageResult> PageBase<>::CallOnAfterFadeIn() {
    PageResult result = co_await OnAfterFadeIn();
    if (result == PageResult::Success) Detach(ReachPlace(TypeName(typeid(*this)), RxToken()));
    co_return result;
}

Task<PageResult> PageBase<>::CallOnClosed() {
    if (Ref<Animator> animator = PageAnimator()) {
        co_await extensions::SetTriggerAsync(animator, "Close", DestroyToken());
    }
    if (tapHighlight) Destroy(&tapHighlight->Owner());
    held.clear();
    co_return co_await Page::CallOnClosed();
}

Task<> PageBase<>::SetTapHighlightUIAsync(CancellationToken token) {
    using common_data::LockTargetContentType;
    auto& status = User().ContentLockStatusData();
    LockTargetContentType opened = status.HighlightingContentType();
    if (opened == LockTargetContentType::None) co_return;
    if (auto target = common_ui::ContentLockTargetUI::Find(Owner(), opened)) {
        auto original =
            co_await addressables::TessaroAddressableManager::Instance()
                .LoadAssetAsync<common_ui::ContentUnlockedTapHighlightUI>(
                    addressables::AddressableAddressGetter::GetContentUnlockedTapHighlightUIAddress(), token);
        // Null if the player has already gone on. The next page then points at its own button.
        if (original.get()) {
            tapHighlight = apps::UIManager::Instance()->CreatePageFrontUI(original, &Owner());
            tapHighlight->SetTapEffect(target);
        }
        co_return;
    }
    // The report is sent in the background. If it fails, the next visit to the home page sends it again.
    status.UpdateHighlightingContentType(LockTargetContentType::None);
    if (opened == LockTargetContentType()) co_return;
    Detach(TryRequest(networking::ContentLockAPIConnector::CallUpdateViewedSystemEffectApiAsync(opened, token), token));
}

Task<> PageBase<>::PrevPageAsync(CancellationToken token) {
    ScopedHold guard = apps::UIManager::Instance()->EnableTouchGuard();
    co_await apps::AppManager::Instance()->CurrentIRootPageManager()->BackPageAsync();
}

void PageBase<>::OnClickAndroidBackKey() {
    if (disableAndroidBackKey) return;
    // A film or a celebration above the page goes on, and a panel closes, as after a touch.
    for (const Ref<common_ui::WayOut>& way : Owner().GetAllInChildren<common_ui::WayOut>()) {
        if (way->Button()->IsInteractable()) return way->Button()->Click();
    }
    Detach(PrevPageAsync(DestroyToken()));
}

}  // namespace engine_core::pages
