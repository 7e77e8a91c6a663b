#pragma once

#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "engine_core/common_ui/points/possession_point_preview_ui.h"
#include "engine_core/pages/gacha/gacha_pages.h"
#include "engine_core/pages/gacha/gacha_prize_ui.h"
#include "engine_core/pages/gacha/gacha_result_rush_ui.h"

namespace engine_core::pages {

// Shows what a draw has brought: the film, the cards, and chance times that have begun or ended. Then the player may
// draw again. If some prizes can be exchanged, he has to decide about that first.
class GachaResultPage : public PageBase<ChildPageManagerBase<GachaPageType>, GachaResultPageArgs> {
protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnBeforeFadeIn() override;
    void OnClickAndroidBackKey() override;

private:
    using Step = Task<> (GachaResultPage::*)(CancellationToken);

    const Ref<common_data::GachaResultData>& Result() const { return Arguments().result; }
    GachaResultPrizeUI& Prizes() const { return Result()->Prizes().Count() < 2 ? *singlePrizes : *multiPrizes; }

    // Whether the player has seen the film and the cards, before an interruption or a visit elsewhere.
    bool IsSeen() const { return Arguments().isTakenUpAgain || presented == Result(); }
    void BindButtons();
    void ShowLottery();
    Task<> LoadFilmAsync(CancellationToken token);
    Task<> FetchAppearancesAsync(CancellationToken token);

    // Plays the steps of the show. A step that fails is left out.
    Task<> PresentAsync(CancellationToken token);
    Task<> TryAsync(Step step, CancellationToken token);
    Task<> PlayFilmAsync(CancellationToken token);
    Task<> OpenPrizesAsync(CancellationToken token);
    Task<> TellRushesAsync(CancellationToken token);
    Task<> OfferRedrawAsync(CancellationToken token);
    Task<> IntroduceAsync(CancellationToken token);
    Task<> TellSoldAsync(CancellationToken token);

    // No value if the lottery can't be drawn again.
    Optional<common_data::GachaDraw> NextDraw() const;
    void UpdateButtons();
    Task<> DrawAgain(CancellationToken token);
    Task<> GoBack();

    // For prizes that can be drawn again.
    void ShowRedraws(bool isShown);
    void UpdateRedraws();
    Task<> Redraw(int32_t place, CancellationToken token);
    Task<> Keep(bool asks, CancellationToken token);
    Task<> TellExpired(CancellationToken token);

    Link<GachaResultPrizeUI> singlePrizes;
    Link<GachaResultPrizeUI> multiPrizes;
    Link<common_ui::FilmPlayer> films;
    Link<GachaResultRushUI> rushPanel;
    Link<SceneObject> title;
    // Takes the place of the title.
    Link<common_ui::CommonWebImage> rushLogo;
    Link<common_ui::PartHolder> flame;
    Link<SceneObject> normalBackground;
    Link<SceneObject> rushBackground;
    Link<common_ui::PossessionPointPreviewUI> marks;
    Link<OrnTextUI> noticeText;
    Link<common_ui::CommonButton> backButton;
    Link<common_ui::CommonButton> drawButton;
    Link<SceneObject> videoMark;
    Link<SceneObject> balloon;
    Link<OrnTextUI> balloonText;
    Link<common_ui::UITransitionAnimator> redrawPanel;
    Link<OrnTextUI> redrawText;
    Link<common_ui::CommonButton> keepButton;
    Link<common_ui::CommonButton> laterButton;
    Link<common_ui::CommonButton> finishButton;

    Ref<common_data::GachaResultData> presented;
    // Held while something is shown that the player has to watch first, and while he decides about a prize.
    Holds shows{[this](bool) { UpdateButtons(); }};
    Holds decisions;
};

}  // namespace engine_core::pages
