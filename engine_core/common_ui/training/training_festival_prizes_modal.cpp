/*
 * Windows that list the prizes of a festival. Prizes on offer and prizes found in a training are
 * turned into the same kind of rows, which one reward view shows. One window has only the offered
 * prizes. Another has a tab for each list, and a variant of it for a finished training starts with
 * the found prizes and words them differently. FestivalPrizesOf makes the arguments for the
 * windows with tabs from the progress of a training.
 */
#include "engine_core/common_data/training/training_festival_data.h"
#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/training/training_festival_reward_ui.h"
#include "engine_core/common_ui/training/training_windows.h"
#include "engine_core/localizations/localization_manager.h"

namespace engine_core::common_ui {

using common_data::RewardData;
using common_data::TrainingFestivalData;

namespace {

std::string PeriodTextOf(int64_t festivalMId) {
    // An unknown festival leaves the period empty, and the window opens all the same.
    auto festival = TrainingFestivalData::OfFestival(festivalMId);
    return festival ? festival->PointPeriodText() : "";
}

// Adds a row for a prize. If the prize has several rewards, the first one is shown.
void Add(List<TrainingFestivalReward>& rows, const auto& prize, std::string caption, bool isGone = false) {
    // A prize without rewards gets no row, so there can be fewer rows than prizes.
    List<RewardData> rewards = RewardData::ListOf(prize.prizeJson);
    if (!rewards.IsEmpty()) rows.Add({rewards.First(), prize.isFeatured, std::move(caption), isGone});
}

List<TrainingFestivalReward> RowsOf(const networking::FestivalPrizeStatus& offered) {
    auto prizes = offered.festivalPrizeContentList;
    common_data::SortPrizes(prizes);
    auto rows = List<TrainingFestivalReward>::Empty();
    for (const auto& prize : prizes) {
        // An unlimited prize is never marked as gone, whatever its restCount says. A limited one
        // shows the number that is left, and is gone at 0.
        Add(rows, prize,
            prize.isUnlimited
                ? Texts().CommonNoun().Unlimited()
                : Format(Texts().ParamUnitAndFormat().RemainFomat20Per(), Format("{0:N0}", prize.restCount)),
            !prize.isUnlimited && prize.restCount < 1);
    }
    return rows;
}

// The server names a prize once for each time that the player has found it.
List<TrainingFestivalReward> RowsOf(const networking::TrainingPrizePending& expected, const std::string& word) {
    auto prizes = List<networking::FestivalPrizeContentPending>::Empty();
    for (const auto& found : expected.festivalPrizeContentPendingList) {
        // Entries with the same id are added up. Prize 7 with 1, prize 9 with 1 and prize 7 with 2
        // become prize 7 with 3 and prize 9 with 1. The pointer is used at once, before a later
        // Add could move the entries.
        auto* known = prizes.Find(&networking::FestivalPrizeContentPending::mFestivalPrizeContentId,
                                  found.mFestivalPrizeContentId);
        if (known)
            known->value += found.value;
        else
            prizes.Add(found);
    }
    // Sorted after merging, so that each prize takes a single place.
    common_data::SortPrizes(prizes);
    auto rows = List<TrainingFestivalReward>::Empty();
    for (const auto& prize : prizes) Add(rows, prize, Format("{0} {1:N0}", word, prize.value));
    return rows;
}

}  // namespace

class TrainingFestivalExtraRewardListModal : public ModalBase<TrainingFestivalExtraRewardListModal> {
protected:
    Task<> OnPreOpen() override {
        dateText->SetText(PeriodTextOf(Arguments().offered.mFestivalId));
        auto rows = RowsOf(Arguments().offered);
        // Asked before the rows are moved into the view in the next step.
        emptyText->SetActive(rows.IsEmpty());
        rewardUI->SetData(std::move(rows));
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    Link<OrnTextUI> dateText;
    Link<TrainingFestivalRewardUI> rewardUI;
    Link<SceneObject> emptyText;
    Link<CommonButton> closeButton;
};
COMPONENT(TrainingFestivalExtraRewardListModal, dateText, rewardUI, emptyText, closeButton)

// Two lists: the prizes that are left in the festival, and those that the running training will bring.
class TrainingFestivalExtraRewardPredictionListModal
    : public ModalBase<TrainingFestivalExtraRewardPredictionListModal> {
protected:
    Task<> OnPreOpen() override {
        dateText->SetText(PeriodTextOf(Arguments().offered.mFestivalId));
        // Tab 0 has the offered prizes and tab 1 the expected ones. The last argument is the tab
        // to start with, and HasEnded chooses it. The rows are built again at each change of tab.
        OnTabs(
            {offeredTab, expectedTab},
            [this](int32_t tab) { tab == 0 ? Show(RowsOf(Arguments().offered)) : ShowExpected(); }, HasEnded() ? 1 : 0);
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }
    // Overridden for a finished training. It decides both the first tab and the word before the
    // numbers.
    virtual bool HasEnded() const { return false; }

private:
    void ShowExpected() {
        const auto& texts = Texts().CommonNoun();
        int64_t festival = Arguments().offered.mFestivalId, points = 0;
        for (const auto& added : Arguments().expected.additionalFestivalPointList) {
            // Only points for the offered festival count, but festival 0 takes them all. With 100
            // points for festival 5 and 40 for festival 8, festival 5 shows 100 and festival 0
            // shows 140.
            if (festival == 0 || added.mFestivalId == festival) points += added.value;
        }
        Show(RowsOf(Arguments().expected, HasEnded() ? texts.NumberOfObtain() : texts.NumberCanPrediction()), points);
    }
    void Show(List<TrainingFestivalReward> rows, Optional<int64_t> points = {}) {
        // The text for an empty list needs both: no rows, and points that are absent or 0. It has
        // to be decided before the rows are moved.
        emptyText->SetActive(rows.IsEmpty() && points.ValueOr(0) == 0);
        const std::string& format = Texts().ParamUnitAndFormat().SimulationValueFormat();
        // Absent points give an empty string, which hides the display of points. A total of 0 is
        // still written out, so the tab with expected prizes always has a number.
        rewardUI->SetData(std::move(rows), points ? Format(format, Format("{0:N0}", *points)) : "");
    }

    Link<OrnTextUI> dateText;
    Link<CommonToggle> offeredTab;
    Link<CommonToggle> expectedTab;
    Link<TrainingFestivalRewardUI> rewardUI;
    Link<SceneObject> emptyText;
    Link<CommonButton> closeButton;
};
COMPONENT(TrainingFestivalExtraRewardPredictionListModal, dateText, offeredTab, expectedTab, rewardUI, emptyText,
          closeButton)

class TrainingFestivalExtraRewardListFromResultModal : public TrainingFestivalExtraRewardPredictionListModal {
    bool HasEnded() const override { return true; }
};
COMPONENT(TrainingFestivalExtraRewardListFromResultModal)

TrainingFestivalExtraRewardPredictionListModalArgs FestivalPrizesOf(const common_data::TrainingProgressData& progress) {
    const common_data::TrainingRunFestivalData& festival = progress.festivalData;
    const auto& offered = festival.festivalPrizeStatusDataList;
    // Only the first festival on offer is used. Without one, a default status takes its place, so
    // that the expected prizes can still be shown.
    return {offered.IsEmpty() ? networking::FestivalPrizeStatus() : offered.First(), festival.trainingPrizePendingData};
}

}  // namespace engine_core::common_ui
