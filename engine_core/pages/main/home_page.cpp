#include "engine_core/pages/main/home_page.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_data/matches/user_versus_enemy_matches_data.h"
#include "engine_core/common_data/matches/versus_enemy_match_data.h"
#include "engine_core/common_data/missions/mission_manager.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_energy_data.h"
#include "engine_core/common_data/users/user_notices.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/common_ui/modals/system_windows.h"
#include "engine_core/localizations/language_dictionary_master_manager.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/account/system_locks.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/connectors/content_lock_api_connector.h"
#include "engine_core/networking/endpoints/hunt.h"
#include "engine_core/pages/gifts/gift_windows.h"
#include "engine_core/pages/login_bonus/login_bonus_page.h"
#include "engine_core/pages/main/page_links.h"
#include "engine_core/pages/main/server_actions.h"
#include "engine_core/pages/missions/mission_windows.h"
#include "engine_core/pages/news/news_windows.h"
#include "engine_core/save_data/local_save_manager.h"
#include "engine_core/scenes/in_game_single_battle_scene_args.h"
#include "engine_core/sounds/sound_managers.h"
#include "engine_core/sounds/voice_manager.h"
#include "framework/api/api_exception.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_ui;
using apps::AppTime;
using common_data::UserDataManager;
using common_data::VersusEnemyMatchGroupData;
using common_data::VersusEnemyMatchTeamData;
using localizations::LocalizationManager;
using save_data::LocalSaveManager;
using skeletons::SkeletonCharacterAnimationType;

COMPONENT(HomePage, banners, flipper, figure, nameText, balloon, balloonText, beginnerMission, trainingButton,
          matchButton, missionButton, giftButton, newsButton)

namespace {

const localizations::CommonMessageTable& Texts() {
    return LocalizationManager::Instance().CommonMessage();
}

constexpr int64_t MillisecondsBetweenLines = 12'000;

Ref<common_data::UserEnergyData> TrainingEnergy() {
    return UserDataManager::Instance().UserData().EnergyDataTable().GetValueOrDefault(
        common_data::EnergyType::Training);
}

}  // namespace

Task<PageResult> HomePage::OnPreOpen() {
    co_await LoadAsync();
    banners->SetItemDataList(home.newsBannerList);
    banners->Owner().SetActive(!home.newsBannerList.IsEmpty());
    beginnerMission->Show(home.beginnerMissionCategoryStatus.targetMission);
    ShowBadges();
    characters = UserDataManager::Instance().UserData().PlainCharacterDataTable().DataList();
    ShowCharacter(0);

    OnTap(banners,
          [](const networking::NewsBanner& banner, CancellationToken) { return RunServerAction(banner.onClick); });
    OnTap(trainingButton, [](CancellationToken) { return GoTo(MainPageType::TrainingPreparation); });
    OnTap(matchButton, [](CancellationToken) { return GoToMatches(); });
    OnTap(missionButton, [](CancellationToken token) { return Open<MissionSelectionModal>({}, token); });
    OnTap(giftButton, [](CancellationToken token) { return Open<GiftBoxModal>({}, token); });
    OnTap(newsButton, [](CancellationToken token) { return OpenNews({}, token); });
    flipper->OnRequestPrevious().Subscribe(RxToken(), [this](Unit) { ShowCharacter(-1); });
    flipper->OnRequestNext().Subscribe(RxToken(), [this](Unit) { ShowCharacter(1); });
    flipper->OnTapContents().Subscribe(RxToken(), [this](Unit) { Detach(AnswerTouch(RxToken())); });
    co_return PageResult::Success;
}

Task<> HomePage::LoadAsync() {
    try {
        home = co_await networking::HomeGetDataAPI::ConnectAsync({.ignoreUpdate = 1}, RxToken());
    } catch (const APIException&) {
        // The player has been told why. What the last answer said is better than no home.
        if (RxToken().IsCancelled()) throw;
        home.loginStampReceiveResultList.Clear();
    }
}

Task<PageResult> HomePage::OnAfterFadeIn() {
    sounds::MusicManager::Instance()->Play(sounds::MusicCueSheetType::Home, "Music_Home");
    Detach(GreetAsync(RxToken()));
    co_return PageResult::Success;
}

void HomePage::ShowBadges() {
    common_data::UserData& user = UserDataManager::Instance().UserData();
    user.MissionData().finishedMissionCount.Subscribe(
        RxToken(), [this](int64_t count) { missionButton->SetBadgeActive(count > 0); });
    user.GiftData().hasUnreceivedGift.Subscribe(RxToken(), [this](bool areAny) { giftButton->SetBadgeActive(areAny); });
}

// The one who speaks -----------------------------------------------------------------------------

void HomePage::ShowCharacter(int32_t step) {
    flipper->SetShowHide(!characters.IsEmpty());
    balloon->SetActive(false);
    if (characters.IsEmpty()) return;
    shownCharacter = (shownCharacter + step + characters.Count()) % characters.Count();
    const auto& character = characters[shownCharacter];
    nameText->SetPlainText(character->Name());
    Detach(figure->SetDataAsync(character->CharacterData()->Row(), skeletons::CharacterDirection::Right, 0, RxToken()));
    if (step != 0) SayHello();
}

void HomePage::Speak(std::string line) {
    // Switched on again it pops up again.
    balloon->SetActive(false);
    balloonText->SetText(line);
    balloon->SetActive(true);
}

void HomePage::SayHello() {
    if (!characters.IsEmpty()) Speak(NextLine());
}

std::string HomePage::NextLine() {
    common_data::UserData& user = UserDataManager::Instance().UserData();
    auto lines = List<std::string>::Empty();
    if (user.MissionData().finishedMissionCount.Value() > 0) lines.Add(Texts().HomeLineMissions());
    if (user.GiftData().hasUnreceivedGift.Value()) lines.Add(Texts().HomeLineGifts());
    if (auto energy = TrainingEnergy()) lines.Add(energy->IsFull() ? Texts().HomeLineEnergy() : Texts().HomeLineRest());
    int32_t hour = DateTime::Now().Hour();
    lines.Add(hour < 5    ? Texts().HomeLineNight()
              : hour < 11 ? Texts().HomeLineMorning()
              : hour < 18 ? Texts().HomeLineDay()
                          : Texts().HomeLineEvening());
    lines.Add(Texts().HomeLineClub());
    return lines[saidLines++ % lines.Count()];
}

Task<> HomePage::AnswerTouch(CancellationToken token) {
    SayHello();
    const auto& character = characters[shownCharacter]->CharacterData()->Row();
    Detach(sounds::VoiceManager::Instance()->PlayHomeVoiceAsync(character, token));
    co_await figure->PlayAnimationAsync(SkeletonCharacterAnimationType::cheer_01, token);
    figure->PlayAnimation(SkeletonCharacterAnimationType::battle_idle_01, true);
}

// What the player is shown when he comes ---------------------------------------------------------

Task<> HomePage::GreetAsync(CancellationToken token) {
    if (!home.loginStampReceiveResultList.IsEmpty()) {
        LoginBonusPageArgs stamps{std::exchange(home.loginStampReceiveResultList, {})};
        Manager()->OpenPage(MainPageType::LoginBonus, {.arguments = Box(stamps), .isAddedToStack = false});
        co_return;
    }
    SayHello();
    Task<> (HomePage::* const steps[])(CancellationToken) = {&HomePage::ResumeMatch, &HomePage::ShowNewsIfDue,
                                                             &HomePage::ShowCampaigns, &HomePage::ShowUnlockedContents};
    for (auto step : steps) {
        try {
            co_await (this->*step)(token);
        } catch (const APIException&) {
            // The player has been told; the next one may work.
        }
        if (token.IsCancelled()) co_return;
    }
    co_await common_data::MissionManager::Instance().ReceiveHomeActionsAsync(token);
    for (;;) {
        co_await Delay(MillisecondsBetweenLines, token);
        SayHello();
    }
}

Task<> HomePage::ResumeMatch(CancellationToken token) {
    common_data::UserData& user = UserDataManager::Instance().UserData();
    networking::HuntUserPending match = user.VersusEnemyMatchesData().interruptedMatch;
    if (match.mHuntEnemyId < 1) co_return;
    auto timetable = master_data::MasterManager::Instance().HuntTimetableMaster().FindData(match.mHuntTimetableId);
    auto group = VersusEnemyMatchGroupData::TryCreate(timetable ? timetable->mHuntId : 0);
    auto team = VersusEnemyMatchTeamData::TryCreate(match.mHuntEnemyId);
    // Nobody plays a match of an event that has gone.
    bool canBePlayed = group && team;
    const auto& texts = LocalizationManager::Instance().ModalTitleAndMessage();
    const auto& buttons = LocalizationManager::Instance().Button();
    while (!canBePlayed || !co_await Confirm({.title = texts.ResumeInterruptedTrainingTitle(),
                                              .content = texts.ResumeInterruptedMatchConfirmation(),
                                              .yes = buttons.Resume(),
                                              .no = buttons.DataDelete()},
                                             token)) {
        Question giveUp{.content = texts.DeleteInterruptedMatchConfirmation(), .yes = buttons.DataDelete()};
        if (canBePlayed && !co_await Confirm(giveUp, token)) continue;
        co_await networking::HuntCancelAPI::ConnectAsync({.score = 0}, token);
        co_return;
    }
    user.NewsData().hasOpened = true;
    // Until the battle shows.
    ScopedHold guard = apps::UIManager::Instance()->EnableTouchGuard();
    auto input = std::make_shared<const networking::BattleV2ClientData>(std::move(match.clientData));
    co_await scenes::SceneManager::LoadSceneAsync(scenes::SceneType::InGameSingleBattleScene,
                                                  New<scenes::InGameSingleBattleSceneArgs>(input, group, team));
}

// Once in each run of the game, unless the player doesn't want them today. What the server puts first is always seen.
Task<> HomePage::ShowNewsIfDue(CancellationToken token) {
    auto& saved = LocalSaveManager::SaveData().NewsSaveData;
    auto& news = UserDataManager::Instance().UserData().NewsData();
    DateTime now = AppTime::Now();
    save_data::NewsArticleForcedDisplayData forced{.newsArticleUrl = home.newsArticleForcedDisplayTarget,
                                                   .startAt = home.newsArticleForcedDisplayStartAt,
                                                   .endAt = home.newsArticleForcedDisplayEndAt};
    bool isForced = !forced.newsArticleUrl.empty() && home.newsArticleForcedDisplayStartAt.Or(DateTime::Min()) <= now &&
                    now <= home.newsArticleForcedDisplayEndAt.Or(DateTime::Min()) &&
                    forced != saved.NewsArticleForcedDisplayData;
    if (news.hasOpened && !isForced) co_return;
    if (saved.DoNotShowNewsToday && !isForced) {
        std::string today = FormatDate(DateTime::Now(), "yyyy-MM-dd");
        if (saved.lastOpenNewsDateTimeString.starts_with(today)) co_return;
        saved.DoNotShowNewsToday = false;
    }
    saved.NewsArticleForcedDisplayData = forced;
    LocalSaveManager::SaveSoon();
    news.hasOpened = true;
    co_await OpenNews(isForced ? forced.newsArticleUrl : std::string(), token);
}

// Each is shown once.
Task<> HomePage::ShowCampaigns(CancellationToken token) {
    for (const networking::NewsPopup& popup : List(home.newsPopupList)) {
        save_data::NewsPopupData shown{popup.imagePath, popup.onClick, popup.endAt};
        auto& seen = LocalSaveManager::SaveData().NewsSaveData.shownNewsPopupDataList;
        DateTime end = popup.endAt.Or(DateTime::Max());
        if (end < AppTime::Now() || seen.Contains(shown)) continue;
        seen.Add(shown);
        LocalSaveManager::SaveSoon();
        CampaignAnswer answer = co_await Open<SystemCampaignModal>({.imagePath = popup.imagePath,
                                                                    .description = popup.description,
                                                                    .endAt = end,
                                                                    .hasDetail = !popup.onClick.empty()},
                                                                   token);
        if (answer == CampaignAnswer::Detail) co_return Detach(RunServerAction(popup.onClick));
    }
}

// One at a time: the pages point at its control until the player has been there.
Task<> HomePage::ShowUnlockedContents(CancellationToken token) {
    using common_data::LockTargetContentType;
    const auto& texts = LocalizationManager::Instance().ModalTitleAndMessage();
    const auto& rows = master_data::MasterManager::Instance().SystemLockMaster();
    for (int64_t number : std::exchange(home.unViewedSystemLockNumberList, {})) {
        auto content = LockTargetContentType(number);
        auto row = rows.FindFirst([&](const auto& each) { return each.systemNumber == number; });
        if (!row || row->showsEffect == 0) {
            co_await networking::ContentLockAPIConnector::CallUpdateViewedSystemEffectApiAsync(content, token);
            continue;
        }
        const auto& words = localizations::LanguageDictionaryMasterManager::Instance();
        co_await Tell({.content = Format(texts.UnlockedFormat(), words.GetValueOrDefault(row->name))}, token);
        auto& locks = UserDataManager::Instance().UserData().ContentLockStatusData();
        locks.AddUnlockedContentTypes(content);
        locks.UpdateHighlightingContentType(content);
        co_return;
    }
}

}  // namespace engine_core::pages
