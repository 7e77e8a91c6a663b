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

// Nothing but a story. The tutorial goes on behind it.
class TutorialAdvPage : public PageBase<TutorialAdvRootPageManager, TutorialAdvPageArgs> {
public:
    // Nowhere leads back from here.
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
