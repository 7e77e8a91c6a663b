#include "engine_core/pages/missions/beginner_mission_ui.h"

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/missions/mission_manager.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/common_ui/rewards/reward_windows.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/navigation/server_actions.h"
#include "engine_core/pages/equipment/assist_equipment_room.h"
#include "engine_core/pages/main/home_speaker_ui.h"
#include "engine_core/pages/missions/mission_windows.h"
#include "engine_core/save_data/local_save_manager.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using common_data::MissionManager;
using common_data::MissionProgressPairData;
using common_data::MissionProgressStatus;
using common_data::RewardData;
using common_data::ServerText;
using save_data::LocalSaveManager;

COMPONENT(BeginnerMissionPopupUI, titleText, descriptionText, hintText, rewards, goButton, closeButton, transition)
COMPONENT(BeginnerMissionUI, titleText, stateText, rewardIcon, button, popup, speaker, effect)

namespace {

auto RowOf(const networking::MissionUserAndGuild& mission) {
    return Tables().DailyMissionMaster().FindData(mission.mDailyMissionId);
}

}  // namespace

void BeginnerMissionPopupUI::OnCreated() {
    OnTap(goButton, [this] { answer = true; });
    OnTap(closeButton, [this] { answer = false; });
}

Task<bool> BeginnerMissionPopupUI::AskAsync(Ref<const master_data::DailyMissionMasterObject> mission,
                                            CancellationToken token) {
    auto category = Tables().DailyMissionCategoryMaster().FindData(mission->mDailyMissionCategoryId);
    titleText->SetText(Format(Texts().ModalTitleAndMessage().MissionCategorySortnumberFormat(),
                              category ? ServerText(category->name) : std::string(), mission->sortNumber));
    descriptionText->SetText(ServerText(mission->description));
    hintText->SetText(ServerText(mission->descriptionEx));
    rewards->SetItemDataList(RewardData::ListOf(mission->prizeJson));
    goButton->Owner().SetActive(!mission->linkEx.empty());

    answer = {};
    ScopedHold hold = holds.Take();
    co_await transition->OpenAsync(token);
    co_await WaitUntil([this] { return bool(answer); }, token);
    co_await transition->CloseAsync(token);
    co_return *answer;
}

void BeginnerMissionUI::OnCreated() {
    OnTap(button, [this](CancellationToken token) { return IsDone() ? Receive(token) : ShowDetails(token); });
    MissionManager::Instance().changed.Subscribe(*this, [this](Unit) {
        if (!celebrations.AreAny()) ShowNext();
    });
}

bool BeginnerMissionUI::IsDone() const {
    return shown.progressStatus == int64_t(MissionProgressStatus::ReceivingReward);
}

void BeginnerMissionUI::ShowNext() {
    networking::MissionUserAndGuild mission = MissionManager::Instance().BeginnerMission().targetMission;
    auto row = RowOf(mission);
    Owner().SetActive(bool(row));
    shown = std::move(mission);
    if (!row) return;
    titleText->SetText(ServerText(row->description));
    stateText->SetText(IsDone() ? Texts().ModalTitleAndMessage().Receive()
                                : Texts().ParamUnitAndFormat().FormatFraction(shown.passingCount, row->requireCount));
    button->SetBadgeActive(IsDone());
    List<RewardData> rewards = RewardData::ListOf(row->prizeJson);
    if (!rewards.IsEmpty()) Detach(rewardIcon->LoadAndSettingViewAsync(rewards.First(), DestroyToken()));
}

Task<> BeginnerMissionUI::IntroduceAsync(CancellationToken token) {
    if (LocalSaveManager::SaveData().NewsSaveData.HasShownBeginnerMissionPopup || !RowOf(shown)) co_return;
    LocalSaveManager::Edit().NewsSaveData.HasShownBeginnerMissionPopup = true;
    if (!IsDone()) co_await ShowDetails(token);
}

Task<> BeginnerMissionUI::ShowDetails(CancellationToken token) {
    auto mission = RowOf(shown);
    if (co_await popup->AskAsync(mission, token)) co_await RunServerAction(mission->linkEx);
}

Task<> BeginnerMissionUI::Receive(CancellationToken token) {
    MissionManager& missions = MissionManager::Instance();
    co_await missions.UpdateCacheAsync(false, token);
    auto category = missions.FindCategory(shown.mDailyMissionCategoryId);
    const MissionProgressPairData* mission =
        category
            ? category->missions.Find([this](const auto& each) { return each.mission->id == shown.mDailyMissionId; })
            : nullptr;
    if (!mission) co_return co_await common_ui::Tell({.content = Texts().CommonMessage().NoMission()}, token);
    if (!mission->HasReceivingReward()) co_return;
    if (!co_await HasRoomToReceive(RewardData::ListOf(mission->mission->prizeJson), token)) co_return;
    {
        ScopedHold celebration = celebrations.Take();
        auto rewards = co_await missions.ReceiveAsync(*mission, token);
        if (!rewards) co_return co_await TellRewardsEnded(token);
        const auto& texts = Texts().ModalTitleAndMessage();
        co_await effect->PlayAsync({.characterImageId = speaker->ShownImageId(),
                                    .title = texts.BeginnerMissionCompleted(),
                                    .name = ServerText(mission->mission->description)},
                                   token);
        // If the player has already left the page, only sold rewards are shown, because he doesn't know about the sale.
        if (!Owner().IsActiveInHierarchy()) rewards->got.Clear();
        co_await common_ui::ShowReceived(*rewards, token);
    }
}

}  // namespace engine_core::pages
