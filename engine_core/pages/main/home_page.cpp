#include "engine_core/pages/main/home_page.h"

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_energy_data.h"
#include "engine_core/common_data/users/user_notices.h"
#include "engine_core/common_data/users/user_point_data.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/config.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/endpoints/home.h"
#include "engine_core/networking/endpoints/news.h"
#include "engine_core/pages/gifts/gift_windows.h"
#include "engine_core/pages/main/main_windows.h"
#include "engine_core/pages/missions/mission_windows.h"
#include "engine_core/sounds/sound_managers.h"
#include "engine_core/utilities/custom_html_utility.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_ui;
using common_data::EnergyType;
using common_data::UserDataManager;
using common_data::UserPlainCharacterData;
using localizations::LocalizationManager;
using master_data::MasterManager;

COMPONENT(HomePage, nameText, combatPowerText, energyText, energyGauge, gemText, coinText, banners, characters,
          missionButton, giftButton, newsButton, menuButton)

namespace {

// The club's own money, for training and transfers.
constexpr int64_t CoinPointMId = 2;
// Before an article's address, in what a banner does.
constexpr std::string_view OpensNews = "openNews:";

std::string ContentOf(const networking::NewsArticle& article) {
    std::string content;
    for (const auto& part : utilities::CustomHtmlUtility::ConvertCustomHtmlString(article.body)) {
        const auto* line = std::get_if<utilities::CustomHtmlTextObject>(&part);
        if (line) content += line->isTitle ? "\n<size=125%>" + line->text + "</size>\n" : line->text + "\n";
    }
    return content;
}

}  // namespace

Task<PageResult> HomePage::OnPreOpen() {
    // What the server wants to tell now.
    using namespace networking;
    HomeGetDataAPIResponse home = co_await HomeGetDataAPI::ConnectAsync({.ignoreUpdate = 1}, RxToken());

    home.newsBannerList.RemoveAll([](const NewsBanner& banner) { return !banner.onClick.starts_with(OpensNews); });
    banners->SetItemDataList(home.newsBannerList);
    ShowProfile();
    ShowClub();
    ShowBadges();

    OnTap(banners, [this](const NewsBanner& banner, CancellationToken token) {
        return ShowArticles(banner.onClick.substr(OpensNews.size()), token);
    });
    OnTap(characters, [this](Ref<UserPlainCharacterData> character, CancellationToken token) {
        return ShowCharacter(character, token);
    });
    OnTap(missionButton, [](CancellationToken token) { return Open<MissionSelectionModal>({}, token); });
    OnTap(giftButton, [](CancellationToken token) { return Open<GiftBoxModal>({}, token); });
    OnTap(newsButton, [this](CancellationToken token) { return ShowArticles({}, token); });
    OnTap(menuButton, [](CancellationToken token) { return Open<MainPageMenuModal>({}, token); });
    co_return PageResult::Success;
}

Task<PageResult> HomePage::OnAfterFadeIn() {
    sounds::MusicManager::Instance()->Play(sounds::MusicCueSheetType::Home, "Music_Home");
    co_return PageResult::Success;
}

void HomePage::ShowProfile() {
    common_data::UserData& user = UserDataManager::Instance().UserData();
    nameText->SetPlainText(user.ProfileData().Name());
    auto showIn = [](const Link<OrnTextUI>& text) {
        return [text](int64_t value) { text->SetPlainText(Format("{0:N0}", value)); };
    };
    user.ProfileData().CombatPower().Subscribe(
        RxToken(), [this](const std::string& power) { combatPowerText->SetPlainText(power); });
    int64_t gem = MasterManager::Instance().ConfigMaster().FindGoldPointMId(0);
    user.PointDataTable().GetData(gem)->PossessionCount().Subscribe(RxToken(), showIn(gemText));
    user.PointDataTable().GetData(CoinPointMId)->PossessionCount().Subscribe(RxToken(), showIn(coinText));
}

void HomePage::OnUpdate() {
    Ref<common_data::UserEnergyData> energy =
        UserDataManager::Instance().UserData().EnergyDataTable().GetValueOrDefault(EnergyType::Training);
    if (!energy) return;
    int64_t now = energy->CalcCurrentValue(), most = std::max<int64_t>(energy->MaxValue(), 1);
    std::string text = LocalizationManager::Instance().ParamUnitAndFormat().FormatFraction(now, most);
    if (energyText->Text() == text) return;
    energyText->SetPlainText(text);
    energyGauge->SetFillAmount(std::min(1.0f, static_cast<float>(now) / static_cast<float>(most)));
}

void HomePage::ShowBadges() {
    common_data::UserData& user = UserDataManager::Instance().UserData();
    user.MissionData().finishedMissionCount.Subscribe(
        RxToken(), [this](int64_t count) { missionButton->SetBadgeActive(count > 0); });
    user.GiftData().hasUnreceivedGift.Subscribe(RxToken(), [this](bool areAny) { giftButton->SetBadgeActive(areAny); });
}

void HomePage::ShowClub() {
    characters->SetItemDataList(UserDataManager::Instance().UserData().PlainCharacterDataTable().DataList());
}

Task<> HomePage::ShowCharacter(Ref<UserPlainCharacterData> character, CancellationToken token) {
    const auto& data = *character->CharacterData();
    co_await Tell({.title = data.Name(), .content = data.NickName() + "<br><br>" + data.Description()}, token);
}

Task<> HomePage::ShowArticles(std::string firstUrl, CancellationToken token) {
    using namespace networking;
    List<NewsArticle> articles = (co_await NewsGetArticleListAPI::ConnectAsync({}, token)).articleList;
    int32_t first = articles.FindIndex([&](const NewsArticle& article) { return article.url == firstUrl; });
    const auto& buttons = LocalizationManager::Instance().Button();
    for (int32_t i = std::max(first, 0); i < articles.Count(); ++i) {
        bool isLast = i + 1 == articles.Count();
        if (isLast) co_return co_await Tell({.title = articles[i].title, .content = ContentOf(articles[i])}, token);
        Question article{.title = articles[i].title,
                         .content = ContentOf(articles[i]),
                         .yes = buttons.Next(),
                         .no = buttons.Close()};
        if (!co_await Confirm(article, token)) co_return;
    }
}

}  // namespace engine_core::pages
