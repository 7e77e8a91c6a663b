/*
 * Fills the rows with a training's goals, reveals how a goal ended, and runs the window that
 * announces the next goal. SetData only stores the sections and updates the fraction, so it has to
 * come before SetLatestDataToScroll or RevealAsync, which bring the stored sections into the rows.
 * Each row remembers which section it showed last, and that decides whether a mark appears with
 * its animation. The window's opening and closing share one token source, so the later call
 * replaces the earlier one.
 */
#include "engine_core/pages/training/training_section_goal_ui.h"

#include "engine_core/adv/tessaro_adv_manager.h"
#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "engine_core/extensions/animator_extensions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/utilities/async_task_utility.h"
#include "platform/animation/tween.h"

namespace engine_core::pages {

using common_data::TrainingSectionData;
using common_ui::UITransitionAnimator;
using utilities::AsyncTaskUtility;
using State = common_data::TrainingSectionProgressStateType;

COMPONENT(TrainingSectionScrollItem, showsStatus, currentGoalDescriptionText, beforeStartMark, progressingMark,
          endSuccessMark, endFailMark, way)
COMPONENT(TrainingSectionScroll)
COMPONENT(TrainingScenarioProgressUI, sectionScroll, progressText, isClimbing)
COMPONENT(TrainingSectionGoalUI, nextButton, remainingTurnCountText, trainingSectionScrollItem)

void TrainingSectionScrollItem::SetDataProtected(const TrainingSectionData& section, CancellationToken) {
    currentGoalDescriptionText->SetText(section.sectionGoalDescription);
    // The same index twice in a row means that the section has changed in view, so its mark may
    // play its animation. A row that goes from section 2 to section 3 has only been reused, and
    // its mark skips to the end. The first call counts as reuse too, because an empty Optional
    // equals no index.
    bool isNews = std::exchange(shownIndex, section.inScenarioIndex) == section.inScenarioIndex;
    auto show = [&](const Link<SceneObject>& mark, State state) {
        bool isShown = showsStatus && section.currentProgressStateType == state;
        mark->SetActive(isShown);
        auto animator = mark->Get<Animator>();
        if (isShown && !isNews && animator) extensions::SkipToEnd(*animator, "Open");
    };
    // Mirrors the road in every second row: sections 0 and 2 get a scale of 1, sections 1 and 3
    // get -1.
    if (way) way->GetTransform().SetLocalScale({section.inScenarioIndex % 2 == 0 ? 1.0f : -1.0f, 1, 1});
    show(beforeStartMark, State::BeforeStart);
    show(progressingMark, State::Progressing);
    show(endSuccessMark, State::EndSuccess);
    show(endFailMark, State::EndFail);
}

void TrainingSectionScrollItem::Wave() {
    for (const Link<SceneObject>& mark : {endSuccessMark, endFailMark}) {
        auto animator = mark->Get<Animator>();
        // Each mark belongs to a different state, so at most one of the two is active. Rows in
        // other states don't move.
        if (mark->IsActiveSelf() && animator) animator->Play("Wave");
    }
}

void TrainingScenarioProgressUI::SetData(List<TrainingSectionData> sections) {
    latestSectionDataList = std::move(sections);
    ShowCount(std::ranges::count_if(latestSectionDataList, &TrainingSectionData::IsEndSuccess));
}

void TrainingScenarioProgressUI::ShowCount(int64_t successes) {
    progressText->SetPlainText(Texts().ParamUnitAndFormat().FormatFraction(successes, latestSectionDataList.Count()));
}

void TrainingScenarioProgressUI::SetLatestDataToScroll() {
    if (latestSectionDataList.IsAbsent()) return;
    List<TrainingSectionData> sections = latestSectionDataList;
    if (isClimbing) {
        // The road has at least this height, so that it fills the list even if there are only a few goals.
        constexpr float LeastHeight = 230;
        ScrollGrid& grid = *sectionScroll->scrollGrid;
        // The viewport's size is read next, so the layout has to be settled before.
        Layout::Settle(grid.Owner());
        // The rows share the viewport evenly, and the 1 prevents a division by zero for an empty
        // list. With a viewport of 1200, 4 goals get 300 each. 8 goals would get 150, so they take
        // the least height of 230 and the list has to scroll.
        float share = grid.GetViewPortSize() / static_cast<float>(std::max(1, sections.Count()));
        RectTransform& row = grid.itemPrefab->UITransform();
        row.SetSizeDelta({row.SizeDelta().x, std::max(LeastHeight, share)});
        // Puts the first section at the bottom, where ScrollToEnd then leads.
        std::ranges::reverse(sections);
    }
    sectionScroll->SetItemDataList(std::move(sections));
    if (isClimbing) sectionScroll->ScrollToEnd();
}

Task<> TrainingScenarioProgressUI::RevealAsync(TrainingSectionData ended, std::function<bool()> wantsSkip,
                                               CancellationToken token) {
    constexpr float SecondsToLook = 0.4f, HoistSeconds = 0.6f, WaveSeconds = 0.7f, TooLarge = 1.5f;
    auto forEachRow = [this](const std::function<void(TrainingSectionScrollItem&)>& visitor) {
        CancellationSource now;
        // The visitors refer to local variables of their callers. Cancelling the token right after
        // the call keeps anything bound to it from outliving them.
        sectionScroll->ForEachView(now.Token(), visitor);
        now.Cancel();
    };
    auto show = [&](State state) {
        TrainingSectionData section = ended;
        section.currentProgressStateType = state;
        forEachRow([&](TrainingSectionScrollItem& row) {
            // Compares the section's index and not the row's place, because a climbing list is
            // reversed. The row gets the index it already has, so SetDataProtected lets the new
            // mark play its animation.
            if (row.Owner().IsActiveSelf() && row.CurrentData().inScenarioIndex == ended.inScenarioIndex) {
                row.SetData(section);
            }
        });
    };
    int64_t successes = std::ranges::count_if(latestSectionDataList, &TrainingSectionData::IsEndSuccess);
    SetLatestDataToScroll();
    // The stored list already holds the final state. There is no wait between filling the rows and
    // this line, so the result isn't given away.
    show(State::Progressing);
    // Takes the ended section out of the count if it was successful: with 3 successes, 2 is shown
    // first and 3 later. After a failure nothing is subtracted and the number stays the same.
    ShowCount(successes - ended.IsEndSuccess());
    co_await AsyncTaskUtility::DelaySeconds(SecondsToLook, 1, wantsSkip, token);
    show(ended.currentProgressStateType);
    co_await AsyncTaskUtility::DelaySeconds(HoistSeconds, 1, wantsSkip, token);
    ShowCount(successes);
    if (ended.IsEndSuccess()) {
        progressText->GetTransform().SetLocalScale({TooLarge, TooLarge, 1});
        tweens::Scale(progressText->GetTransform(), {1, 1, 1}, 0.35f)->SetEase(Ease::OutBack);
    }
    if (!ended.isLastSection) co_return;
    forEachRow([](TrainingSectionScrollItem& row) { row.Wave(); });
    co_await AsyncTaskUtility::DelaySeconds(WaveSeconds, 1, wantsSkip, token);
}

void TrainingSectionGoalUI::OnCreated() {
    OnTap(nextButton, [this] { Detach(CloseAsync(DestroyToken())); });
}

Task<> TrainingSectionGoalUI::OpenAsync(TrainingSectionData section, CancellationToken token) {
    CancellationToken run = transition.Renew(token);
    // The story's buttons stay usable. The tutorial has none.
    const SceneObject& footer = adv::TessaroAdvManager::Instance()->footerUI->Owner();
    float covered = footer.IsActiveSelf() ? dynamic_cast<RectTransform&>(footer.GetTransform()).SizeDelta().y : 0;
    dynamic_cast<RectTransform&>(nextButton->GetTransform()).Stretch(0, covered);
    Owner().SetActive(true);
    remainingTurnCountText->SetNumber(section.remainingTurnCountWithoutAllExtra);
    trainingSectionScrollItem->SetData(section);
    co_await Get<UITransitionAnimator>()->OpenAsync(std::move(run));
}

Task<> TrainingSectionGoalUI::OpenAndWaitCloseAsync(TrainingSectionData section, CancellationToken token) {
    // Not awaited, because a tap on the button may cancel the opening while this still waits for
    // the end. OpenAsync has to activate the window before it first suspends, or the wait would
    // find it hidden and return at once.
    Detach(OpenAsync(std::move(section), token));
    co_await WaitUntil([this] { return !Owner().IsActiveInHierarchy(); }, std::move(token));
}

Task<> TrainingSectionGoalUI::CloseAsync(CancellationToken token, bool wantSkipVfxPhase) {
    if (!Owner().IsActiveSelf()) co_return;
    CancellationToken run = transition.Renew(token);
    co_await Get<UITransitionAnimator>()->CloseAsync(std::move(run), {.wantSkipVfxPhase = wantSkipVfxPhase});
    // Comes after the animation, because OpenAndWaitCloseAsync takes the inactive window as the
    // sign to go on.
    Owner().SetActive(false);
}

}  // namespace engine_core::pages
