#pragma once

#include "engine_core/common_ui/community/user_identity_ui.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/taps.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/tasks/scoped_hold.h"

namespace engine_core::pages {

// Shows the player's rank and possessions above all pages.
class MainPageHeader : public Component, public common_ui::TapTarget {
public:
    // Hides the team's power and the number of gems as long as the result is held. Used by pages that show points of
    // their own.
    [[nodiscard]] ScopedHold TakeShortForm() { return shortForms.Take(); }
    // Hides the button to buy gems as long as the result is held. The shop uses it.
    [[nodiscard]] ScopedHold TakePlusAway() { return visitsOfShop.Take(); }

protected:
    void OnCreated() override;

private:
    void ShowPoint(int64_t pointMId, const Link<OrnTextUI>& count,
                   const Link<common_ui::CommonAddressableAssetImage>& picture);
    void ShowCombatPower(int64_t power);

    Link<common_ui::UserRankImageUI> userRank;
    Link<common_ui::CommonAddressableAssetImage> teamRank;
    Link<OrnTextUI> combatPowerText;
    Link<OrnTextUI> gemText;
    Link<common_ui::CommonAddressableAssetImage> gemPicture;
    Link<OrnTextUI> coinText;
    Link<common_ui::CommonAddressableAssetImage> coinPicture;
    Link<common_ui::CommonButton> gemPlusButton;
    Link<common_ui::CommonButton> menuButton;
    // The parts that the short form hides.
    List<Link<SceneObject>> longFormParts = List<Link<SceneObject>>::Empty();
    Holds shortForms{[this](bool isShort) {
        // The page that holds this may be destroyed together with the whole scene.
        for (const Link<SceneObject>& part : longFormParts) {
            if (part) part->SetActive(!isShort);
        }
    }};
    Holds visitsOfShop{[this](bool isThere) {
        if (gemPlusButton) gemPlusButton->SetInteractable(!isThere);
    }};
};

}  // namespace engine_core::pages
