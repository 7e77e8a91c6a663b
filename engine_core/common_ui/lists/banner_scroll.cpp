/*
 * Turns the pages of a banner list and keeps its dots up to date. OnUpdate counts down and calls
 * NextPage; each page change comes back through OnChangePage to ShowPage, which moves the dot and
 * restarts the countdown, so a turn by hand also gives the new page its full time. The countdown
 * stands still during a drag.
 */
#include "engine_core/common_ui/lists/banner_scroll.h"

#include "engine_core/sounds/sound_managers.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(UntypedBannerScroll, indicatorPrefab, indicatorParent, turnsByItself, showSingleDot, changePageSfxSheetType,
          changePageSfxCueName)

void UntypedBannerScroll::OnValidate() {
    // A prefab that is already set keeps its own size; only one that the base class has just made
    // is stretched.
    if (!scrollGrid || scrollGrid->itemPrefab) return;
    UntypedPoolScrollGrid::OnValidate();
    // The view shows one banner at a time, as large as the view itself.
    if (scrollGrid->itemPrefab) scrollGrid->itemPrefab->UITransform().Stretch();
}

void UntypedBannerScroll::OnCreated() {
    UntypedPoolScrollGrid::OnCreated();
    OnChangePage().Subscribe(*this, [this](std::pair<int32_t, int32_t> pages) { ShowPage(pages.first, pages.second); });
    OnBeginDrag().Subscribe(*this, [this](Unit) { enableAutoScroll = false; });
    OnEndDrag().Subscribe(*this, [this](Unit) {
        timer = AutoScrollInterval;
        enableAutoScroll = true;
        // Set only if the grid is still moving after the release. Otherwise the flag would wait
        // for the next automatic turn, which would then play the drag's sound.
        isDragged = scrollGrid->IsPlayingAnimation();
    });
}

void UntypedBannerScroll::OnUpdate() {
    if (!turnsByItself || !enableAutoScroll || GetPageCount() < 2) return;
    timer -= static_cast<float>(Clock::DeltaTime());
    if (timer >= 0) return;
    timer = AutoScrollInterval;
    NextPage();
}

void UntypedBannerScroll::ShowPage(int32_t previous, int32_t current) {
    UpdateIndicator(current);
    timer = AutoScrollInterval;
    enableAutoScroll = true;
    // A carousel begins with its first page. Before the first change, the previous one is -1.
    if (!std::exchange(isDragged, false) || current == std::max(previous, 0)) return;
    if (auto sfx = sounds::SfxManager::Instance()) sfx->Play(changePageSfxSheetType, changePageSfxCueName);
}

void UntypedBannerScroll::UpdateIndicator(int32_t currentPage) {
    if (!indicatorPrefab || !indicatorParent) return;
    int32_t count = DataItems().Count();
    // Dots are added but never destroyed. After a change from 5 banners to 3, the last two are
    // only hidden and can be used again.
    while (indicatorList.Count() < count) {
        indicatorList.Add(Copy(Ref<ObjectActivator>(indicatorPrefab), &indicatorParent->Owner()));
    }
    for (int32_t i = 0; i < indicatorList.Count(); ++i) {
        const Link<ObjectActivator>& dot = indicatorList[i];
        dot->Owner().SetActive(i < count);
        if (i < count) dot->SetActivate(i == currentPage);
    }
    indicatorParent->Owner().SetActive(showSingleDot || count > 1);
}

}  // namespace engine_core::common_ui
