#pragma once

#include "engine_core/common_ui/badges/news_badge.h"
#include "engine_core/common_ui/badges/taking_turns.h"
#include "engine_core/common_ui/controls/common_balloon_pop.h"
#include "engine_core/common_ui/taps.h"
#include "engine_core/pages/main/main_root_page_manager.h"

namespace engine_core::pages {

class MainPageFooterButton : public common_ui::CommonWithBalloonButton {
public:
    MainPageType page = MainPageType::Home;
    // Marks the section that is open.
    Link<SceneObject> selectedMark;
};

// Buttons for the sections of the game. They are visible on nearly every page.
class MainPageFooter : public common_ui::NewsViewBase, public common_ui::TapTarget {
public:
    List<Link<MainPageFooterButton>> buttons = List<Link<MainPageFooterButton>>::Empty();
    // News about the lotteries, which take turns: a free draw, an undecided result, a draw for an advert, or an
    // alternative point.
    Link<common_ui::TakingTurns> gachaBalloons;
    Link<CanvasGroup> freeGacha;
    Link<CanvasGroup> pendingGacha;
    Link<CanvasGroup> adGacha;
    Link<CanvasGroup> alternativePoint;

    // Marks the button of this page. If the page has none, no button is marked.
    void Select(MainPageType page);

protected:
    void OnCreated() override;
    void ShowNews() override;

private:
    static Task<> OpenSection(MainPageType page);
    void ShowGachaBalloons();
};

}  // namespace engine_core::pages
