#pragma once

#include "engine_core/common_data/gacha/gacha_result_data.h"
#include "engine_core/common_ui/films/film_player.h"
#include "engine_core/common_ui/rewards/reward_icon_ui.h"
#include "platform/animation/animator.h"

namespace engine_core::pages {

// A prize of a draw, as a card: face down in the colour of its grade, then open. One with several contents shows them
// in turn. While it may be drawn again it tells how often.
class GachaPrizeIconUI : public Component, public common_ui::TapTarget {
public:
    Link<common_ui::CommonButton> button;

    const common_data::GachaPrize& Prize() const { return *prize; }
    // One that this version of the game can't show leaves its place empty.
    Task<> SetDataAsync(common_data::GachaPrize newPrize, CancellationToken token);

    // Whoever is rare or new shows himself first. With `isFollowed` it ends as soon as the next card may begin.
    Task<> OpenAsync(Ref<common_ui::FilmPlayer> films, bool isFollowed, CancellationToken token);
    // Cuts short what it does, without failing it.
    void OpenAtOnce();
    // It lies open.
    void Rest();
    Task<> RedrawAsync(common_data::GachaPrize newPrize, Ref<common_ui::FilmPlayer> films, CancellationToken token);
    void ShowRedraws(bool isShown);

protected:
    void OnDestroyed() override { run.Cancel(); }

private:
    Task<> ShowAppearanceAsync(common_data::GachaPrize appearing, Ref<common_ui::FilmPlayer> films,
                               CancellationToken token);
    Task<> TurnOverAsync(bool isFollowed, CancellationToken token);
    Task<> PlayRedrawAsync(common_data::GachaPrize newPrize, Ref<common_ui::FilmPlayer> films, CancellationToken token);
    Task<> Reach(std::string state, CancellationToken token);
    bool HasContents() const { return !prize->contents.IsEmpty(); }
    void ShowContents();
    int32_t NextContent() const;
    void UpdateRedraws();

    // Of its clips.
    void OnOpenAnimationProceed() { mayNextBegin = true; }
    void PrepareOverlap();
    void OnAwaitOverlapEnd();
    void ShakeScreen();

    Link<SceneObject> card;
    List<Link<SceneObject>> backs;  // by grade
    Link<common_ui::RewardIconUI> mainIcon;
    Link<common_ui::RewardIconUI> otherIcon;
    Link<SceneObject> gleam;
    Link<SceneObject> redrawCount;
    Link<OrnTextUI> redrawCountText;
    Link<SceneObject> cover;
    Link<SceneObject> coverText;

    Optional<common_data::GachaPrize> prize;
    RenewableSource run;
    bool mayNextBegin = false;
    bool showsRedraws = false;
    int32_t shownContent = 0;
    int32_t formerContent = 0;
};

// All prizes of a draw, three to a row.
class GachaResultPrizeUI : public Component, public common_ui::TapTarget {
public:
    Task<> SetDataAsync(List<common_data::GachaPrize> prizes, CancellationToken token);
    // They fall face down and are turned over one after the other. A touch opens them up to the next appearance.
    Task<> OpenAsync(Ref<common_ui::FilmPlayer> films, CancellationToken token);
    // They lie open.
    void Rest();
    Task<> RedrawAsync(int32_t place, common_data::GachaPrize prize, Ref<common_ui::FilmPlayer> films,
                       CancellationToken token);
    void ShowRedraws(bool isShown);
    // The place of a prize that was touched.
    Stream<int32_t> OnClickItem() const { return touches; }

private:
    Task<> DropAsync(CancellationToken token);

    Link<SceneObject> grid;
    Link<GachaPrizeIconUI> original;
    Link<common_ui::CommonButton> overlayButton;

    List<Link<GachaPrizeIconUI>> icons = List<Link<GachaPrizeIconUI>>::Empty();
    Link<GachaPrizeIconUI> moving;
    bool isHurried = false;
    Subject<int32_t> touches;
};

}  // namespace engine_core::pages
