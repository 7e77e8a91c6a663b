#pragma once

#include "engine_core/common_ui/controls/flipper_ui.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/rewards/reward_icon_ui.h"
#include "engine_core/master_data/economy/missions_and_logins.h"
#include "engine_core/networking/records/home.h"
#include "engine_core/pages/main/main_root_page_manager.h"
#include "engine_core/pages/page_base.h"
#include "engine_core/skeletons/character_skeletons.h"

namespace engine_core::pages {

struct LoginBonusPageArgs {
    List<networking::LoginStampReceiveResult> stamps = List<networking::LoginStampReceiveResult>::Empty();
};
PAGE(MainPageType::LoginBonus, LoginBonusPageArgs)

// A day on a card. The stamp for today is added while the player watches.
struct LoginBonusDay {
    int64_t number = 0;  // 0 for an empty place
    common_data::RewardData reward;
    bool isStamped = false;
    bool isFresh = false;  // it is stamped now
    bool isNext = false;
};
class LoginBonusDayItem : public common_ui::ScrollItemBase<LoginBonusDay> {
protected:
    void SetDataProtected(const LoginBonusDay& day, CancellationToken rxToken) override;

private:
    Link<SceneObject> card;
    Link<OrnTextUI> dayText;
    Link<common_ui::RewardIconUI> rewardIcon;
    Link<SceneObject> stamp;
    Link<SceneObject> nextMark;
};
class LoginBonusDayGrid : public common_ui::SelectablePoolScrollGridBase<LoginBonusDayItem, LoginBonusDay> {};

// Shows the rewards for coming back on several days. They are cards, shown one after the other. A card with several
// weeks shows one week at a time.
class LoginBonusPage : public PageBase<MainRootPageManager, LoginBonusPageArgs> {
public:
    // The back key does the same as a touch, since there is no page before this one.
    void OnClickAndroidBackKey() override { Detach(GoOn()); }

protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnBeforeFadeIn() override;
    Task<PageResult> OnAfterFadeIn() override;

private:
    void ShowCard();
    void ShowPictures(const master_data::LoginStampMasterObject& card);
    // Shows when the card ends. Hidden if that is far away.
    void ShowPeriod(DateTime end);
    Task<> ShowSpeakerAsync(CancellationToken token);
    void ShowWeek(int64_t newWeek);
    // Turns to another week of the card. The first one follows the last one.
    void Turn(int32_t step);
    Task<> StampSoonAsync(CancellationToken token);
    void Stamp();
    // Points at tomorrow's reward, which may be in another week of the card.
    Task<> PointAtTomorrowAsync(CancellationToken token);
    Task<> GoOn();

    const networking::LoginStampReceiveResult& Today() const { return cards.First(); }
    int64_t CountWeeks() const;

    Link<common_ui::CommonAddressableAssetImage> background;
    Link<common_ui::CommonAddressableAssetImage> logo;
    Link<common_ui::CommonAddressableAssetImage> illustration;
    Link<OrnTextUI> titleText;
    Link<OrnTextUI> periodText;
    Link<common_ui::FlipperUI> weeks;
    Link<OrnTextUI> weekText;
    Link<LoginBonusDayGrid> days;
    Link<skeletons::CharacterSkeletonGraphic> speaker;
    Link<SceneObject> balloon;
    Link<OrnTextUI> messageText;
    Link<SceneObject> today;
    Link<common_ui::RewardIconUI> todayIcon;
    Link<OrnTextUI> todayText;
    // A touch goes on, and a swipe turns to another week.
    Link<common_ui::FlipperUI> everywhere;

    List<networking::LoginStampReceiveResult> cards = List<networking::LoginStampReceiveResult>::Empty();
    int64_t week = 0;
    bool isStamped = false;
    RenewableSource stamping;
};

}  // namespace engine_core::pages
