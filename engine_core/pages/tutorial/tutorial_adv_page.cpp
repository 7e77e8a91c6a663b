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

// A story that can't be read ends at once.
Task<> TutorialAdvPage::TellAsync(CancellationToken token) {
    auto story = co_await adv::TessaroAdvManager::InSceneAsync(token);
    ScopedHold footer = story->ShowFooter();
    co_await story->PlayAsync(Arguments().story, {}, token);
    // Otherwise the log of the next story would begin with the lines of this one.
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
