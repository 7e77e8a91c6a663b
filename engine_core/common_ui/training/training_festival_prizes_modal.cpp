#include "engine_core/common_data/training/training_festival_data.h"
#include "engine_core/common_ui/training/training_festival_reward_ui.h"
#include "engine_core/common_ui/training/training_windows.h"
#include "engine_core/localizations/localization_manager.h"

namespace engine_core::common_ui {

using common_data::RewardData;
using common_data::TrainingFestivalData;

// Two lists: what the festival still has to give, and what the training will bring home.
class TrainingFestivalExtraRewardPredictionListModal
    : public ModalBase<TrainingFestivalExtraRewardPredictionListModal> {
protected:
    Task<> OnPreOpen() override {
        auto festival = TrainingFestivalData::OfFestival(Arguments().offered.mFestivalId);
        dateText->SetText(festival ? festival->PointPeriodText() : "");
        OnTabs({offeredTab, expectedTab}, [this](int32_t tab) { tab == 0 ? ShowOffered() : ShowExpected(); });
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    void ShowOffered() {
        const auto& formats = Texts().ParamUnitAndFormat();
        auto prizes = Arguments().offered.festivalPrizeContentList;
        common_data::SortPrizes(prizes);
        auto rows = List<TrainingFestivalReward>::Empty();
        for (const auto& prize : prizes) {
            Add(rows, prize,
                prize.isUnlimited ? Texts().CommonNoun().Unlimited()
                                  : Format(formats.RemainFomat20Per(), Format("{0:N0}", prize.restCount)),
                !prize.isUnlimited && prize.restCount < 1);
        }
        Show(std::move(rows), 0);
    }
    void ShowExpected() {
        auto prizes = Arguments().expected.festivalPrizeContentPendingList;
        common_data::SortPrizes(prizes);
        auto rows = List<TrainingFestivalReward>::Empty();
        for (const auto& prize : prizes) {
            Add(rows, prize, Format("{0} {1:N0}", Texts().CommonNoun().NumberCanPrediction(), prize.value));
        }
        int64_t points = 0;
        for (const auto& added : Arguments().expected.additionalFestivalPointList) points += added.value;
        Show(std::move(rows), points);
    }
    void Show(List<TrainingFestivalReward> rows, int64_t points) {
        emptyText->SetActive(rows.IsEmpty() && points == 0);
        rewardUI->SetData(std::move(rows), points);
    }
    // The first of its rewards stands for a prize.
    static void Add(List<TrainingFestivalReward>& rows, const auto& prize, std::string caption, bool isGone = false) {
        List<RewardData> rewards = RewardData::ListOf(prize.prizeJson);
        if (!rewards.IsEmpty()) rows.Add({rewards.First(), prize.isFeatured, std::move(caption), isGone});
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

}  // namespace engine_core::common_ui
