#pragma once

#include "engine_core/common_ui/characters/character_badges.h"
#include "engine_core/common_ui/characters/character_portrayal_ui.h"
#include "engine_core/common_ui/characters/type_switchers.h"
#include "engine_core/common_ui/films/film_player.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/scene_cards/scene_card_icons.h"
#include "platform/animation/animator.h"
#include "platform/ui/mask.h"

namespace engine_core::common_ui {

class AppearanceFilm : public TimelineFilm {
public:
    // Plays before the film. It is over when the animator has reached its state "Inactive".
    Maybe<Animator> introduction;

    // Each rarity has a film of its own.
    static std::string AddressOf(const Appearance& appearance);
    virtual Task<> LoadAsync(Appearance appearance, CancellationToken token);
    Task<> IntroduceAsync(CancellationToken token) override;
    void GoOn() final;

protected:
    // Called after each touch that has moved the film on.
    virtual void OnTouched() {}

private:
    bool canHurry = true;
};

// A character's or card's name, on a plate in the color of its best status.
class AppearanceNameUI : public Component {
public:
    // The letters are as large as the plate allows.
    Link<OrnTextUI> nameText;
    Maybe<OrnTextUI> nickNameText;
    Link<SceneObject> newLabel;
    Maybe<PlainCharacterRarityUI> rarityUI;
    Maybe<CharacterStatusTypeSwitcherUI> background;

    void SetData(const common_data::PlainCharacterMasterWrapData& character, bool isNew);
    void SetData(const common_data::SceneCardMasterWrapData& card, bool isNew);

private:
    template <class TCard>
    void ShowCard(const TCard& card, bool isNew);
};

// Light gathers around a silhouette, which then becomes the character.
class CharacterAppearanceFilm : public AppearanceFilm {
public:
    Link<CharacterPortrayalUI> portrayalUI;
    Link<CommonAddressableAssetImage> silhouette;
    Link<AppearanceNameUI> nameUI;
    // The character's name in huge letters behind him.
    List<Link<CharacterPortrayalNameUI>> lettering;
    Maybe<CharacterStatusTypeSwitcherUI> background;
    // The character speaks at the first touch, or after this time.
    int32_t voiceWaitMilliseconds = 11000;
    int64_t lowestRarityWithVoice = 3;

    Task<> LoadAsync(Appearance appearance, CancellationToken token) override;

protected:
    void OnTouched() override { Speak(); }

private:
    Task<> SpeakLater(CancellationToken token);
    void Speak();

    Ref<common_data::PlainCharacterMasterWrapData> character;
    bool hasSpoken = false;
};

// A scene card appears as a photo that is turned over.
class SceneCardAppearanceFilm : public AppearanceFilm {
public:
    Link<SceneCardLargeImageUI> cardUI;
    Link<AppearanceNameUI> nameUI;
    Maybe<SceneCardStatusTypeSwitcherUI> background;
    // These are the insets of the background once the card has been turned.
    Maybe<RectMask> mask;
    float maskBottom = 190;
    float maskTop = 0;

    Task<> LoadAsync(Appearance appearance, CancellationToken token) override;

private:
    void MaskBackground();
};

}  // namespace engine_core::common_ui
