#include "engine_core/pages/main/main_page_footer.h"

#include "engine_core/common_data/gacha/gacha_setting_data.h"
#include "engine_core/common_data/users/point_payment.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_notices.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_data/users/user_tutorial_status_data.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/navigation/news.h"
#include "engine_core/pages/child_page_manager_base.h"
#include "engine_core/pages/main/main_root_page_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using common_data::FirstTutorialStep;

COMPONENT(MainPageFooterButton, page, selectedMark)
COMPONENT(MainPageFooter, buttons, gachaBalloons, freeGacha, pendingGacha, adGacha, alternativePoint)

namespace {

// Whether a page's button works. In the tutorial only the pages to which it leads are open.
bool IsOpen(MainPageType page) {
    int64_t step = User().TutorialStatusData().CurrentStep();
    bool isOnTheWay = page == MainPageType::Home || page == MainPageType::FunctionHub;
    bool leadsThere = step == FirstTutorialStep::VersusEnemyDeck || step == FirstTutorialStep::CharacterEnhancement;
    return step == FirstTutorialStep::None || (leadsThere && isOnTheWay);
}

// Whether a page's button shows that there is something new. In the tutorial only a new character counts.
bool TellsNews(MainPageType page) {
    int64_t step = User().TutorialStatusData().CurrentStep();
    return step == FirstTutorialStep::None ||
           (step == FirstTutorialStep::CharacterEnhancement && page == MainPageType::FunctionHub);
}

}  // namespace

void MainPageFooter::OnCreated() {
    for (const Link<MainPageFooterButton>& button : buttons) {
        OnTap(button, [page = button->page](CancellationToken) { return OpenSection(page); });
    }
}

void MainPageFooter::Select(MainPageType page) {
    for (const Link<MainPageFooterButton>& button : buttons) button->selectedMark->SetActive(button->page == page);
}

void MainPageFooter::ShowNews() {
    for (const Link<MainPageFooterButton>& button : buttons) {
        button->SetInteractable(IsOpen(button->page));
        if (button->badgeObject) button->SetBadgeActive(TellsNews(button->page) && News::AreAnyAt(button->page));
        if (button->page != MainPageType::Guild) continue;
        bool isOpen = User().ContentLockStatusData().IsUnlocked(common_data::LockTargetContentType::Guild);
        button->SetBalloonActive(isOpen && !User().ProfileData().IsCurrentlyInGuild());
    }
    ShowGachaBalloons();
}

void MainPageFooter::ShowGachaBalloons() {
    const common_data::UserGachaData& gacha = User().GachaData();
    auto shown = List<Link<CanvasGroup>>::Empty();
    for (const auto& [balloon, isOn] : {std::pair(freeGacha, gacha.hasFreeGacha.Value()),
                                        {pendingGacha, gacha.hasPendingGacha.Value()},
                                        {adGacha, gacha.hasAdGacha.Value()},
                                        {alternativePoint, common_data::HasAlternativePoint()}}) {
        bool isShown = isOn && TellsNews(MainPageType::Gacha);
        balloon->Owner().SetActive(isShown);
        if (isShown) shown.Add(balloon);
    }
    gachaBalloons->SetParts(shown);
}

// Opens a section. If the player is already there, it returns to its first page.
Task<> MainPageFooter::OpenSection(MainPageType page) {
    Ref<MainRootPageManager> pages = MainRootPageManager::Instance();
    using common_data::LockTargetContentType;
    bool hasEquipmentOpened = User().ContentLockStatusData().HighlightingContentType() ==
                              LockTargetContentType::TrainingDeckAssistEquipmentSlots;
    if (page == MainPageType::Guild && !pages->IsShown(page)) {
        co_await GoToGuild();
    } else if (page == MainPageType::Gacha && hasEquipmentOpened) {
        co_await GoToGacha({.focusGachaSettingMId = common_data::GachaSettingData::EquipmentMId});
    } else if (!pages->IsShown(page)) {
        co_await pages->OpenPageAsync(page, pages->DestroyToken());
    } else if (auto* section = dynamic_cast<IChildPageManager*>(pages->CurrentPageObject().get())) {
        section->TryOpenFirstPage();
    }
}

}  // namespace engine_core::pages
