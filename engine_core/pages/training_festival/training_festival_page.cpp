#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/missions/mission_manager.h"
#include "engine_core/common_data/training/training_scenario_data.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_ui/controls/running_number.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/modals/introductions.h"
#include "engine_core/common_ui/modals/notices.h"
#include "engine_core/common_ui/rewards/reward_icon_ui.h"
#include "engine_core/common_ui/training/training_festival_bonus_ui.h"
#include "engine_core/common_ui/training/training_windows.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/networking/endpoints/festival.h"
#include "engine_core/networking/endpoints/ranking.h"
#include "engine_core/pages/main/main_root_page_manager.h"
#include "engine_core/pages/missions/mission_windows.h"
#include "engine_core/pages/page_base.h"
#include "engine_core/pages/training_festival/training_festival_windows.h"
#include "engine_core/pages/tutorial/feature_introductions.h"
#include "engine_core/sounds/sound_managers.h"
#include "engine_core/web_assets/web_asset_url_getter.h"
#include "framework/api/try_request.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using common_data::MissionManager;
using common_data::RewardData;
using common_data::TrainingFestivalData;
using common_ui::Open;

// The page of a festival: the player's points, the next reward, and everything that brings more points.
class TrainingFestivalPage : public PageBase<MainRootPageManager, TrainingFestivalPageArgs> {
protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnAfterFadeIn() override;
    void OnUpdate() override;

private:
    Task<> LoadStatus(CancellationToken token);
    Task<> LoadGuilds(CancellationToken token);
    Task<> LoadMissions(CancellationToken token);

    // Updates what is only available while points can be earned.
    void ShowPeriod();
    void ShowStatus();
    void ShowGuilds();
    void ShowMissions();
    void BindButtons();

    using Action = Task<> (TrainingFestivalPage::*)(CancellationToken token);
    // Runs the action if points can still be earned. The festival may have ended while the page was open: then a notice
    // says so.
    Task<> DoInTime(Action action, CancellationToken token);
    // Whether the player can train for the festival. If not, a window tells how its first scenario opens.
    Task<bool> CanTrain(CancellationToken token);
    Task<> GoTraining(CancellationToken token);
    Task<> LightBonus(CancellationToken token);
    Task<> ShowBoosts(CancellationToken token);
    Task<> ShowExtraRewards(CancellationToken token);
    Task<> ShowRanking(CancellationToken token);
    Task<> ShowEventMissions(CancellationToken token);
    // Receives all rewards that the player has reached, then shows the whole list.
    Task<> TakePointRewards(CancellationToken token);

    Link<OrnTextUI> nameText;
    Link<common_ui::CommonWebImage> banner;
    Link<SceneObject> endCover;
    Link<OrnTextUI> dateText;
    Link<common_ui::RunningNumber> points;
    Link<Image> gauge;
    Link<SceneObject> nextReward;
    Link<common_ui::RewardIconUI> nextRewardIcon;
    Link<OrnTextUI> nextPointText;
    Link<SceneObject> allRewardsSign;
    Link<SceneObject> rewardBalloon;
    Link<SceneObject> missionBadge;
    Link<common_ui::TrainingFestivalBonusUI> bonus;
    Link<SceneObject> noGuildCover;
    Link<common_ui::CommonButton> trainingButton;
    Link<common_ui::CommonButton> bonusButton;
    Link<common_ui::CommonButton> boostButton;
    Link<common_ui::CommonButton> extraRewardButton;
    Link<common_ui::CommonButton> rankingButton;
    Link<common_ui::CommonButton> missionButton;
    Link<common_ui::CommonButton> rewardButton;
    Link<common_ui::CommonButton> lotteryButton;
    Link<common_ui::CommonButton> howToPlayButton;

    Ref<TrainingFestivalData> festival;
    networking::FestivalUserStatus status;
    networking::GuildBase guilds;
    float shownShare = 0;
};
COMPONENT(TrainingFestivalPage, nameText, banner, endCover, dateText, points, gauge, nextReward, nextRewardIcon,
          nextPointText, allRewardsSign, rewardBalloon, missionBadge, bonus, noGuildCover, trainingButton, bonusButton,
          boostButton, extraRewardButton, rankingButton, missionButton, rewardButton, lotteryButton, howToPlayButton)

// Opening ------------------------------------------------------------------------------------------

Task<PageResult> TrainingFestivalPage::OnPreOpen() {
    // If the festival has left the tables since the page was first opened, the page shows it as it ended.
    if (auto found = TrainingFestivalData::OfFestival(Arguments().festivalMId)) festival = found;
    co_await LoadStatus(RxToken());
    co_await LoadGuilds(RxToken());

    nameText->SetText(festival->Name());
    dateText->SetText(festival->PointPeriodText());
    Detach(banner->SetImageUrlAsync(
        web_assets::WebAssetUrlGetter::GetTrainingFestivalTopBannerTextureUrl(festival->FestivalMId()), RxToken()));
    howToPlayButton->Owner().SetActive(!festival->Festival().helpImageIdList.empty());
    lotteryButton->Owner().SetActive(festival->Festival().mGachaSettingId != 0);
    missionButton->SetInteractable(false);
    missionBadge->SetActive(status.hasMissionNotification);
    points->SetValue(0);
    shownShare = 0;
    ShowPeriod();
    ShowStatus();
    ShowGuilds();
    BindButtons();
    Detach(LoadMissions(RxToken()));
    co_return PageResult::Success;
}

Task<PageResult> TrainingFestivalPage::OnAfterFadeIn() {
    points->RunTo(status.pointValue);
    const auto& row = festival->Festival();
    if (!row.helpImageIdList.empty()) {
        Detach(OpenHowToPlayTrainingFestivalAsync(common_data::ServerText(row.helpDescriptionList), row.helpImageIdList,
                                                  RxToken()));
    }
    return PageBase::OnAfterFadeIn();
}

Task<> TrainingFestivalPage::LoadStatus(CancellationToken token) {
    status = (co_await networking::FestivalGetFestivalDetailAPI::ConnectAsync({.mFestivalTimetableId = festival->MId()},
                                                                              std::move(token)))
                 .userStatus;
}

// If this fails, only the button for the ranking is disabled.
Task<> TrainingFestivalPage::LoadGuilds(CancellationToken token) {
    guilds = {};
    auto reply = co_await TryRequest(
        networking::RankingGetGuildAPI::ConnectQuietlyAsync({.mPointId = festival->Festival().mPointId}, token), token);
    if (reply) guilds = reply->ranking;
}

Task<> TrainingFestivalPage::LoadMissions(CancellationToken token) {
    MissionManager& missions = MissionManager::Instance();
    co_await missions.UpdateCacheAsync(false, token);
    missions.changed.Subscribe(token, [this](Unit) { ShowMissions(); });
    ShowMissions();
}

void TrainingFestivalPage::BindButtons() {
    for (auto [button, action] : std::initializer_list<std::pair<Link<common_ui::CommonButton>, Action>>{
             {trainingButton, &TrainingFestivalPage::GoTraining},
             {bonusButton, &TrainingFestivalPage::LightBonus},
             {boostButton, &TrainingFestivalPage::ShowBoosts},
             {extraRewardButton, &TrainingFestivalPage::ShowExtraRewards}}) {
        OnTap(button, [this, action](CancellationToken token) { return DoInTime(action, std::move(token)); });
    }
    OnTap(rankingButton, [this](CancellationToken token) { return ShowRanking(std::move(token)); });
    OnTap(missionButton, [this](CancellationToken token) { return ShowEventMissions(std::move(token)); });
    OnTap(rewardButton, [this](CancellationToken token) { return TakePointRewards(std::move(token)); });
    OnTap(lotteryButton, [this](CancellationToken) {
        return GoToGacha({.focusGachaSettingMId = festival->Festival().mGachaSettingId});
    });
    OnTap(howToPlayButton, [this](CancellationToken token) {
        const auto& row = festival->Festival();
        return common_ui::OpenHowToPlayModalAsync(common_data::ServerText(row.helpDescriptionList), row.helpImageIdList,
                                                  {}, std::move(token));
    });
}

// What it shows ------------------------------------------------------------------------------------

void TrainingFestivalPage::ShowPeriod() {
    bool isOn = festival->CanEarnPoints();
    endCover->SetActive(!isOn);
    for (const auto& button : {trainingButton, boostButton, extraRewardButton}) button->SetInteractable(isOn);
    // The button for the bonus isn't among these: `bonus` sets it by what is running.
    Detach(bonus->SetFestivalAsync(festival, RxToken()));
}

void TrainingFestivalPage::ShowStatus() {
    const auto& next = status.prizeMissionStatus;
    List<RewardData> rewards = RewardData::ListOf(next.nextPrizeList);
    nextReward->SetActive(!rewards.IsEmpty());
    allRewardsSign->SetActive(rewards.IsEmpty());
    rewardBalloon->SetActive(!rewards.IsEmpty() && next.hasNotification);
    if (rewards.IsEmpty()) return;
    nextPointText->SetNumber(next.nextPointValue);
    Detach(nextRewardIcon->LoadAndSettingViewAsync(rewards.First(), RxToken()));
}

void TrainingFestivalPage::ShowGuilds() {
    bool areAny = !guilds.guildRankList.IsEmpty();
    rankingButton->SetInteractable(areAny);
    // The cover lets touches through: the button below tells why there is no ranking.
    noGuildCover->SetActive(areAny && User().ProfileData().CurrentGuildId().Value() == 0);
}

void TrainingFestivalPage::ShowMissions() {
    auto hasReward = [](const Optional<common_data::MissionCategoryData>& category) {
        return category && category->HasReceivingReward();
    };
    auto events = MissionManager::Instance().FindEvent(festival->EventMissionCategoryMId());
    missionButton->SetInteractable(bool(events));
    missionBadge->SetActive(hasReward(events));
    rewardBalloon->SetActive(hasReward(MissionManager::Instance().FindCategory(festival->PointMissionCategoryMId())));
}

void TrainingFestivalPage::OnUpdate() {
    constexpr float PerSecond = 1.4f;
    if (!festival) return;
    int64_t next = status.prizeMissionStatus.nextPointValue;
    float share = next > 0 ? std::min(static_cast<float>(status.pointValue) / static_cast<float>(next), 1.0f) : 1;
    shownShare = std::min(shownShare + PerSecond * static_cast<float>(Clock::DeltaTime()), share);
    gauge->SetFillAmount(shownShare);
}

// What the buttons do ------------------------------------------------------------------------------

Task<> TrainingFestivalPage::DoInTime(Action action, CancellationToken token) {
    if (festival->CanEarnPoints()) co_return co_await (this->*action)(std::move(token));
    co_await common_ui::OpenFestivalFinishModalAsync(std::move(token));
    ShowPeriod();
}

Task<bool> TrainingFestivalPage::CanTrain(CancellationToken token) {
    auto scenarios = festival->Scenarios();
    if (scenarios.IsEmpty() || festival->HasOpenScenario()) co_return true;
    co_return co_await common_ui::CanEnter(scenarios.First()->LockType(), std::move(token));
}

Task<> TrainingFestivalPage::GoTraining(CancellationToken token) {
    if (!co_await CanTrain(std::move(token))) co_return;
    co_await GoTo(To<MainPageType::TrainingPreparation>({.festivalMId = festival->FestivalMId()}));
}

Task<> TrainingFestivalPage::LightBonus(CancellationToken token) {
    if (!festival->BonusItem() || !co_await CanTrain(token)) co_return;
    auto lit = co_await Open<TrainingFestivalBonusActivationModal>({festival}, token);
    if (!lit) co_return;
    sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Training, "Sfx_LanternLit");
    bonus->Refresh();
    co_await common_ui::TellFestivalBonus(*lit, std::move(token));
}

Task<> TrainingFestivalPage::ShowBoosts(CancellationToken token) {
    return Open<TrainingFestivalBoostTargetModal>({festival}, std::move(token));
}

Task<> TrainingFestivalPage::ShowExtraRewards(CancellationToken token) {
    return Open<common_ui::TrainingFestivalExtraRewardListModal>({status.festivalPrizeStatus}, std::move(token));
}

Task<> TrainingFestivalPage::ShowRanking(CancellationToken token) {
    if (!co_await common_ui::CanEnter(common_data::LockTargetContentType::Guild, token)) co_return;
    if (User().ProfileData().CurrentGuildId().Value() == 0) {
        co_return co_await common_ui::OpenNoGuildModalAsync(std::move(token));
    }
    co_await Open<TrainingFestivalRankingModal>({festival->Festival().mPointId, guilds}, std::move(token));
    // The player may have been expelled from his club meanwhile.
    ShowGuilds();
}

Task<> TrainingFestivalPage::ShowEventMissions(CancellationToken token) {
    int64_t id = festival->EventMissionCategoryMId();
    MissionManager& missions = MissionManager::Instance();
    co_await missions.UpdateCacheAsync(false, token);
    auto events = missions.FindEvent(id);
    if (!events) co_return;
    if (events->category->LastReceipt() >= apps::AppTime::Now()) {
        co_return co_await Open<MissionDetailModal>({.categoryMId = id}, std::move(token));
    }
    co_await TellRewardsEnded(token);
    co_await Open<MissionSelectionModal>({.initialTab = common_data::MissionTabType::Event}, std::move(token));
}

Task<> TrainingFestivalPage::TakePointRewards(CancellationToken token) {
    int64_t id = festival->PointMissionCategoryMId();
    MissionManager& missions = MissionManager::Instance();
    co_await missions.UpdateCacheAsync(false, token);
    auto rewards = missions.FindCategory(id);
    if (!rewards) co_return;
    if (rewards->HasReceivingReward()) {
        sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Training, "Sfx_FestivalRewards");
        co_await CollectRewards({*rewards}, token);
        if (auto now = missions.FindCategory(id)) rewards = now;
        co_await LoadStatus(token);
        ShowStatus();
    }
    std::ranges::stable_sort(rewards->missions, {}, &common_data::MissionProgressPairData::SortOrder);
    co_await Open<TrainingFestivalRewardListModal>({rewards->missions, status.pointValue}, std::move(token));
}

}  // namespace engine_core::pages
