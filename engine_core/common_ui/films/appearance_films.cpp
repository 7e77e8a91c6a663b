/*
 * Introduces a character or scene card with a film chosen by kind and rarity. LoadAsync fills the
 * film with names, pictures and its movie, IntroduceAsync waits for an optional animation, and
 * GoOn handles touches. Both kinds of film call the shared LoadAsync first and then add their own
 * content. For characters, a touch and a timer compete to start the voice, and hasSpoken lets only
 * the first one through.
 */
#include "engine_core/common_ui/films/appearance_films.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/sounds/sound_managers.h"
#include "engine_core/sounds/voice_manager.h"
#include "platform/objects/component_class.h"
#include "platform/objects/methods.h"
#include "platform/tasks/waits.h"

namespace engine_core::common_ui {

using addressables::AddressableAddressGetter;
using common_data::PlainCharacterMasterWrapData;
using common_data::SceneCardMasterWrapData;

COMPONENT(AppearanceFilm, introduction)
COMPONENT(AppearanceNameUI, nameText, nickNameText, newLabel, rarityUI, background)
COMPONENT(CharacterAppearanceFilm, portrayalUI, silhouette, nameUI, lettering, background, voiceWaitMilliseconds,
          lowestRarityWithVoice)
COMPONENT(SceneCardAppearanceFilm, cardUI, nameUI, background, mask, maskBottom, maskTop)
METHODS(SceneCardAppearanceFilm, MaskBackground)

std::string AppearanceFilm::AddressOf(const Appearance& appearance) {
    return appearance.isSceneCard ? AddressableAddressGetter::GetGachaSceneCardAppearancePrefabAddress(
                                        SceneCardMasterWrapData(appearance.cardMId).Rarity())
                                  : AddressableAddressGetter::GetGachaCharacterAppearancePrefabAddress(
                                        PlainCharacterMasterWrapData(appearance.cardMId).Rarity());
}

// Overrides have to call this, or canHurry stays true whatever the appearance asks for.
Task<> AppearanceFilm::LoadAsync(Appearance appearance, CancellationToken) {
    canHurry = appearance.canHurry;
    co_return;
}

Task<> AppearanceFilm::IntroduceAsync(CancellationToken token) {
    // Without an introduction the root isn't shown here; TimelineFilm::PlayAsync does that when
    // the film starts.
    if (!introduction) co_return;
    root->SetActive(true);
    co_await WaitUntil(
        [this] {
            AnimatorStateInfo state = introduction->CurrentState();
            // The name alone would already match as the state begins. A normalizedTime of 1 means
            // that the state has played through once, so at 0.5 the wait goes on.
            return state.IsName("Inactive") && state.normalizedTime >= 1;
        },
        std::move(token));
}

void AppearanceFilm::GoOn() {
    // With canHurry false, a touch between two marks ends here: no jump, no sound and no call of
    // OnTouched().
    if (!canHurry && !WaitsForTouch()) return;
    // Has to come before the sound below, because TimelineFilm::GoOn() can stop the sound effects
    // and would silence this one too.
    TimelineFilm::GoOn();
    sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Button, "Sfx_Skip");
    OnTouched();
}

template <class TCard>
void AppearanceNameUI::ShowCard(const TCard& card, bool isNew) {
    std::string reading = card.MultiLineRubyName();
    // A card without a reading shows its plain name, so the plate isn't left blank.
    nameText->SetTextWithReadings(reading.empty() ? card.Name() : reading);
    newLabel->SetActive(isNew);
    if (rarityUI) rarityUI->SetValue(card.Rarity(), card.Rarity());
    if (background) background->SetType(card.GrowthType());
}

void AppearanceNameUI::SetData(const PlainCharacterMasterWrapData& character, bool isNew) {
    ShowCard(character, isNew);
    if (nickNameText) nickNameText->SetText(character.NickName());
}

void AppearanceNameUI::SetData(const SceneCardMasterWrapData& card, bool isNew) {
    ShowCard(card, isNew);
    // Cleared, not skipped, so that a nickname set earlier doesn't stay beside the card's name.
    if (nickNameText) nickNameText->SetText("");
}

// Characters --------------------------------------------------------------------------------------

Task<> CharacterAppearanceFilm::LoadAsync(Appearance appearance, CancellationToken token) {
    co_await AppearanceFilm::LoadAsync(appearance, token);
    // Kept as a member because Speak() reads it long after loading. Loading must therefore come
    // before the first touch that counts.
    character = New<PlainCharacterMasterWrapData>(appearance.cardMId);
    nameUI->SetData(*character, appearance.isNew);
    if (background) background->SetType(character->GrowthType());
    // Not awaited, so the letters don't hold up the film. They use the film's own lifetime and not
    // the token of this call, since they may still be loading when it returns.
    for (const auto& letters : lettering) Detach(letters->SetDataAsync(*character, DestroyToken()));
    Task<> movie = LoadMovieAsync(
        "track0", AddressableAddressGetter::GetGachaCharacterAppearanceMovieAddress(character->MId()), token);
    Task<bool> outline = silhouette->SetAddressAsync(
        AddressableAddressGetter::GetCharacterStandingSpriteAddress(character->ImageId()), token);
    co_await portrayalUI->SetDataAsync(character->ImageId(), token);
    // The outline and the movie are awaited too, so the film doesn't count as loaded while either
    // is pending.
    co_await outline;
    co_await movie;
    // The time runs from the end of loading, not from the start of the film, so it includes the
    // introduction. With the default of 11000 the voice comes after 11 seconds unless a touch is
    // earlier.
    Detach(SpeakLater(DestroyToken()));
}

Task<> CharacterAppearanceFilm::SpeakLater(CancellationToken token) {
    co_await Delay(voiceWaitMilliseconds, std::move(token));
    Speak();
}

// Without a token, so that the character ends his sentence even if the film is over.
void CharacterAppearanceFilm::Speak() {
    // With the default limit of 3, a character of rarity 3 speaks and one of rarity 2 stays
    // silent. The exchange sets the flag and tests its old value in one step, so the second caller
    // returns.
    if (character->Rarity() < lowestRarityWithVoice || std::exchange(hasSpoken, true)) return;
    Detach(sounds::VoiceManager::Instance()->PlayCharacterAppearanceVoiceAsync(character->Row(), {}));
}

// Scene cards -------------------------------------------------------------------------------------

Task<> SceneCardAppearanceFilm::LoadAsync(Appearance appearance, CancellationToken token) {
    co_await AppearanceFilm::LoadAsync(appearance, token);
    SceneCardMasterWrapData card(appearance.cardMId);
    nameUI->SetData(card, appearance.isNew);
    // The film's background goes by rarity, while the name plate goes by the card's growth type.
    if (background) background->SetType(card.Rarity());
    Task<> movie = LoadMovieAsync(
        "track0", AddressableAddressGetter::GetGachaSceneCardAppearanceMovieAddress(appearance.cardMId), token);
    co_await cardUI->SetDataAsync(appearance.cardMId, token);
    co_await movie;
}

// Sets fixed insets, by default 190 at the bottom and 0 at the top, so calling it again changes
// nothing.
void SceneCardAppearanceFilm::MaskBackground() {
    if (!mask) return;
    mask->insetBottom = maskBottom;
    mask->insetTop = maskTop;
}

}  // namespace engine_core::common_ui
