#include "engine_core/pages/missions/beginner_mission_ui.h"

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/missions/mission_manager.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/pages/main/server_actions.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using common_data::MissionManager;
using common_data::MissionProgressPairData;
using common_data::MissionProgressStatus;
using common_data::RewardData;
using localizations::LocalizationManager;

COMPONENT(BeginnerMissionUI, titleText, stateText, rewardIcon, button)

namespace {

auto RowOf(const networking::MissionUserAndGuild& mission) {
    return master_data::MasterManager::Instance().DailyMissionMaster().FindData(mission.mDailyMissionId);
}

}  // namespace

void BeginnerMissionUI::Show(networking::MissionUserAndGuild mission) {
    auto row = RowOf(mission);
    Owner().SetActive(bool(row));
    if (!row) return;
    shown = std::move(mission);
    bool isDone = shown.progressStatus == int64_t(MissionProgressStatus::ReceivingReward);
    titleText->SetText(common_data::ServerText(row->description));
    stateText->SetText(isDone ? LocalizationManager::Instance().ModalTitleAndMessage().Receive()
                              : LocalizationManager::Instance().ParamUnitAndFormat().FormatFraction(shown.passingCount,
                                                                                                    row->requireCount));
    button->SetBadgeActive(isDone);
    List<RewardData> rewards = RewardData::ListOf(row->prizeJson);
    if (!rewards.IsEmpty()) Detach(rewardIcon->LoadAndSettingViewAsync(rewards.First(), DestroyToken()));
    OnTap(button, [this](CancellationToken token) { return AnswerTouch(token); });
}

Task<> BeginnerMissionUI::AnswerTouch(CancellationToken token) {
    if (shown.progressStatus != int64_t(MissionProgressStatus::ReceivingReward)) {
        co_return co_await RunServerAction(RowOf(shown)->linkEx);
    }
    MissionManager& missions = MissionManager::Instance();
    co_await missions.UpdateCacheAsync(false, token);
    int64_t categoryMId = shown.mDailyMissionCategoryId;
    auto isShown = [this](const MissionProgressPairData& each) { return each.mission->id == shown.mDailyMissionId; };
    if (auto category = missions.FindCategory(categoryMId)) {
        const MissionProgressPairData* mission = category->missions.Find(isShown);
        if (mission && mission->HasReceivingReward()) co_await missions.ReceiveAsync(*mission, token);
    }
    networking::MissionUserAndGuild next;
    if (auto category = missions.FindCategory(categoryMId)) {
        const MissionProgressPairData* open =
            category->missions.Find([](const MissionProgressPairData& each) { return !each.IsCompleted(); });
        if (open) {
            next = open->progress.ValueOr(networking::MissionUserAndGuild{
                .mDailyMissionCategoryId = categoryMId, .mDailyMissionId = open->mission->id, .progressStatus = 1});
        }
    }
    Show(std::move(next));
}

}  // namespace engine_core::pages
