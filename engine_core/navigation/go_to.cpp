#include "engine_core/navigation/go_to.h"

#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/modals/notices.h"
#include "engine_core/pages/child_page_manager_base.h"
#include "engine_core/pages/main/main_root_page_manager.h"
#include "engine_core/pages/versus_enemy/versus_enemy_pages.h"

namespace engine_core {

using pages::MainRootPageManager;

Task<> CloseWindows() {
    Ref<common_ui::ModalManager> windows = apps::UIManager::Instance()->modalManager;
    windows->RemoveTopModalsIgnoreTop([](ModalWindow&) { return true; });
    if (Ref<ModalWindow> top = windows->GetTopModalWindow()) co_await top->CloseAsync();
}

Task<> GoTo(MainPageType page, Ref<Object> arguments) {
    co_await CloseWindows();
    Ref<MainRootPageManager> pages = MainRootPageManager::Instance();
    if (!pages || (!arguments && pages->IsShown(page))) co_return;
    co_await pages->OpenPageAsync(page, {.arguments = arguments}, pages->DestroyToken());
}
Task<> GoHome() {
    return GoTo(MainPageType::Home);
}

Task<> GoToFunctionHub(FunctionHubPageType page, Ref<Object> arguments) {
    using Hub = pages::ChildPageManagerBase<FunctionHubPageType>;
    Ref<MainRootPageManager> pages = MainRootPageManager::Instance();
    if (!pages || !pages->IsShown(MainPageType::FunctionHub)) {
        co_return co_await GoTo(MainPageType::FunctionHub,
                                Box(SectionArgs<FunctionHubPageType>{page, std::move(arguments)}));
    }
    co_await CloseWindows();
    Ref<Hub> hub = Cast<Hub>(pages->CurrentPageObject());
    co_await hub->OpenPageAsync(page, {.arguments = arguments}, hub->DestroyToken());
}
Task<> GoToLibrary(int64_t characterParentMId) {
    return GoToFunctionHub(FunctionHubPageType::CharacterLibrary,
                           Box(CharacterLibraryPageManagerArgs{characterParentMId}));
}
Task<> GoToCharacterGrowth(PlainCharacterGrowthPageManagerArgs arguments) {
    return GoToFunctionHub(FunctionHubPageType::PlainCharacterHub,
                           Box(SectionArgs<PlainCharacterHubPageType>{PlainCharacterHubPageType::PlainCharacterGrowth,
                                                                      Box(std::move(arguments))}));
}
Task<> GoToSceneCardGrowth(SceneCardGrowthPageManagerArgs arguments) {
    return GoToFunctionHub(FunctionHubPageType::SceneCardGrowth, Box(std::move(arguments)));
}
Task<> GoToDeckEditor(TrainedCharacterHubPageType page) {
    return GoToFunctionHub(FunctionHubPageType::TrainedCharacterHub,
                           Box(SectionArgs<TrainedCharacterHubPageType>{page}));
}
Task<> GoToLinkSkills(LinkSkillHubPageType page) {
    return GoToFunctionHub(FunctionHubPageType::LinkSkillHub, Box(SectionArgs<LinkSkillHubPageType>{page}));
}

Task<> GoToGuild() {
    using common_data::LockTargetContentType;
    auto& locks = User().ContentLockStatusData();
    if (locks.IsUnlocked(LockTargetContentType::Guild)) return GoTo(MainPageType::Guild);
    return common_ui::OpenContentUnlockGuideModalAsync(LockTargetContentType::Guild, {});
}
Task<> GoToMatches(SectionArgs<VersusEnemyPageType> page) {
    return GoTo(MainPageType::VersusEnemy, Box(std::move(page)));
}
Task<> GoToPracticeMatch(int64_t opponentUMasterId) {
    return GoToMatches({VersusEnemyPageType::PracticeFormationTeamConfirm,
                        Box(pages::VersusEnemyPageArgs{.opponentUMasterId = opponentUMasterId})});
}
Task<> GoToShop(ShopPageArgs arguments) {
    return GoTo(MainPageType::Shop, Box(arguments));
}
Task<> GoToExchange() {
    return GoToShop({.selectedTab = ShopTopSheetType::Exchange});
}
Task<> GoToGacha(GachaPageManagerArgs arguments) {
    return GoTo(MainPageType::Gacha, Box(arguments));
}

}  // namespace engine_core
