/*
 * Leads the player to other pages from anywhere in the game. Most functions only wrap their
 * arguments in nested destinations, from the innermost page outwards, and hand the result to GoTo,
 * which closes the windows and then asks the root page manager to open the page. The guild, the
 * chat and the festival need more: they look at the present state first and may show a notice or
 * reuse the open page instead. The root page manager can be absent, and then no page opens.
 */
#include "engine_core/navigation/go_to.h"

#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_data/training/training_festival_data.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/modals/notices.h"
#include "engine_core/pages/child_page_manager_base.h"
#include "engine_core/pages/community/community_page.h"
#include "engine_core/pages/main/main_root_page_manager.h"
#include "engine_core/pages/versus_enemy/versus_enemy_pages.h"

namespace engine_core {

using pages::MainRootPageManager;

Task<> CloseWindows() {
    Ref<common_ui::ModalManager> windows = apps::UIManager::Instance()->modalManager;
    // The condition accepts every window, so all those below the topmost one are removed. This
    // comes first, so that none of them appears when the top one closes.
    windows->RemoveTopModalsIgnoreTop([](ModalWindow&) { return true; });
    if (Ref<ModalWindow> top = windows->GetTopModalWindow()) co_await top->CloseAsync();
}

// The manager is fetched after the windows have closed, because that can take a while and the
// check should use the state after it.
Task<> GoTo(Destination<MainPageType> page) {
    co_await CloseWindows();
    Ref<MainRootPageManager> pages = MainRootPageManager::Instance();
    // A destination made from a bare page has no arguments, so a page that is already shown stays.
    // One made by To() has them and is opened even then, because they may ask for something else.
    if (!pages || (!page.Arguments() && pages->IsShown(page.Page()))) co_return;
    // The token belongs to the page manager. A token of the caller could be cancelled when its
    // window closes, and the page would never open.
    co_await pages->OpenPageAsync(page, pages->DestroyToken());
}
Task<> GoHome() {
    return GoTo(MainPageType::Home);
}

bool IsInFunctionHub() {
    Ref<MainRootPageManager> pages = MainRootPageManager::Instance();
    return pages && pages->IsShown(MainPageType::FunctionHub);
}
Task<> GoToFunctionHub(Destination<FunctionHubPageType> page) {
    // To() always adds arguments, so GoTo passes the request on even if the section is already
    // shown. Otherwise a change from one of its pages to another would be dropped.
    return GoTo(To<MainPageType::FunctionHub>(std::move(page)));
}
Task<> GoToLibrary(int64_t characterParentMId) {
    // For character 7, this wraps {7} in CharacterLibrary, and GoToFunctionHub wraps that in
    // FunctionHub. Each level unpacks its own part.
    return GoToFunctionHub(To<FunctionHubPageType::CharacterLibrary>({characterParentMId}));
}
Task<> GoToCharacterGrowth(PlainCharacterGrowthPageManagerArgs arguments) {
    return GoToFunctionHub(To<FunctionHubPageType::PlainCharacterHub>(
        To<PlainCharacterHubPageType::PlainCharacterGrowth>(std::move(arguments))));
}
Task<> GoToSceneCardGrowth(SceneCardGrowthPageManagerArgs arguments) {
    return GoToFunctionHub(To<FunctionHubPageType::SceneCardGrowth>(std::move(arguments)));
}
Task<> GoToDeckEditor(Destination<TrainedCharacterHubPageType> page) {
    return GoToFunctionHub(To<FunctionHubPageType::TrainedCharacterHub>(std::move(page)));
}
Task<> GoToLinkSkills(LinkSkillHubPageType page) {
    return GoToFunctionHub(To<FunctionHubPageType::LinkSkillHub>(page));
}

Task<> GoToGuild() {
    using common_data::LockTargetContentType;
    auto& locks = User().ContentLockStatusData();
    // If there is no text about the lock, the page itself explains it.
    bool hasGuide = !common_data::UnlockConditionDetailOf(LockTargetContentType::Guild).empty();
    // The notice replaces the way to the page, so the open windows aren't closed by GoTo. A lock
    // without a text goes on to the page.
    if (!locks.IsUnlocked(LockTargetContentType::Guild) && hasGuide) {
        co_await common_ui::OpenContentUnlockGuideModalAsync(LockTargetContentType::Guild, {});
        co_return;
    }
    Ref<MainRootPageManager> pages = MainRootPageManager::Instance();
    // This must be asked before GoTo, since afterwards the section can be shown in both cases.
    bool isThere = pages && pages->IsShown(MainPageType::Guild);
    co_await GoTo(MainPageType::Guild);
    // GoTo leaves an open section as it is, so its first page has to be requested separately. The
    // cast gives null if the current page doesn't manage pages of its own.
    auto* section = isThere ? dynamic_cast<pages::IChildPageManager*>(pages->CurrentPageObject().get()) : nullptr;
    if (section) section->TryOpenFirstPage();
}
Task<> GoAwayFromGuild() {
    Ref<MainRootPageManager> pages = MainRootPageManager::Instance();
    if (pages && pages->IsShown(MainPageType::GuildBattle)) co_await GoHome();
    // Since the section is already shown here, GoToGuild sends it back to its first page.
    if (pages && pages->IsShown(MainPageType::Guild)) co_await GoToGuild();
    // The way back mustn't lead to the league, in which the player has no guild.
    if (pages) pages->RemovePageStack(MainPageType::GuildBattle);
}
Task<> GoToChat(int64_t partnerUMasterId) {
    Ref<MainRootPageManager> pages = MainRootPageManager::Instance();
    // An open community page changes the conversation itself. GoTo would open the page again
    // because of the arguments, so the windows are closed separately here.
    if (pages && pages->IsShown(MainPageType::Community)) {
        co_await CloseWindows();
        co_return co_await Cast<pages::CommunityPage>(pages->CurrentPageObject())->ShowRoom(partnerUMasterId);
    }
    co_await GoTo(To<MainPageType::Community>({.partnerUMasterId = partnerUMasterId}));
}
Task<> GoToMatches(Destination<VersusEnemyPageType> page) {
    return GoTo(To<MainPageType::VersusEnemy>(std::move(page)));
}
Task<> GoToPracticeMatch(int64_t opponentUMasterId) {
    return GoToMatches(To<VersusEnemyPageType::PracticeFormationTeamConfirm>({.opponentUMasterId = opponentUMasterId}));
}
Task<> GoToShop(ShopPageArgs arguments) {
    return GoTo(To<MainPageType::Shop>(arguments));
}
Task<> GoToExchange() {
    return GoToShop({.selectedTab = ShopTopSheetType::Exchange});
}
Task<> GoToGacha(GachaPageManagerArgs arguments) {
    return GoTo(To<MainPageType::Gacha>(arguments));
}
Task<> GoToFestival(int64_t festivalMId) {
    auto festival = common_data::TrainingFestivalData::OfFestival(festivalMId);
    // An unknown festival is treated like one that isn't running. The check comes before GoTo, so
    // the player stays on his page.
    if (!festival || !festival->IsRunning()) co_return co_await common_ui::OpenFestivalFinishModalAsync({});
    co_await GoTo(To<MainPageType::TrainingFestival>({festivalMId}));
}

}  // namespace engine_core
