#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/modals/fit_panel.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/economy/missions_and_logins.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/pages/missions/mission_lists.h"
#include "engine_core/pages/training_results/training_result_windows.h"
#include "platform/animation/tween.h"
#include "platform/data/text.h"
#include "platform/ui/layout.h"

namespace engine_core::pages {

using common_ui::CommonButton;
using common_ui::ModalBase;

// A mission for which the training has counted. The bar moves to the new progress, and a finished mission gets a stamp.
class TrainingMissionProgressScrollItem : public Component {
public:
    Link<OrnTextUI> categoryText;
    Link<OrnTextUI> missionTitleText;
    Link<MissionProgressUI> progressUI;
    Link<SceneObject> achievedStamp;
    // In a chain of missions, this points to the one that follows a finished one.
    Link<SceneObject> arrowObject;

    void SetData(const TrainingMissionProgress& mission) {
        data = mission;
        categoryText->SetText(common_data::ServerText(data.category));
        missionTitleText->SetText(ReplaceAll(common_data::ServerText(data.title), "\n", ""));
        arrowObject->SetActive(data.followsFinishedOne);
        achievedStamp->SetActive(false);
        progressUI->SetProgress(0, data.most);
    }
    Task<> PlayAsync(CancellationToken token) {
        constexpr float seconds = 0.8f;
        Owner().SetActive(true);
        run = tweens::To<float>(
            this, [] { return 0.0f; },
            [this](float share) {
                progressUI->SetProgress(std::llround(share * static_cast<float>(data.value)), data.most);
            },
            1, seconds);
        co_await run->Wait();
        token.ThrowIfCancelled();
        achievedStamp->SetActive(data.value >= data.most);
    }
    void Finish() {
        if (run) run->Complete();
    }

private:
    TrainingMissionProgress data;
    Ref<Tween> run;
};

class TrainingMissionProgressModal : public ModalBase<TrainingMissionProgressModal> {
public:
    Link<SceneObject> panel;
    Link<SceneObject> list;
    Ref<TrainingMissionProgressScrollItem> item;
    // The space between missions of different kinds.
    Link<SceneObject> space;
    // Covers the whole window. A touch speeds everything up.
    Link<CommonButton> screenButton;
    Link<CommonButton> closeButton;

protected:
    Task<> OnPreOpen() override;
    void OnOpened() override {
        if (!std::exchange(hasPlayed, true)) Detach(PlayAsync(DestroyToken()));
    }

private:
    Task<> PlayAsync(CancellationToken token);
    void ScrollToEnd();

    List<Link<TrainingMissionProgressScrollItem>> rows;
    bool hasPlayed = false;
    bool isHurried = false;
};

COMPONENT(TrainingMissionProgressScrollItem, categoryText, missionTitleText, progressUI, achievedStamp, arrowObject)
COMPONENT(TrainingMissionProgressModal, panel, list, item, space, screenButton, closeButton)

namespace {

float HeightOf(const SceneObject& area) {
    return static_cast<RectTransform&>(area.GetTransform()).Size().y;
}

}  // namespace

List<TrainingMissionProgress> FindTrainingMissionProgress(const List<networking::MissionUserAndGuild>& missions) {
    using networking::MissionUserAndGuild;
    constexpr int64_t ownMission = 1, progressing = 1;
    auto isProgressing = [&](const MissionUserAndGuild& mission) {
        return (mission.joinType <= ownMission ? mission.progressStatus : mission.guildProgressStatus) == progressing;
    };
    List<TrainingMissionProgress> found;
    for (const MissionUserAndGuild& mission : missions) {
        auto row = Tables().DailyMissionMaster().FindData(mission.mDailyMissionId);
        auto category = row ? Tables().DailyMissionCategoryMaster().FindData(row->mDailyMissionCategoryId) : nullptr;
        if (!category || category->trainingSortNumber == 0) continue;
        const auto* before = missions.Find([&](const MissionUserAndGuild& each) {
            return row->previousMDailyMissionId != 0 && each.mDailyMissionId == row->previousMDailyMissionId;
        });
        // If missions follow each other, only the first one that isn't finished is shown.
        if (before && isProgressing(*before) && isProgressing(mission)) continue;
        auto isOfGroup = [&](const TrainingMissionProgress& each) {
            return row->groupNumber != 0 && each.groupNumber == row->groupNumber;
        };
        if (found.Any(isOfGroup)) continue;
        found.Add({.missionMId = row->id,
                   .groupNumber = row->groupNumber,
                   .sortNumber = category->trainingSortNumber,
                   .category = category->typeName,
                   .title = row->description,
                   .value = mission.joinType <= ownMission ? mission.passingCount : mission.guildPassingCount,
                   .most = row->requireCount,
                   .followsFinishedOne = before && !isProgressing(*before)});
    }
    std::ranges::stable_sort(found, {}, [](const TrainingMissionProgress& mission) {
        return std::pair(mission.sortNumber, mission.missionMId);
    });
    return found;
}

Task<> TrainingMissionProgressModal::OnPreOpen() {
    Optional<int64_t> kind;
    for (const TrainingMissionProgress& mission : Arguments().missions) {
        bool isOfNewKind = kind && *kind != mission.sortNumber;
        if (isOfNewKind) Copy(space.get(), list.Get().get())->SetActive(true);
        kind = mission.sortNumber;
        Ref<TrainingMissionProgressScrollItem> row = Copy(item, list.Get().get());
        row->SetData(mission);
        rows.Add(row);
    }
    // All rows are active from the beginning, so that the panel has room for them. They become visible one after the
    // other.
    for (const auto& row : rows) row->Owner().SetActive(true);
    Layout::Rebuild(*panel);
    common_ui::FitPanel(*panel, HeightOf(*list->Parent()), HeightOf(*list));
    for (const auto& row : rows) row->Owner().SetActive(false);
    OnTap(screenButton, [this] {
        isHurried = true;
        for (const auto& row : rows) row->Finish();
    });
    OnTap(closeButton, [this] { CloseModal(); });
    co_return;
}

void TrainingMissionProgressModal::ScrollToEnd() {
    Layout::Rebuild(*panel);
    bool isLong = HeightOf(*list) > HeightOf(*list->Parent());
    if (isLong) list->GetInParent<ScrollView>()->SetVerticalPosition(0);
}

// Plays the rows one after the other. A tap shows the rest at once.
Task<> TrainingMissionProgressModal::PlayAsync(CancellationToken token) {
    for (const auto& row : rows) {
        Task<> play = row->PlayAsync(token);
        ScrollToEnd();
        if (isHurried) row->Finish();
        co_await std::move(play);
    }
}

}  // namespace engine_core::pages
