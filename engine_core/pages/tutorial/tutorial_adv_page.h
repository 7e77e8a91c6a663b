#pragma once

#include "engine_core/pages/page_base.h"
#include "engine_core/pages/root_page_manager_base.h"
#include "engine_core/scenes/scene_event_receiver_base.h"

namespace engine_core::pages {

struct TutorialAdvPageArgs {
    std::string story;
};
ENUM(TutorialAdvPageType, TutorialAdv)
PAGES(TutorialAdvPageType, TutorialAdvPageArgs)

class TutorialAdvRootPageManager : public RootPageManagerBase<TutorialAdvRootPageManager, TutorialAdvPageType> {
protected:
    std::string GetPagePrefabAddress(TutorialAdvPageType pageType) const override { return PageAddress(pageType); }
};

// A step of the tutorial that is only a story. The tutorial goes on when it has been told.
class TutorialAdvPage : public PageBase<TutorialAdvRootPageManager, TutorialAdvPageArgs> {
public:
    // There is no page to go back to.
    void OnClickAndroidBackKey() override {}

protected:
    Task<PageResult> OnAfterFadeIn() override;

private:
    Task<> TellAsync(CancellationToken token);
};

}  // namespace engine_core::pages

namespace engine_core::scenes {

class TutorialAdvSceneArgs final : public SceneEventReceiverArgumentsBase {
public:
    explicit TutorialAdvSceneArgs(std::string story) : story(std::move(story)) {}
    const std::string story;
};

class TutorialAdvSceneEventReceiver : public SceneEventReceiverOf<TutorialAdvSceneArgs> {
protected:
    scenes::SceneType SceneType() const override { return scenes::SceneType::TutorialAdvScene; }
    void OnSceneLoaded() override;
};

}  // namespace engine_core::scenes
