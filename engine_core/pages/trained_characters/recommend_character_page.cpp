#include "engine_core/pages/trained_characters/recommend_character_page.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/guilds/guild_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_data/users/user_tutorial_status_data.h"
#include "engine_core/common_ui/characters/trained_character_windows.h"
#include "engine_core/common_ui/community/social_actions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/navigation/news.h"
#include "engine_core/networking/endpoints/chara_variable.h"
#include "engine_core/save_data/local_save_manager.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using common_ui::Open;
using save_data::LocalSaveManager;

COMPONENT(RecommendCharacterScrollItem, iconUI, userNameText, characterNameText, guildNameText, postUI,
          trainedScenarioNameText, meFrameObject, profileButton)
COMPONENT(RecommendCharacterScroll)
COMPONENT(RecommendCharacterPage, allTab, guildTab, scroll)

namespace {

std::string Today() {
    return FormatDate(apps::AppTime::Now(), "yyyy-MM-dd");
}
std::string& LastViewDate() {
    return LocalSaveManager::SaveData().RecommendCharacterLocalSaveData.lastViewDate;
}

}  // namespace

// There are new recommendations every day.
NEWS_AT(Home, Recommendations) {
    return LastViewDate() != Today() && !common_data::IsInTutorial();
}

void RecommendCharacterScrollItem::SetDataProtected(const Ref<RecommendedCharacter>& data, CancellationToken rxToken) {
    iconUI->SetData(data->character, rxToken);
    userNameText->SetPlainText(data->record.userName);
    characterNameText->SetPlainText(data->character->PlainCharacterData()->FullName());
    guildNameText->SetPlainText(data->isOfOwnGuild ? "" : data->record.guildName);
    postUI->Show(data->isOfOwnGuild ? common_data::GuildAccessLevelOf(data->record.guildRole)
                                    : common_data::GuildAccessLevel::None);
    std::string scenario = data->character->TrainedScenarioName();
    trainedScenarioNameText->SetText(scenario.empty() ? Texts().ParamUnitAndFormat().RecommendNameEmpty() : scenario);
    int64_t owner = data->record.uMasterId;
    bool isMe = owner == User().ProfileData().UMasterId();
    meFrameObject->SetActive(isMe);
    profileButton->Owner().SetActive(!isMe);
    OnTap(profileButton, [owner](CancellationToken) { return common_ui::ShowProfile(owner); });
}

Task<PageResult> RecommendCharacterPage::OnPreOpen() {
    auto reply = co_await networking::CharaVariableGetRecommendCharaListAPI::ConnectAsync({}, RxToken());
    LastViewDate() = Today();
    LocalSaveManager::SaveSoon();

    guildTab->Owner().SetActive(!reply.guildList.IsEmpty());
    OnTap(scroll, [this](Ref<RecommendedCharacter> data, CancellationToken token) {
        return Open<common_ui::UserTrainedCharacterDetailModal>(
            {.pages = {data->character, *scroll, &RecommendedCharacter::character}}, token);
    });
    constexpr int32_t All = 0, AsHeLeft = -1;
    bool beginsAnew = TransitionType() == PageTransitionType::OpenPage || reply.guildList.IsEmpty();
    OnTabs(
        {allTab, guildTab}, [this, reply](int32_t tab) { Show(tab == 0 ? reply.allList : reply.guildList, tab == 1); },
        beginsAnew ? All : AsHeLeft);
    co_return PageResult::Success;
}

void RecommendCharacterPage::Show(const List<networking::CharaVariableRecommendStatus>& characters,
                                  bool areOfOwnGuild) {
    auto shown = List<Ref<RecommendedCharacter>>::Empty();
    for (const auto& record : characters) {
        // Other users' games may have newer tables than this one.
        if (common_data::UserTrainedCharacterData::CanWrap(record.mCharaId))
            shown.Add(New<RecommendedCharacter>(record, areOfOwnGuild));
    }
    scroll->SetItemDataList(shown);
}

}  // namespace engine_core::pages
