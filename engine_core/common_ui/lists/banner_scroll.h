#pragma once

#include "engine_core/common_ui/controls/selection_ui.h"
#include "engine_core/common_ui/lists/selectable_pool_scroll_grid.h"
#include "engine_core/sounds/sound_type.h"

namespace engine_core::common_ui {

// A carousel of pages with a dot for each of them. It turns by itself, except while the player drags it.
class UntypedBannerScroll : public UntypedPoolScrollGrid {
public:
    Ref<ObjectActivator> indicatorPrefab;
    Maybe<Transform> indicatorParent;
    // Whether the banners turn by themselves. Otherwise only the player turns them.
    bool turnsByItself = true;
    // If this is off, a single banner has no dot.
    bool showSingleDot = true;
    // This sound plays when the player has dragged the carousel to another page. Buttons that turn it have their own.
    sounds::SfxCueSheetType changePageSfxSheetType = sounds::SfxCueSheetType::Button;
    std::string changePageSfxCueName = "Sfx_Arrow";

    void SetEnableScrollGrid(bool isEnable) { scrollGrid->SetEnabled(isEnable); }
    float GetPagingAnimationDuration() const { return scrollGrid->pagingAnimationDuration; }
    const Link<RectTransform>& GetContent() const { return scrollGrid->content; }

protected:
    void OnValidate() override;
    void OnCreated() override;
    void OnFirstFrame() override { UpdateIndicator(GetPage()); }
    void OnUpdate() override;

private:
    void ShowPage(int32_t previous, int32_t current);
    void UpdateIndicator(int32_t currentPage);

    static constexpr float AutoScrollInterval = 5;

    List<Link<ObjectActivator>> indicatorList = List<Link<ObjectActivator>>::Empty();
    // The seconds until it turns to the next page by itself.
    float timer = AutoScrollInterval;
    bool enableAutoScroll = true;
    // Whether a drag has begun the next change of the page.
    bool isDragged = false;
};

}  // namespace engine_core::common_ui
