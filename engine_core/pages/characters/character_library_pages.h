#pragma once

#include "engine_core/common_data/characters/character_library.h"
#include "engine_core/common_ui/characters/character_name_plates.h"
#include "engine_core/common_ui/characters/character_portrayal_ui.h"
#include "engine_core/common_ui/characters/plain_character_icons.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/controls/flipper_ui.h"
#include "engine_core/common_ui/growth/growth_effect_ui.h"
#include "engine_core/common_ui/rewards/reward_icon_ui.h"
#include "engine_core/pages/function_hub/function_hub_pages.h"
#include "engine_core/utilities/focusable_data_list.h"

namespace engine_core::pages {

ENUM(CharacterLibraryPageType, CharacterLibrarySelection, CharacterLibraryDetail, CharacterLibraryTrainingMemory,
     CharacterLibraryTrainingMemoryPlayer)

// The section for the library. It has the list of all people, and the one whose page is open.
class CharacterLibraryPageManager
    : public ChildPageManagerBase<FunctionHubPageManager, CharacterLibraryPageManagerArgs, CharacterLibraryPageType> {
public:
    utilities::FocusableLoopDataList<Ref<common_data::CharacterLibraryEntry>> entries;

protected:
    Destination<CharacterLibraryPageType> FirstPage() const override;
    Task<PageResult> OnPreOpen() override;
};

class CharacterParentScrollItem : public common_ui::ScrollItemBase<common_data::CharacterLibraryEntry> {
protected:
    void SetDataProtected(const Ref<common_data::CharacterLibraryEntry>& entry, CancellationToken rxToken) override;

private:
    Link<common_ui::PlainCharacterPortraitImageUI> portrait;
    Link<common_ui::CharacterNameUI> nameUI;
    // How many of the person's forms the player has.
    Link<OrnTextUI> possessionCountText;
    Link<SceneObject> notificationBadge;
    // The cover over people of whom the player has never had a character.
    Link<SceneObject> unknownCover;
};
class CharacterParentScroll
    : public common_ui::SelectablePoolScrollGridBase<CharacterParentScrollItem, common_data::CharacterLibraryEntry> {};

class CharacterLibrarySelectionPage : public PageBase<CharacterLibraryPageManager> {
protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnBeforeFadeIn() override;

private:
    Link<CharacterParentScroll> characters;
    // To whom the list moved last. It then stays where it is until the player opens a page from it.
    Ref<common_data::CharacterLibraryEntry> latest;
};

// A form of a person, which players can collect.
struct CharacterKind {
    int64_t characterMId = 0;
    bool isOwned = false;
};
class CharacterKindItem : public common_ui::ScrollItemBase<CharacterKind> {
protected:
    void SetDataProtected(const CharacterKind& kind, CancellationToken rxToken) override;

private:
    Link<common_ui::PlainCharacterIconUI> iconUI;
    Link<SceneObject> cover;
};
class CharacterLibraryKindScroll : public common_ui::SelectablePoolScrollGridBase<CharacterKindItem, CharacterKind> {};

struct CharacterVoice {
    int64_t voiceMId = 0;
    // The level of trust that the player still needs to hear the line; 0 if he can hear it.
    int64_t missingTrustLevel = 0;
};
class CharacterVoiceScrollItem : public common_ui::ScrollItemBase<CharacterVoice> {
protected:
    void SetDataProtected(const CharacterVoice& voice, CancellationToken rxToken) override;

private:
    Link<OrnTextUI> voiceNameText;
    Link<SceneObject> lockObject;
    Link<OrnTextUI> lockText;
};
class CharacterVoiceScroll : public common_ui::SelectablePoolScrollGridBase<CharacterVoiceScrollItem, CharacterVoice> {
};

// The page of a person: his profile, his trust with its rewards, and his voice.
class CharacterLibraryDetailPage : public PageBase<CharacterLibraryPageManager> {
protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnAfterFadeIn() override;

private:
    void Turn(bool isForwards);
    void Show();
    void ShowForm(int64_t characterMId);
    // Turns to the next or previous form that the player has.
    void TurnForm(int32_t step);
    void ShowTrust(const common_data::CharacterLibraryEntry& entry);
    void ShowVoices(const common_data::CharacterLibraryEntry& entry);
    Task<> Welcome(CancellationToken token);
    Task<> ShowTrustRewards(CancellationToken token);
    Task<> ShowNextTrustReward(CancellationToken token);
    // Collects the rewards for the trust that has grown since the last visit.
    Task<> ReceivePrize(CancellationToken token);
    // Plays the touched line. It is marked until the character has finished.
    Task<> Speak(CharacterVoice voice, CancellationToken token);

    Link<common_ui::FlipperUI> flipperUI;
    Link<common_ui::CharacterPortrayalUI> characterPortrayalUI;
    Link<common_ui::CharacterPortrayalNameUI> characterPortrayalNameUI;
    Link<common_ui::CharacterBackgroundColorSetter> background;
    Link<common_ui::CharacterNameUI> targetNameUI;
    // The name of the voice actor.
    Link<OrnTextUI> cvNameText;
    Link<CharacterLibraryKindScroll> kinds;
    Link<common_ui::FlipperUI> kindFlipper;
    Link<OrnTextUI> possessionCountText;
    Link<OrnTextUI> trustLevelText;
    Link<Image> trustGauge;
    Link<common_ui::RewardIconUI> nextRewardIcon;
    Link<common_ui::CommonButton> rewardDetailButton;
    Link<common_ui::CommonButton> expansionButton;
    Link<common_ui::CommonButton> memoryButton;
    // Only shown for characters who accept presents.
    Link<common_ui::CommonButton> presentButton;
    Link<OrnTextUI> descriptionText;
    // Tabs for the lines in matches, and for all others.
    Link<common_ui::CommonToggle> otherVoicesTab;
    Link<common_ui::CommonToggle> battleVoicesTab;
    Link<CharacterVoiceScroll> voices;
    Link<common_ui::GrowthEffectUI> trustLevelUpUI;
    // The rewards of the new levels, and a button to the list of all.
    Link<common_ui::UserRewardScroll> trustPrizes;
    Link<common_ui::CommonButton> trustRewardsButton;

    // The form that is shown. At first it is one that the player has.
    Ref<common_data::PlainCharacterMasterWrapData> character;
    RenewableSource watch;
    RenewableSource speech;
};

}  // namespace engine_core::pages
