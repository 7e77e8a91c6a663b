#include "framework/ui/page.h"

#include "framework/ui/page_manager.h"

#include "platform/objects/component_class.h"

namespace framework {

COMPONENT(Page, isDestroyOnClosed)

Ref<PageManager<>> Page::Manager() const {
    return manager;
}

Task<PageResult> Page::OnPreOpen() {
    co_return PageResult::Success;
}
Task<PageResult> Page::OnPreClose() {
    co_return PageResult::Success;
}
Task<PageResult> Page::OnClosed() {
    co_return PageResult::Success;
}
Task<PageResult> Page::OnBeforeFadeOut() {
    co_return PageResult::Success;
}
Task<PageResult> Page::OnAfterFadeOut() {
    co_return PageResult::Success;
}
Task<PageResult> Page::OnBeforeFadeIn() {
    co_return PageResult::Success;
}
Task<PageResult> Page::OnAfterFadeIn() {
    co_return PageResult::Success;
}
Task<PageFadeResult> Page::OnFadeIn() {
    co_return PageFadeResult::None;
}
Task<PageFadeResult> Page::OnFadeOut() {
    co_return PageFadeResult::None;
}

Task<PageResult> Page::CallOnPreOpen() {
    BeginOpenPeriod();
    return OnPreOpen();
}

Task<PageResult> Page::CallOnClosed() {
    openPeriod.Cancel();
    return OnClosed();
}

}  // namespace framework
