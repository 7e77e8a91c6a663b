/*
 * Lets an ability be set free with a slider, against a countdown that follows the battle's speed.
 * OpenAsync fills the panel while it is still hidden, shows it, and then moves time and handle on
 * once a frame until one of them reaches its end. The film loads beside this loop and never holds
 * it up. The closing animation is awaited, so the caller goes on only after it.
 */
#include "engine_core/pages/battle/stage/in_game_activate_ability_ui.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/navigation/places.h"
#include "engine_core/pages/battle/battle_ui_mediator.h"
#include "platform/data/format.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"
#include "platform/tasks/waits.h"

namespace engine_core::pages {

using addressables::AddressableAddressGetter;
using in_games::BattleDataMediator;

COMPONENT(InGameActivateAbilityUI, card, characterPicture, film, characterNameText, abilityNameText, timeLimitText,
          instruction, toActivateSlider, handle)

Task<> InGameActivateAbilityUI::OpenAsync(in_games::BattleDigestCharacterData user, bool isAutoSwipe,
                                          CancellationToken token) {
    constexpr float Across = 0.95f;
    const BattleDataMediator& data = BattleDataMediator::Instance();
    auto character = data.GetBattleCharacter(user.CharaId);
    auto ability = character ? character->GetAbilityModelByAbilityId(user.AbilityId) : nullptr;
    // Without the character or the ability there is nothing to show, and the caller goes on at
    // once.
    if (!ability) co_return;
    card->SetStyle(user.Side == data.playerSide ? "ally-card" : "enemy-card");
    characterNameText->SetPlainText(character->GetShortName());
    abilityNameText->SetPlainText(ability->GetDisplayAbilityName());
    toActivateSlider->SetInteractable(!isAutoSwipe);
    toActivateSlider->SetValue(0);
    timeLimitText->Owner().SetActive(!isAutoSwipe);
    instruction->SetActive(!isAutoSwipe);
    float remaining = data.Config().abilityActivationWaitSec;
    ShowProgress(remaining);

    // The tutorial explains this panel before it opens, so that its words don't cover the handle.
    if (!isAutoSwipe) co_await ReachPlace("AbilityPush", token);
    co_await characterPicture->SetAddressAsync(
        AddressableAddressGetter::GetPlainCharacterMainSpriteAddress(user.ImageId), token);
    // Taken only after the picture has loaded, so that the panel doesn't open with an earlier one.
    // The hold lasts to the end of the method and so covers the closing animation.
    ScopedHold hold = shown.Take();
    Detach(PlayFilm(user.MCharaId, token));
    while (remaining > 0 && toActivateSlider->Value() < Across) {
        ShowProgress(remaining);
        co_await NextFrame(token);
        // At speed 2 a frame counts twice, for the countdown as well as for the handle. By itself
        // the handle gains 1 per second of battle time and so is across after about 0.95. Let go
        // at 0.6, it needs 1.8 to slide back.
        float passed = static_cast<float>(Clock::DeltaTime()) * Conductor().Speed();
        remaining -= passed;
        // If the player lets go, the handle slides back.
        float step = isAutoSwipe ? passed : toActivateSlider->IsPressed() ? 0 : -passed / 3;
        if (step != 0) toActivateSlider->SetValue(toActivateSlider->Value() + step);
    }
    // The last frame can take the time below zero, which would show as negative numbers.
    ShowProgress(std::max(remaining, 0.0f));
    toActivateSlider->SetInteractable(false);
    co_await Conductor().Play(Get<Animator>(), "Close", token);
}

// Shows the time as in "02:75". The handle grows in steps on its way.
void InGameActivateAbilityUI::ShowProgress(float remaining) {
    auto hundredths = static_cast<int32_t>(remaining * 100);
    timeLimitText->SetPlainText(Format("{0:00}:{1:00}", hundredths / 100, hundredths % 100));
    // Rounds down to tenths: a value of 0.57 counts as 0.5 and gives a size of 1.2.
    float size = 1 + 0.4f * std::floor(toActivateSlider->Value() * 10) / 10;
    handle->SetLocalScale({size, size, 1});
}

// The film stays hidden until it is prepared. If it doesn't exist or can't be prepared, the panel
// simply goes on without it.
Task<> InGameActivateAbilityUI::PlayFilm(int64_t mCharaId, CancellationToken token) {
    std::string address = AddressableAddressGetter::GetInGameSkillCutInMovieAddress(mCharaId);
    film->Owner().SetActive(false);
    if (!AddressableManager::ExistsKey(address)) co_return;
    Ref<Movie> movie =
        co_await addressables::TessaroAddressableManager::Instance().LoadAssetAsync<Movie>(address, token);
    if (!co_await film->PrepareAsync(std::move(movie), token, true)) co_return;
    film->Play();
    film->Owner().SetActive(true);
}

}  // namespace engine_core::pages
