/*
 * Shows festival rewards in a grid, with the points beside them in a display of their own. Prizes
 * become one entry per reward, and the number of entries decides the columns and the size before
 * the grid is filled. The same view serves a window, a popup on the board, and callers that bring
 * finished rows. The popup doesn't open if there is nothing to show.
 */
#include "engine_core/common_ui/training/training_festival_reward_ui.h"

#include "engine_core/common_ui/modals/fit_panel.h"
#include "engine_core/common_ui/training/training_pace.h"
#include "engine_core/common_ui/training/training_windows.h"
#include "engine_core/sounds/sound_managers.h"
#include "platform/ui/layout.h"

namespace engine_core::common_ui {

using common_data::RewardData;
using networking::FestivalPrizeContentPending;

class TrainingFestivalRewardModal : public ModalBase<TrainingFestivalRewardModal> {
public:
    Link<SceneObject> panel;
    Link<TrainingFestivalRewardUI> rewardUI;
    Link<CommonButton> closeButton;

protected:
    Task<> OnPreOpen() override {
        rewardUI->SetData(Arguments().prizes, Arguments().points);
        // The new rows change the layout, so it is brought up to date before FitPanel works with
        // the panel.
        Layout::Rebuild(*panel);
        FitPanel(*panel, *rewardUI->rewards->scrollGrid);
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }
};

COMPONENT(TrainingFestivalBonusRewardScrollItem, icon, nameText, featuredEffect, goneMark)
COMPONENT(TrainingFestivalRewardScroll)
COMPONENT(TrainingFestivalRewardUI, rewards, pointsRoot, pointsText)
COMPONENT(TrainingBoardFestivalRewardUI, rewardUI)
COMPONENT(TrainingFestivalRewardModal, panel, rewardUI, closeButton)

void TrainingFestivalBonusRewardScrollItem::SetDataProtected(const TrainingFestivalReward& data,
                                                             CancellationToken rxToken) {
    // The row doesn't wait for its icon; the texts and marks below are set at once.
    Detach(icon->LoadAndSettingViewAsync(data.reward, rxToken));
    // A caption takes the place of the reward's name. Entries made from pending prizes have none
    // and show the name.
    nameText->SetText(data.caption.empty() ? data.reward.name : data.caption);
    featuredEffect->SetActive(data.isFeatured);
    goneMark->SetActive(data.isGone);
}

void TrainingFestivalRewardUI::SetData(const List<FestivalPrizeContentPending>& prizes, int64_t points) {
    auto shown = List<TrainingFestivalReward>::Empty();
    for (const FestivalPrizeContentPending& prize : prizes) {
        // A prize with two rewards becomes two entries, both featured if the prize is.
        for (const RewardData& reward : RewardData::ListOf(prize.prizeJson)) shown.Add({reward, prize.isFeatured});
    }
    // Zero or fewer points give an empty string, which hides the display of points.
    SetData(std::move(shown), points > 0 ? Format("{0:N0}", points) : "");
}

void TrainingFestivalRewardUI::SetData(List<TrainingFestivalReward> shown, const std::string& points) {
    // Up to four rewards stand in one line. More have lines of three, where they can be larger.
    constexpr int32_t MostInOneLine = 4, InALine = 3;
    constexpr float SmallerForFour = 0.76f;
    bool areFour = shown.Count() == MostInOneLine;
    framework::ScrollGrid& grid = *rewards->scrollGrid;
    // The prefab keeps its scale between calls, so it is also set back to 1. This has to happen
    // before the grid gets its items.
    grid.itemPrefab->GetTransform().SetLocalScale(Vector3{1, 1, 1} * (areFour ? SmallerForFour : 1));
    // Two rewards get two columns, four get four, and seven get three, in lines of 3, 3 and 1. An
    // empty list still has one column.
    grid.horizontalGridInfo = {.spacingType = framework::SpacingType::FixedItemCount,
                               .itemCount = areFour ? MostInOneLine : std::clamp(shown.Count(), 1, InALine)};
    rewards->SetItemDataList(std::move(shown));
    pointsRoot->SetActive(!points.empty());
    pointsText->SetPlainText(points);
}

Task<> TrainingBoardFestivalRewardUI::OpenAndWaitCloseAsync(List<networking::TrainingBoardFestivalPrize> prizes,
                                                            TrainingPace pace, CancellationToken token) {
    List<FestivalPrizeContentPending> contents;
    int64_t points = 0;
    for (const auto& prize : prizes) {
        // Points count even if the entry has no prize, since such an entry can bring points alone.
        points += prize.festivalPoint;
        if (!prize.prizeJson.IsEmpty()) {
            contents.Add({prize.mFestivalPrizeContentId, prize.isFeatured, prize.prizeJson, prize.value});
        }
    }
    // Returns before the sound and the popup, so the caller goes on without a pause.
    if (contents.IsEmpty() && points <= 0) co_return;
    rewardUI->SetData(contents, points);
    sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Training, "Sfx_TrainingGotPrize");
    co_await ShowAsync(pace, pace.isAutoRollDiceOn, std::move(token));
}

}  // namespace engine_core::common_ui
