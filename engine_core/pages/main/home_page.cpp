#include "engine_core/pages/main/home_page.h"

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_notices.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/networking/endpoints/home.h"
#include "engine_core/networking/endpoints/news.h"
#include "engine_core/pages/gifts/gift_windows.h"
#include "engine_core/pages/main/page_links.h"
#include "engine_core/pages/missions/mission_windows.h"
#include "engine_core/sounds/sound_managers.h"
#include "engine_core/utilities/custom_html_utility.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_ui;
using common_data::UserDataManager;
using common_data::UserPlainCharacterData;
using localizations::LocalizationManager;

COMPONENT(HomePage, nameText, banners, characters, trainingButton, matchButton, missionButton, giftButton, newsButton)

namespace {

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
    nameText->SetPlainText(UserDataManager::Instance().UserData().ProfileData().Name());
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
    OnTap(trainingButton, [](CancellationToken) { return GoTo(MainPageType::TrainingPreparation); });
    OnTap(matchButton, [](CancellationToken) { return GoToMatches(); });
    co_return PageResult::Success;
}

Task<PageResult> HomePage::OnAfterFadeIn() {
    sounds::MusicManager::Instance()->Play(sounds::MusicCueSheetType::Home, "Music_Home");
    co_return PageResult::Success;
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
