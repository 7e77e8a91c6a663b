#include "engine_core/pages/tutorial/tutorial_adv_page.h"

#include "engine_core/adv/tessaro_adv_manager.h"
#include "engine_core/pages/tutorial/tutorial_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(TutorialAdvRootPageManager)
COMPONENT(TutorialAdvPage)

Task<PageResult> TutorialAdvPage::OnAfterFadeIn() {
    Detach(TellAsync(RxToken()));
    co_return PageResult::Success;
}

// One that can't be read ends at once.
Task<> TutorialAdvPage::TellAsync(CancellationToken token) {
    auto story = co_await adv::TessaroAdvManager::InSceneAsync(token);
    // Nothing to skip, and nothing to look up yet.
    story->footerUI->Owner().SetActive(false);
    co_await story->PlayAsync(Arguments().story, {}, token);
    // The next one's log begins with its own first line.
    story->ClearLog();
    TutorialManager::Instance()->EndStory();
}

}  // namespace engine_core::pages

namespace engine_core::scenes {

COMPONENT(TutorialAdvSceneEventReceiver)

void TutorialAdvSceneEventReceiver::OnSceneLoaded() {
    if (!Arguments()) throw ArgumentNullError("arguments");
    pages::TutorialAdvRootPageManager::Instance()->OpenPage<pages::TutorialAdvPageType::TutorialAdv>(
        {.story = Arguments()->story});
}

}  // namespace engine_core::scenes
