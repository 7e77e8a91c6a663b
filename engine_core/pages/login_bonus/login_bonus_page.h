#pragma once

#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/rewards/reward_icon_ui.h"
#include "engine_core/networking/records/home.h"
#include "engine_core/pages/main/main_root_page_manager.h"
#include "engine_core/pages/page_base.h"
#include "engine_core/skeletons/character_skeletons.h"

namespace engine_core::pages {

struct LoginBonusPageArgs {
    List<networking::LoginStampReceiveResult> stamps = List<networking::LoginStampReceiveResult>::Empty();
};
PAGE(MainPageType::LoginBonus, LoginBonusPageArgs)

// A day of a card. Today's is stamped while the player looks on.
struct LoginBonusDay {
    int64_t number = 0;
    common_data::RewardData reward;
    bool isStamped = false;
    bool isNext = false;
};
class LoginBonusDayItem : public common_ui::ScrollItemBase<LoginBonusDay> {
protected:
    void SetDataProtected(const LoginBonusDay& day, CancellationToken rxToken) override;

private:
    Link<OrnTextUI> dayText;
    Link<common_ui::RewardIconUI> rewardIcon;
    Link<SceneObject> stamp;
    Link<SceneObject> nextMark;
};
class LoginBonusDayGrid : public common_ui::SelectablePoolScrollGridBase<LoginBonusDayItem, LoginBonusDay> {};

// What the player gets for coming back: one card after the other, then home.
class LoginBonusPage : public PageBase<MainRootPageManager, LoginBonusPageArgs> {
protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnBeforeFadeIn() override;
    Task<PageResult> OnAfterFadeIn() override;
    Task<PageResult> OnClosed() override;

private:
    void ShowCard();
    void ShowDays(bool isTodayStamped);
    Task<> StampAsync(CancellationToken token);
    Task<> GoOn();

    Link<common_ui::CommonAddressableAssetImage> background;
    Link<OrnTextUI> titleText;
    Link<OrnTextUI> weekText;
    Link<LoginBonusDayGrid> days;
    Link<skeletons::CharacterSkeletonGraphic> speaker;
    Link<SceneObject> balloon;
    Link<OrnTextUI> messageText;
    Link<OrnTextUI> todayText;
    Link<common_ui::CommonButton> nextButton;

    List<networking::LoginStampReceiveResult> cards = List<networking::LoginStampReceiveResult>::Empty();
    bool isStamped = false;
    RenewableSource stamping;
    ScopedHold wholeScreen;
};

}  // namespace engine_core::pages
